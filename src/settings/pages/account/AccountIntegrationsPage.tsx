/*
 * Shows the integrations of one's own account, for now a single row for Google Calendar, and
 * points to the business's integrations for those who look for them here. The calendar hook
 * supplies the state, the actions and the reading error; the page shows the error with a retry,
 * and the row turns the state into a status and a button. Failures of the actions take another
 * path and end up in a toast.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { createFailureToast } from "../../../design-system/toasts/createFailureToast.ts";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { isGoogleSetUp } from "../../records/googleConsent.ts";
import { useGoogleCalendarLink } from "../../records/useGoogleCalendarLink.ts";
import { IntegrationRow, IntegrationsTable } from "../../widgets/IntegrationsTable.tsx";
import { SettingsPageLayout } from "../../widgets/SettingsPageLayout.tsx";
import { settingsPage } from "../../widgets/settingsPage.tsx";

/**
 * Used both for wrapping the page and for its layout, so the two can't name different addresses.
 */
const HREF = ROUTES.SETTINGS_ACCOUNT_INTEGRATIONS;

export const AccountIntegrationsPage = settingsPage(HREF, AccountIntegrations);

function AccountIntegrations() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // Read once here and shared: the banner takes the reading error and its retry, the row takes
  // everything.
  const link = useGoogleCalendarLink();
  return (
    <SettingsPageLayout
      href={HREF}
      title={t("PersonalAccountIntegrations")}
      description={t("PersonalAccountIntegrationsDesc")}
      crumb={t("Integrations")}
    >
      <Toast
        toastId="account-integrations-cross-link"
        variant="banner"
        color="information"
        iconName="business"
        hideClose
        title={t("LookingForBusinessIntegrations")}
        moreActions={
          <Button $size="small" onPress={() => void navigate(ROUTES.SETTINGS_BUSINESS_INTEGRATIONS)}>
            {t("Open")}
          </Button>
        }
      >
        {t("LookingForBusinessIntegrationsDesc")}
      </Toast>
      <ReadingFailure failure={link.error} onRetry={link.refetch} />
      <IntegrationsTable>
        <GoogleCalendarRow {...link} />
      </IntegrationsTable>
    </SettingsPageLayout>
  );
}

/**
 * Keyed by the states of the link, so a new state needs an entry here before the row can look it
 * up. "stuck" is told as a failed connection, and "activating" has the same quiet tone as no
 * connection.
 */
const STATUSES = {
  connected: { i18nText: "Connected", tone: "success" },
  stuck: { i18nText: "ConnectionFailed", tone: "danger" },
  activating: { i18nText: "Connecting", tone: "subtle" },
  notConnected: { i18nText: "NotConnected", tone: "subtle" },
} as const;

/**
 * An undefined state, as before the first reading, matches none of the comparisons below: the row
 * then has neither a status nor a button. Otherwise exactly one button is drawn: the danger one
 * for "stuck" and "connected", the brand one for "notConnected" and "activating". The connected
 * account is shown only while connected.
 */
function GoogleCalendarRow({ state, isPending, ...link }: ReturnType<typeof useGoogleCalendarLink>) {
  const { t } = useTranslation();
  const addToast = useAppStore((app) => app.addGlobalToast);
  // Wraps an action as a press handler. The outer call happens while rendering and only picks the
  // action; the inner one runs it on the press.
  const run = (action: () => Promise<unknown>) => () => {
    // A press during a running action is ignored, so the action isn't started twice. The promise
    // is not awaited by the button, so a rejection is caught here and told in a toast instead of
    // going unhandled.
    if (!isPending) action().catch((failure) => addToast(createFailureToast(failure)));
  };
  // Connecting outlasts the press: isPending covers the running action, while this state comes
  // from the link itself. The button shows as loading for either.
  const isActivating = state === "activating";
  // Without the Google set-up the button is disabled and its label says why. Retry and Disconnect
  // don't ask for the set-up.
  const connectLabel = isGoogleSetUp() ? "Connect" : "NotSetUp";
  return (
    <IntegrationRow
      logo={{ src: "/icons/gcal.png", alt: "Google Calendar" }}
      name={t("GoogleCalendar")}
      description={t("CalendarSyncAndScheduling")}
      status={state && t(STATUSES[state].i18nText)}
      tone={state && STATUSES[state].tone}
      detail={state === "connected" ? link.connectedAccount : undefined}
    >
      {(state === "stuck" || state === "connected") && (
        <Button
          $size="small"
          $color="danger"
          $isLoading={isPending}
          onPress={run(state === "stuck" ? link.handleRetry : link.handleDisconnect)}
        >
          {t(state === "stuck" ? "Retry" : "Disconnect")}
        </Button>
      )}
      {(state === "notConnected" || isActivating) && (
        <SolidButton
          $size="small"
          $color="brand"
          isDisabled={!isGoogleSetUp()}
          $isLoading={isPending || isActivating}
          onPress={run(link.googleLogin)}
        >
          {t(isActivating ? "Connecting" : connectLabel)}
        </SolidButton>
      )}
    </IntegrationRow>
  );
}
