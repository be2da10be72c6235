// Whether a package or a voucher that a customer holds counts, and whether anything is left in it.
import type {
  CustomerCredit,
  CustomerCreditItem,
  CustomerVoucher,
} from "../contracts/records/Redeemables.ts";

type Held = Partial<CustomerCredit | CustomerVoucher>;

export interface BusinessClock {
  /** Unix seconds. */
  now: number;
  timeZone: string;
}

export const hasBegun = ({ validFrom, purchasedAt }: Held, { now }: BusinessClock): boolean =>
  (validFrom || purchasedAt || 0) <= now;

const TWO_DAYS = 48 * 3600;

/** The day of its end still counts. */
export function hasEnded(
  { hasExpiryDate = true, expiredAt }: Held,
  { now, timeZone }: BusinessClock,
): boolean {
  if (!hasExpiryDate || !expiredAt || expiredAt >= now) return false;
  const dayOf = (time: number) => new Date(time * 1000).toLocaleDateString("en", { timeZone });
  // To ask for the day takes long, and most have ended long ago.
  return now - expiredAt > TWO_DAYS || dayOf(expiredAt) !== dayOf(now);
}

/** Sorts what holds the same item: a sale takes it from what counts now, and of that from what ends soonest. */
export function byFirstUse(clock: BusinessClock): (one: Held, other: Held) => number {
  const counts = (held: Held) => hasBegun(held, clock) && !hasEnded(held, clock);
  const endOf = ({ hasExpiryDate = true, expiredAt }: Held) =>
    (hasExpiryDate && expiredAt) || Number.MAX_SAFE_INTEGER;
  return (one, other) => Number(counts(other)) - Number(counts(one)) || endOf(one) - endOf(other);
}

/** Credit packages hold stored value, all others a bundle of items. */
export const isCreditPackage = ({ originalCreditBalance = 0 }: Partial<CustomerCredit>): boolean =>
  originalCreditBalance > 0;

/** Of the items of a credit package. Earlier packages may hold services beside their money. */
export const standsForMoney = ({ type }: CustomerCreditItem): boolean => !type || type.startsWith("Topup");

/** A credit package is used up with its money, whatever its items say that stand for it. */
export function isCreditUsedUp(credit: Partial<CustomerCredit>): boolean {
  const { creditBalance = 0, items = [] } = credit;
  if (isCreditPackage(credit)) {
    return creditBalance <= 0 && items.every((item) => standsForMoney(item) || !item.count);
  }
  return items.length > 0 && items.every(({ count }) => !count);
}
