// A file for the maker's support staff: each payment's own totals beside the figures that reports make of it.
import { CATALOGUE_TYPE } from "../../../contracts/catalogue.ts";
import { PAYMENT_LOCATION, PAYMENT_METHOD, PAYMENT_PURPOSE } from "../../../contracts/payments.ts";
import type { Payment, SubPayment } from "../../../contracts/records/Payment.ts";
import { shareOrDownloadFile } from "../../core/device/shareOrDownloadFile.ts";
import { FORMULA } from "../../design-system/collection/logic/writeCsv.ts";
import type { PaymentBreakdown } from "./computePaymentBreakdown.ts";
import { sumLines } from "./paymentLines.ts";

/**
 * Both halves must belong to the same payment: the writer prints them side by side and does not
 * compare them.
 */
export interface CheckedPayment {
  payment: Payment;
  stats: PaymentBreakdown;
}

export async function exportPaymentDebugCsv(rows: readonly CheckedPayment[]): Promise<void> {
  // UTC time without characters that file names may refuse: 2026-03-04T05:06:07.089Z becomes
  // 2026-03-04T05-06-07, as the last five characters, -089Z, are cut off.
  const time = new Date().toISOString().replace(/[:.]/g, "-").slice(0, -5);
  const blob = new Blob([writePaymentDebugCsv(rows)], { type: "text/csv;charset=utf-8;" });
  await shareOrDownloadFile({ blob, fileName: `payment-debug-${time}.csv` });
}

/**
 * Header and cells both come from COLUMNS, so they stay in step. Without rows, the text is the
 * header line alone. Header names are written unquoted and so must hold no comma, quote or line
 * break.
 */
export function writePaymentDebugCsv(rows: readonly CheckedPayment[]): string {
  // A quote inside a cell is doubled, so A "B" is written as "A ""B""". An undefined cell becomes
  // an empty quoted one.
  const quote = (value = "") => `"${value.replaceAll('"', '""')}"`;
  const lines = rows.map((row) => Object.values(COLUMNS).map((read) => quote(read(row))));
  return [Object.keys(COLUMNS), ...lines].map((cells) => cells.join(",")).join("\n");
}

/**
 * A missing amount prints as 0.00, just like a real zero.
 */
const fixed = (amount: number | undefined) => (amount ?? 0).toFixed(2);
const yesOrNo = (isTrue: boolean | undefined) => (isTrue ? "YES" : "NO");

const hasLine = ({ payments }: Payment, type: SubPayment["type"]) =>
  yesOrNo(payments?.some((line) => line.type === type));

/**
 * Items without a classification match none of the kinds, and a payment without items answers NO.
 */
const hasItem = ({ items }: Payment, ...kinds: string[]) =>
  yesOrNo(items?.some(({ classification = "" }) => kinds.includes(classification)));

/**
 * Read from the payment's lines by method alone. The balanceUsageInThisBill of the stats also
 * leaves out lines of type DEPOSIT, so the two can differ.
 */
const sumBalance = ({ payments }: Payment) =>
  sumLines((payments ?? []).filter(({ paymentMethod }) => paymentMethod === PAYMENT_METHOD.PROFILE_BALANCE));

/**
 * Columns appear in the order written here, and the test reads cells by position, so a new one in
 * the middle shifts those after it. Customer names matching FORMULA get a leading apostrophe,
 * which keeps a spreadsheet from running them. createdAt is in seconds, hence the factor of 1000
 * for Date.
 */
const COLUMNS: Record<string, (row: CheckedPayment) => string | undefined> = {
  "Payment ID": ({ payment }) => payment.paymentId,
  "Customer Name": ({ payment }) => payment.customerName?.replace(FORMULA, "'$&"),
  Purpose: ({ payment }) => payment.purpose,
  Location: ({ payment }) => payment.paymentLocation,
  // Shows N/A for a missing version, although computePaymentBreakdown treats such a payment as V1.
  Version: ({ payment }) => String(payment.version ?? "N/A"),
  Status: ({ payment }) => payment.status,
  "Created At": ({ payment: { createdAt } }) => (createdAt ? new Date(createdAt * 1000).toISOString() : ""),
  "Total Including Tax": ({ payment }) => fixed(payment.totalIncludingTax),
  "Total Payable Amount": ({ payment }) => fixed(payment.totalPayableAmount),
  "Total Discount Amount": ({ payment }) => fixed(payment.totalDiscountAmount),
  "Total Tax Amount": ({ payment }) => fixed(payment.totalTaxAmount),
  "Total Previous Paid Amount": ({ payment }) => fixed(payment.totalPreviousPaidAmount),
  "Top Up Amount In Bill": ({ stats }) => fixed(stats.topUpAmountInThisBill),
  "Balance Usage In Bill": ({ payment }) => fixed(sumBalance(payment)),
  "Credit Usage In Bill": ({ stats }) => fixed(stats.creditUsageInThisBill),
  "Deposit Usage In Bill": ({ stats }) => fixed(stats.depositUsageInThisBill),
  "Partial Payment In Bill": ({ stats }) => fixed(stats.partialPaymentInThisBill),
  "Partial Payment Usage In Bill": ({ stats }) => fixed(stats.partialPaymentUsageInThisBill),
  "Total Liabilities": ({ stats }) => fixed(stats.totalLiabilities),
  "Total Collection": ({ stats }) => fixed(stats.totalCollection),
  "Total Sales": ({ stats }) => fixed(stats.totalSales),
  "Total Tax": ({ stats }) => fixed(stats.totalTax),
  "Total Deposit": ({ stats }) => fixed(stats.totalDeposit),
  "Total Credit": ({ stats }) => fixed(stats.totalCredit),
  "Total Discount": ({ stats }) => fixed(stats.totalDiscount),
  "Has Deposit Payment Type": ({ payment }) => hasLine(payment, "DEPOSIT"),
  "Has Partial Payment Type": ({ payment }) => hasLine(payment, "PARTIAL"),
  "Payment Methods Count": ({ payment }) => String(payment.payments?.length ?? 0),
  "Items Count": ({ payment }) => String(payment.items?.length ?? 0),
  "Has Topup Items": ({ payment }) => hasItem(payment, "TOPUP", CATALOGUE_TYPE.TOPUP),
  "Has Credit Topup Items": ({ payment }) => hasItem(payment, "TOPUP_CREDIT", CATALOGUE_TYPE.TOPUP_CREDIT),
  "Liability Calculation Path": (row) => explain(row).path,
  "Liability Formula": (row) => `${explain(row).liability} = ${fixed(row.stats.totalLiabilities)}`,
  "Collection Formula": (row) => explain(row).collection,
};

/** Prints the amounts beside the result. Nothing is worked out here, so that a wrong result shows. */
function explain({ payment, stats }: CheckedPayment) {
  const total = fixed(payment.totalIncludingTax);
  const stored = `${fixed(sumBalance(payment))} (balance) - ${fixed(stats.creditUsageInThisBill)} (credit)`;
  const deposit = `${fixed(stats.depositUsageInThisBill)} (deposit)`;
  const partial = `${fixed(stats.partialPaymentUsageInThisBill)} (partial)`;
  const collection = `${total} (totalIncludingTax)`;
  // Purpose is tested before location, as in breakDown, so a deposit paid online is still labelled
  // DEPOSIT PURPOSE.
  if (payment.purpose === PAYMENT_PURPOSE.DEPOSIT) {
    // The liability text stops before its result, which the Liability Formula column appends from
    // the stats.
    return { path: "DEPOSIT PURPOSE", liability: `${total} - ${stored}`, collection };
  }
  if (payment.purpose === PAYMENT_PURPOSE.GENERAL && payment.paymentLocation === PAYMENT_LOCATION.ONLINE) {
    return {
      path: "ONLINE GENERAL",
      liability: `${total} - ${stored} - ${partial} - ${deposit}`,
      collection,
    };
  }
  // What is neither a deposit nor an online general payment ends here, including one that has no
  // purpose.
  const used = `${stored} - ${deposit} - ${partial}`;
  // Collection carries its own result in this case: a total of 100.00 with 30.00 from balance ends
  // in = 70.00. The two cases above give the total alone.
  return {
    path: "IN-STORE GENERAL",
    liability: `${fixed(stats.topUpAmountInThisBill)} (topup) - ${used}`,
    collection: `${total} - ${used} = ${fixed(stats.totalCollection)}`,
  };
}
