/*
 * Draws the help button and its menu: the help centre, a chat with support and the version of the
 * program. The chat link is built from the current path and an e-mail typed into one of the forms,
 * so the rows read both when they are drawn. The version loads by itself and does not hold up the
 * links.
 */
import { Suspense, use } from "react";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router";
import { useAuth } from "../../core/auth/AuthContext.ts";
import { SETTINGS } from "../../core/configuration/settings.ts";
import { loadBuildVersion } from "../../core/updates/loadBuildVersion.ts";
import { GlassButton } from "../../design-system/buttons/GlassButton.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { AuthMenuLink } from "./AuthMenuLink.tsx";
import styles from "./authMenu.module.css";
import { buildSupportChatLink } from "./buildSupportChatLink.ts";
import { LatePopover } from "./LatePopover.tsx";

export function AuthHelpMenu({ large }: { large: boolean }) {
  const { t } = useTranslation();
  return (
    <LatePopover
      placement="bottom end"
      trigger={() => (
        <GlassButton iconName="help" $size="small" $showShadow={large} aria-label={t("Helps")} />
      )}
    >
      {() => <HelpLinks />}
    </LatePopover>
  );
}

function HelpLinks() {
  const { t } = useTranslation();
  const { pathname } = useLocation();
  // The public pages have no store.
  const { authStore } = useAuth();
  // Reads the store once without subscribing, so typing does not redraw the menu. Without a store
  // both forms are undefined.
  const { loginForm, signUpForm } = authStore?.getState() ?? {};
  const email = loginForm?.fields.email || signUpForm?.fields.email;
  return (
    <>
      <AuthMenuLink iconName="help" href={SETTINGS.helpCentre}>
        {t("HelpCenter")}
      </AuthMenuLink>
      <AuthMenuLink iconName="email" href={buildSupportChatLink(pathname, email)}>
        {t("MessageSupport")}
      </AuthMenuLink>
      <Suspense>
        <Version />
      </Suspense>
    </>
  );
}

function Version() {
  // Suspends until the version is known, and the boundary around it shows nothing meanwhile. It
  // needs the same promise at each render, or it would suspend again.
  const { semver, commit } = use(loadBuildVersion());
  return <Text $preset="subtitle" className={styles.version}>{`v${semver} (${commit})`}</Text>;
}
