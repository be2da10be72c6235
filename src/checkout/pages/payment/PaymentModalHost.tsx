import { type ComponentType, useEffect } from "react";
import { loadDialog } from "../../../design-system/overlays/loadDialog.tsx";
import { CheckoutModalHost } from "../CheckoutModalHost.tsx";
import { CHECKOUT_MODAL } from "../store/CHECKOUT_MODAL.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import { BillChargesEditor } from "./BillChargesEditor.tsx";
import { CashChangeCalculator } from "./CashChangeCalculator.tsx";
import { CreditSourcePicker } from "./CreditSourcePicker.tsx";
import { PayPartDialog } from "./PayPartDialog.tsx";
import { RewardPointsCashRedemptionCalculator } from "./RewardPointsCashRedemptionCalculator.tsx";

const DIALOGS: Partial<Record<CHECKOUT_MODAL, ComponentType<{ onClose: () => void }>>> = {
  [CHECKOUT_MODAL.EDIT_BILL_CHARGES]: BillChargesEditor,
  [CHECKOUT_MODAL.PAY_PART]: PayPartDialog,
  [CHECKOUT_MODAL.CASH_CHANGES_CALCULATOR]: CashChangeCalculator,
  [CHECKOUT_MODAL.PICK_CREDIT_SOURCES]: CreditSourcePicker,
  [CHECKOUT_MODAL.PAY_PART_REWARD_PTS]: RewardPointsCashRedemptionCalculator,
  [CHECKOUT_MODAL.REWARD_PTS_CASH_REDEMPTION_CALCULATOR]: RewardPointsCashRedemptionCalculator,
  [CHECKOUT_MODAL.SELECT_PAYMENT_DATE]: loadDialog(
    async () => (await import("./SelectPaymentDateDialog.tsx")).SelectPaymentDateDialog,
  ),
};

/** The checkout's dialogs, with those that only the paying pages open. */
export function PaymentModalHost() {
  const activeModal = useCheckoutStore((state) => state.activeModal);
  const { onActiveModalUpdated } = useCheckoutActions();
  const Dialog = activeModal && DIALOGS[activeModal];
  // Whoever comes back to the bill later does not find it open again.
  useEffect(() => () => onActiveModalUpdated(null), [onActiveModalUpdated]);
  return (
    <>
      <CheckoutModalHost />
      {Dialog && <Dialog key={activeModal} onClose={() => onActiveModalUpdated(null)} />}
    </>
  );
}
