// A receipt as a document for a thermal printer.
import { logger } from "../../core/logging/logger.ts";
import { DEFAULT_RECEIPT_HEADER } from "../../core/values/receiptValues.ts";
import {
  BREAK,
  CUT,
  LINE,
  type PrinterDocument,
  type PrinterElement,
  type PrinterRow,
  type PrinterText,
} from "../../devices/records/PrinterDocument.ts";
import { type PrintSettings, resolvePrintSettings } from "../../devices/records/printerProfiles.ts";
import {
  buildReceiptDisplayData,
  type ReceiptDisplayData,
  type ReceiptItemLine,
} from "./buildReceiptDisplayData.ts";
import { listMembershipEntries } from "./listMembershipEntries.ts";
import type { ReceiptProps } from "./ReceiptProps.ts";

/**
 * Columns kept free between a label or name and its value. The choice between row and stack and
 * the rows of amounts both count on it.
 */
const GAP = 2;

/**
 * Gives undefined without a payment. Otherwise the formatted data from `buildReceiptDisplayData`
 * passes through the builders below, in the order in which it is printed; `CUT` must stay last, or
 * what follows it would land on the next strip.
 */
export function ThermalReceipt(props: ReceiptProps & Partial<PrintSettings>): PrinterDocument | undefined {
  const { lastSubmittedPayment: payment } = props;
  const { printWidth: width, characterSet } = resolvePrintSettings(props);
  logger.info("[Print:Receipt] rendering thermal receipt", {
    width,
    characterSet,
    hasPayment: Boolean(payment),
  });
  if (!payment) return undefined;
  const data = buildReceiptDisplayData({ ...props, payment, outputFormat: "thermal" });
  // Either may be undefined; wrapping then yields no lines, so no check is needed below.
  const passages = [data.formattedNotes, data.formattedTermsNConditions];
  const elements = [
    ...buildHead(data, width, props.branch?.name),
    LINE,
    ...buildFacts(data, width),
    LINE,
    text("Items:", { bold: true }),
    ...data.items.flatMap((item) => buildItem(item, data.isDetailedReceipt)),
    LINE,
    ...buildTotals(data),
    LINE,
    BREAK,
    ...passages.flatMap((passage) => wrapThermalText(passage, width)).map((line) => text(line)),
    BREAK,
    ...(data.showMembershipData ? [LINE, ...buildMembership(data)] : []),
    BREAK,
    CUT,
  ];
  return { type: "epson", width, characterSet, elements };
}

/** A word that is longer than a line stands alone, unbroken. */
export function wrapThermalText(passage: string | null | undefined, width: number): string[] {
  // Wraps each source line by itself and drops empty ones. At width 32, "Thanks for visiting us !
  // Wish" has 29 characters; " you" would make 33, so "you" begins the next line. Length is
  // counted in characters, not in printed columns.
  return (passage ?? "").split("\n").flatMap((source) => {
    const [first = "", ...words] = source.split(" ");
    const lines: string[] = [];
    let line = first;
    for (const word of words) {
      const fits = line.length + 1 + word.length <= width;
      if (!fits) lines.push(line);
      line = fits ? `${line} ${word}` : word;
    }
    return line ? [...lines, line] : lines;
  });
}

/**
 * Only decides, and builds no elements. At width 32, "Receipt:" leaves 32 - 8 - 2 = 22 characters:
 * a value of 22 shares the row, one of 23 is stacked. A missing value counts as empty.
 */
export function layoutThermalLabelValue(label: string, given: string | null | undefined, width: number) {
  const value = given ?? "";
  return { mode: value.length > width - label.length - GAP ? "stack" : "row", label, value } as const;
}

export function thermalLabelValueRow(
  label: string,
  given: string | null | undefined,
  width: number,
): PrinterElement[] {
  // When stacked, the label keeps its own line and the value follows at the right edge, so that it
  // still ends where values in rows do.
  const { mode, value } = layoutThermalLabelValue(label, given, width);
  return mode === "row" ? [row(label, value)] : [text(label), text(value, { align: "right" })];
}

function buildHead(data: ReceiptDisplayData, width: number, branchName = ""): PrinterElement[] {
  const centre = (line: string) => text(line, { align: "center" });
  // Needs both the switch and a value, so a setting that is on prints no blank line for a missing
  // detail.
  const centreIf = (isShown: boolean, line: string | undefined) => (isShown && line ? [centre(line)] : []);
  // Holds one line or none, so the break that follows the website below appears only together with
  // it.
  const website = centreIf(data.showBusinessWebsiteUrl, data.businessWebsiteUrl);
  return [
    BREAK,
    centre(data.businessName),
    BREAK,
    ...centreIf(data.showBusinessRegistration, data.businessFormattedRegistrationNo),
    ...wrapThermalText(branchName, width).map(centre),
    ...centreIf(data.showBusinessPhone, data.branchPhoneNo),
    ...website.flatMap((line) => [line, BREAK]),
    ...wrapThermalText(data.branchFormattedAddress, width).map(centre),
    ...centreIf(data.showTaxNumber, data.businessFormattedTaxNo),
    BREAK,
    ...wrapThermalText(data.thankYouMessage, width).map(centre),
    ...(data.voidDisplayText ? [BREAK, text(data.voidDisplayText, { align: "center", bold: true })] : []),
  ];
}

function buildFacts(data: ReceiptDisplayData, width: number): PrinterElement[] {
  // Unlike `row`, this leaves the fact out when it is switched off or empty, and stacks a long
  // value.
  const fact = (isShown: boolean, label: string, value: string | undefined) =>
    isShown && value ? thermalLabelValueRow(label, value, width) : [];
  // The names arrive as one text joined by commas and are parted again to get a row each. The
  // trimming and filtering below drop empty parts, and only the first name left carries the label.
  const members = (data.showServingMembers && data.formattedServedBy?.split(",")) || [];
  // The payment's number has no switch and is printed even when empty. An empty custom header
  // passes through the display data unchanged, so `||` here is what brings back the default.
  return [
    ...fact(data.showCustomerName, "Customer:", data.customerName),
    ...fact(data.showCustomerPhoneNo, "Phone:", data.customerPhoneNo),
    ...thermalLabelValueRow(
      `${data.referenceNumber || DEFAULT_RECEIPT_HEADER}:`,
      data.formattedPaymentId,
      width,
    ),
    row("Date:", data.formattedCreatedDate),
    row("Time:", data.formattedCreatedTime),
    ...members
      .map((name) => name.trim())
      .filter(Boolean)
      .map((name, index) => row(index === 0 ? "Served by:" : "", name)),
  ];
}

function buildItem(item: ReceiptItemLine, isDetailed: boolean): PrinterElement[] {
  // Entries can be undefined or empty; they are dropped when the rows are made. The order here is
  // the order on paper.
  const details = [
    item.variantName && `- ${item.variantName}`,
    ...(item.discounts ?? []).map(({ formattedDisplay }) => formattedDisplay),
    item.staffName && `Staff: ${item.staffName}`,
    item.notes && `Note: ${item.notes}`,
  ];
  // The name and amount are printed on short receipts too; `isDetailed` governs just the lines
  // beneath.
  return [
    amountRow(item.itemName, item.formattedQuantityAndAmount),
    ...details.flatMap((detail) => (isDetailed && detail ? [amountRow(detail, "")] : [])),
    BREAK,
  ];
}

/**
 * Taxes come before charges, and charges before discounts. An entry without a rate shows its name
 * alone, as "Delivery" beside "SST (6.00%)". The payments stand below the total because they tell
 * how it was met.
 */
const buildTotals = ({ bill }: ReceiptDisplayData): PrinterElement[] => [
  amountRow("Subtotal:", bill.subtotal),
  ...[...bill.taxes, ...bill.charges, ...bill.discounts].map(({ name, rate, amount }) =>
    amountRow(rate ? `${name} (${rate})` : name, amount),
  ),
  ...(bill.previousPayments ? [amountRow("Previous Payments", bill.previousPayments)] : []),
  LINE,
  { ...amountRow("Total after tax:", bill.totalAfterTax), bold: true },
  amountRow("Rounding", bill.rounding),
  ...bill.payments.map(({ name, amount }) => amountRow(name, amount)),
];

/**
 * An entry with a value becomes a row; one without becomes a bold heading. Its lines, if there are
 * some, follow indented by one space.
 */
const buildMembership = (data: ReceiptDisplayData): PrinterElement[] =>
  listMembershipEntries(data).flatMap(({ label, value, lines = [] }) => [
    value ? row(label, value) : text(label, { bold: true }),
    ...lines.map((line) => text(` ${line}`)),
  ]);

const text = (content: string, looks?: Pick<PrinterText, "align" | "bold">): PrinterText => ({
  kind: "text",
  text: content,
  ...looks,
});

const row = (left: string, right: string): PrinterRow => ({ kind: "row", left, right });

/**
 * The gap makes a long name wrap before it touches the amount.
 */
const amountRow = (left: string, right: string): PrinterRow => ({ ...row(left, right), gap: GAP });
