import type { Customer } from "../../../../../contracts/records/Customer.ts";
import { EditAddressDialog } from "../../../widgets/form/EditAddressDialog.tsx";
import { EditCustomerDialog } from "../../../widgets/form/EditCustomerDialog.tsx";
import { WhatsappCustomerDialog } from "../../../widgets/messages/WhatsappCustomerDialog.tsx";
import { CUSTOMER_DETAILS_MODAL } from "../createCustomerDetailsStore.ts";
import { useCustomerDetails, useCustomerDetailsStore } from "../useCustomerDetails.ts";
import { RemarksDialog } from "./RemarksDialog.tsx";
import { TagsDialog } from "./TagsDialog.tsx";

/** One at a time is open. */
export function EditDialogs({ customer }: { customer: Customer }) {
  const { updateCustomer, store } = useCustomerDetails();
  const activeModal = useCustomerDetailsStore((state) => state.activeModal);
  const describe = (modal: CUSTOMER_DETAILS_MODAL) => ({
    customer,
    updateCustomer,
    isOpen: activeModal === modal,
    setOpen: (isOpen: boolean) => isOpen || store.getState().onActiveModalUpdated(null),
  });
  return (
    <>
      <EditCustomerDialog {...describe(CUSTOMER_DETAILS_MODAL.CUSTOMER)} />
      <EditAddressDialog {...describe(CUSTOMER_DETAILS_MODAL.ADDRESS)} />
      <TagsDialog {...describe(CUSTOMER_DETAILS_MODAL.TAGS)} />
      <RemarksDialog {...describe(CUSTOMER_DETAILS_MODAL.NOTE)} />
      <WhatsappCustomerDialog {...describe(CUSTOMER_DETAILS_MODAL.WHATSAPP)} />
    </>
  );
}
