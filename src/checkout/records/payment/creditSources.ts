// Which of a customer's credits pay a bill, and how much of each.
import { type CreditSelection, MAIN_CREDIT_ID } from "../../../../contracts/records/CheckoutCart.ts";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { CustomerCredit } from "../../../../contracts/records/Redeemables.ts";
import { isCreditPackage } from "../../../../rules/redeemables.ts";
import {
  isRedeemableExpired,
  isRedeemableInactive,
} from "../../../customers/records/redeemables/redeemableValidity.ts";
import { sumMoney, toMoney } from "../cart/money.ts";

export interface CreditSource {
  creditId: string;
  /** Absent for the main balance. */
  credit?: CustomerCredit;
  /** What can be spent: 0 for an expired or used-up credit. */
  available: number;
  isActive: boolean;
  isExpired: boolean;
}

/** In the order in which they are spent: the package that expires soonest first, the main balance last. */
export function listCreditSources(customer: Customer | undefined, timeZone: string): CreditSource[] {
  const end = ({ expiredAt }: CustomerCredit) => expiredAt || Number.MAX_SAFE_INTEGER;
  const packages = (customer?.credits ?? [])
    .filter(isCreditPackage)
    .sort((one, other) => end(one) - end(other))
    .map((credit) => {
      const isActive = !isRedeemableInactive(credit, timeZone);
      return {
        creditId: credit.customerCreditId,
        credit,
        available: isActive ? toMoney(credit.creditBalance) : 0,
        isActive,
        isExpired: isRedeemableExpired(credit, timeZone),
      };
    });
  const main = {
    creditId: MAIN_CREDIT_ID,
    available: toMoney(customer?.credit),
    isActive: true,
    isExpired: false,
  };
  return [...packages, main];
}

export function autoAllocateCreditSources(sources: readonly CreditSource[], due: number): CreditSelection[] {
  let remaining = due;
  return sources.flatMap(({ creditId, available }) => {
    const amount = Math.min(available, remaining);
    if (amount <= 0) return [];
    remaining = toMoney(remaining - amount);
    return { creditId, amount };
  });
}

/** What the source holds, as far as the other selections leave something to pay. */
export function getMaximumOf(
  source: CreditSource,
  selections: readonly CreditSelection[],
  due: number,
): number {
  const others = sumMoney(selections, ({ creditId, amount }) => (creditId === source.creditId ? 0 : amount));
  return Math.max(Math.min(source.available, toMoney(due - others)), 0);
}
