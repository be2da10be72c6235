// The customers' two dialogs, handing their customer to the cart.
import { CreateCustomerModal } from "../../../customers/widgets/pick/CreateCustomerModal.tsx";
import { SelectCustomerModal } from "../../../customers/widgets/pick/SelectCustomerModal.tsx";
import { CHECKOUT_MODAL } from "../store/CHECKOUT_MODAL.ts";
import { useCheckoutActions } from "../store/useCheckoutStore.ts";

/**
 * Mounted already open, so closing means clearing the active modal in the store. Asking for a new
 * customer puts the other dialog into that same slot, which replaces this one.
 */
export function SelectCustomer() {
  const { onActiveModalUpdated, onCustomerSelected } = useCheckoutActions();
  return (
    <SelectCustomerModal
      isOpen
      setOpen={() => onActiveModalUpdated(null)}
      onCustomerSelected={onCustomerSelected}
      onCustomerCreateClicked={() => onActiveModalUpdated(CHECKOUT_MODAL.CREATE_CUSTOMER)}
    />
  );
}

/**
 * A newly created customer goes through the same store action as a picked one, so the cart treats
 * both alike.
 */
export function CreateCustomer() {
  const { onActiveModalUpdated, onCustomerSelected } = useCheckoutActions();
  return (
    <CreateCustomerModal
      isOpen
      setOpen={() => onActiveModalUpdated(null)}
      onCustomerCreated={onCustomerSelected}
    />
  );
}
