/*
 * Draws the card with the company type, NRIC, tax number and industry for e-invoices. The fields
 * bind themselves by name under `malaysia` in the business form, which does the saving. The
 * industry is the exception: a single choice there fills two form fields, its code and its
 * description.
 */
import { useTranslation } from "react-i18next";
import { Card } from "../../../design-system/cards/Card.tsx";
import { ColumnLayout } from "../../../design-system/display/layouts/ColumnLayout.tsx";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { FormSelect } from "../../../design-system/forms/FormSelect.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { MsicCodeSelect } from "../../../payments/widgets/MsicCodeSelect.tsx";
import type { BusinessGeneral } from "../../records/businessGeneralSchema.ts";

/**
 * The value is what the record stores and must stay as it is. "Sdn.Bhd." is stored without a space
 * and shown with one.
 */
const COMPANY_TYPES = [
  { value: "Enterprise" },
  { value: "Partnership" },
  { value: "Sdn.Bhd.", label: "Sdn. Bhd." },
];

/**
 * Serves as the placeholder of both industry fields, with a code before it in the first.
 */
const EXAMPLE_INDUSTRY = "Activities of sauna, steam baths, massage salons";

/** Who the seller is on an e-invoice. */
export function LhdnSettingsCard() {
  const { t } = useTranslation();
  return (
    <Card header={t("LHDNSettings")}>
      <Stack>
        <ColumnLayout columns={2} minColumnWidth={220}>
          <FormSelect
            name="malaysia.companyType"
            i18nName="CompanyType"
            optional
            items={COMPANY_TYPES}
            label={t("CompanyType")}
            placeholder={t("Type of Company")}
          />
          <FormTextField name="malaysia.nric" optional label={t("NRIC")} placeholder="650423XXXXXX" />
        </ColumnLayout>
        <FormTextField
          name="malaysia.tinId"
          optional
          label={t("IncomeTaxNumber")}
          placeholder="C5XXXXXXXXXXXX"
        />
        <IndustryFields />
      </Stack>
    </Card>
  );
}

/**
 * Keeps the code and its description in step. The user picks from the code list alone, and the
 * second field merely shows the text that came with the choice.
 */
function IndustryFields() {
  const { t } = useTranslation();
  const code = useField<BusinessGeneral, "malaysia.miscCode">("malaysia.miscCode");
  const description = useField<BusinessGeneral, "malaysia.misDescription">("malaysia.misDescription");
  return (
    <>
      <MsicCodeSelect
        optional
        label={t("MSICCode")}
        placeholder={`96091 - ${EXAMPLE_INDUSTRY}`}
        code={code.value}
        codeDescription={description.value}
        isDisabled={code.isDisabled}
        onChange={(chosen, text) => {
          // Both are written in the same step. Choosing "11165 - Trade 1165" sets miscCode to
          // "11165" and misDescription to "Trade 1165"; writing just one would leave a code beside
          // the description of another.
          code.onChange(chosen);
          description.onChange(text);
        }}
      />
      <TextField
        fullWidth
        isDisabled
        label={t("MSICDescription")}
        placeholder={EXAMPLE_INDUSTRY}
        value={description.value ?? ""}
      />
    </>
  );
}
