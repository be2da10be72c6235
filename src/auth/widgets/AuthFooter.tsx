/*
 * Draws the foot of the signed-out pages: the choice of language and a row of icon links that open
 * in a new tab.
 */
import clsx from "clsx";
import { SETTINGS } from "../../core/configuration/settings.ts";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { SOCIAL_NETWORKS } from "../../design-system/links/SOCIAL_NETWORKS.ts";
import { UnstyledLink } from "../../design-system/links/UnstyledLink.tsx";
import styles from "./AuthFooter.module.css";
import { AuthLanguageDropdown } from "./AuthLanguageDropdown.tsx";

/**
 * The label is both the React key and the only name a screen reader gets, as the links contain no
 * text. Two entries must therefore not share one.
 */
const AUTH_FOOTER_LINKS = [
  ...SOCIAL_NETWORKS,
  { label: "Website", url: SETTINGS.website, iconClass: styles.website },
];

export function AuthFooter() {
  // A small screen leaves only the icon of the language button.
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  return (
    <footer className={styles.footer}>
      <AuthLanguageDropdown compact={isSmallScreen} />
      <div className={styles.networks}>
        {AUTH_FOOTER_LINKS.map(({ label, url, iconClass }) => (
          <UnstyledLink
            key={label}
            href={url}
            target="_blank"
            rel="noopener noreferrer"
            aria-label={label}
            className={clsx(styles.icon, iconClass)}
          />
        ))}
      </div>
    </footer>
  );
}
