/*
 * Loads one payment through the query cache, waiting until both its id and the business are known.
 */
import { useQuery } from "@tanstack/react-query";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { isNotFound } from "../../core/services/takeAnswer.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { callGetPayment } from "./paymentCalls.ts";

/** One payment. Its data is null when the service knows none with that id. */
export function usePaymentQuery(paymentId: string | undefined) {
  const { business, currUser } = useAppContext();
  // The key holds the business and the user, so each has an entry of its own. `editPayment` writes
  // to the same key, and the two must stay alike.
  return useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.DETAIL],
    queryKey: QUERY_KEYS.paymentDetails.payment(paymentId, business?.businessId, currUser?.userId),
    async queryFn(): Promise<Payment | null> {
      try {
        const payment = await callGetPayment({ paymentId: paymentId ?? "" });
        return payment?.paymentId ? payment : null;
      } catch (failure) {
        // Null makes this a successful result, so the query does not end in an error.
        if (isNotFound(failure)) return null;
        throw failure;
      }
    },
    enabled: Boolean(paymentId && business),
  });
}
