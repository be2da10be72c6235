/*
 * Edits the customer's note in the shared edit dialog. The field is a component of its own, so its
 * hook runs inside CustomerEditDialog and not in the component that renders it.
 */
import { useTranslation } from "react-i18next";
import { TextAreaField } from "../../../../design-system/fields/TextAreaField.tsx";
import { type CustomerDialogProps, CustomerEditDialog } from "../../../widgets/form/CustomerEditDialog.tsx";
import { useCustomerField } from "../../../widgets/form/useCustomerField.ts";

export function RemarksDialog(props: CustomerDialogProps) {
  const { t } = useTranslation();
  return (
    <CustomerEditDialog {...props} header={t("EditFieldd", { field: t("Remarks") })}>
      <RemarksField />
    </CustomerEditDialog>
  );
}

function RemarksField() {
  const { t } = useTranslation();
  // An undefined note becomes "", which keeps the text area controlled from the start.
  const { value = "", ...field } = useCustomerField("note", "Remarks");
  return (
    <TextAreaField
      {...field}
      value={value}
      fullWidth
      autoFocus
      rows={5}
      label={t("Remarks")}
      placeholder={t("AddRemarksPlaceholder")}
    />
  );
}
