// Keeps everything that counts money in step with a written payment.
import type { Query, QueryClient } from "@tanstack/react-query";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { refreshBookings } from "../../appointments/records/bookingCache.ts";
import { dataSetOf } from "../../core/cache/dataSetOf.ts";
import { changeInPages, dropFromPages } from "../../core/cache/pagedLists.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";

const { analytics, customers, dashboard, paymentDetails, paymentsTable, products, redeemables, reports } =
  QUERY_KEYS;

const TABLE = dataSetOf(paymentsTable.table(null, ""));
const THIS_MONTH = dataSetOf(dashboard.paymentsThisMonth(null, null));

const MOVED_BY_PAYMENTS = [
  THIS_MONTH,
  dashboard.stats,
  paymentDetails.payment(null, null, null),
  customers.all,
  customers.byId(null, null),
  customers.details(null, null),
  customers.payments(null, null, null),
  products.all,
  products.details(null, null),
  redeemables.credits.all,
  redeemables.vouchers.all,
  analytics.payments(null, null, 0, 0),
  analytics.commissionPayments(null, null, 0, 0),
  analytics.salesReport(null, null, 0, 0),
  analytics.customersVisits(null, null, "", ""),
  analytics.customersRewards(null, "", ""),
  reports.submitJob(null, "", 0, 0, null),
  reports.packagesSummary(null),
].map(dataSetOf);

/** Shows `saved` wherever the payment of that id shows; null takes it away. */
export function showWrittenPayment(queryClient: QueryClient, paymentId: string, saved: Payment | null): void {
  const isMeant = (listed: Payment) => listed.paymentId === paymentId;
  if (saved) changeInPages(queryClient, [TABLE], isMeant, () => saved);
  else dropFromPages(queryClient, [TABLE], isMeant);
  queryClient.setQueriesData<Payment[]>({ queryKey: THIS_MONTH }, (month) =>
    month?.some(isMeant) ? month.flatMap((listed) => (isMeant(listed) ? (saved ?? []) : listed)) : undefined,
  );
  const queryKey = paymentDetails.payment(paymentId, null, null).slice(0, 2);
  queryClient.setQueriesData<Payment | null>({ queryKey }, saved);
}

/**
 * What is on the screen is read again at once, the rest when it is next shown. An open list that has been patched
 * keeps its pages, unless a reading is under way, which may be older than the write.
 */
export function refreshAfterPayments(
  queryClient: QueryClient,
  payments: readonly Payment[],
  { isListPatched = false } = {},
): void {
  for (const queryKey of MOVED_BY_PAYMENTS) void queryClient.invalidateQueries({ queryKey });
  for (const { bookingId } of payments) if (bookingId) refreshBookings(queryClient, bookingId);
  const predicate = ({ state }: Query) => !isListPatched || state.fetchStatus !== "idle";
  void queryClient.invalidateQueries({ queryKey: TABLE, refetchType: "none" });
  void queryClient.invalidateQueries({ queryKey: TABLE, predicate });
}
