/*
 * Edits the addresses of a customer and nothing else. The form and its saving come from
 * `CustomerEditDialog`, into which the address fields are placed.
 */
import { useTranslation } from "react-i18next";
import { AddressesFieldArray } from "./AddressesFieldArray.tsx";
import { type CustomerDialogProps, CustomerEditDialog } from "./CustomerEditDialog.tsx";

export function EditAddressDialog(props: CustomerDialogProps) {
  const { t } = useTranslation();
  return (
    <CustomerEditDialog {...props} header={t("EditFieldd", { field: t("Address") })}>
      <AddressesFieldArray />
    </CustomerEditDialog>
  );
}
