// What a line of a sale stands for, where its figures depend on it.
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { PaymentItem } from "../../../../contracts/records/Payment.ts";

/** What pays back a balance, or pays into it, is no price: discounts on the bill leave it out. */
export const isRepayment = ({
  classification,
  totalExcludingTax = 0,
}: Pick<PaymentItem, "classification" | "totalExcludingTax">): boolean =>
  classification === CATALOGUE_TYPE.TOPUP && totalExcludingTax > 0;

/** Goods that are taken back have a price below 0, and so has all that their sale gave or took off. */
export const isTakenBack = ({ unitPrice = 0 }: Pick<PaymentItem, "unitPrice">): boolean => unitPrice < 0;
