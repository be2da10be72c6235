/*
 * Draws one menu row with an icon and a text, as a link that opens in a new tab and gives that
 * page no access to this window.
 */
import type { IconName } from "../../design-system/icons/ICON_REGISTRY.ts";
import { Icon } from "../../design-system/icons/Icon.tsx";
import { UnstyledLink } from "../../design-system/links/UnstyledLink.tsx";
import styles from "./authMenu.module.css";

export interface AuthMenuLinkProps {
  iconName: IconName;
  href: string;
  /**
   * Plain text only, which is also what names the link, so callers translate it beforehand.
   */
  children: string;
}

/** A row of a menu that opens a page outside the dashboard. */
export function AuthMenuLink({ iconName, href, children }: AuthMenuLinkProps) {
  return (
    <UnstyledLink href={href} target="_blank" rel="noopener noreferrer" className={styles.row}>
      <Icon iconName={iconName} size="small" />
      {children}
    </UnstyledLink>
  );
}
