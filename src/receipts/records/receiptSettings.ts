// The sizes of a receipt, and what holds until a business's own POS setting has arrived.
import type { PosSettings } from "../../../contracts/records/PosSettings.ts";
import { DEFAULT_RECEIPT_DISPLAY_SETTINGS, DEFAULT_RECEIPT_HEADER } from "../../core/values/receiptValues.ts";

export const RECEIPT_SIZE = { S_55MM: "55mm", S_80MM: "80mm", S_A5: "A5", S_A4: "A4" } as const;
export type RECEIPT_SIZE = (typeof RECEIPT_SIZE)[keyof typeof RECEIPT_SIZE];

export const RECEIPT_SIZE_OPTIONS = Object.values(RECEIPT_SIZE).map((value) => ({ value, label: value }));

/** What a device has stored is not checked, and counts as A4 if it is no size. */
export const toReceiptSize = (size: unknown): RECEIPT_SIZE =>
  Object.values(RECEIPT_SIZE).find((known) => known === size) ?? RECEIPT_SIZE.S_A4;

export const DEFAULT_THANK_YOU_MESSAGE = "Thanks for visiting us ! Wish you a bright day ahead !";

export const POS_RECEIPT_FORM_DEFAULTS = {
  businessId: "",
  settingId: "POS",
  customReceiptHeader: DEFAULT_RECEIPT_HEADER,
  defaultNotes: "",
  defaultTermsAndConditions: "",
  thankYouMessage: "",
  ...DEFAULT_RECEIPT_DISPLAY_SETTINGS,
} satisfies PosSettings;
