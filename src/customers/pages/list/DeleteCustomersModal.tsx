/*
 * Asks for confirmation before the selected customers are deleted, with a checkbox for deleting
 * their redeemables as well. The ids and the state of that checkbox go to deleteCustomer in a
 * single call. Customers without a name are left out of the names shown, but not out of the
 * deletion.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { Checkbox } from "../../../design-system/choices/Checkbox.tsx";
import { DeleteSelectedModal } from "../../../design-system/collection/page/DeleteSelectedModal.tsx";
import type { useCollectionPage } from "../../../design-system/collection/page/useCollectionPage.ts";
import { useCustomers } from "../../records/useCustomers.ts";

export interface DeleteCustomersModalProps {
  page: ReturnType<typeof useCollectionPage<Customer>>;
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
}

export function DeleteCustomersModal({ page, isOpen, setOpen }: DeleteCustomersModalProps) {
  const { t } = useTranslation();
  const { deleteCustomer } = useCustomers();
  const [deletesRedeemables, setDeletesRedeemables] = useState(false);

  const deleteSelected = page.onDeleteSelectedItems(async (customers) => {
    try {
      await deleteCustomer(
        customers.map(({ customerId }) => customerId),
        deletesRedeemables,
      );
    } catch (failure) {
      // Some may be gone, and the list has to tell which.
      void page.list.refetch();
      // Thrown again so that the caller still learns of the failure; the refetch is not awaited
      // and does not delay it.
      throw failure;
    }
  });

  return (
    <DeleteSelectedModal
      isOpen={isOpen}
      setOpen={(willBeOpen) => {
        // Unticked whenever the dialog asks to open or close, so consent given for one deletion
        // does not carry over to the next.
        setDeletesRedeemables(false);
        setOpen(willBeOpen);
      }}
      field={t("customers")}
      names={page.selectedItems.flatMap(({ customerName }) => customerName || [])}
      onDelete={deleteSelected}
    >
      <Checkbox isSelected={deletesRedeemables} onChange={setDeletesRedeemables}>
        {t("AlsoDeleteRedeemables")}
      </Checkbox>
    </DeleteSelectedModal>
  );
}
