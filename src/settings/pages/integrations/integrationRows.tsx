/*
 * Draws the integration rows for Tangent, Billplz and Reserve with Google. Each row reads its own
 * settings and passes the result to ReadRow, which decides between the normal row and a failure
 * with a retry button. The link between them is status: a row leaves it undefined until its data
 * is there, and ReadRow takes that as "not read yet". Tangent and Billplz lead to a page of their
 * own, whereas Reserve with Google is switched in place.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { describeFailure } from "../../../core/services/describeFailure.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { useFailureToast } from "../../../shell/record/useFailureToast.ts";
import { useBillplzSettings } from "../../records/useBillplzSettings.ts";
import { useReserveWithGoogleSettings } from "../../records/useReserveWithGoogleSettings.ts";
import { useTangentConfigs } from "../../records/useTangentConfigs.ts";
import { IntegrationRow, type IntegrationRowProps } from "../../widgets/IntegrationsTable.tsx";
import { BillplzDisconnectButton } from "./BillplzDisconnectButton.tsx";

export function TangentIntegrationRow() {
  const { t } = useTranslation();
  const total = useAppContext().branches?.length ?? 0;
  const { data: configs, error, refetch } = useTangentConfigs();
  // Counts 0 while the configs are unread, but the status stays undefined then, so "NotConfigured"
  // is not shown too early. With three branches and two enabled configs the text receives enabled
  // 2 and total 3.
  const enabled = configs?.filter((config) => config.enabled).length ?? 0;
  return (
    <ReadRow
      logo={{ src: "/logos/tangent.png", alt: "Tangent" }}
      name={t("TangentIntegrationName")}
      description={t("TangentIntegrationDesc")}
      status={
        configs && (enabled > 0 ? t("TangentBranchesEnabledCount", { enabled, total }) : t("NotConfigured"))
      }
      isConnected={enabled > 0}
      error={error}
      refetch={refetch}
    >
      <OpenButton
        href={ROUTES.SETTINGS_BUSINESS_INTEGRATIONS_TANGENT}
        isConnected={enabled > 0}
        isDisabled={!configs}
      />
    </ReadRow>
  );
}

export function BillplzIntegrationRow() {
  const { t } = useTranslation();
  // One account object serves the row and its disconnect button, so both follow the same update.
  // The collection id is shown as detail only while connected.
  const account = useBillplzSettings();
  const { settings, isConnected } = account;
  return (
    <ReadRow
      logo={{ src: "/logos/billplz.png", alt: "BillPlz" }}
      name={t("BillPlz")}
      description={t("BillPlzIntegrationDesc")}
      status={settings && t(isConnected ? "Connected" : "NotConnected")}
      detail={isConnected ? settings?.byoCollectionId : undefined}
      isConnected={isConnected}
      error={account.error}
      refetch={account.refetch}
    >
      {isConnected && <BillplzDisconnectButton account={account} />}
      <OpenButton
        href={ROUTES.SETTINGS_BUSINESS_INTEGRATIONS_BILLPLZ}
        isConnected={isConnected}
        isDisabled={!settings}
      />
    </ReadRow>
  );
}

export function ReserveWithGoogleRow() {
  const { t } = useTranslation();
  const { settings, error, refetch, updateSettings, isUpdating } = useReserveWithGoogleSettings();
  const tellFailure = useFailureToast();
  // Also false while the settings are unread, which is why the button tests settings as well:
  // otherwise a press could send enabled: true without knowing the present state.
  const isConnected = settings?.enabled === true;
  const action = isConnected ? "Disconnect" : "Connect";

  // Sends the opposite of the state shown. The rejection is caught here and told in a toast, so
  // the caller can drop the promise with void.
  const toggle = () =>
    updateSettings({ enabled: !isConnected }).catch((failure) =>
      tellFailure(t("FormSaveFailed", { formName: t("ReserveWithGoogle") }), failure),
    );

  return (
    <ReadRow
      logo={{ src: "/icons/reserve-with-google-2.svg", alt: "Reserve with Google" }}
      name={t("ReserveWithGoogle")}
      description={t("ReserveWithGoogleDesc")}
      status={settings && t(isConnected ? "Connected" : "NotConnected")}
      detail={isConnected ? settings.googleBusinessProfileId : undefined}
      isConnected={isConnected}
      error={error}
      refetch={refetch}
    >
      <SolidButton
        $size="small"
        $color={isConnected ? "neutral" : "brand"}
        isDisabled={!settings || isUpdating}
        onPress={() => void toggle()}
      >
        {t(isUpdating ? "Updating" : action)}
      </SolidButton>
    </ReadRow>
  );
}

/**
 * The tone is taken out because ReadRow derives it: success when connected, subtle when not,
 * danger after a failed read.
 */
interface ReadRowProps extends Omit<IntegrationRowProps, "tone"> {
  isConnected: boolean;
  error: Error | null;
  refetch: () => unknown;
}

/** What could not be read is not called disconnected. */
function ReadRow({ isConnected, error, refetch, ...row }: ReadRowProps) {
  const { t } = useTranslation();
  // A known status wins over an error, so a failed refresh does not hide what was read before.
  // With neither a status nor an error the read is still under way, and the row is drawn without a
  // status.
  if (row.status !== undefined || !error)
    return <IntegrationRow {...row} tone={isConnected ? "success" : "subtle"} />;
  // The spread comes first so that status, tone and detail replace those of the row. The retry
  // button likewise takes the place of the row's own children, which removes actions that depend
  // on unread data.
  return (
    <IntegrationRow {...row} status={t("ErrorOccurred")} tone="danger" detail={describeFailure(error)}>
      <Button $size="small" onPress={() => void refetch()}>
        {t("TryAgain")}
      </Button>
    </IntegrationRow>
  );
}

/**
 * Leads to the settings page of an integration, worded "Configure" once connected and "Connect"
 * before. Callers disable it until their data is read, as the wording would be a guess until then.
 */
function OpenButton({
  href,
  isConnected,
  isDisabled,
}: {
  href: ROUTES;
  isConnected: boolean;
  isDisabled: boolean;
}) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  return (
    <SolidButton $size="small" $color="brand" isDisabled={isDisabled} onPress={() => void navigate(href)}>
      {t(isConnected ? "Configure" : "Connect")}
    </SolidButton>
  );
}
