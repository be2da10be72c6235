import type { RedeemablesType } from "../../../core/addresses/customerLinks.ts";
import { getRedeemableId, isCredit, type Redeemable } from "../../records/redeemables/redeemableFacts.ts";
import { useCustomerDetails, useCustomerDetailsStore } from "../details/useCustomerDetails.ts";

const NONE: Redeemable[] = [];

/** The customer's credits or vouchers, and the one of them that was picked last. */
export function useHeldRedeemables(redeemablesType: RedeemablesType) {
  const { customer, store } = useCustomerDetails();
  const picked = useCustomerDetailsStore((state) =>
    redeemablesType === "credits" ? state.selectedCredit : state.selectedVoucher,
  );
  const redeemables: readonly Redeemable[] = customer?.[redeemablesType] ?? NONE;
  const { onCreditSelected, onVoucherSelected } = store.getState();
  return {
    redeemables,
    /** As the customer holds it now. */
    selected: redeemables.find((held) => picked && getRedeemableId(held) === getRedeemableId(picked)),
    select: (held: Redeemable) => (isCredit(held) ? onCreditSelected(held) : onVoucherSelected(held)),
  };
}
