import type { Customer } from "../../contracts/records/Customer.ts";
import type { MembershipSnapshot } from "../../contracts/records/Payment.ts";
import type { CustomerCredit, CustomerVoucher } from "../../contracts/records/Redeemables.ts";

/** What a payment remembers of the customer as it left them: only what could still be used at that time. */
export const describeMembership = (customer: Customer, at: number): MembershipSnapshot => ({
  balanceToDate: customer.balance,
  creditToDate: customer.credit,
  rewardPtsToDate: customer.rewardPts,
  activePackages: customer.credits
    ?.filter((credit) => isValid(credit, at) && hasSomethingLeft(credit))
    .map((credit) => ({ ...credit, creditId: credit.customerCreditId })),
  activeVouchers: customer.vouchers?.filter((voucher) => isValid(voucher, at) && voucher.count > 0),
});

function isValid(held: CustomerCredit | CustomerVoucher, at: number): boolean {
  const { hasExpiryDate = true, expiredAt, isFullyRedeemed } = held;
  return !isFullyRedeemed && !(hasExpiryDate && expiredAt && expiredAt <= at);
}

const hasSomethingLeft = ({ originalCreditBalance = 0, creditBalance = 0, items = [] }: CustomerCredit) =>
  originalCreditBalance > 0 ? creditBalance > 0 : items.some(({ count }) => count > 0);
