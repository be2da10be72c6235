/*
 * Places the tags field in the shared customer edit dialog, which gets the caller's props and a
 * header; the field itself is handed nothing.
 */
import { useTranslation } from "react-i18next";
import { type CustomerDialogProps, CustomerEditDialog } from "../../../widgets/form/CustomerEditDialog.tsx";
import { CustomerTagsField } from "../../../widgets/form/CustomerTagsField.tsx";

export function TagsDialog(props: CustomerDialogProps) {
  const { t } = useTranslation();
  return (
    <CustomerEditDialog {...props} header={t("EditFieldd", { field: t("Tags") })}>
      <CustomerTagsField />
    </CustomerEditDialog>
  );
}
