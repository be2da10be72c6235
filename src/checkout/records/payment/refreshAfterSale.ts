import type { QueryClient } from "@tanstack/react-query";
import type { CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { refreshAfterPayments } from "../../../payments/records/paymentCache.ts";

/**
 * After a sale or a void: whatever shows stored value, stock, payments, the booking or saved carts is read again. So
 * are the settings and rules of the till, which a colleague may have changed: the next sale follows them.
 */
export function refreshAfterSale(queryClient: QueryClient, payment: Payment): void {
  const carts = QUERY_KEYS.checkout.carts(payment.businessId, payment.branchId);
  queryClient.setQueryData<CheckoutCart[]>(carts, (saved) =>
    saved?.filter(({ cartId }) => cartId !== payment.cartId),
  );
  void queryClient.invalidateQueries({ queryKey: carts });
  const { checkout, commission, rewardPrograms } = QUERY_KEYS;
  for (const queryKey of [
    checkout.posSettings(payment.businessId),
    commission.patterns(payment.businessId),
    commission.settings(payment.businessId),
    rewardPrograms.list(payment.businessId, "ALL"),
  ])
    void queryClient.invalidateQueries({ queryKey });
  refreshAfterPayments(queryClient, [payment]);
}
