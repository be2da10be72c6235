// The values that payments and their items carry on the wire.

export const PAYMENT_METHOD = {
  PROFILE_BALANCE: "PROFILE_BALANCE",
  PROFILE_CREDIT: "PROFILE_CREDIT",
  REDEMPTION: "REDEMPTION",
  /** The mode of a payment whose amount is split over several methods. */
  MIXED: "MIXED",
  CASH: "CASH",
  CARD: "CARD",
  E_WALLET: "E_WALLET",
  BANK_TRANSFER: "BANK_TRANSFER",
  REWARD_PTS: "REWARD_PTS",
  OTHER: "OTHER",
} as const;
export type PAYMENT_METHOD = keyof typeof PAYMENT_METHOD;

export const PAYMENT_STATUS = {
  PAID: "PAID",
  CANCELLED: "CANCELLED",
  PENDING: "PENDING",
  NA: "NA",
  FAILED: "FAILED",
} as const;
export type PAYMENT_STATUS = keyof typeof PAYMENT_STATUS;

export const PAYMENT_PURPOSE = { DEPOSIT: "DEPOSIT", SERVICE: "SERVICE", GENERAL: "GENERAL" } as const;
export type PAYMENT_PURPOSE = keyof typeof PAYMENT_PURPOSE;

export const PAYMENT_LOCATION = { ONLINE: "ONLINE", IN_STORE: "IN_STORE" } as const;
export type PAYMENT_LOCATION = keyof typeof PAYMENT_LOCATION;

export const PAYMENT_APPLICATION = { ORVELLA: "orvella" } as const;
export type PAYMENT_APPLICATION = (typeof PAYMENT_APPLICATION)[keyof typeof PAYMENT_APPLICATION];

export const PAYMENT_OPERATION = { CREATE: "CREATE", EDIT: "EDIT", VOID: "VOID", DELETE: "DELETE" } as const;
export type PAYMENT_OPERATION = keyof typeof PAYMENT_OPERATION;

/** A payment without a version counts as version 1. */
export const PAYMENT_RECORD_VERSION = { V1: 1, V2: 2, V3: 3, V4: 4, V5: 5, V5_1: 5.1 } as const;
export type PAYMENT_RECORD_VERSION = (typeof PAYMENT_RECORD_VERSION)[keyof typeof PAYMENT_RECORD_VERSION];

export const ITEM_PURPOSE = {
  REWARD_PTS_REDEEM: "reward-pts-redemption",
  PACKAGE: "package",
  TOPUP: "top-up",
  TOPUP_CREDIT: "top-up-credit",
  DEPOSIT: "DEPOSIT",
  SAVE_FOR_LATER: "save-for-later",
  SAVE_VOUCHER_FOR_LATER: "save-voucher-for-later",
} as const;
export type ITEM_PURPOSE = (typeof ITEM_PURPOSE)[keyof typeof ITEM_PURPOSE];
