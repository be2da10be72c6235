import type { Customer } from "../../contracts/records/Customer.ts";
import type { CustomerCredit } from "../../contracts/records/Redeemables.ts";
import { describeMembership } from "../payments/describeMembership.ts";
import type { BusinessClock } from "../payments/heldValidity.ts";

/** What the customer could use at that time: stored value, and bundles of items. */
export function listHeldPackages(customer: Customer, clock: BusinessClock) {
  const held = describeMembership(customer, clock).activePackages ?? [];
  const bought = held.filter(({ purchasedAt = 0 }) => purchasedAt <= clock.now);
  const isStoredValue = ({ originalCreditBalance = 0 }: Partial<CustomerCredit>) => originalCreditBalance > 0;
  return {
    storedValue: bought.filter(isStoredValue),
    bundles: bought
      .filter((credit) => !isStoredValue(credit))
      .map(({ items = [], ...bundle }) => ({ ...bundle, items: items.filter(({ count }) => count > 0) })),
  };
}
