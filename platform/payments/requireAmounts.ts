import type { Payment } from "../../contracts/records/Payment.ts";
import { Refusal } from "../Refusal.ts";

/** On the payment, its items, their commission, its lines, discounts, charges and taxes. */
const AMOUNTS = new Set([
  "totalNetAmount",
  "totalDiscountAmount",
  "totalChargeAmount",
  "totalchargeAmount",
  "totalTaxAmount",
  "totalExcludingTax",
  "totalIncludingTax",
  "totalPayableAmount",
  "totalPreviousPaidAmount",
  "rounding",
  "total",
  "subtotal",
  "amount",
  "price_amount",
  "unitPrice",
  "quantity",
  "intrinsicValue",
  "topUpValue",
  "discountAmount",
  "discountAmountPerUnit",
  "chargeAmount",
  "taxAmount",
  "cashTendered",
  "cashChange",
  "totalComms",
  "membersComms",
  "itemValueForCommsCalc",
  "rewardPtsRedempted",
  "rewardPtsRedemptedPerItem",
  "rewardPtsCollectedPerItem",
]);

/** Refuses a payment with an amount that cannot be added up. It may lack some. */
export const requireAmounts = (payment: Payment): void => checkFields(payment, false);

/** What one of the fields above holds as a list or by member are amounts, too. */
function checkFields(record: object, areAmounts: boolean): void {
  for (const [name, value] of Object.entries(record)) {
    const isAmount = areAmounts || AMOUNTS.has(name);
    if (typeof value === "object" && value !== null) checkFields(value, isAmount);
    else if (isAmount && value !== null && !Number.isFinite(value)) {
      throw new Refusal(400, `"${name}" has to be a number`);
    }
  }
}
