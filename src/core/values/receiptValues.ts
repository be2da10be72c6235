// What the head of a receipt says unless a branch's settings say otherwise.
import type { ReceiptDisplaySettings } from "../../../contracts/records/PosSettings.ts";

export const DEFAULT_RECEIPT_HEADER = "Receipt";

/** As the settings store it. */
export const RECEIPT_DATE_FORMAT = { ISO: "YYYY-MM-DD", DMY: "DD-MM-YYYY", FRIENDLY: "DD MMM YYYY" } as const;
export type RECEIPT_DATE_FORMAT = (typeof RECEIPT_DATE_FORMAT)[keyof typeof RECEIPT_DATE_FORMAT];

export const DEFAULT_RECEIPT_DISPLAY_SETTINGS: ReceiptDisplaySettings = {
  showNote: false,
  showTermsAndConditions: false,
  showServingMember: true,
  showCustomerName: true,
  showCustomerPhoneNo: false,
  showCustomerBalance: true,
  showCustomerRewardPts: true,
  showCustomerCredits: true,
  showCustomerVouchers: false,
  showCustomerActivePackage: true,
  showSSM: true,
  showSST: false,
  showBusinessPhoneNo: false,
  showBusinessWebsiteUrl: false,
  detailedReceipt: true,
  receiptDateFormat: RECEIPT_DATE_FORMAT.ISO,
};
