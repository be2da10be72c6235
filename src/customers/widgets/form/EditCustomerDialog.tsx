/*
 * Edits a customer's details and custom attributes together. Both sit in the one form that
 * `CustomerEditDialog` holds, so a single press of Save sends the changes to either.
 */
import { useTranslation } from "react-i18next";
import { CustomAttributesSection } from "../attributes/CustomAttributesSection.tsx";
import { type CustomerDialogProps, CustomerEditDialog } from "./CustomerEditDialog.tsx";
import { CustomerFormFields } from "./CustomerFormFields.tsx";

export function EditCustomerDialog(props: CustomerDialogProps) {
  const { t } = useTranslation();
  return (
    <CustomerEditDialog {...props} header={t("EditFieldd", { field: t("customer") })}>
      <CustomerFormFields />
      <CustomAttributesSection />
    </CustomerEditDialog>
  );
}
