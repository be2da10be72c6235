/*
 * Offers the genders in a list and writes the chosen key to the form. The keys are the stored
 * values and only the labels are translated, so the language does not affect the record.
 */
import { useTranslation } from "react-i18next";
import { Select } from "../../../design-system/selects/Select.tsx";
import { getGenderOptions } from "./getGenderOptions.ts";
import { useCustomerField } from "./useCustomerField.ts";

export function CustomerGenderField() {
  const { t } = useTranslation();
  const { value, onChange, onBlur, errorMessage } = useCustomerField("gender", "Gender");
  return (
    <Select
      optional
      fullWidth
      label={t("Gender")}
      placeholder={t("SelectOne")}
      items={getGenderOptions(t)}
      selectedKey={value}
      onSelectionChange={onChange}
      onBlur={onBlur}
      errorMessage={errorMessage}
    />
  );
}
