import type { Customer } from "../../contracts/records/Customer.ts";
import type { MembershipSnapshot, ResourceChange } from "../../contracts/records/Payment.ts";
import type { CustomerCredit, CustomerVoucher } from "../../contracts/records/Redeemables.ts";
import { type BusinessClock, hasEnded, isCreditUsedUp } from "../../rules/redeemables.ts";
import { toCents } from "../money.ts";

/** What a payment remembers of the customer as it left them: only what could still be used at that time. */
export const describeMembership = (customer: Customer, clock: BusinessClock): MembershipSnapshot => ({
  balanceToDate: customer.balance,
  creditToDate: customer.credit,
  rewardPtsToDate: customer.rewardPts,
  activePackages: customer.credits
    ?.filter((credit) => isUsable(credit, clock) && hasSomethingLeft(credit))
    .map((credit) => ({ ...credit, creditId: credit.customerCreditId })),
  activeVouchers: customer.vouchers?.filter((voucher) => isUsable(voucher, clock) && voucher.count > 0),
});

/** What an edit has moved is moved in that memory, too. What the customer has come to hold since stays out of it. */
export function moveMembership(
  snapshot: MembershipSnapshot,
  changes: ResourceChange[],
  { credits = [] }: Customer,
): MembershipSnapshot {
  const move = (category: ResourceChange["resourceCategory"], value = 0, id?: string) =>
    changes
      .filter(({ resourceCategory, resourceId }) => resourceCategory === category && resourceId === id)
      .reduce((sum, { oldValue, newValue }) => toCents(sum + Number(newValue) - Number(oldValue)), value);
  const { activePackages = [] } = snapshot;
  // A package that this payment had used up has money again.
  const usedUp = credits
    .filter(({ customerCreditId: id }) => changes.some(({ resourceId }) => resourceId === id))
    .filter(({ customerCreditId: id }) => !activePackages.some(({ creditId }) => creditId === id))
    .map((credit) => ({ ...credit, creditId: credit.customerCreditId, creditBalance: 0 }));
  return {
    ...snapshot,
    balanceToDate: move("customerBalance", snapshot.balanceToDate),
    creditToDate: move("customerCredit", snapshot.creditToDate),
    rewardPtsToDate: move("customerRewardPts", snapshot.rewardPtsToDate),
    activePackages: [...activePackages, ...usedUp]
      .map((one) =>
        one.creditBalance === undefined
          ? one
          : { ...one, creditBalance: move("customerCredit", one.creditBalance, one.creditId) },
      )
      .filter((one) => !isCreditUsedUp({ customerCreditId: "", ...one })),
  };
}

const isUsable = (held: CustomerCredit | CustomerVoucher, clock: BusinessClock) =>
  !held.isFullyRedeemed && !hasEnded(held, clock);

const hasSomethingLeft = (credit: CustomerCredit) =>
  !isCreditUsedUp(credit) && Boolean(credit.creditBalance || credit.items?.length);
