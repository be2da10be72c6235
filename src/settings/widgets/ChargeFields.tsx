/*
 * Renders the fields of one charge inside a surrounding form: its name, and a value that is either
 * a percentage or an amount. Each field's path is built from the prefix given, so
 * "additionalCharges.0" yields "additionalCharges.0.percentage".
 */
import { useTranslation } from "react-i18next";
import { FormTextField } from "../../design-system/forms/FormTextField.tsx";
import { Stack } from "../../design-system/layout/Stack.tsx";
import { ValueTypeFields } from "./ValueTypeFields.tsx";

/**
 * The choices offered for the field valueType.
 */
const VALUE_TYPES = [
  { id: "percentage", i18nLabel: "Percentage" },
  { id: "amount", i18nLabel: "Amount" },
];

export interface ChargeFieldsProps {
  /** Of the charge in the form around it: "additionalCharges.0". */
  name: string;
}

/** An additional charge of a bill. */
export function ChargeFields({ name }: ChargeFieldsProps) {
  const { t } = useTranslation();
  return (
    <Stack>
      <FormTextField name={`${name}.name`} i18nName="Name" label={t("Name")} />
      <ValueTypeFields
        types={VALUE_TYPES}
        typeName={`${name}.valueType`}
        percentageName={`${name}.percentage`}
        amountName={`${name}.amount`}
      />
    </Stack>
  );
}
