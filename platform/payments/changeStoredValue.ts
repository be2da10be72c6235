import type { Customer } from "../../contracts/records/Customer.ts";
import type { ResourceChange } from "../../contracts/records/Payment.ts";
import { toCents } from "../money.ts";
import { Refusal } from "../Refusal.ts";
import { withStatus } from "./heldCounts.ts";
import type { Movement } from "./listMovements.ts";

const FIELD = {
  customerBalance: "balance",
  customerCredit: "credit",
  customerRewardPts: "rewardPts",
} as const;

/** The customer after these movements, and what each of them changed. */
export function changeStoredValue(customer: Customer, movements: Movement[]) {
  const changes: ResourceChange[] = [];
  let changed = customer;
  for (const { category, resourceId, amount } of movements) {
    if (category === "productStockCount") continue;
    const credit = changed.credits?.find(({ customerCreditId }) => customerCreditId === resourceId);
    // A package that is gone, as after the void of its own sale, leaves no default credit behind.
    if (resourceId && !credit) continue;
    const field = FIELD[category];
    const oldValue = (credit ? credit.creditBalance : changed[field]) ?? 0;
    const newValue = toCents(oldValue + amount);
    const credits = changed.credits?.map((held) =>
      held === credit ? withStatus({ ...held, creditBalance: newValue }) : held,
    );
    changed = credit ? { ...changed, credits } : { ...changed, [field]: newValue };
    const resourceName = credit?.packageName;
    changes.push({ resourceCategory: category, resourceId, resourceName, oldValue, newValue });
  }
  return { customer: changed, changes };
}

/** Refuses to spend more credit or points than are held. The balance may go below 0. */
export function requireHeld(customer: Customer, spending: Movement[]): void {
  for (const { category, resourceId, amount } of spending) {
    const credit = customer.credits?.find(({ customerCreditId }) => customerCreditId === resourceId);
    if (
      category === "customerCredit" &&
      ((resourceId ? credit?.creditBalance : customer.credit) ?? 0) < -amount
    ) {
      throw new Refusal(409, "The customer does not have that much credit");
    }
    if (category === "customerRewardPts" && (customer.rewardPts ?? 0) < -amount) {
      throw new Refusal(409, "The customer does not have that many points");
    }
  }
}
