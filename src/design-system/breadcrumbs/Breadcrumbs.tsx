import { lazy, type ReactNode, Suspense } from "react";
import { useTranslation } from "react-i18next";
import { BreadcrumbItem, type BreadcrumbItemProps } from "./BreadcrumbItem.tsx";
import type { BreadcrumbOption } from "./BreadcrumbSelect.tsx";
import styles from "./breadcrumbs.module.css";

export type Breadcrumb = BreadcrumbItemProps & {
  label?: ReactNode;
  /** Other pages of the same kind, offered in place of the label. */
  options?: readonly BreadcrumbOption[] | undefined;
  selectedOption?: string | undefined;
};

export type BreadcrumbsProps = {
  items: readonly Breadcrumb[];
  /** Shows the last three alone. */
  isMobile?: boolean | undefined;
  "aria-label"?: string | undefined;
};

/** Few trails have one, and it brings all that lists of options need. */
const BreadcrumbSelect = lazy(async () => ({
  default: (await import("./BreadcrumbSelect.tsx")).BreadcrumbSelect,
}));

/** The way from the top of the dashboard to the open page. */
export function Breadcrumbs({ items, isMobile, "aria-label": name }: BreadcrumbsProps) {
  const { t } = useTranslation();
  const shown = isMobile ? items.slice(-3) : items;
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
              <Suspense fallback={label}>
                <BreadcrumbSelect options={options} selectedOption={selectedOption} />
              </Suspense>
            ) : (
              label
            )}
          </BreadcrumbItem>
        ))}
      </ol>
    </nav>
  );
}
