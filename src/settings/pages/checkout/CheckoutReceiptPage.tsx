/*
 * Edits what the till's receipts show: the header, notes and terms, the details that appear and
 * the format of the date. ReceiptForm supplies the defaults and the schema to PosSettingsForm, and
 * ReceiptSettingsCard holds the fields, which are tied to the record by their `name` alone. The
 * plain check boxes and the date choices are drawn from the two tables below, so adding one is a
 * matter of adding a row.
 */
import { useTranslation } from "react-i18next";
import type { ReceiptDisplaySettings } from "../../../../contracts/records/PosSettings.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { DEFAULT_RECEIPT_HEADER, RECEIPT_DATE_FORMAT } from "../../../core/values/receiptValues.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { FormCheckbox } from "../../../design-system/forms/FormCheckbox.tsx";
import { FormRadioGroup } from "../../../design-system/forms/FormRadioGroup.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { HorizontalDivider } from "../../../design-system/layout/HorizontalDivider.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { POS_RECEIPT_FORM_DEFAULTS } from "../../../receipts/records/receiptSettings.ts";
import { settingsPage } from "../../widgets/settingsPage.tsx";
import { receiptSchema } from "./checkoutSchemas.ts";
import { PosSettingsForm } from "./PosSettingsForm.tsx";

/**
 * The order of the rows is the order of the check boxes. `keyof` ties each name to the settings
 * record, so a misspelt one does not compile. The box for detailedReceipt is written out after
 * them because it also carries a description.
 */
const SWITCHES: readonly { name: keyof ReceiptDisplaySettings; i18nLabel: string }[] = [
  { name: "showNote", i18nLabel: "Note" },
  { name: "showTermsAndConditions", i18nLabel: "TermsAndConditions" },
  { name: "showServingMember", i18nLabel: "ServingMember" },
  { name: "showCustomerName", i18nLabel: "CustomerName" },
  { name: "showCustomerPhoneNo", i18nLabel: "ShowCustomerPhoneNo" },
  { name: "showCustomerBalance", i18nLabel: "CustomerBalance" },
  { name: "showCustomerRewardPts", i18nLabel: "CustomerRewardPoints" },
  { name: "showCustomerCredits", i18nLabel: "CustomerCredits" },
  { name: "showCustomerVouchers", i18nLabel: "CustomerVouchers" },
  { name: "showCustomerActivePackage", i18nLabel: "CustomerActivePackages" },
  { name: "showSSM", i18nLabel: "BusinessRegNo" },
  { name: "showSST", i18nLabel: "SST" },
  { name: "showBusinessPhoneNo", i18nLabel: "BranchPhoneNo" },
  { name: "showBusinessWebsiteUrl", i18nLabel: "BusinessWebsiteUrl" },
];

/**
 * The labels show one date in each format. Its day, 28, cannot be mistaken for a month, which
 * keeps the second choice clear. What is stored is the constant and not the label: the third
 * choice stores "DD MMM YYYY". The labels are not translated.
 */
const RECEIPT_DATE_FORMAT_OPTIONS = [
  { value: RECEIPT_DATE_FORMAT.ISO, label: "2026-02-28 (YYYY-MM-DD)" },
  { value: RECEIPT_DATE_FORMAT.DMY, label: "28-02-2026 (DD-MM-YYYY)" },
  { value: RECEIPT_DATE_FORMAT.FRIENDLY, label: "28 Feb 2026 (DD MMM YYYY)" },
];

export const CheckoutReceiptPage = settingsPage(ROUTES.SETTINGS_CHECKOUT_RECEIPT, ReceiptForm);

/**
 * The date format is the one field with an entry in `fieldNames`, as it is the one that
 * receiptSchema checks; the texts and check boxes pass through the loose schema as they are.
 */
function ReceiptForm() {
  const { t } = useTranslation();
  // The context may have no business, and the id is then undefined. In the defaults below it
  // follows the spread, so it wins over a businessId that the shared defaults might hold.
  const businessId = useAppContext().business?.businessId;
  return (
    <PosSettingsForm
      href={ROUTES.SETTINGS_CHECKOUT_RECEIPT}
      title={t("Receipt")}
      defaults={{ ...POS_RECEIPT_FORM_DEFAULTS, businessId }}
      schema={receiptSchema}
      fieldNames={{ receiptDateFormat: "ReceiptDateFormat" }}
    >
      <ReceiptSettingsCard />
    </PosSettingsForm>
  );
}

/**
 * The placeholders are hints and not values. A header that the user empties is stored as "", and
 * the default header seen in the empty field is not written in its place.
 */
function ReceiptSettingsCard() {
  const { t } = useTranslation();
  return (
    <Card header={t("ReceiptSettings")}>
      <Stack>
        <FormTextField
          name="customReceiptHeader"
          optional
          label={t("ReceiptHeader")}
          placeholder={DEFAULT_RECEIPT_HEADER}
        />
        <FormTextField
          name="defaultNotes"
          optional
          isMultiline
          label={t("DefaultNotes")}
          placeholder={t("CheckoutDefaultNotesPH")}
        />
        <FormTextField
          name="thankYouMessage"
          optional
          isMultiline
          label={t("ThankYouMessage")}
          placeholder="Thank you for visiting us today. We hope to see you again."
        />
        <FormTextField
          name="defaultTermsAndConditions"
          optional
          isMultiline
          label={t("TermsAndConditions")}
          placeholder={t("TermsAndConditionsPH")}
        />
        <Text $preset="h5">{t("DisplayInReceipt")}:</Text>
        <Stack $size="S_150">
          {SWITCHES.map(({ name, i18nLabel }) => (
            <FormCheckbox key={name} name={name}>
              {t(i18nLabel)}
            </FormCheckbox>
          ))}
          <FormCheckbox name="detailedReceipt" description={t("DetailedReceiptItemDesc")}>
            {t("DetailedReceiptItem")}
          </FormCheckbox>
        </Stack>
        <HorizontalDivider />
        <Text $preset="h5">{t("ReceiptDateFormat")}</Text>
        <FormRadioGroup
          name="receiptDateFormat"
          i18nName="ReceiptDateFormat"
          aria-label={t("ReceiptDateFormat")}
          items={RECEIPT_DATE_FORMAT_OPTIONS}
        />
      </Stack>
    </Card>
  );
}
