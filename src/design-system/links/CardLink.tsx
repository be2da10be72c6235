/*
 * Renders a link as a row with an optional icon before its content. The text size is fixed to
 * medium, while address, routing and clicks pass through to `WebOrRouterLink`.
 */
import clsx from "clsx";
import type { ReactNode } from "react";
import styles from "./link.module.css";
import { WebOrRouterLink, type WebOrRouterLinkProps } from "./WebOrRouterLink.tsx";

export type CardLinkProps = WebOrRouterLinkProps & { icon?: ReactNode };

export function CardLink({ icon, className, children, ...link }: CardLinkProps) {
  return (
    <WebOrRouterLink
      {...link}
      className={clsx(styles.link, styles.medium, styles.row, styles.card, className)}
    >
      {icon && <span className={styles.icon}>{icon}</span>}
      {children}
    </WebOrRouterLink>
  );
}
