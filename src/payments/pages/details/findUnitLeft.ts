import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { Payment, PaymentItem } from "../../../../contracts/records/Payment.ts";
import { findChargedHolding } from "../../../checkout/records/payment/storedValueUse.ts";

/** An item that the payment charged, and that its customer has left in a package. "Redemption" would leave it there. */
export function findUnitLeft(
  { items = [] }: Payment,
  customer: Customer | undefined,
  timeZone: string,
): PaymentItem | undefined {
  // With a purpose it was redeemed, or kept for later and is what she has left.
  const charged = items.filter(({ purposeId }) => !purposeId);
  return findChargedHolding({ items: charged, customer }, timeZone);
}
