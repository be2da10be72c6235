// A payment's totals as lines to read, for both generations of records.
import type { TFunction } from "i18next";
import { VALUE_TYPE } from "../../../contracts/catalogue.ts";
import { PAYMENT_RECORD_VERSION } from "../../../contracts/payments.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { roundAmount } from "../../core/money/formatMoney.ts";
import type { NamePaymentMethod } from "./namePaymentMethod.ts";
import { isPaidWithPoints, sumLines } from "./paymentLines.ts";
import { translateName } from "./paymentTexts.ts";

/**
 * An amount may stay undefined when the record lacks the figure; whoever draws the line has to
 * deal with the gap.
 */
export interface BreakdownEntry {
  title: string;
  amount: number | undefined;
  preset?: "h5" | "p" | "pSmall";
}

/**
 * The total is not the sum of the bill's lines but comes from the record's own total, so adding or
 * dropping a line does not change it.
 */
interface BreakdownLines {
  /** From the subtotal on. Whatever makes the bill smaller has a minus. */
  bill: BreakdownEntry[];
  /** Without the rounding. */
  total: number;
  paid: BreakdownEntry[];
}

/** It comes from the earlier dashboard, and can only be read here. */
export const isLegacyRecord = ({ version }: Payment): boolean => (version || 0) < PAYMENT_RECORD_VERSION.V5;

/**
 * The version picks one reader for the whole record, so the field names of the two generations
 * never mix. A record without a version counts as 0 and goes to the legacy reader.
 */
export const listBreakdownLines = (
  payment: Payment,
  t: TFunction,
  nameMethod: NamePaymentMethod,
): BreakdownLines => (isLegacyRecord(payment) ? listLegacyLines : listCurrentLines)(payment, t, nameMethod);

function listCurrentLines(payment: Payment, t: TFunction, nameMethod: NamePaymentMethod): BreakdownLines {
  const { billWideDiscounts = [], billWideCharges = [], billWideTaxes = [], payments = [] } = payment;
  // An amount paid earlier gets a line when it is above 0, so 30 reads as -30. The total below is
  // not lowered by it.
  const { totalPreviousPaidAmount: previous = 0 } = payment;
  // Points are no money: they stand among the discounts.
  const points = sumLines(payments.filter(isPaidWithPoints));
  // Each payment line lands on one side: points in the bill, the others under paid. Of 150
  // including tax with 10 in points, the bill gets a line of -10, the total is 140 and the points
  // do not appear under paid.
  const money = payments.filter((line) => !isPaidWithPoints(line));
  // Subtracting from 0 gives a plain 0 for an absent discount, where a bare minus would give -0.
  // The three kinds treat rates differently: a discount hides a rate of 0, a charge shows its rate
  // for the percentage type alone, and a tax shows it unless its type is an amount. Cash lines
  // follow after all the methods and need change above 0: 98 paid with 100 adds 100 tendered and 2
  // in change.
  return {
    bill: [
      { title: t("Subtotal"), amount: payment.totalNetAmount, preset: "h5" },
      // A fixed amount may still carry the rate that it once was.
      ...billWideDiscounts.map(({ discountName, discountType, discountRate, discountAmount }) => ({
        title: writeTitle(
          t,
          discountName || "Discount",
          (discountType !== VALUE_TYPE.Amount && discountRate) || undefined,
        ),
        amount: 0 - (discountAmount ?? 0),
      })),
      ...(points > 0 ? [{ title: t("REWARD_PTS"), amount: -points }] : []),
      ...billWideCharges.map(({ chargeName, chargeType, chargeRate, chargeAmount }) => ({
        title: writeTitle(
          t,
          chargeName || "Charge",
          chargeType === VALUE_TYPE.Percentage ? (chargeRate ?? 0) : undefined,
        ),
        amount: chargeAmount,
      })),
      ...billWideTaxes.map(({ taxName, taxType, taxRate, taxAmount }) => ({
        title: writeTitle(t, taxName || "Tax", taxType === VALUE_TYPE.Amount ? undefined : (taxRate ?? 0)),
        amount: taxAmount,
      })),
      { title: t("Rounding"), amount: payment.rounding },
      ...(previous > 0 ? [{ title: t("PreviousPaidAmount"), amount: -previous }] : []),
    ],
    total: roundAmount((payment.totalIncludingTax ?? 0) - points),
    paid: [
      ...money.map((line) => ({ title: nameMethod(line), amount: line.total })),
      ...money
        .filter(({ cashChange = 0 }) => cashChange > 0)
        .flatMap(({ cashTendered, cashChange }): BreakdownEntry[] => [
          { title: t("CashTendered"), amount: cashTendered, preset: "pSmall" },
          { title: t("Changes"), amount: cashChange, preset: "pSmall" },
        ]),
    ],
  };
}

/**
 * Here discount and tax are single fields of the payment and not lists. Points are not split off,
 * so each payment line appears under paid and the total is not reduced.
 */
function listLegacyLines(payment: Payment, t: TFunction, nameMethod: NamePaymentMethod): BreakdownLines {
  const { discount, discountAmount, otherCharges = [], taxRate, taxAmount, payments = [] } = payment;
  // The type checks keep a discount or tax of 0 and leave out an absent one. The sign of a stored
  // discount does not matter: 5 and -5 both become -5. The total falls back from totalIncludingTax
  // to amount and then to 0.
  return {
    bill: [
      { title: t("Subtotal"), amount: payment.subtotal, preset: "h5" },
      ...(typeof discountAmount === "number"
        ? [{ title: writeTitle(t, "Discount", discount ?? 0), amount: -Math.abs(discountAmount) }]
        : []),
      ...otherCharges.map(({ name, percentage, amount }) => ({
        title: writeTitle(t, name || "Charge", percentage ?? 0),
        amount,
      })),
      ...(typeof taxAmount === "number"
        ? [{ title: writeTitle(t, "Tax", taxRate ?? 0), amount: taxAmount }]
        : []),
      { title: t("Rounding"), amount: payment.rounding },
    ],
    total: payment.totalIncludingTax ?? payment.amount ?? 0,
    paid: payments.map((line) => ({ title: nameMethod(line), amount: line.total })),
  };
}

/**
 * An absent rate and a rate of 0 differ: undefined adds nothing, 0 adds " @ 0.00%" and 6 adds " @
 * 6.00%". Fallback names such as "Charge" are translated in the same way as stored ones.
 */
const writeTitle = (t: TFunction, name: string, rate: number | undefined) =>
  translateName(t, name) + (rate === undefined ? "" : ` @ ${rate.toFixed(2)}%`);
