/*
 * Lays out a trail as a labelled navigation with an ordered list, one BreadcrumbItem for each
 * step. A step with options gets a select as its content, loaded late, with the label in its place
 * until then. The last step shown is taken for the open page.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { BreadcrumbItem, type BreadcrumbItemProps } from "./BreadcrumbItem.tsx";
import type { BreadcrumbOption } from "./BreadcrumbSelect.tsx";
import styles from "./breadcrumbs.module.css";
import { LateBreadcrumbSelect } from "./LateBreadcrumbSelect.tsx";

/**
 * A step's own isCurrent, if given, replaces the one worked out from its place.
 */
export type Breadcrumb = BreadcrumbItemProps & {
  label?: ReactNode;
  /** Other pages of the same kind, offered in place of the label. */
  options?: readonly BreadcrumbOption[] | undefined;
  selectedOption?: string | undefined;
};

export type BreadcrumbsProps = {
  /**
   * Ordered from the top down to the open page; the last one counts as current.
   */
  items: readonly Breadcrumb[];
  /** Shows the last three alone. */
  isMobile?: boolean | undefined;
  "aria-label"?: string | undefined;
};

/** The way from the top of the dashboard to the open page. */
export function Breadcrumbs({ items, isMobile, "aria-label": name }: BreadcrumbsProps) {
  const { t } = useTranslation();
  // Cut from the end, so the open page stays; a trail of three or fewer is shown whole.
  const shown = isMobile ? items.slice(-3) : items;
  // A step with options loses its address, since a select must not sit inside a link. The address
  // still serves as its key, with the index for steps that have none.
  return (
    <nav aria-label={name ?? t("Breadcrumbs")}>
      <ol className={styles.trail}>
        {shown.map(({ label, options, selectedOption, href, ...item }, index) => (
          <BreadcrumbItem
            key={href ?? index}
            isCurrent={index === shown.length - 1}
            {...item}
            href={options ? undefined : href}
          >
            {options ? (
              <LateBreadcrumbSelect options={options} selectedOption={selectedOption} label={label} />
            ) : (
              label
            )}
          </BreadcrumbItem>
        ))}
      </ol>
    </nav>
  );
}
