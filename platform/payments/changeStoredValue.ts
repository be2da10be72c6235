import type { Customer } from "../../contracts/records/Customer.ts";
import type { ResourceChange } from "../../contracts/records/Payment.ts";
import type { CustomerCredit } from "../../contracts/records/Redeemables.ts";
import { type BusinessClock, hasEnded, standsForMoney } from "../../rules/redeemables.ts";
import { toCents } from "../money.ts";
import { Refusal } from "../Refusal.ts";
import { type Occasion, withStatus } from "./heldCounts.ts";
import type { Movement } from "./listMovements.ts";

const FIELD = {
  customerBalance: "balance",
  customerCredit: "credit",
  customerRewardPts: "rewardPts",
} as const;

/** The customer after these movements, and what each of them changed. */
export function changeStoredValue(
  customer: Customer,
  movements: Movement[],
  occasion: Omit<Occasion, "action">,
) {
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
      held === credit ? withBalance(held, newValue, occasion) : held,
    );
    changed = credit ? { ...changed, credits } : { ...changed, [field]: newValue };
    const resourceName = credit?.packageName;
    changes.push({ resourceCategory: category, resourceId, resourceName, oldValue, newValue });
  }
  return { customer: changed, changes };
}

function withBalance(
  credit: CustomerCredit,
  creditBalance: number,
  { paymentId, now: updatedAt, userId: updatedBy }: Omit<Occasion, "action">,
): CustomerCredit {
  const { creditBalance: earlier = 0, items, history = [] } = credit;
  const action = creditBalance < earlier ? "redemption" : "refund";
  const balances = { old_balance: earlier, new_balance: creditBalance };
  // None of those that stand for the money is left without it, and all are back with it.
  const isSpent = creditBalance <= 0;
  const counted = items?.map((item) =>
    standsForMoney(item) ? { ...item, count: isSpent ? 0 : item.count || item.ori_count } : item,
  );
  return withStatus({
    ...credit,
    creditBalance,
    items: counted,
    history: [...history, { action, ...balances, paymentId, updatedAt, updatedBy }],
  });
}

/** Refuses to spend more credit or points than are held, and credit that has ended. The balance may go below 0. */
export function requireHeld(customer: Customer, spending: Movement[], clock: BusinessClock): void {
  for (const { category, resourceId, amount } of spending) {
    const credit = customer.credits?.find(({ customerCreditId }) => customerCreditId === resourceId);
    if (
      category === "customerCredit" &&
      ((resourceId ? credit?.creditBalance : customer.credit) ?? 0) < -amount
    ) {
      throw new Refusal(409, "The customer does not have that much credit");
    }
    if (category === "customerCredit" && credit && hasEnded(credit, clock)) {
      throw new Refusal(409, "The customer's credit has expired");
    }
    if (category === "customerRewardPts" && (customer.rewardPts ?? 0) < -amount) {
      throw new Refusal(409, "The customer does not have that many points");
    }
  }
}
