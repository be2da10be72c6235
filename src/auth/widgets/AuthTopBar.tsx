/*
 * Draws the bar above the signed-out pages, with the name that links to the website, the app
 * downloads and the help menu.
 */
import { IS_NATIVE } from "../../core/configuration/buildFlags.ts";
import { SETTINGS } from "../../core/configuration/settings.ts";
import { LogoText } from "../../design-system/display/LogoText.tsx";
import { UnstyledLink } from "../../design-system/links/UnstyledLink.tsx";
import { AppDownloadMenu } from "./AppDownloadMenu.tsx";
import { AuthHelpMenu } from "./AuthHelpMenu.tsx";
import styles from "./AuthTopBar.module.css";

export interface AuthTopBarProps {
  /** Raises the buttons from the ground. */
  large?: boolean;
}

/**
 * The size is only passed on to the two menus. A native build leaves out the downloads, as its
 * user already has the app.
 */
export function AuthTopBar({ large = false }: AuthTopBarProps) {
  return (
    <div className={styles.bar}>
      <UnstyledLink href={SETTINGS.website} target="_blank" rel="noopener noreferrer" className={styles.name}>
        <LogoText variant="text" size="s" />
      </UnstyledLink>
      {!IS_NATIVE && <AppDownloadMenu large={large} />}
      <AuthHelpMenu large={large} />
    </div>
  );
}
