// The sales of a period as a spreadsheet: a sheet of sums, one of payments and one of what was sold.
import { fromAbsolute, toCalendarDate, toCalendarDateTime } from "@internationalized/date";
import writeExcelFile, { type Cell, type Row, type Sheet } from "write-excel-file/node";
import type { Payment, SubPayment } from "../../contracts/records/Payment.ts";
import type { PosSettings } from "../../contracts/records/PosSettings.ts";
import { nameItem } from "../../rules/nameItem.ts";
import { listTexts } from "../listTexts.ts";
import { toCents } from "../money.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { sumSales } from "./reportSales.ts";
import { listPaidNow } from "./tallyItems.ts";
import { weighPayment } from "./weighPayment.ts";

/**
 * Keeps a column's heading, width and way of reading a value in one place, so that they cannot get
 * out of step when columns are moved.
 */
interface Column<Listed> {
  header: string;
  width: number;
  cell(listed: Listed): Cell;
}

/**
 * Writes the payments in the order given and filters none by status or period: that is up to the
 * caller. The promise gives the bytes of the finished file.
 */
export function writeSalesWorkbook(
  store: RecordStore,
  businessId: string,
  payments: readonly Payment[],
): Promise<Buffer> {
  // Used for the times in the cells and by sumSales. At UTC+8, a payment made at 17:00 UTC on 30
  // June is shown as 1 July, 01:00.
  const timeZone = timeZoneOf(store, businessId);
  const branches = shelfOf(store, "branches");
  // Built once, so that the Payments and Summary sheets name methods by the same rules and the
  // settings are read a single time.
  const nameMethod = findMethodNames(store, businessId);
  /** A spreadsheet knows no zones: the cell holds what the business's clock showed. */
  const at = (seconds: number | undefined): Cell =>
    seconds
      ? {
          type: Date,
          value: toCalendarDateTime(fromAbsolute(seconds * 1000, timeZone)).toDate("UTC"),
          format: "yyyy-mm-dd hh:mm",
        }
      : null;
  // An id is shown by its part after the last "|": "a|b|42" becomes "42", and an id without a bar
  // stays whole. The amounts come from weighPayment, as the sums in sumSales do. A payment without
  // a time gets an empty date cell.
  const paymentColumns: Column<Payment>[] = [
    { header: "Payment", width: 16, cell: ({ paymentId }) => text(paymentId.split("|").at(-1)) },
    { header: "Date", width: 18, cell: ({ createdAt }) => at(createdAt) },
    {
      header: "Branch",
      width: 14,
      // A branch that is not on the shelf is shown by its id, and a payment without a branch gets
      // an empty cell.
      cell: ({ branchId = "" }) => text(branches.get(businessId, branchId)?.name ?? branchId),
    },
    { header: "Customer", width: 24, cell: ({ customerName }) => text(customerName) },
    { header: "Method", width: 18, cell: (payment) => text(nameMethods(payment, nameMethod)) },
    { header: "Sales", width: 12, cell: (payment) => money(weighPayment(payment).sales) },
    { header: "Collection", width: 12, cell: (payment) => money(weighPayment(payment).collection) },
    { header: "Discount", width: 12, cell: (payment) => money(weighPayment(payment).discount) },
    { header: "Tax", width: 12, cell: (payment) => money(weighPayment(payment).tax) },
    { header: "Rounding", width: 12, cell: ({ rounding }) => money(rounding) },
    { header: "Currency", width: 10, cell: ({ currency }) => text(currency?.toUpperCase()) },
  ];
  // One row per item, so the payment's id and date repeat for each of its items. Items of deposits
  // and online payments are listed too, though tallyItems leaves them out of its breakdowns by
  // item.
  const soldColumns: Column<{ payment: Payment; item: NonNullable<Payment["items"]>[number] }>[] = [
    { header: "Payment", width: 16, cell: ({ payment }) => text(payment.paymentId.split("|").at(-1)) },
    { header: "Date", width: 18, cell: ({ payment }) => at(payment.createdAt) },
    { header: "Item", width: 30, cell: ({ item }) => text(nameItem(item.name ?? "")) },
    { header: "Variant", width: 16, cell: ({ item }) => text(item.variantName) },
    { header: "Kind", width: 14, cell: ({ item }) => text(nameCode(item.classification ?? "")) },
    { header: "Quantity", width: 10, cell: ({ item }) => ({ type: Number, value: item.quantity ?? 0 }) },
    { header: "Unit price", width: 12, cell: ({ item }) => money(item.unitPrice) },
    { header: "Amount", width: 12, cell: ({ item }) => money(item.totalExcludingTax) },
  ];
  const sold = payments.flatMap((payment) =>
    (payment.items ?? []).filter(Boolean).map((item) => ({ payment, item })),
  );
  // The two lists each pass the same column array to toSheet, which reads the widths, and to
  // toRows, which reads headings and cells. Different arrays would put widths on the wrong
  // columns.
  return writeExcelFile([
    toSheet("Summary", [{ width: 30 }, { width: 14 }], listSums(payments, timeZone, nameMethod)),
    toSheet("Payments", paymentColumns, toRows(paymentColumns, payments)),
    toSheet("Items", soldColumns, toRows(soldColumns, sold)),
  ]).toBuffer();
}

/** "sales-report_2026-06-01_2026-06-30.xlsx". */
export const nameSalesWorkbook = (from: number, to: number, timeZone: string) =>
  `sales-report_${[from, to].map((time) => toCalendarDate(fromAbsolute(time * 1000, timeZone))).join("_")}.xlsx`;

/** The codes of ways to pay and of kinds of items are text keys, too. */
const nameCode = (code: string): string => listTexts(code)[0] ?? code;

/**
 * Just the two fields that naming needs, because nameMethods and nameSum also pass in a line made
 * up from a bare code.
 */
type PaidBy = Pick<SubPayment, "name" | "paymentMethod">;
type NameMethod = (line: PaidBy) => string;

/** A business's own methods are recorded by their references, or else by their names. */
function findMethodNames(store: RecordStore, businessId: string): NameMethod {
  // Without stored POS settings the list is empty, and names come from the payments alone.
  const { customPaymentMethods = [] }: PosSettings = shelfOf(store, "settings").get(businessId, "POS") ?? {};
  // Keyed by reference, since that is what a payment line's paymentMethod is looked up by. Entries
  // without a reference could not be found this way and are left out.
  const own = new Map(
    customPaymentMethods
      .filter(({ type, referenceId }) => type === "custom" && referenceId)
      .map(({ referenceId, name }) => [referenceId, name]),
  );
  // The name in the settings comes before the one recorded on the line, so a renamed method shows
  // its present name on old payments too. After these come the method's code and then "Unknown".
  return ({ name, paymentMethod = "" }) =>
    own.get(paymentMethod) || nameCode(name || paymentMethod || "Unknown");
}

/** Each once: credit may come from several packages. */
function nameMethods({ payments, paymentMode }: Payment, nameMethod: NameMethod): string {
  // Lines with neither method nor name say nothing and are dropped; if none is left, the payment's
  // mode stands in. DEPOSIT and PREVIOUS lines are named here, although the sums by method skip
  // them.
  const lines = (payments ?? []).filter((line) => line?.paymentMethod || line?.name);
  const names = (lines.length > 0 ? lines : [{ paymentMethod: paymentMode }]).map(nameMethod);
  // Duplicates are removed after naming, so two codes that lead to the same name show it once. The
  // set keeps the order in which the names first came.
  return [...new Set(names)].join(", ");
}

function listSums(payments: readonly Payment[], timeZone: string, nameMethod: NameMethod): Row[] {
  // The granularity only shapes the time series, which this sheet does not use; the sums are the
  // same for "monthly".
  const sums = sumSales(payments, timeZone, "daily");
  // listTenders builds its sums from these same lines, so a method's key can be traced back to a
  // line that was counted.
  const lines = payments.flatMap(listPaidNow);
  /** A method of the business's own that has been deleted is known by its payments alone. */
  const nameSum = (paymentMethod: string) => {
    // Looks for a line that recorded a real name beside the code. For a deleted method "m7" whose
    // payments carry the name "Voucher", the row is called by that name. If there is no such line,
    // nameMethod gets the code alone.
    const line = lines.find(
      (paid) => paid.paymentMethod === paymentMethod && paid.name && paid.name !== paymentMethod,
    );
    return nameMethod(line ?? { paymentMethod });
  };
  // The order here is the order of the rows.
  const amounts: [string, number][] = [
    ["Gross sales", sums.grossSales],
    ["Gross sales without discounts", sums.grossSalesWithoutDiscounts],
    ["Discount", sums.totalDiscountAmount],
    ["Tax", sums.totalTaxAmount],
    ["Other charges", sums.totalOtherCharges],
    ["Rounding", sums.totalRounding],
    ["Collection", sums.totalCollection],
    ["Change of liabilities", sums.grossLiability],
  ];
  // Two tables share the sheet's two columns, with an empty row between them. The second has a row
  // for each recorded method, so two methods that resolve to one name keep separate rows.
  return [
    [heading("Summary"), heading("Amount")],
    [text("Payments"), { type: Number, value: sums.noOfPayments }],
    ...amounts.map(([name, amount]) => [text(name), money(amount)]),
    [],
    [heading("Payment method"), heading("Amount")],
    ...Object.entries(sums.itemsByPaymentMethod).map(([method, amount]) => [
      text(nameSum(method)),
      money(amount),
    ]),
  ];
}

/**
 * Passes on the widths alone, so that the header and cell fields of a Column do not reach the
 * library.
 */
const toSheet = (sheet: string, columns: { width: number }[], data: Row[]): Sheet<never> => ({
  sheet,
  columns: columns.map(({ width }) => ({ width })),
  data,
});

/**
 * The heading row is written even for an empty list, so the sheet still shows its columns.
 */
const toRows = <Listed>(columns: Column<Listed>[], listed: readonly Listed[]): Row[] => [
  columns.map(({ header }) => heading(header)),
  ...listed.map((entry) => columns.map(({ cell }) => cell(entry))),
];

const heading = (value: string): Cell => ({ type: String, value, fontWeight: "bold" });
/** Said to be a text, "=1+1" stays one. */
const text = (value: string | undefined): Cell => (value ? { type: String, value: String(value) } : null);
/**
 * A missing amount shows as 0.00, whereas a missing text leaves its cell empty. The cell stays a
 * number, so a spreadsheet can calculate with it.
 */
const money = (value = 0): Cell => ({ type: Number, value: toCents(value), format: "0.00" });
