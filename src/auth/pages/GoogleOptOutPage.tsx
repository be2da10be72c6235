/*
 * Explains two ways to disconnect Google Calendar and offers a button for each side: one opens
 * Google's permissions page in a new tab, the other goes to the integration settings here.
 * Pressing the first sets a status from whether the tab could be opened, and the status picks the
 * alert under the buttons. The address is also written out as a link in the text and in the error
 * alert, so a blocked tab still leaves a way there.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { SETTINGS } from "../../core/configuration/settings.ts";
import { Button } from "../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { Link } from "../../design-system/links/Link.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { AuthTopBar } from "../widgets/AuthTopBar.tsx";
import { FormAlert } from "../widgets/FormAlert.tsx";
import { PublicPageFrame } from "../widgets/PublicPageFrame.tsx";
import styles from "./publicPages.module.css";

/** Tells how to take the calendar connection back, on either side of it. */
export function GoogleOptOutPage() {
  const { t } = useTranslation();
  // Success means that the tab opened, not that access was revoked: nothing here hears back from
  // Google. Each press sets it anew, so a later success replaces an earlier error.
  const [status, setStatus] = useState<"idle" | "success" | "error">("idle");
  const address = SETTINGS.googlePermissions;
  const link = (
    <Link inline external href={address}>
      {address}
    </Link>
  );

  // The settings button uses location.assign, which loads the document afresh instead of moving
  // inside the router.
  return (
    <PublicPageFrame
      topBar={<AuthTopBar large />}
      icon={<img src="/icons/gcal.png" alt={t("GoogleCalendar")} width={56} height={56} />}
      title={t("GoogleCalendarIntegrationOptOut")}
      description={t("DisconnectGoogleCalendarIntegrationDesc")}
    >
      <div className={styles.text}>
        <Text>{t("GoogleOptOutIntroduction")}</Text>
        <strong>{t("GoogleOptOutOption1Title")}</strong>
        <ol>
          <li>{t("GoogleOptOutOption1Step1")}</li>
          <li>{t("GoogleOptOutOption1Step2")}</li>
          <li>{t("GoogleOptOutOption1Step3")}</li>
        </ol>
        <strong>{t("GoogleOptOutOption2Title")}</strong>
        <ol>
          <li>{t("GoogleOptOutOption2Step1")}</li>
          <li>{t("GoogleOptOutOption2Step2")}</li>
          <li>{t("GoogleOptOutOption2Step3")}</li>
        </ol>
        <Text>
          {t("GoogleOptOutManualRevoke")} {link}
        </Text>
      </div>
      <div className={styles.buttons}>
        <SolidButton $color="danger" onPress={() => setStatus(openTab(address) ? "success" : "error")}>
          {t("RevokeGoogleAccess")}
        </SolidButton>
        <Button $color="brand" onPress={() => location.assign(ROUTES.SETTINGS_ACCOUNT_INTEGRATIONS)}>
          {t("GoToOrvellaSettings")}
        </Button>
      </div>
      {status === "success" && (
        <FormAlert isMarked color="success">
          {t("GoogleOptOutSuccessMessage")}
        </FormAlert>
      )}
      {status === "error" && (
        <FormAlert isMarked>
          {t("GoogleOptOutErrorMessage")} {link}
        </FormAlert>
      )}
    </PublicPageFrame>
  );
}

/** Answers whether the browser allowed it. Of a tab that never had an opener it would not tell. */
function openTab(address: string): boolean {
  // Opened blank first, because window.open returns null when the browser blocks the tab, and also
  // when noopener is asked for. Opening it plainly keeps the two cases apart.
  const tab = window.open("", "_blank");
  if (tab === null) return false;
  // Has to come before the address is set. The blank tab still belongs to this origin and can be
  // written to; once Google's page has loaded there, it finds no opener through which to steer
  // this one.
  tab.opener = null;
  tab.location.href = address;
  return true;
}
