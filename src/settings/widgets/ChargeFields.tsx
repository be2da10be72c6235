import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { ColumnLayout } from "../../design-system/display/layouts/ColumnLayout.tsx";
import { FormNumberField } from "../../design-system/forms/FormNumberField.tsx";
import { FormTextField } from "../../design-system/forms/FormTextField.tsx";
import { useField } from "../../design-system/forms/useField.ts";
import { Stack } from "../../design-system/layout/Stack.tsx";
import { PillTabs } from "../../design-system/tabs/PillTabs.tsx";

const VALUE_TYPES = [
  { id: "percentage", i18nLabel: "Percentage" },
  { id: "amount", i18nLabel: "Amount" },
] as const;

export interface ChargeFieldsProps {
  /** Of the charge in the form around it: "additionalCharges.0". */
  name: string;
}

/** An additional charge, by percentage or amount. Both numbers are kept; the type says which one counts. */
export function ChargeFields({ name }: ChargeFieldsProps) {
  const { t } = useTranslation();
  const { value, onChange } = useField<Record<string, "percentage" | "amount" | undefined>>(
    `${name}.valueType`,
  );
  const { getValues, setValue } = useFormContext();

  function chooseType(chosen: "percentage" | "amount") {
    // Out of sight, a wrong number would refuse the save without a field to mend.
    const hidden = chosen === "amount" ? "percentage" : "amount";
    const number = Number(getValues(`${name}.${hidden}`));
    if (!(number >= 0 && (hidden === "amount" || number <= 100))) {
      setValue(`${name}.${hidden}`, 0, { shouldDirty: true, shouldValidate: true });
    }
    onChange(chosen);
  }

  return (
    <Stack>
      <FormTextField name={`${name}.name`} i18nName="Name" label={t("Name")} />
      <ColumnLayout columns={2} minColumnWidth={220} style={{ alignItems: "center" }}>
        <PillTabs fullWidth items={VALUE_TYPES} selectedItem={value} onItemSelected={chooseType} />
        {value === "percentage" ? (
          <FormNumberField
            key="percentage"
            name={`${name}.percentage`}
            i18nLabel="Percentage"
            unit="percent"
          />
        ) : (
          <FormNumberField key="amount" name={`${name}.amount`} i18nLabel="Amount" unit="money" />
        )}
      </ColumnLayout>
    </Stack>
  );
}
