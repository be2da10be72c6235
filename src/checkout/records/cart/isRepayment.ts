import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { PaymentItem } from "../../../../contracts/records/Payment.ts";

/** What pays back a balance, or pays into it, is no price: discounts on the bill leave it out. */
export const isRepayment = ({
  classification,
  totalExcludingTax = 0,
}: Pick<PaymentItem, "classification" | "totalExcludingTax">): boolean =>
  classification === CATALOGUE_TYPE.TOPUP && totalExcludingTax > 0;
