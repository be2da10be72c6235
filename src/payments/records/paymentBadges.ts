// The badges that stand for a payment's status and purpose, and for what an item was sold for.
import type { ITEM_PURPOSE, PAYMENT_PURPOSE, PAYMENT_STATUS } from "../../../contracts/payments.ts";
import type { BadgeProps } from "../../design-system/badges/Badge.tsx";

/**
 * Partial, so a lookup can give undefined, and whoever shows a badge has to cope with a status or
 * purpose that has none. Statuses and purposes share the one map, so a value that occurred in both
 * would get the same badge.
 */
export const PAYMENT_BADGES: Partial<Record<PAYMENT_STATUS | PAYMENT_PURPOSE, BadgeProps>> = {
  CANCELLED: { size: "small", preset: "danger", iconName: "close", i18nLabel: "Cancelled" },
  PENDING: { size: "small", preset: "warning", iconName: "pending", i18nLabel: "Pending" },
  PAID: { size: "small", preset: "success", iconName: "tick", i18nLabel: "Paid" },
  DEPOSIT: { size: "small", preset: "warning", i18nLabel: "Deposit" },
  GENERAL: { size: "small", preset: "brand", i18nLabel: "General" },
};

/**
 * A full Record: a purpose added to ITEM_PURPOSE does not compile until it has a badge here.
 * DEPOSIT is a key in both maps, but only the item's badge has an icon.
 */
export const ITEM_PURPOSE_BADGES: Record<ITEM_PURPOSE, BadgeProps> = {
  package: { size: "small", preset: "brand", iconName: "package", i18nLabel: "RedeemPackage" },
  "top-up": { size: "small", preset: "success", iconName: "balance", i18nLabel: "TopUp" },
  "top-up-credit": { size: "small", preset: "success", iconName: "credit", i18nLabel: "TopUpCredit" },
  "reward-pts-redemption": {
    size: "small",
    preset: "information",
    iconName: "rewardPts",
    i18nLabel: "RewardPointsRedemption",
  },
  DEPOSIT: { size: "small", preset: "warning", iconName: "deposit", i18nLabel: "Deposit" },
  "save-for-later": { size: "small", preset: "subtle", iconName: "save", i18nLabel: "SaveForLater" },
  "save-voucher-for-later": {
    size: "small",
    preset: "subtle",
    iconName: "voucher",
    i18nLabel: "SaveVoucherForLater",
  },
};
