/*
 * Draws one step of a trail as a list item, with a separator after it unless it is the current
 * page. What the step becomes depends on its props: plain text, a button or a link.
 */
import clsx from "clsx";
import type { ReactNode } from "react";
import { WebOrRouterLink } from "../links/WebOrRouterLink.tsx";
import styles from "./breadcrumbs.module.css";

export type BreadcrumbItemProps = {
  children?: ReactNode;
  href?: string | undefined;
  /** Takes the press in place of the address. */
  onClick?: (() => void) | undefined;
  /** The page that is open. */
  isCurrent?: boolean | undefined;
  isDisabled?: boolean | undefined;
};

export function BreadcrumbItem(props: BreadcrumbItemProps) {
  return (
    <li className={clsx(styles.item, props.isCurrent && styles.current, props.isDisabled && styles.disabled)}>
      <Content {...props} />
      {!props.isCurrent && (
        <span aria-hidden className={styles.separator}>
          ›
        </span>
      )}
    </li>
  );
}

/**
 * The order of the cases decides. The current page is text even if it has an address or a handler,
 * and a handler wins over an address.
 */
function Content({ children, href, onClick, isCurrent, isDisabled }: BreadcrumbItemProps) {
  if (isCurrent) {
    return (
      <span className={styles.text} aria-current="page">
        {children}
      </span>
    );
  }
  if (onClick) {
    return (
      <button
        type="button"
        className={clsx(styles.text, styles.press)}
        disabled={isDisabled}
        onClick={onClick}
      >
        {children}
      </button>
    );
  }
  // A button can be disabled, but a link has no such state, so a disabled step with an address
  // falls through to plain text.
  if (href && !isDisabled) {
    return (
      <WebOrRouterLink href={href} className={clsx(styles.text, styles.press)}>
        {children}
      </WebOrRouterLink>
    );
  }
  return <span className={styles.text}>{children}</span>;
}
