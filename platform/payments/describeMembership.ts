import type { Customer } from "../../contracts/records/Customer.ts";
import type { MembershipSnapshot } from "../../contracts/records/Payment.ts";
import type { CustomerCredit, CustomerVoucher } from "../../contracts/records/Redeemables.ts";
import { isUsedUp } from "../customers/changeCredits.ts";
import { type BusinessClock, hasEnded } from "./heldValidity.ts";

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

const isUsable = (held: CustomerCredit | CustomerVoucher, clock: BusinessClock) =>
  !held.isFullyRedeemed && !hasEnded(held, clock);

const hasSomethingLeft = (credit: CustomerCredit) =>
  !isUsedUp(credit) && Boolean(credit.creditBalance || credit.items?.length);
