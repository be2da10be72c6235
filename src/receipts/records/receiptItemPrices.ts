// The price columns of the sheets.
import { ITEM_PURPOSE } from "../../../contracts/payments.ts";
import type { PaymentItem } from "../../../contracts/records/Payment.ts";
import { formatMoney } from "../../core/money/formatMoney.ts";
import { formatReceiptCurrency } from "./formatReceiptCurrency.ts";

/**
 * Points redemptions and package items read as zero whatever price they carry, and so does a
 * missing price.
 */
export const getReceiptItemUnitPrice = (item: PaymentItem, currency?: string): string =>
  formatReceiptCurrency(isPrepaid(item) ? 0 : (item.unitPrice ?? 0), currency);

export const getReceiptItemTotal = (item: PaymentItem, currency?: string): string =>
  formatReceiptCurrency(isPrepaid(item) ? 0 : (item.totalExcludingTax ?? 0), currency);

/**
 * No discount reads as a dash, whether it is zero or missing, so that the column shows no zero
 * amounts.
 */
export const getReceiptItemDiscount = (
  { totalDiscountAmount = 0 }: PaymentItem,
  currency?: string,
): string => (totalDiscountAmount ? formatMoney(totalDiscountAmount, currency) : "-");

/**
 * Stands below its callers, which works because they run only after the module has loaded.
 */
const isPrepaid = ({ purposeId }: PaymentItem) =>
  purposeId === ITEM_PURPOSE.REWARD_PTS_REDEEM || purposeId === ITEM_PURPOSE.PACKAGE;
