// Whether a voucher or a credit counts now, and what is left in it.
import type { CustomerCredit, CustomerVoucher } from "../../../../contracts/records/Redeemables.ts";
import { isSameDayInZone } from "../../../core/time/compareTimes.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { isCreditPackage, standsForMoney } from "../isCreditPackage.ts";

type Redeemable = CustomerCredit | CustomerVoucher | null | undefined;

/**
 * Why it does not count at a time in Unix seconds, as the key of a text. The day on which it ends, in the business's
 * zone, still counts.
 */
export function findHindrance(redeemable: Redeemable, timeZone: string, now = nowInSeconds()) {
  if (!redeemable) return undefined;
  const { hasExpiryDate = true, expiredAt, purchasedAt = 0, validFrom } = redeemable;
  const isOver = hasExpiryDate && expiredAt && expiredAt <= now && !isSameDayInZone(expiredAt, now, timeZone);
  if (isOver) return "VoucherExpired";
  return now < (validFrom || purchasedAt) ? "VoucherNotYetValid" : undefined;
}

export const isRedeemableExpired = (redeemable: Redeemable, timeZone: string, now?: number): boolean =>
  findHindrance(redeemable, timeZone, now) === "VoucherExpired";

/** A credit package is used up with its money, whatever its items say that stand for it. */
export function isRedeemableFullyRedeemed(redeemable: Redeemable): boolean {
  if (!redeemable) return false;
  if (redeemable.isFullyRedeemed) return true;
  if (!("customerCreditId" in redeemable)) return false;
  const { creditBalance = 0, items = [] } = redeemable;
  if (isCreditPackage(redeemable)) {
    return creditBalance <= 0 && items.every((item) => standsForMoney(item) || !item.count);
  }
  return items.length > 0 && items.every(({ count }) => !count);
}

/** Whatever no longer expires counts at once. A first day that was given without a last one stays. */
export const settleValidity = <Held extends CustomerCredit | CustomerVoucher>(
  { validFrom, expiredAt }: Held,
  edited: Held,
): Held => {
  if (edited.hasExpiryDate) return edited;
  return { ...edited, ...(expiredAt ? { validFrom: 0, expiredAt: 0 } : { validFrom, expiredAt }) };
};

/** Nothing can be redeemed with it now, or it is not there. */
export const isRedeemableInactive = (redeemable: Redeemable, timeZone: string): boolean =>
  !redeemable || findHindrance(redeemable, timeZone) !== undefined || isRedeemableFullyRedeemed(redeemable);
