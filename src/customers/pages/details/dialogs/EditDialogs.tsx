/*
 * Hands each edit dialog the same props and opens the one that the store's activeModal names. The
 * customer, tags and remarks dialogs stay mounted here and are told whether they are open. The
 * address and WhatsApp dialogs are rendered only while active, so their separately loaded code is
 * not needed before.
 */
import type { Customer } from "../../../../../contracts/records/Customer.ts";
import { loadDialog } from "../../../../design-system/overlays/loadDialog.tsx";
import { EditCustomerDialog } from "../../../widgets/form/EditCustomerDialog.tsx";
import { CUSTOMER_DETAILS_MODAL } from "../createCustomerDetailsStore.ts";
import { useCustomerDetails, useCustomerDetailsStore } from "../useCustomerDetails.ts";
import { RemarksDialog } from "./RemarksDialog.tsx";
import { TagsDialog } from "./TagsDialog.tsx";

/** Sorting addresses and writing messages need much that no other dialog does. */
const EditAddressDialog = loadDialog(
  async () => (await import("../../../widgets/form/EditAddressDialog.tsx")).EditAddressDialog,
);
const WhatsappCustomerDialog = loadDialog(
  async () => (await import("../../../widgets/messages/WhatsappCustomerDialog.tsx")).WhatsappCustomerDialog,
);

/** One at a time is open. */
export function EditDialogs({ customer, onClose }: { customer: Customer; onClose: () => void }) {
  const { updateCustomer } = useCustomerDetails();
  const activeModal = useCustomerDetailsStore((state) => state.activeModal);
  // With activeModal "tags", describe("tags") gives isOpen true and describe("note") gives false.
  const describe = (modal: CUSTOMER_DETAILS_MODAL) => ({
    customer,
    updateCustomer,
    isOpen: activeModal === modal,
    // A dialog can only close itself this way: false calls onClose, while true does nothing,
    // because opening is up to the store.
    setOpen: (isOpen: boolean) => isOpen || onClose(),
  });
  return (
    <>
      <EditCustomerDialog {...describe(CUSTOMER_DETAILS_MODAL.CUSTOMER)} />
      {activeModal === CUSTOMER_DETAILS_MODAL.ADDRESS && (
        <EditAddressDialog {...describe(CUSTOMER_DETAILS_MODAL.ADDRESS)} />
      )}
      <TagsDialog {...describe(CUSTOMER_DETAILS_MODAL.TAGS)} />
      <RemarksDialog {...describe(CUSTOMER_DETAILS_MODAL.NOTE)} />
      {activeModal === CUSTOMER_DETAILS_MODAL.WHATSAPP && (
        <WhatsappCustomerDialog {...describe(CUSTOMER_DETAILS_MODAL.WHATSAPP)} />
      )}
    </>
  );
}
