/*
 * Edits the name of a customer. Unlike the reference or the e-mail it is not marked as optional,
 * because the schema asks for a `filled` name.
 */
import { useTranslation } from "react-i18next";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { useCustomerField } from "./useCustomerField.ts";

export function CustomerNameField({ autoFocus = false }: { autoFocus?: boolean }) {
  const { t } = useTranslation();
  const { value = "", ...field } = useCustomerField("customerName", "CustomerName");
  return (
    <TextField
      {...field}
      value={value}
      fullWidth
      autoFocus={autoFocus}
      autoComplete="off"
      label={t("PersonName")}
      placeholder={t("CustomerNamePlaceholder")}
    />
  );
}
