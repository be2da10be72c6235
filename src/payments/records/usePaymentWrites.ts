import { useQueryClient } from "@tanstack/react-query";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { logger } from "../../core/logging/logger.ts";
import type { Changes } from "../../core/services/recordChanges.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { refreshAfterPayments, showWrittenPayment } from "./paymentCache.ts";
import { deletePayment, savePaymentChanges, voidPayment } from "./paymentWrites.ts";

export type PaymentRemoval = "void" | "delete";

/** What became of each payment of one step. */
export interface PaymentOutcomes {
  /** A voided payment as the service has it now, a deleted one as it was. */
  done: Payment[];
  failed: { payment: Payment; failure: unknown }[];
}

const REMOVALS = {
  void: { send: voidPayment, logged: "Error voiding payment:" },
  delete: { send: deletePayment, logged: "Error deleting payment:" },
};

/** Changes recorded payments, shows the result wherever they show, and has all that counts money read again. */
export function usePaymentWrites() {
  const queryClient = useQueryClient();
  const { business, currUser } = useAppContext();

  /** Rejects if the changes were not saved. */
  async function editPayment(payment: Payment, changes: Changes<Payment>): Promise<Payment> {
    try {
      const saved = await savePaymentChanges(payment.paymentId, changes);
      showWrittenPayment(queryClient, payment.paymentId, saved);
      const key = QUERY_KEYS.paymentDetails.payment(saved.paymentId, business?.businessId, currUser?.userId);
      queryClient.setQueryData(key, saved);
      return saved;
    } finally {
      refreshAfterPayments(queryClient, [payment]);
    }
  }

  /** Sends all at once, and never rejects. */
  async function runPaymentOperation(
    operation: PaymentRemoval,
    payments: readonly Payment[],
  ): Promise<PaymentOutcomes> {
    const { send, logged } = REMOVALS[operation];
    const written = payments.filter(({ paymentId }) => paymentId);
    const results = await Promise.all(
      written.map((payment) =>
        send(payment).then(
          (saved) => ({ payment, saved }),
          (failure: unknown) => ({ payment, failure }),
        ),
      ),
    );
    const outcomes: PaymentOutcomes = { done: [], failed: [] };
    for (const result of results) {
      if ("saved" in result) {
        showWrittenPayment(queryClient, result.payment.paymentId, operation === "void" ? result.saved : null);
        outcomes.done.push(result.saved);
      } else {
        logger.error(logged, result.failure);
        outcomes.failed.push(result);
      }
    }
    // A refusal may mean that somebody else has changed the payment.
    refreshAfterPayments(queryClient, written, { isListPatched: outcomes.failed.length === 0 });
    return outcomes;
  }

  return { editPayment, runPaymentOperation };
}
