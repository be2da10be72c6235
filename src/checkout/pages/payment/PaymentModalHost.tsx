import type { ComponentType } from "react";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { CheckoutModalHost, DialogNotLoaded } from "../CheckoutModalHost.tsx";
import { CHECKOUT_MODAL } from "../store/CHECKOUT_MODAL.ts";
import { useCheckoutStore } from "../store/useCheckoutStore.ts";
import { BillChargesEditor } from "./BillChargesEditor.tsx";
import { CashChangeCalculator } from "./CashChangeCalculator.tsx";
import { CreditSourcePicker } from "./CreditSourcePicker.tsx";
import { PayPartDialog } from "./PayPartDialog.tsx";
import { RewardPointsCashRedemptionCalculator } from "./RewardPointsCashRedemptionCalculator.tsx";

const DIALOGS: Partial<Record<CHECKOUT_MODAL, ComponentType>> = {
  [CHECKOUT_MODAL.EDIT_BILL_CHARGES]: BillChargesEditor,
  [CHECKOUT_MODAL.PAY_PART]: PayPartDialog,
  [CHECKOUT_MODAL.CASH_CHANGES_CALCULATOR]: CashChangeCalculator,
  [CHECKOUT_MODAL.PICK_CREDIT_SOURCES]: CreditSourcePicker,
  [CHECKOUT_MODAL.PAY_PART_REWARD_PTS]: RewardPointsCashRedemptionCalculator,
  [CHECKOUT_MODAL.REWARD_PTS_CASH_REDEMPTION_CALCULATOR]: RewardPointsCashRedemptionCalculator,
  [CHECKOUT_MODAL.SELECT_PAYMENT_DATE]: loadOnDemand(
    async () => (await import("./SelectPaymentDateDialog.tsx")).SelectPaymentDateDialog,
    { Failure: DialogNotLoaded },
  ),
};

/** The checkout's dialogs, with those that only the paying pages open. */
export function PaymentModalHost() {
  const activeModal = useCheckoutStore((state) => state.activeModal);
  const Dialog = activeModal && DIALOGS[activeModal];
  return (
    <>
      <CheckoutModalHost />
      {Dialog && <Dialog key={activeModal} />}
    </>
  );
}
