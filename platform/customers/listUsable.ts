import type { Customer } from "../../contracts/records/Customer.ts";
import { type BusinessClock, hasEnded } from "../payments/heldValidity.ts";
import { isUsedUp } from "./changeCredits.ts";

/** The packages and vouchers of a customer that have something left, now or from a later day on. */
export const listUsable = ({ credits = [], vouchers = [] }: Customer, clock: BusinessClock) => ({
  credits: credits.filter(
    (credit) =>
      !hasEnded(credit, clock) && !isUsedUp(credit) && Boolean(credit.items?.length || credit.creditBalance),
  ),
  vouchers: vouchers.filter((voucher) => !hasEnded(voucher, clock) && voucher.count > 0),
});
