// For tests: a receipt of 50.00, paid with 10.00 in points and 40.00 in cash.
import type { Payment } from "../../contracts/records/Payment.ts";
import type { PosSettings } from "../../contracts/records/PosSettings.ts";
import type { ReceiptProps } from "../receipts/records/ReceiptProps.ts";
import { POS_RECEIPT_FORM_DEFAULTS } from "../receipts/records/receiptSettings.ts";

/** A sale as the till records it, with keys where others have names. */
export const makeTillReceipt = (changes: Partial<Payment> = {}) =>
  makeReceipt(
    {
      items: [
        {
          name: "CreditTopUp",
          discounts: [{ discountName: "CustomDiscount", discountType: "percentage", discountRate: 5 }],
        },
      ],
      billWideDiscounts: [
        { discountName: "Birthday", discountType: "amount", discountRate: 0, discountAmount: 20 },
        { discountName: "CustomDiscount", discountType: "amount", discountRate: 15, discountAmount: 3 },
      ],
      billWideTaxes: [{ taxName: "CustomTax", taxType: "percentage", taxRate: 8, taxAmount: 4 }],
      payments: ["E_WALLET", "PROFILE_CREDIT", "m_1"].map((id) => ({
        id,
        name: id,
        paymentMethod: id,
        total: 9,
      })),
      ...changes,
    },
    { customPaymentMethods: [{ referenceId: "m_1", name: "Mall voucher", type: "custom" }] },
  );

/** Finds what no customer should read on that sale's receipt. */
export const TILL_KEYS = /Custom(Tax|Discount)|TopUp|_|\((0|15)\.00%\)/;

export function makeReceipt(changes: Partial<Payment> = {}, settings: PosSettings = {}) {
  const payment: Payment = {
    paymentId: "biz|P-0012",
    version: 5,
    status: "PAID",
    createdAt: 1770257100,
    customerId: "ann",
    customerName: "Ann Lee",
    items: [{ name: "Wash and blow", quantity: 1, unitPrice: 47.17, totalExcludingTax: 47.17 }],
    totalNetAmount: 47.17,
    billWideTaxes: [{ taxName: "SST", taxType: "percentage", taxRate: 6, taxAmount: 2.83 }],
    totalIncludingTax: 50,
    rounding: 0,
    paymentMode: "MIXED",
    payments: [
      { id: "1", paymentMethod: "REWARD_PTS", total: 10 },
      { id: "2", paymentMethod: "CASH", total: 40, cashTendered: 50, cashChange: 10 },
    ],
    ...changes,
  };
  const props = {
    lastSubmittedPayment: payment,
    business: { businessId: "biz", name: "Seri Melati", currency: "myr" },
    branch: { branchId: "bangsar", name: "Bangsar" },
    timeZone: "Asia/Kuala_Lumpur",
    posSettings: { ...POS_RECEIPT_FORM_DEFAULTS, ...settings },
  } satisfies ReceiptProps;
  return { ...props, payment };
}
