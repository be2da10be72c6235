import clsx from "clsx";
import type { ReactNode } from "react";
import { WebOrRouterLink } from "../../links/WebOrRouterLink.tsx";
import styles from "./LinkCell.module.css";

export interface LinkCellProps {
  label: ReactNode;
  href?: string;
  /** Handed to the router with the navigation. */
  linkState?: unknown;
  /** Called in place of following the link. */
  onPress?(): void;
  /** Only for what is pressed. */
  icon?: ReactNode;
  badge?: ReactNode;
}

/** Leads from a record to its page. */
export const LinkCell = ({ label, href = "#", linkState, onPress, icon, badge }: LinkCellProps) => (
  <Beside badge={badge}>
    {onPress ? (
      <button type="button" className={styles.link} onClick={onPress}>
        {icon} {label}
      </button>
    ) : (
      <WebOrRouterLink href={href} state={linkState} className={clsx(styles.link, styles.external)}>
        {label}
      </WebOrRouterLink>
    )}
  </Beside>
);

const Beside = ({ badge, children }: { badge: ReactNode; children: ReactNode }) =>
  badge ? (
    <div className={styles.withBadge}>
      {children}
      {badge}
    </div>
  ) : (
    children
  );
