import type { QueryClient } from "@tanstack/react-query";
import type { CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { refreshAfterPayments } from "../../../payments/records/paymentCache.ts";

/** After a sale or a void: whatever shows stored value, stock, payments, the booking or saved carts is read again. */
export function refreshAfterSale(queryClient: QueryClient, payment: Payment): void {
  const carts = QUERY_KEYS.checkout.carts(payment.businessId, payment.branchId);
  queryClient.setQueryData<CheckoutCart[]>(carts, (saved) =>
    saved?.filter(({ cartId }) => cartId !== payment.cartId),
  );
  void queryClient.invalidateQueries({ queryKey: carts });
  refreshAfterPayments(queryClient, [payment]);
}
