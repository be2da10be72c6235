// What a line of a sale stands for, where its figures depend on it.
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { PaymentItem } from "../../../../contracts/records/Payment.ts";
import { isTaxFree } from "../../../../rules/saleItems.ts";

/**
 * What goes into a balance or comes out of one is no price, nor is credit that is paid out: discounts on the bill leave it
 * out.
 */
export const isRepayment = ({
  classification,
  totalExcludingTax = 0,
}: Pick<PaymentItem, "classification" | "totalExcludingTax">): boolean =>
  classification === CATALOGUE_TYPE.TOPUP ||
  (classification === CATALOGUE_TYPE.TOPUP_CREDIT && totalExcludingTax < 0);

/** Goods that are taken back have a price below 0, and so has all that their sale gave or took off. */
export const isTakenBack = ({ unitPrice = 0 }: Pick<PaymentItem, "unitPrice">): boolean => unitPrice < 0;

/** Nothing that bears tax and charges is sold, so those go back, too. */
export function isReturn(items: readonly PaymentItem[]): boolean {
  const charged = items.filter((item) => !isTaxFree(item));
  return charged.length > 0 && charged.every(isTakenBack);
}
