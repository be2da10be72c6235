import i18next from "i18next";
import { describeFailure } from "../../core/services/describeFailure.ts";
import { OutcomeUnknown } from "../../core/services/lostAnswers.ts";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import { formatPaymentId } from "../records/paymentTexts.ts";
import type { PaymentOutcomes, PaymentRemoval } from "../records/usePaymentWrites.ts";

/** The outcome of the next try takes the place of a failure that still shows. */
export const REMOVAL_TOAST_ID = "payment-removal";

/** Names the payments that were not voided or deleted, on a line for each reason. It stays until it is closed. */
export function createRemovalFailureToast(
  operation: PaymentRemoval,
  failed: PaymentOutcomes["failed"],
): ToastItem {
  const idsByReason = new Map<string, string[]>();
  for (const { payment, failure } of failed) {
    const reason = describeFailure(failure);
    idsByReason.set(reason, [...(idsByReason.get(reason) ?? []), formatPaymentId(payment.paymentId)]);
  }
  const isUnknown = failed.every(({ failure }) => failure instanceof OutcomeUnknown);
  const failedTitle = operation === "void" ? "PaymentVoidError" : "PaymentDeleteError";
  return {
    toastId: REMOVAL_TOAST_ID,
    variant: "banner",
    color: "danger",
    title: i18next.t(isUnknown ? "ErrorOccurred" : failedTitle),
    children: [...idsByReason].map(([reason, ids]) => `${ids.join(", ")}: ${reason}`).join("\n"),
  };
}
