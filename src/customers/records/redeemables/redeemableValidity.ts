import type { CustomerCredit, CustomerVoucher } from "../../../../contracts/records/Redeemables.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { isCreditPackage } from "../isCreditPackage.ts";

type Redeemable = CustomerCredit | CustomerVoucher | null | undefined;

export function isRedeemableExpired(redeemable: Redeemable): boolean {
  if (!redeemable?.hasExpiryDate || !redeemable.expiredAt) return false;
  return redeemable.expiredAt <= nowInSeconds();
}

/** A credit package is used up with its money, whatever is left of its items. */
export function isRedeemableFullyRedeemed(redeemable: Redeemable): boolean {
  if (!redeemable) return false;
  if (redeemable.isFullyRedeemed) return true;
  if (!("customerCreditId" in redeemable)) return false;
  const { creditBalance = 0, items = [] } = redeemable;
  if (isCreditPackage(redeemable)) return creditBalance <= 0;
  return items.length > 0 && items.every(({ count }) => !count);
}

/** Nothing can be redeemed with it, or it is not there. */
export const isRedeemableInactive = (redeemable: Redeemable): boolean =>
  !redeemable || isRedeemableExpired(redeemable) || isRedeemableFullyRedeemed(redeemable);
