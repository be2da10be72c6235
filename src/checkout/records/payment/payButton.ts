// What the pay button offers, and the line that it adds for the rest of a part-paid bill.
import { PAYMENT_METHOD } from "../../../../contracts/payments.ts";
import type { CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import type { SubPayment } from "../../../../contracts/records/Payment.ts";
import type { PaymentMethodEntry } from "../../../../contracts/records/PosSettings.ts";
import { createPartialLine, getAmountDue, getUnpaidAmount } from "./paymentLines.ts";

type PayButtonState = "disabled" | "default" | "pay-remaining" | "continue";

export function getPayButtonState(cart: CheckoutCart, method: PaymentMethodEntry | null): PayButtonState {
  if (cart.items.length === 0 || !method) return "disabled";
  if (cart.payments.length === 0) return "default";
  if (getUnpaidAmount(cart) === 0) return "continue";
  return method.referenceId === PAYMENT_METHOD.PROFILE_CREDIT ? "disabled" : "pay-remaining";
}

/** It takes the place of the method's earlier line, and of that line's change. Points need their calculator. */
export const buildRemainingLine = (cart: CheckoutCart, method: PaymentMethodEntry): SubPayment | undefined =>
  getPayButtonState(cart, method) === "pay-remaining" &&
  getUnpaidAmount(cart) > 0 &&
  method.referenceId !== PAYMENT_METHOD.REWARD_PTS
    ? createPartialLine(method, getAmountDue(cart, method.referenceId))
    : undefined;
