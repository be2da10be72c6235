import type { Customer } from "../../contracts/records/Customer.ts";
import type { MembershipSnapshot } from "../../contracts/records/Payment.ts";

/** What a payment remembers of the customer as it left them. */
export const describeMembership = (customer: Customer): MembershipSnapshot => ({
  balanceToDate: customer.balance,
  creditToDate: customer.credit,
  rewardPtsToDate: customer.rewardPts,
  activePackages: customer.credits?.map((credit) => ({ ...credit, creditId: credit.customerCreditId })),
  activeVouchers: customer.vouchers,
});
