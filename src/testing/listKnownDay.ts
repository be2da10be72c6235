// For tests: a day whose figures were worked out by hand. 5 payments count, with sales of 227.85 and a collection
// of 257.85; without `withDeposit` they are 127.85 and 207.85.
import type { Payment, PaymentItem, SubPayment } from "../../contracts/records/Payment.ts";

/**
 * Builds payments around one midnight whose totals can be checked by hand. `line` makes a part of
 * a payment and `item` a thing sold, both with plain defaults; `sale` joins them into a payment,
 * and the answer names each by the case it stands for. The amounts depend on one another across
 * payments, so changing one means working out the day's figures again.
 */
const line = (paymentMethod: string, total: number, more?: Partial<SubPayment>): SubPayment => ({
  id: paymentMethod,
  name: paymentMethod,
  paymentMethod,
  price_amount: total,
  quantity: 1,
  total,
  ...more,
});

const item = (name: string, price: number, more?: PaymentItem): PaymentItem => ({
  id: name,
  name,
  classification: "Service",
  unitPrice: price,
  quantity: 1,
  subtotal: price,
  totalExcludingTax: price,
  ...more,
});

/** `midnight` is the Unix second at which the day begins; `common` is what all its payments have, the branch first of all. */
export function listKnownDay(midnight: number, common: Partial<Payment> = {}) {
  // Later spreads win: the defaults, then `common`, then `more`. So the deposit's `payments:
  // undefined` removes the default line. `second` counts from midnight: 0 is the first moment of
  // the day, -1 still belongs to the day before.
  const sale = (
    number: string,
    second: number,
    total: number,
    method: string,
    more?: Partial<Payment>,
  ): Payment => ({
    paymentId: `${common.businessId}|${number}`,
    version: 5.1,
    status: "PAID",
    purpose: "GENERAL",
    paymentLocation: "IN_STORE",
    currency: "myr",
    createdAt: midnight + second,
    items: [item("Cut", total)],
    totalNetAmount: total,
    totalIncludingTax: total,
    paymentMode: method,
    payments: [line(method, total)],
    ...common,
    ...more,
  });
  // `withPoints`: 100 - 5 + 9.50 + 8.36 = 112.86, rounded to 112.85, paid with 10 in points and
  // 102.85 in cash. `withDeposit`: 99.98 + 0.02 = 100, of which 30 came earlier through K-C, 50 by
  // card and 20 from the balance. Collection: 102.85 + 50 + 30 + 50 + 25 = 257.85, without points
  // and balance. Sales: 102.85 + 100 + 25 = 227.85, without the top-up and the deposit itself.
  return {
    withPoints: sale("K-A", 1, 112.86, "MIXED", {
      items: [item("Cut", 100)],
      totalNetAmount: 100,
      totalDiscountAmount: 5,
      totalTaxAmount: 8.36,
      rounding: -0.01,
      billWideDiscounts: [{ discountName: "CustomDiscount", discountType: "amount", discountAmount: 5 }],
      billWideCharges: [
        { chargeName: "Service charge", chargeType: "percentage", chargeRate: 10, chargeAmount: 9.5 },
      ],
      billWideTaxes: [{ taxName: "SST", taxRate: 8, taxAmount: 8.36 }],
      payments: [
        line("REWARD_PTS", 10, { type: "PARTIAL", rewardPtsRedempted: 100 }),
        line("CASH", 102.85, { type: "PARTIAL" }),
      ],
    }),
    topUp: sale("K-B", 2, 50, "CASH", {
      items: [
        item("CreditTopUp", 50, {
          classification: "TopupCredit",
          purposeId: "top-up-credit",
          topUpValue: 50,
        }),
      ],
    }),
    deposit: sale("K-C", 3, 30, "BANK_TRANSFER", {
      purpose: "DEPOSIT",
      paymentLocation: "ONLINE",
      items: [item("Deposit", 30, { classification: "Deposit", purposeId: "DEPOSIT" })],
      payments: undefined,
    }),
    withDeposit: sale("K-D", 4, 69.98, "MIXED", {
      items: [item("Colour", 99.98)],
      totalNetAmount: 99.98,
      totalPreviousPaidAmount: 30,
      rounding: 0.02,
      previousPayments: [
        line("BANK_TRANSFER", 30, { id: `${common.businessId}|K-C`, type: "PREVIOUS", purpose: "DEPOSIT" }),
      ],
      payments: [line("CARD", 50, { type: "PARTIAL" }), line("PROFILE_BALANCE", 20, { type: "PARTIAL" })],
    }),
    voided: sale("K-E", 5, 999, "CASH", { status: "CANCELLED" }),
    atMidnight: sale("K-F", 0, 25, "E_WALLET", {
      items: [item("Shampoo", 25, { classification: "Product" })],
    }),
    dayBefore: sale("K-G", -1, 40, "CASH"),
  };
}
