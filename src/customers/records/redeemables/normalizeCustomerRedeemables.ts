import type { Customer } from "../../../../contracts/records/Customer.ts";

/** Older credits and vouchers do not say that they expire: they all did. */
export const withExpiry = <Redeemable extends { hasExpiryDate?: boolean }>(
  redeemable: Redeemable,
): Redeemable => ({ ...redeemable, hasExpiryDate: redeemable.hasExpiryDate ?? true });

export const normalizeCustomerRedeemables = (customer: Customer): Customer => ({
  ...customer,
  ...(customer.credits && { credits: customer.credits.map(withExpiry) }),
  ...(customer.vouchers && { vouchers: customer.vouchers.map(withExpiry) }),
});
