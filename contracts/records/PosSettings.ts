import type { CATALOGUE_TYPE } from "../catalogue.ts";

/** The business setting "POS": how the till charges, what it offers and what its receipts show. */
export interface PosSettings extends Partial<ReceiptDisplaySettings> {
  businessId?: string;
  settingId?: string;
  /** When the payable total is rounded to 0.05. Absent means "always". */
  roundingSettings?: "never" | "always" | "onlyWhenPayByCash";
  /** Percent, from 0 to 100. */
  defaultTaxRate?: number;
  additionalCharges?: AdditionalCharge[];
  /** The methods in the merchant's order; system methods that it lacks follow at the end. */
  customPaymentMethods?: PaymentMethodEntry[];
  layout?: PosMenuLayout;
  tileDisplayMode?: "text" | "image";
  customReceiptHeader?: string;
  defaultNotes?: string;
  defaultTermsAndConditions?: string;
  thankYouMessage?: string;
}

export interface ReceiptDisplaySettings {
  showNote: boolean;
  showTermsAndConditions: boolean;
  showServingMember: boolean;
  showCustomerName: boolean;
  showCustomerPhoneNo: boolean;
  showCustomerBalance: boolean;
  showCustomerRewardPts: boolean;
  showCustomerCredits: boolean;
  showCustomerVouchers: boolean;
  showCustomerActivePackage: boolean;
  showSSM: boolean;
  showSST: boolean;
  showBusinessPhoneNo: boolean;
  showBusinessWebsiteUrl: boolean;
  detailedReceipt: boolean;
  receiptDateFormat: "YYYY-MM-DD" | "DD-MM-YYYY" | "DD MMM YYYY";
}

/** A charge that every new cart carries. */
export interface AdditionalCharge {
  id?: string;
  name?: string;
  valueType?: "percentage" | "amount";
  percentage?: number;
  amount?: number;
}

export interface PaymentMethodEntry {
  /** A `PAYMENT_METHOD`, or the merchant's reference for a method of their own. */
  referenceId: string;
  /** Of a system method: its `PAYMENT_METHOD`, which is also the key of its text. */
  name: string;
  iconName?: string;
  type: "system" | "custom";
  /** As stored: switched off by the merchant. At the till: cannot be chosen now. */
  disabled?: boolean;
}

export interface PosMenuLayout {
  tabs?: MenuLayoutTab[];
}

/** A tab of the menu that the merchant has put together. */
export interface MenuLayoutTab {
  tabId: string;
  title?: string;
  color?: string;
  items?: MenuLayoutItem[];
}

export interface MenuLayoutItem {
  /** The id of a catalogue record of that type. */
  id: string;
  type: CATALOGUE_TYPE;
  color?: string;
  title?: string;
}
