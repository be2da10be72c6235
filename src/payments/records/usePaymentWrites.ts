import { useQueryClient } from "@tanstack/react-query";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { logger } from "../../core/logging/logger.ts";
import type { Changes } from "../../core/services/recordChanges.ts";
import { ServiceRefusal } from "../../core/services/takeAnswer.ts";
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

  /** Never rejects. */
  async function runPaymentOperation(
    operation: PaymentRemoval,
    payments: readonly Payment[],
  ): Promise<PaymentOutcomes> {
    const { send, logged } = REMOVALS[operation];
    const written = payments.filter(({ paymentId }) => paymentId);
    const outcomes = await sendAll(written, send);
    for (const saved of outcomes.done) {
      showWrittenPayment(queryClient, saved.paymentId, operation === "void" ? saved : null);
    }
    for (const { failure } of outcomes.failed) logger.error(logged, failure);
    // A refusal may mean that somebody else has changed the payment.
    refreshAfterPayments(queryClient, written, { isListPatched: outcomes.failed.length === 0 });
    return outcomes;
  }

  return { editPayment, runPaymentOperation };
}

/** At once. What one of them kept from being voided is sent again after that one has gone through. */
async function sendAll(
  payments: readonly Payment[],
  send: (payment: Payment) => Promise<Payment>,
): Promise<PaymentOutcomes> {
  const done: Payment[] = [];
  const failed: PaymentOutcomes["failed"] = [];
  await Promise.all(
    payments.map((payment) =>
      send(payment).then(
        (saved) => done.push(saved),
        (failure: unknown) => failed.push({ payment, failure }),
      ),
    ),
  );
  const refused = failed.filter(({ failure }) => failure instanceof ServiceRefusal && failure.status === 409);
  if (done.length === 0 || refused.length === 0) return { done, failed };
  const again = await sendAll(
    refused.map(({ payment }) => payment),
    send,
  );
  return {
    done: [...done, ...again.done],
    failed: [...failed.filter((one) => !refused.includes(one)), ...again.failed],
  };
}
