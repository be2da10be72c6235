import { useTranslation } from "react-i18next";
import { TAG_PURPOSE } from "../../../../../contracts/customers.ts";
import { type CustomerDialogProps, CustomerEditDialog } from "../../../widgets/form/CustomerEditDialog.tsx";
import { useCustomerField } from "../../../widgets/form/useCustomerField.ts";
import { TagMultiSelect } from "../../../widgets/tags/TagMultiSelect.tsx";

export function TagsDialog(props: CustomerDialogProps) {
  const { t } = useTranslation();
  return (
    <CustomerEditDialog {...props} header={t("EditFieldd", { field: t("Tags") })}>
      <TagsField />
    </CustomerEditDialog>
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
