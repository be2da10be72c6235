import clsx from "clsx";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { UnstyledLink } from "../../design-system/links/UnstyledLink.tsx";
import { AUTH_FOOTER_LINKS } from "./AUTH_FOOTER_LINKS.ts";
import styles from "./AuthFooter.module.css";
import { AuthLanguageDropdown } from "./AuthLanguageDropdown.tsx";

export function AuthFooter() {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  return (
    <footer className={styles.footer}>
      <AuthLanguageDropdown compact={isSmallScreen} />
      <div className={styles.networks}>
        {AUTH_FOOTER_LINKS.map(({ network, url, label }) => (
          <UnstyledLink
            key={network}
            href={url}
            target="_blank"
            rel="noopener noreferrer"
            aria-label={label}
            className={clsx(styles.icon, styles[network])}
          />
        ))}
      </div>
    </footer>
  );
}
