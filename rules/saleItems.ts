// What an item of a sale does beside adding to the bill.
import { CATALOGUE_TYPE } from "../contracts/catalogue.ts";
import { ITEM_PURPOSE } from "../contracts/payments.ts";
import type { PaymentItem } from "../contracts/records/Payment.ts";

type ItemKind = Pick<PaymentItem, "classification" | "purposeId">;

/** Paying back a debt and buying credit are no sale: what the credit buys is taxed. */
export const isTaxFree = ({ classification, purposeId }: ItemKind): boolean =>
  classification === CATALOGUE_TYPE.TOPUP ||
  classification === CATALOGUE_TYPE.TOPUP_CREDIT ||
  // A credit package.
  purposeId === ITEM_PURPOSE.TOPUP;

const HANDED_OUT: readonly unknown[] = [CATALOGUE_TYPE.PACKAGE, CATALOGUE_TYPE.VOUCHER];

/** The customer uses it another time. It goes back with its whole sale, and never at a price below 0. */
export const isHandedOut = ({ classification, purposeId }: ItemKind): boolean =>
  HANDED_OUT.includes(classification) || purposeId === ITEM_PURPOSE.SAVE_FOR_LATER;

/** Nobody would have it if the sale had no customer. */
export const isKeptForCustomer = (item: ItemKind): boolean => isHandedOut(item) || isTaxFree(item);

const EARNS_NOTHING: readonly unknown[] = [
  ITEM_PURPOSE.PACKAGE,
  ITEM_PURPOSE.REWARD_PTS_REDEEM,
  ITEM_PURPOSE.DEPOSIT,
];

export const isRewardPtsEligibleItem = ({ purposeId, classification }: ItemKind): boolean =>
  purposeId === ITEM_PURPOSE.TOPUP
    ? classification === CATALOGUE_TYPE.PACKAGE
    : !EARNS_NOTHING.includes(purposeId);

/** The points that a customer gets for one unit. Below 0 for an item that was taken for points. */
export function getUnitPoints(item: PaymentItem): number {
  if (item.purposeId === ITEM_PURPOSE.REWARD_PTS_REDEEM) return -(item.rewardPtsRedemptedPerItem ?? 0);
  return isRewardPtsEligibleItem(item) ? (item.rewardPtsCollectedPerItem ?? 0) : 0;
}
