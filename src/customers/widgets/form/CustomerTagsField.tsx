/*
 * Picks tags for a customer among those meant for customers. The form holds the whole tags in
 * `tagsFull`, and `withTagIds` adds their bare ids on saving.
 */
import { useTranslation } from "react-i18next";
import { TAG_PURPOSE } from "../../../../contracts/customers.ts";
import { TagMultiSelect } from "../tags/TagMultiSelect.tsx";
import { useCustomerField } from "./useCustomerField.ts";

export function CustomerTagsField() {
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
