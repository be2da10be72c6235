/*
 * Edits how a full payment is made online: the additional charges first, then the channel, then
 * the fields that belong to the chosen channel. All of them work on the builder's form under one
 * path, so nothing is stored here and the dialog around them handles closing and cancelling.
 */
import { useTranslation } from "react-i18next";
import type { OnlinePaymentChannel } from "../../../../../../contracts/records/BookingWebsiteClientSettings.ts";
import { FormTextField } from "../../../../../design-system/forms/FormTextField.tsx";
import { useField } from "../../../../../design-system/forms/useField.ts";
import { FormPhoneNumberField } from "../../../../../design-system/phone/FormPhoneNumberField.tsx";
import { PillTabs } from "../../../../../design-system/tabs/PillTabs.tsx";
import { Text } from "../../../../../design-system/typography/Text.tsx";
import { ChargesField } from "../../../../widgets/fields/ChargesField.tsx";
import { CustomInstructionFields } from "../../../../widgets/fields/CustomInstructionFields.tsx";
import { FormPartDialog } from "../FormPartDialog.tsx";
import type { BuilderDialogProps } from "../MiniprogramModalHost.tsx";

const PATH = "websiteClientSettings";

/**
 * The ids are the values that the form stores in p_online_channel, so a changed id would no longer
 * match the settings stored before.
 */
const CHANNELS = [
  { id: "billplz", i18nLabel: "BillPlz" },
  { id: "custom", i18nLabel: "Custom" },
] as const;

export function OnlinePaymentDialog(dialog: BuilderDialogProps) {
  const { t } = useTranslation();
  return (
    <FormPartDialog {...dialog} i18nTitle="OnlinePaymentSettings">
      <Text $preset="h5">{t("AdditionalCharges")}</Text>
      <ChargesField path={PATH} />
      <ChannelFields />
    </FormPartDialog>
  );
}

function ChannelFields() {
  const { t } = useTranslation();
  // Before a channel has been chosen the value is undefined: neither tab matches it, and the
  // custom instructions are shown, as they are for "custom".
  const { value, onChange } = useField<Record<string, OnlinePaymentChannel | undefined>>(
    `${PATH}.p_online_channel`,
  );
  return (
    <>
      <Text $preset="h5">{t("OnlinePaymentChannel")}</Text>
      <PillTabs
        fullWidth
        items={CHANNELS}
        selectedItem={value}
        onItemSelected={onChange}
        aria-label={t("OnlinePaymentChannel")}
      />
      {value === "billplz" ? <GatewayFields /> : <CustomInstructionFields path={PATH} />}
    </>
  );
}

/** The business's own account at the payment gateway. */
function GatewayFields() {
  // Choosing the other channel takes these fields off the screen, but what they hold stays in the
  // form: an address typed here is still stored after a change to "custom".
  const { t } = useTranslation();
  return (
    <>
      <FormTextField
        name={`${PATH}.byoApiKey`}
        i18nName="APIKey"
        label={t("APIKey")}
        placeholder={t("APIKey")}
        isSecret
      />
      <FormTextField
        name={`${PATH}.recipientEmail`}
        i18nName="RecipientEmail"
        type="email"
        label={t("RecipientEmail")}
        placeholder={t("RecipientEmail")}
        optional
      />
      <Text>{t("RecipientPhoneNumber")}</Text>
      <FormPhoneNumberField name={`${PATH}.recipientPhoneNo`} i18nName="RecipientPhoneNumber" />
    </>
  );
}
