/*
 * Works out the amount on which a line's commission is based, net of its part of the bill's
 * discounts if the pattern asks for that. The line's value and the bill's total are read by the
 * same rule, so the shares of the lines add up to the whole discount. Callers therefore need to
 * use one pattern for both.
 */
import { VALUE_TYPE } from "../../../../contracts/catalogue.ts";
import { ITEM_PURPOSE } from "../../../../contracts/payments.ts";
import type { CommissionPattern } from "../../../../contracts/records/CommissionPattern.ts";
import type { BillWideDiscount, PaymentItem } from "../../../../contracts/records/Payment.ts";
import { roundedIntegerOr0, sumOf } from "../../../core/values/numbers.ts";
import { isRepayment } from "../cart/lineKinds.ts";
import { toMoney } from "../cart/money.ts";

type LineValues = Pick<PaymentItem, "classification" | "subtotal" | "totalExcludingTax">;

interface CommissionBase extends LineValues, Pick<PaymentItem, "purposeId" | "unitPrice" | "quantity"> {
  commissionPattern: CommissionPattern | null | undefined;
  billWideDiscounts?: readonly BillWideDiscount[];
  totalBillValue?: number;
}

/**
 * Typed as unknown so that includes accepts a purpose that is undefined.
 */
const AT_FACE_VALUE: readonly unknown[] = [
  ITEM_PURPOSE.PACKAGE,
  ITEM_PURPOSE.TOPUP,
  ITEM_PURPOSE.TOPUP_CREDIT,
];

/** What a line's commission is a percentage of. It may be below 0. */
export function getItemValueForCommission(line: CommissionBase): number {
  const { commissionPattern, billWideDiscounts = [], totalBillValue = 0 } = line;
  // Returns before the pattern is looked at, so no discount lowers these lines.
  if (AT_FACE_VALUE.includes(line.purposeId)) {
    return toMoney(toMoney(line.unitPrice) * roundedIntegerOr0(line.quantity));
  }
  const base = readLineValue(line, commissionPattern);
  if (!commissionPattern?.totalBillDiscountIncludedInComm) return toMoney(base);

  const ofType = (type: VALUE_TYPE) => billWideDiscounts.filter(({ discountType }) => discountType === type);
  const percent = sumOf(ofType(VALUE_TYPE.Percentage), ({ discountRate }) => discountRate);
  const amount = sumOf(ofType(VALUE_TYPE.Amount), ({ discountAmount }) => discountAmount);
  // With no positive total to divide by, the line bears the whole amount.
  const share = totalBillValue > 0 ? base / totalBillValue : 1;
  // Percent and amount both come off the full base, not one after the other. A negative amount
  // counts as 0 and cannot raise it.
  return toMoney(base - (base * percent) / 100 - Math.max(amount, 0) * share);
}

/** The value of the lines among which a discount on the whole bill is shared out. */
export const getTotalBillValue = (
  items: readonly LineValues[],
  pattern: CommissionPattern | null | undefined,
): number => sumOf(items, (item) => (isRepayment(item) ? 0 : readLineValue(item, pattern)));

const readLineValue = (line: LineValues, pattern: CommissionPattern | null | undefined): number =>
  (pattern?.itemDiscountIncludedInComm ? line.totalExcludingTax : line.subtotal) || 0;
