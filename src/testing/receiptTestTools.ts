// For tests: a receipt of 50.00, paid with 10.00 in points and 40.00 in cash.
import type { Payment } from "../../contracts/records/Payment.ts";
import type { PosSettings } from "../../contracts/records/PosSettings.ts";
import type { ReceiptProps } from "../receipts/records/ReceiptProps.ts";
import { POS_RECEIPT_FORM_DEFAULTS } from "../receipts/records/receiptSettings.ts";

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
