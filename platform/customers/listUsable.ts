import type { Customer } from "../../contracts/records/Customer.ts";
import { type BusinessClock, hasEnded, isCreditUsedUp } from "../../rules/redeemables.ts";

/** The packages and vouchers of a customer that have something left, now or from a later day on. */
export const listUsable = ({ credits = [], vouchers = [] }: Customer, clock: BusinessClock) => ({
  credits: credits.filter(
    (credit) =>
      !hasEnded(credit, clock) &&
      !isCreditUsedUp(credit) &&
      Boolean(credit.items?.length || credit.creditBalance),
  ),
  vouchers: vouchers.filter((voucher) => !hasEnded(voucher, clock) && voucher.count > 0),
});
