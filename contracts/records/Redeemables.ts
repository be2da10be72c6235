// What a customer has bought or been given and can still use.
import type { CATALOGUE_TYPE } from "../catalogue.ts";
import type { Voucher } from "./Voucher.ts";

/** The credit that belongs to no package: a customer's loose items. */
export const MISC_CREDIT_ID = "DEFAULT";

interface Redeemable {
  customerId?: string;
  customerName?: string;
  customerPhoneNo?: string;
  businessId?: string;
  purchasedAt?: number;
  validFrom?: number;
  /** 0 or a missing value: it never expires. */
  expiredAt?: number;
  /** Counts as true where it is missing. */
  hasExpiryDate?: boolean;
  isFullyRedeemed?: boolean;
  status?: "active" | "redeemed";
  note?: string;
  /** The payment that sold it. */
  paymentId?: string;
  history?: RedeemableHistoryEntry[];
}

export interface CustomerCredit extends Redeemable {
  customerCreditId: string;
  packageId?: string;
  packageName?: string;
  colorCode?: string;
  items?: CustomerCreditItem[];
  creditBalance?: number;
  /** Above 0 on a package of stored value; any other is a bundle of items. */
  originalCreditBalance?: number;
}

export interface CustomerCreditItem {
  id: string;
  name?: string;
  type?: CATALOGUE_TYPE;
  variantId?: string;
  variantName?: string;
  colorCode?: string;
  /** What is left of `ori_count`. */
  count: number;
  ori_count: number;
  unit_p_amount?: number;
  unit_p_curr?: string;
  aver_p_amount?: number;
}

export interface CustomerVoucher extends Redeemable {
  customerVoucherId: string;
  /** The catalogue's voucher as it was when it was granted. */
  voucher: Voucher;
  count: number;
  ori_count: number;
}

export interface RedeemableHistoryEntry {
  action: "create" | "redemption" | "redemption-retry-fix" | "refund" | "edit";
  items?: { itemId: string; itemName?: string; old_count?: number; new_count?: number }[];
  /** The credit before and after a payment that drew on it, or gave it back. */
  old_balance?: number;
  new_balance?: number;
  paymentId?: string;
  updatedAt?: number;
  updatedBy?: string;
}
