/*
 * Lays out the fields for a customer's personal details, with the reference and the gender side by
 * side. Each field looks up its own value by name through `useCustomerField`, so only
 * `phoneWarning` is handed down. The same fields therefore serve any form that holds
 * `CustomerFormValues`.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { TextAreaField } from "../../../design-system/fields/TextAreaField.tsx";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { CustomerBirthdayField } from "./CustomerBirthdayField.tsx";
import { CustomerEmailField } from "./CustomerEmailField.tsx";
import styles from "./CustomerFormFields.module.css";
import { CustomerGenderField } from "./CustomerGenderField.tsx";
import { CustomerNameField } from "./CustomerNameField.tsx";
import { CustomerPhoneField } from "./CustomerPhoneField.tsx";
import { CustomerTagsField } from "./CustomerTagsField.tsx";
import { useCustomerField } from "./useCustomerField.ts";

/** What a business knows of each customer. Inside a customer's form. */
export function CustomerFormFields({ phoneWarning }: { phoneWarning?: ReactNode }) {
  return (
    <Stack>
      <CustomerNameField />
      <div className={styles.pair}>
        <ReferenceField />
        <CustomerGenderField />
      </div>
      <CustomerPhoneField warning={phoneWarning} />
      <CustomerEmailField />
      <CustomerBirthdayField />
      <CustomerTagsField />
      <RemarksField />
    </Stack>
  );
}

function ReferenceField() {
  const { t } = useTranslation();
  // A customer without a reference has undefined here. React takes an input without a value for an
  // uncontrolled one, so an empty text stands in.
  const { value = "", ...field } = useCustomerField("reference", "Reference");
  return (
    <TextField
      {...field}
      value={value}
      optional
      fullWidth
      autoComplete="off"
      label={t("Reference")}
      placeholder={t("CustomerReferenceNoDesc")}
    />
  );
}

function RemarksField() {
  const { t } = useTranslation();
  // Labelled as remarks but stored as `note`. In the edit dialog, `CUSTOMER_JOINS` joins it with
  // what somebody else wrote meanwhile.
  const { value = "", ...field } = useCustomerField("note", "Remarks");
  return <TextAreaField {...field} value={value} optional fullWidth label={t("Remarks")} />;
}
