/*
 * Checks computePaymentBreakdown against a table of payments, each written as changes to one plain
 * sale of 100. The cases vary version, purpose, place and payment method, because the same line
 * can count differently: a part payment from credit is partial payment usage in a record without a
 * version, but credit usage in version 3. One test body merges the changes, computes the figures
 * and compares those that are not 0.
 */
import { expect, test } from "vitest";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { computePaymentBreakdown, type PaymentBreakdown } from "./computePaymentBreakdown.ts";

/**
 * The method doubles as the id, so two lines with the same method in one case would share it.
 * Without a type the line is an ordinary payment.
 */
const line = (paymentMethod: string, total: number, type?: "PARTIAL" | "DEPOSIT") => ({
  id: paymentMethod,
  paymentMethod,
  total,
  type,
});

/**
 * A case replaces whole fields, so its payments or items are never merged with others, and its
 * total is 100 unless it names another. Naming version as undefined also overrides the 5 here,
 * which is how the record without a version is made.
 */
const SALE: Payment = {
  paymentId: "b1|1",
  version: 5,
  status: "PAID",
  purpose: "GENERAL",
  paymentLocation: "IN_STORE",
  totalIncludingTax: 100,
};

/** Every figure that a case does not name is 0. */
test.each<[string, Partial<Payment>, Partial<PaymentBreakdown>]>([
  [
    "a sale with a top-up, stored value, points and a deposit",
    {
      totalIncludingTax: 150,
      totalTaxAmount: 9,
      totalDiscountAmount: 5,
      items: [{ topUpValue: 33 }],
      payments: [line("PROFILE_BALANCE", 20), line("REWARD_PTS", 10), line("CASH", 120)],
      previousPayments: [
        { id: "1", purpose: "DEPOSIT", total: 50 },
        { id: "2", purpose: "GENERAL", total: 20 },
      ],
    },
    {
      topUpAmountInThisBill: 33,
      balanceUsageInThisBill: 20,
      depositUsageInThisBill: 50,
      totalRewardPtsDiscount: 10,
      actualSales: 157,
      totalSales: 157,
      totalLiabilities: -37,
      totalCollection: 120,
      totalDiscount: 15,
      totalTax: 9,
    },
  ],
  [
    "a rounded cash sale",
    { version: 5.1, rounding: -0.02, payments: [line("CASH", 99.98)] },
    { actualSales: 99.98, totalSales: 99.98, totalCollection: 99.98 },
  ],
  [
    "stored value sold for less than it is worth",
    { items: [{ classification: "Package", topUpValue: 110 }] },
    { topUpAmountInThisBill: 110, actualSales: -10, totalLiabilities: 110, totalCollection: 100 },
  ],
  [
    "a credit top-up that tells its value only by price and quantity",
    { items: [{ classification: "TopupCredit", unitPrice: 25, quantity: 2 }, { unitPrice: 50 }] },
    {
      topUpAmountInThisBill: 50,
      totalCredit: 50,
      actualSales: 50,
      totalSales: 50,
      totalLiabilities: 50,
      totalCollection: 100,
    },
  ],
  [
    "a deposit paid from the balance",
    { purpose: "DEPOSIT", payments: [line("PROFILE_BALANCE", 40), line("CASH", 60)] },
    { balanceUsageInThisBill: 40, totalLiabilities: 60, totalCollection: 60, totalDeposit: 100 },
  ],
  [
    "an online payment, whatever its items, after a deposit",
    { paymentLocation: "ONLINE", items: [{ topUpValue: 33 }], totalPreviousPaidAmount: 30 },
    { depositUsageInThisBill: 30, totalLiabilities: 70, totalCollection: 100 },
  ],
  [
    "an earlier record with a part payment",
    { version: undefined, payments: [line("PROFILE_CREDIT", 30, "PARTIAL"), line("CASH", 70)], rounding: 5 },
    {
      partialPaymentUsageInThisBill: 30,
      actualSales: 100,
      totalSales: 100,
      totalLiabilities: -30,
      totalCollection: 70,
    },
  ],
  [
    "the same part payment in a newer record",
    { version: 3, payments: [line("PROFILE_CREDIT", 30, "PARTIAL"), line("CASH", 70)] },
    {
      creditUsageInThisBill: 30,
      actualSales: 100,
      totalSales: 100,
      totalLiabilities: -30,
      totalCollection: 70,
    },
  ],
  [
    "an earlier record with a top-up, paid with a deposit",
    {
      version: 2,
      items: [
        { classification: "Topup", total: 60 },
        { classification: "TopupCredit", topUpValue: 10 },
      ],
      payments: [line("CASH", 20, "DEPOSIT")],
    },
    {
      topUpAmountInThisBill: 60,
      depositUsageInThisBill: 20,
      actualSales: 40,
      totalSales: 40,
      totalLiabilities: 40,
      totalCollection: 80,
    },
  ],
  ["a cancelled payment", { status: "CANCELLED", items: [{ topUpValue: 33 }] }, {}],
])("%s", (_name, payment, expected) => {
  // In the first case the liabilities are 33 topped up less 20 from the balance and 50 from the
  // deposit, which is -37. The collection is the 120 in cash, and sales of 157 are that 120 plus
  // the 37. The discount of 15 is 5 plus 10 in points. In the case of value sold for less, 110 of
  // value against a price of 100 leaves actual sales of -10.
  const breakdown = computePaymentBreakdown({ ...SALE, ...payment });
  // Dropping the zeros lets a case name just what matters and still fail on a figure that it did
  // not expect. A figure that came out as NaN is not dropped and fails as well. For the cancelled
  // payment nothing may be left, although it has a top-up among its items.
  const figures = Object.entries(breakdown).filter(([, figure]) => figure !== 0);
  expect(Object.fromEntries(figures)).toEqual(expected);
});
