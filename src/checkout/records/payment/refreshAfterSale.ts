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
  refreshTillRules(queryClient, payment.businessId);
}

/** The till's settings, staff, prices and rules, which a colleague may have changed: the next sale follows them. */
export function refreshTillRules(queryClient: QueryClient, businessId: string | undefined): void {
  const { checkout, members, commission, rewardPrograms, services, products, packages, discounts, vouchers } =
    QUERY_KEYS;
  // What is under way is not asked for a second time.
  for (const queryKey of [
    checkout.posSettings(businessId),
    members.list(businessId),
    commission.patterns(businessId),
    commission.settings(businessId),
    rewardPrograms.list(businessId, "ALL"),
    services.list(businessId),
    products.list(businessId),
    packages.list(businessId),
    discounts.list(businessId),
    vouchers.list(businessId),
  ])
    void queryClient.invalidateQueries({ queryKey }, { cancelRefetch: false });
}
