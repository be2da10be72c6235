/*
 * Turns the query of the menu's address into actions on the checkout store. It waits until the
 * settings and needed lists are read, clears the query, then handles the booking, the customer and
 * the payment to copy, in that order.
 */
import { useEffect, useRef } from "react";
import { useLocation, useNavigate } from "react-router";
import { useDiscounts } from "../../../catalogue/records/useDiscounts.ts";
import { useItemTags } from "../../../catalogue/records/useItemTags.ts";
import { useServices } from "../../../catalogue/records/useServices.ts";
import { useBranchOf } from "../../../core/session/useBranchOf.ts";
import { useMembers } from "../../../team/records/useMembers.ts";
import { CHECKOUT_MODAL } from "../store/CHECKOUT_MODAL.ts";
import { useCheckoutContext, useCheckoutStore } from "../store/useCheckoutStore.ts";

/** Starts the sale that the address asks for, once. The query then leaves the address, so that "Back" repeats nothing. */
export function useMenuDeeplinks(): void {
  const { search, pathname, key } = useLocation();
  const navigate = useNavigate();
  const { store } = useCheckoutContext();
  const { isLoading: areServicesLoading, optionStatus } = useServices();
  const { getMemberById, isLoading: areMembersLoading } = useMembers();
  const hasSettings = useCheckoutStore((state) => state.posSettings !== null);
  const isCopy = new URLSearchParams(search).has("cloneFromPaymentId");
  const { withItemTags, isLoading: areTagsLoading } = useItemTags({ isNeeded: isCopy });
  // Tags and discounts matter only when a payment is copied, so other addresses do not wait for
  // them.
  const areDiscountsAwaited = useDiscounts().optionStatus === "loading" && isCopy;
  const areListsRead = !areServicesLoading && optionStatus === "finished" && !areMembersLoading;
  const isReady = hasSettings && areListsRead && !areTagsLoading && !areDiscountsAwaited;
  const branchOf = useBranchOf();
  const handledKey = useRef<string>(undefined);

  useEffect(() => {
    // The effect also runs again when one of its functions changes. The key belongs to one history
    // entry, so the same visit starts once, while following the same link again starts anew.
    if (search === "" || !isReady || handledKey.current === key) return;
    handledKey.current = key;
    const query = new URLSearchParams(search);
    const { bookingId, branchId, customerId, customerName, cloneFromPaymentId } = Object.fromEntries(query);

    async function start() {
      // With the query gone, later runs of the effect stop at the empty search.
      await navigate(pathname, { replace: true });
      const actions = store.getState();
      if (bookingId) {
        const branchName = branchOf({ branchId })?.name;
        await actions.onAppointmentDeeplinked({ bookingId, branchId, branchName, getMemberById });
      }
      // Reads the store afresh, because the booking may just have opened this question. Until it
      // is answered, nothing else may touch the cart.
      if (store.getState().activeModal === CHECKOUT_MODAL.CONFIRM_DEEPLINK) return;
      if (customerId) void actions.onCustomerSelected({ customerId, customerName });
      if (cloneFromPaymentId)
        await actions.onCurrentCartClonedFromPaymentId(cloneFromPaymentId, withItemTags, branchOf);
    }
    void start();
  }, [search, pathname, key, isReady, navigate, store, getMemberById, branchOf, withItemTags]);
}
