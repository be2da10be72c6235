import type { QueryClient } from "@tanstack/react-query";
import type { CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { refreshBookings } from "../../../appointments/records/bookingCache.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";

const { customers, products, redeemables, dashboard, paymentsTable, paymentDetails, analytics } = QUERY_KEYS;

/** The first value of a key names its data set. */
const TOUCHED = new Set(
  [
    customers.all,
    customers.byId(null, null),
    customers.details(null, null),
    customers.payments(null, null, null, 0, 0),
    products.all,
    products.details(null, null),
    redeemables.credits.all,
    redeemables.vouchers.all,
    dashboard.paymentsThisMonth(null, null),
    paymentsTable.table(null, ""),
    paymentDetails.payment(null, null, null),
    analytics.payments(null, null, 0, 0),
  ].map(([name]): unknown => name),
);

/** After a sale or a void: whatever shows stored value, stock, payments, the booking or saved carts is read again. */
export function refreshAfterSale(queryClient: QueryClient, payment: Payment): void {
  const carts = QUERY_KEYS.checkout.carts(payment.businessId, payment.branchId);
  queryClient.setQueryData<CheckoutCart[]>(carts, (saved) =>
    saved?.filter(({ cartId }) => cartId !== payment.cartId),
  );
  void queryClient.invalidateQueries({ queryKey: carts });
  void queryClient.invalidateQueries({ predicate: ({ queryKey: [name] }) => TOUCHED.has(name) });
  if (payment.bookingId) refreshBookings(queryClient, payment.bookingId);
}
