// When a customer's package or voucher counts.
import { fromAbsolute, toCalendarDate } from "@internationalized/date";
import type { CustomerCredit, CustomerVoucher } from "../../contracts/records/Redeemables.ts";

type Held = Partial<CustomerCredit | CustomerVoucher>;

export interface BusinessClock {
  /** Unix seconds. */
  now: number;
  timeZone: string;
}

export const hasBegun = ({ validFrom, purchasedAt }: Held, { now }: BusinessClock): boolean =>
  (validFrom || purchasedAt || 0) <= now;

/** The day of its end still counts. */
export function hasEnded(
  { hasExpiryDate = true, expiredAt }: Held,
  { now, timeZone }: BusinessClock,
): boolean {
  if (!hasExpiryDate || !expiredAt || expiredAt >= now) return false;
  const dayOf = (time: number) => toCalendarDate(fromAbsolute(time * 1000, timeZone));
  return dayOf(expiredAt).compare(dayOf(now)) < 0;
}
