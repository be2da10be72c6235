// Whether a voucher or a credit counts now, and what is left in it.
import type { CustomerCredit, CustomerVoucher } from "../../../../contracts/records/Redeemables.ts";
import { hasBegun, hasEnded, isCreditUsedUp } from "../../../../rules/redeemables.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";

type Redeemable = CustomerCredit | CustomerVoucher | null | undefined;

/**
 * Why it does not count at a time in Unix seconds, as the key of a text. The day on which it ends, in the business's
 * zone, still counts.
 */
export function findHindrance(redeemable: Redeemable, timeZone: string, now = nowInSeconds()) {
  if (!redeemable) return undefined;
  const clock = { now, timeZone };
  if (hasEnded(redeemable, clock)) return "VoucherExpired";
  return hasBegun(redeemable, clock) ? undefined : "VoucherNotYetValid";
}

export const isRedeemableExpired = (redeemable: Redeemable, timeZone: string, now?: number): boolean =>
  findHindrance(redeemable, timeZone, now) === "VoucherExpired";

export const isRedeemableFullyRedeemed = (redeemable: Redeemable): boolean =>
  Boolean(
    redeemable?.isFullyRedeemed ||
      (redeemable && "customerCreditId" in redeemable && isCreditUsedUp(redeemable)),
  );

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
