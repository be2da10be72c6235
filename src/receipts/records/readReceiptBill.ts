// What a receipt lists below its items. Each medium takes the order of the lines and the way of writing a rate from itself.
import { PAYMENT_RECORD_VERSION } from "../../../contracts/payments.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import type { PosSettings } from "../../../contracts/records/PosSettings.ts";
import { addUpReceipt } from "../../../rules/addUpReceipt.ts";
import { isNullishNaNOrZero } from "../../core/values/numbers.ts";
import { namePaymentLine, namePaymentMode, toReceiptName } from "./receiptNames.ts";

export interface ReceiptBillLine {
  name: string;
  /** As "6.00%"; empty for a fixed amount. */
  rate: string;
  amount: string;
}

/** The lines from the subtotal on add up to the total: whatever makes the bill smaller has a minus. */
export function readReceiptBill(
  payment: Payment,
  settings: PosSettings | undefined,
  money: (amount: number | undefined) => string,
) {
  const { totalNetAmount, totalIncludingTax, rounding, totalPreviousPaidAmount: previous } = payment;
  const countsPoints = (payment.version ?? 1) >= PAYMENT_RECORD_VERSION.V3;
  const lines = payment.payments ?? [];
  const { pointLines, points, totalAfterTax, grandTotal } = addUpReceipt(payment);
  // An older record leaves blank what it lacks.
  const lacking = countsPoints ? 0 : undefined;
  const cash = lines.find((line) => typeof line?.cashTendered === "number" && (line.cashChange ?? 0) > 0);
  // They stand among the discounts.
  const isPaidWithPoints = pointLines.length > 0 && pointLines.length === lines.length;
  const ways = lines
    .filter((line) => typeof line?.total === "number" && !pointLines.includes(line))
    .map((line) => ({ name: namePaymentLine(line, settings) || "Payment", amount: money(line.total) }));

  /** A fixed amount may still carry a rate that was typed before it. */
  const list = (name: string, amount: number | undefined, rate?: number | false): ReceiptBillLine[] =>
    isNullishNaNOrZero(amount)
      ? []
      : [{ name, rate: rate ? `${Number(rate).toFixed(2)}%` : "", amount: money(amount) }];

  return {
    subtotal: money(totalNetAmount ?? lacking),
    taxes: (payment.billWideTaxes ?? []).flatMap(({ taxName, taxType, taxRate, taxAmount }) =>
      list(toReceiptName(taxName, "Tax"), taxAmount, taxType !== "amount" && taxRate),
    ),
    charges: (payment.billWideCharges ?? []).flatMap(({ chargeName, chargeType, chargeRate, chargeAmount }) =>
      list(chargeName || "Charge", chargeAmount, chargeType === "percentage" && chargeRate),
    ),
    discounts: [
      ...(payment.billWideDiscounts ?? []).flatMap(
        ({ discountName, discountType, discountRate, discountAmount }) =>
          list(
            toReceiptName(discountName, "Discount"),
            -(discountAmount ?? 0),
            discountType !== "amount" && discountRate,
          ),
      ),
      ...list("Reward Points", -Math.max(points, 0), 100),
    ],
    previousPayments: previous ? money(-previous) : undefined,
    totalAfterTax: money(countsPoints ? totalAfterTax : totalIncludingTax),
    rounding: money(rounding ?? lacking),
    payments:
      (payment.paymentMode === "MIXED" && (ways.length > 0 || grandTotal === 0)) || isPaidWithPoints
        ? ways
        : [{ name: namePaymentMode(payment, settings) || "CASH", amount: money(grandTotal) }],
    cashTendered: cash && money(cash.cashTendered),
    cashChange: cash && money(cash.cashChange),
  };
}
