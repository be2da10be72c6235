/*
 * Splits the packages a customer had at a given moment into stored value and bundles, for the
 * reports on finances and on held packages.
 */
import type { Customer } from "../../contracts/records/Customer.ts";
import { type BusinessClock, isCreditPackage } from "../../rules/redeemables.ts";
import { describeMembership } from "../payments/describeMembership.ts";

/** What the customer could use at that time: stored value, and bundles of items. */
export function listHeldPackages(customer: Customer, clock: BusinessClock) {
  const held = describeMembership(customer, clock).activePackages ?? [];
  // A package without a purchase date counts as bought. A bundle whose items are used up stays,
  // with an empty list.
  const bought = held.filter(({ purchasedAt = 0 }) => purchasedAt <= clock.now);
  return {
    storedValue: bought.filter(isCreditPackage),
    bundles: bought
      .filter((credit) => !isCreditPackage(credit))
      .map(({ items = [], ...bundle }) => ({ ...bundle, items: items.filter(({ count }) => count > 0) })),
  };
}
