/*
 * Shows the Billplz credentials and recipient details as one settings form. Stored settings pass
 * through toValues on the way into the form, again inside a save, and once more on the way back,
 * so the form deals with one shape throughout. The same account object feeds the form and, once
 * connected, the disconnect card under it.
 */
import { useTranslation } from "react-i18next";
import * as z from "zod/mini";
import type { BillplzSettings } from "../../../../contracts/records/BookingWebsiteClientSettings.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { filled } from "../../../design-system/forms/textRules.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { useBillplzSettings } from "../../records/useBillplzSettings.ts";
import { SettingsFormPage } from "../../widgets/SettingsFormPage.tsx";
import { settingsPage } from "../../widgets/settingsPage.tsx";
import { ActionCard } from "./ActionCard.tsx";
import { BillplzDisconnectButton } from "./BillplzDisconnectButton.tsx";

const HREF = ROUTES.SETTINGS_BUSINESS_INTEGRATIONS_BILLPLZ;

/**
 * This call runs while the module loads, before the lines below it. It can name
 * BillplzSettingsForm because a function declaration is hoisted; as a const arrow function it
 * would throw here. HREF must stay above for the same reason.
 */
export const BillplzSettingsPage = settingsPage(HREF, BillplzSettingsForm);

/**
 * Rules exist for the two credentials only; the recipient fields carry the optional mark in the
 * form instead.
 */
const billplzSchema = z.object({ byoApiKey: filled, byoCollectionId: filled });

/**
 * Until the settings are read, document is undefined and the form page gets error and refetch to
 * work with. A save applies its changes to the settings that updateSettings passes to the
 * callback, not to the copy drawn on screen.
 */
function BillplzSettingsForm() {
  const { t } = useTranslation();
  const account = useBillplzSettings();
  const { settings, updateSettings } = account;
  return (
    <SettingsFormPage<BillplzSettings>
      href={HREF}
      title={t("BillPlz")}
      header={{ description: t("BillPlzConfigurationDesc") }}
      crumbsBetween={[{ label: t("Integrations"), href: ROUTES.SETTINGS_BUSINESS_INTEGRATIONS }]}
      document={settings && toValues(settings)}
      error={account.error}
      refetch={account.refetch}
      schema={billplzSchema}
      hidesErrorsBanner
      save={async ({ changes }) => toValues(await updateSettings((stored) => changes(toValues(stored))))}
    >
      <Card header={t("BillPlzAPICredentials")}>
        <Stack>
          <FormTextField
            name="byoApiKey"
            i18nName="BillPlzAPIKey"
            label={t("BillPlzAPIKey")}
            description={t("BillPlzAPIKeyDesc")}
            placeholder={t("EnterBillPlzAPIKey")}
            isSecret
          />
          <FormTextField
            name="byoCollectionId"
            i18nName="BillPlzCollectionID"
            label={t("BillPlzCollectionID")}
            description={t("BillPlzCollectionIDDesc")}
            placeholder={t("EnterBillPlzCollectionID")}
          />
        </Stack>
      </Card>
      <Card header={t("Recipient")}>
        <Stack>
          <FormTextField
            name="recipientEmail"
            type="email"
            label={t("RecipientEmail")}
            placeholder={t("EnterRecipientEmail")}
            optional
          />
          <FormTextField
            name="recipientPhoneNo"
            label={t("RecipientPhoneNumber")}
            placeholder={t("EnterRecipientPhoneNumber")}
            optional
          />
        </Stack>
      </Card>
      {account.isConnected && (
        <ActionCard header={t("DisconnectIntegration")} description={t("BillPlzDisconnectDesc")}>
          <BillplzDisconnectButton account={account} />
        </ActionCard>
      )}
    </SettingsFormPage>
  );
}

/**
 * Lists the four fields by name, so anything else in the settings stays out of the form. The
 * defaults replace undefined only; a null would pass through. Being a const below its users is
 * fine, as they call it at render time, after the module has loaded.
 */
const toValues = ({
  byoApiKey = "",
  byoCollectionId = "",
  recipientEmail = "",
  recipientPhoneNo = "",
}: BillplzSettings) => ({
  byoApiKey,
  byoCollectionId,
  recipientEmail,
  recipientPhoneNo,
});
