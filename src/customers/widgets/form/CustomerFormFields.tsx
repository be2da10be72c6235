import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { TAG_PURPOSE } from "../../../../contracts/customers.ts";
import { TextAreaField } from "../../../design-system/fields/TextAreaField.tsx";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { TagMultiSelect } from "../tags/TagMultiSelect.tsx";
import { CustomerBirthdayField } from "./CustomerBirthdayField.tsx";
import { CustomerEmailField } from "./CustomerEmailField.tsx";
import styles from "./CustomerFormFields.module.css";
import { CustomerGenderField } from "./CustomerGenderField.tsx";
import { CustomerNameField } from "./CustomerNameField.tsx";
import { CustomerPhoneField } from "./CustomerPhoneField.tsx";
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
      <TagsField />
      <NoteField />
    </Stack>
  );
}

function ReferenceField() {
  const { t } = useTranslation();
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

function TagsField() {
  const { t } = useTranslation();
  const { value = [], onChange, errorMessage } = useCustomerField("tagsFull", "Tags");
  return (
    <TagMultiSelect
      purposeId={TAG_PURPOSE.CUSTOMERS}
      label={t("Tags")}
      placeholder={t("ChooseOne")}
      values={value}
      onChange={onChange}
      errorMessage={errorMessage}
    />
  );
}

function NoteField() {
  const { t } = useTranslation();
  const { value = "", ...field } = useCustomerField("note", "Notes");
  return <TextAreaField {...field} value={value} optional fullWidth label={t("Notes")} />;
}
