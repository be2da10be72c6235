/*
 * Sends the requests about payments to the finance service: listing, reading one, writing one and
 * mailing a receipt. Each call awaits its auth headers first, then hands the pending request to
 * takeBody or takeAnswer. Reading a whole range goes through the same list call, page by page,
 * with the key that readAllPages passes in.
 */
import type { ListAnswer, ListKey, ListRequest } from "../../../contracts/lists.ts";
import type { PAYMENT_OPERATION } from "../../../contracts/payments.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import type { WrittenPayment } from "../../../contracts/services/FinanceService.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { readAllPages } from "../../core/services/readAllPages.ts";
import { financeApi } from "../../core/services/serviceClients.ts";
import { takeAnswer, takeBody } from "../../core/services/takeAnswer.ts";

export const callListPayments = async (request: ListRequest): Promise<ListAnswer<Payment>> =>
  takeBody(financeApi.POST("/payments", { body: request, headers: await getAuthHeaders() }));

/**
 * The number of payments asked for in one request. A range of 450 takes at least three.
 */
const PAGE_SIZE = 200;

/** Every payment of the range, or a failure: totals of a part would be wrong. */
export const callListAllPayments = (request: Omit<ListRequest, "pagination">): Promise<Payment[]> =>
  readAllPages<Payment, ListKey>((lastEvaluatedKey) =>
    callListPayments({ ...request, pagination: { lastEvaluatedKey, pageSize: PAGE_SIZE } }),
  );

/**
 * The service wraps the record in an object, so the payment is taken out of the body here.
 */
export async function callGetPayment({ paymentId }: { paymentId: string }): Promise<Payment> {
  const { payment } = await takeBody(
    financeApi.GET("/payments/{paymentId}", {
      params: { path: { paymentId } },
      headers: await getAuthHeaders(),
    }),
  );
  return payment;
}

/** A new payment goes to the id "create". An edited one may come back with a new id. */
export const callPutPayment = async ({
  paymentId,
  payment,
  options,
}: {
  paymentId: string;
  payment: Payment;
  options: { operation: PAYMENT_OPERATION };
}): Promise<WrittenPayment> =>
  takeBody(
    financeApi.PUT("/payments/{paymentId}", {
      params: { path: { paymentId } },
      body: { data: payment, options },
      headers: await getAuthHeaders(),
    }),
  );

/**
 * The answer has no content that a caller gets; a rejection still reaches them, since the call is
 * awaited. `emails` is one string, not a list.
 */
export async function callEmailPaymentReceipt({
  businessId,
  paymentId,
  emails,
}: {
  businessId: string;
  paymentId: string;
  emails: string;
}): Promise<void> {
  await takeAnswer(
    financeApi.POST("/b/{businessId}/payment/{paymentId}/emailReceipt", {
      params: { path: { businessId, paymentId } },
      body: { emails },
      headers: await getAuthHeaders(),
    }),
  );
}
