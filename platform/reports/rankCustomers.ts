/*
 * Adds up what a list of weighed payments did for each customer and returns two rankings of at
 * most ten rows. One pass over the payments fills two maps keyed by customer id, one of collection
 * and one of changes in stored value. Both are then turned into rows, sorted downwards and cut. A
 * payment without a customer id counts in neither.
 */
import type { Payment, ResourceChange } from "../../contracts/records/Payment.ts";
import type { SalesReportData } from "../../contracts/records/SalesReportData.ts";
import { toCents } from "../money.ts";
import type { Weight } from "./weighPayment.ts";

type Ranks = Pick<SalesReportData, "topSpendingCustomers" | "topCustomerLiabilityChanges">;

const MOST = 10;

/** Who brought most money, and whose stored value moved most. */
export function rankCustomers(weighed: readonly { payment: Payment; weight: Weight }[]): Ranks {
  const spent = new Map<string, { amount: number; name: string }>();
  const moved = new Map<string, Record<Purse, number> & { name: string }>();
  for (const { payment, weight } of weighed) {
    const { customerId, customerName, resourceChanges } = payment;
    if (!customerId) continue;
    // The last non-empty name in list order wins; a payment without a name keeps the one found
    // before.
    const { amount = 0, name } = spent.get(customerId) ?? {};
    spent.set(customerId, { amount: amount + weight.collection, name: customerName || name || "" });
    if (resourceChanges) {
      const entry = moved.get(customerId) ?? { rewards: 0, balance: 0, credit: 0, name: "" };
      entry.name = customerName || entry.name;
      for (const change of resourceChanges) {
        // A category that PURSE_OF does not list gives undefined and is passed over.
        const purse = PURSE_OF[change.resourceCategory];
        // Changes are netted with their sign: a balance going from 100 to 70 and later from 70 to
        // 120 leaves 20.
        if (purse) entry[purse] += toNumber(change.newValue) - toNumber(change.oldValue);
      }
      moved.set(customerId, entry);
    }
  }
  const nameOf = (customerId: string, name: string) => name || `Customer ${customerId.slice(0, 8)}`;
  // Spenders at or below 0 after toCents are left out before the cut. The second list has no such
  // filter, and adds sizes without signs: rewards -50 and balance 20 make a totalChange of 70.
  return {
    topSpendingCustomers: [...spent]
      .filter(([, { amount }]) => toCents(amount) > 0)
      .map(([customerId, { amount, name }]) => ({
        customerId,
        customerName: nameOf(customerId, name),
        totalSpending: amount,
      }))
      .sort((one, other) => other.totalSpending - one.totalSpending)
      .slice(0, MOST),
    topCustomerLiabilityChanges: [...moved]
      .map(([customerId, { rewards, balance, credit, name }]) => ({
        customerId,
        customerName: nameOf(customerId, name),
        rewardsChange: rewards,
        balanceChange: balance,
        creditChange: credit,
        totalChange: Math.abs(rewards) + Math.abs(balance) + Math.abs(credit),
      }))
      .sort((one, other) => other.totalChange - one.totalChange)
      .slice(0, MOST),
  };
}

type Purse = "rewards" | "balance" | "credit";

const PURSE_OF: Partial<Record<ResourceChange["resourceCategory"], Purse>> = {
  customerRewardPts: "rewards",
  customerBalance: "balance",
  customerCredit: "credit",
};

/**
 * Text that is no number would give NaN and spoil the customer's whole sum, so it counts as 0, as
 * a missing value does.
 */
const toNumber = (value: string | number | undefined) => Number(value ?? 0) || 0;
