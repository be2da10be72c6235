/*
 * Gathers what the sections of a PDF receipt draw from into one record, for one payment. The
 * display data comes first, since its currency goes into the money formatter, and that formatter
 * goes into the bill. The business's settings then decide which details are present: one that is
 * switched off is undefined.
 */
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { DEFAULT_RECEIPT_HEADER } from "../../../core/values/receiptValues.ts";
import {
  buildReceiptDisplayData,
  formatPaymentTime,
  RECEIPT_DATE_FORMATS,
} from "../../records/buildReceiptDisplayData.ts";
import type { ReceiptProps } from "../../records/ReceiptProps.ts";
import { readReceiptBill } from "../../records/readReceiptBill.ts";

/**
 * Follows the function's result, so a field added there reaches the sections without a second
 * declaration.
 */
export type PdfReceipt = ReturnType<typeof readPdfReceipt>;

/** A PDF prints the payment's own amounts, and takes from the display data what is the same there. */
export function readPdfReceipt(props: ReceiptProps, payment: Payment) {
  // Without settings the registration, website and phone number are left out, while the customer's
  // name is shown: only an explicit false hides it.
  const { business, timeZone, posSettings: settings = {} } = props;
  // A missing or unknown format key falls back to the legacy date.
  const dateFormat = RECEIPT_DATE_FORMATS[settings.receiptDateFormat ?? ""] ?? DATE_FORMAT.LEGACY_DATE;
  const data = buildReceiptDisplayData({ ...props, payment, outputFormat: "text" });
  // The minus stands where the screen and the paper strip have it: "-RM 4.50".
  const money = (amount: number | undefined) => formatMoney(amount, data.currency).replace(/^(.*) -/, "-$1 ");
  // The props are spread first, so that the fields below replace those of the same name, such as
  // `settings`-independent copies of the payment.
  return {
    ...props,
    payment,
    settings,
    data,
    headerWord: settings.customReceiptHeader || DEFAULT_RECEIPT_HEADER,
    currency: data.currency,
    money,
    bill: readReceiptBill(payment, settings, money),
    date: formatPaymentTime(payment, timeZone, dateFormat),
    registration: settings.showSSM ? business?.regulatory?.malaysia?.registrationId : undefined,
    website: settings.showBusinessWebsiteUrl ? business?.website : undefined,
    customerName: settings.showCustomerName === false ? undefined : (data.customerName ?? "-"),
    customerPhoneNo: settings.showCustomerPhoneNo ? data.customerPhoneNo : undefined,
  };
}
