// The sections that sheets and rolls share.
import { View } from "@react-pdf/renderer";
import { createElement, Fragment, type ReactNode } from "react";
import { getCurrencySymbol } from "../../../../rules/currencies.ts";
import { PdfText } from "../../../design-system/pdf/PdfText.tsx";
import type { PdfStyle, PdfTextStyles } from "../../../design-system/pdf/pdfStyles.ts";
import { listMembershipEntries, type MembershipEntry } from "../../records/listMembershipEntries.ts";
import { DASHED_RULE, type RollMeasures, type SheetMeasures, SOLID_RULE, SPREAD } from "./pdfMeasures.ts";
import type { PdfReceipt } from "./readPdfReceipt.ts";

/**
 * These win over the label that an entry brings. A kind that is not listed here keeps its own
 * label in `drawNotes`.
 */
const MEMBERSHIP_LABELS: Partial<Record<MembershipEntry["kind"], string>> = {
  points: "Active Reward Points:",
  packages: "Active Customer Package",
  vouchers: "Active Customer Vouchers",
};

/**
 * The caller's style is spread last, so a size can change the colour or the font size as well as
 * place the mark.
 */
export function ReceiptVoidMark({ style }: { style?: PdfStyle }) {
  return <PdfText style={{ color: "red", fontSize: 30, fontWeight: 800, ...style }}>V O I D</PdfText>;
}

/** A document is drawn once, so its lists need no keys. */
const drawAll = (parts: ReactNode[]) => createElement(Fragment, null, ...parts);

/** One text for each line that has something to say. */
export const drawLines = (lines: (string | false | null | undefined)[], style: PdfStyle) =>
  drawAll(lines.map((line) => (line ? createElement(PdfText, { style }, line) : null)));

/** The label gives way, so that an amount is never broken. */
const drawAmountRow = (label: string, amount: string, style: PdfStyle, rowStyle?: PdfStyle) => (
  <View wrap={false} style={{ ...SPREAD, gap: 4, ...rowStyle }}>
    <PdfText style={{ ...style, flex: 1 }}>{label}</PdfText>
    <PdfText style={style}>{amount}</PdfText>
  </View>
);

/**
 * Draws two blocks that stay together on one page: the net amount with its taxes, charges,
 * discounts and earlier payments, then the total with its rounding and payments. Sheets and rolls
 * differ in spacing and rules alone, and the order of the rows is the same for all sizes.
 */
export function drawTotals(receipt: PdfReceipt, measures: SheetMeasures | RollMeasures) {
  const { payment, bill, currency } = receipt;
  const { styles } = measures;
  const isRoll = "insideTotals" in measures;
  // Rolls set their rows without a gap. Sheets take theirs from the measures: 0 on A4, 2 on A5.
  const spacing = { marginBottom: isRoll ? 0 : measures.belowTotalsRow };
  const row = (label: string, amount: string, style: PdfStyle = styles.p) =>
    drawAmountRow(label, amount, style, spacing);
  // False on a sheet, which then falls back to its own padding and solid rule below. On a roll the
  // band brings just its bottom rule; the first block adds a top one, so the two blocks share the
  // rule between them.
  const band = isRoll && { paddingVertical: measures.insideTotals, borderBottom: DASHED_RULE };
  // Formatted here and not by `receipt.money`: 47.1 becomes 47.10 after the symbol, and a payment
  // without a net amount shows 0.
  const subtotal = `${getCurrencySymbol(currency)} \u00a0${payment.totalNetAmount?.toFixed(2) ?? "0"}`;
  // A rate is put behind its name, closer on a roll to save width: "SST (6.00%)" on a sheet,
  // "SST(6.00%)" on a roll. A row without a rate shows the name alone.
  return (
    <View wrap={false}>
      <View style={band ? { ...band, borderTop: DASHED_RULE } : { paddingBottom: 5 }}>
        {row("Subtotal", subtotal, styles.pBold)}
        {drawAll(
          [...bill.taxes, ...bill.charges, ...bill.discounts].map(({ name, rate, amount }) =>
            row(rate ? `${name}${isRoll ? "" : " "}(${rate})` : name, amount),
          ),
        )}
        {bill.previousPayments && row("Previous Payments", bill.previousPayments)}
      </View>
      <View style={band || { borderTop: SOLID_RULE, paddingTop: 5 }}>
        {row("Total after tax", bill.totalAfterTax, styles.h1ExtraBold)}
        {row("Rounding", bill.rounding)}
        {drawAll(bill.payments.map(({ name, amount }) => row(name, amount)))}
      </View>
    </View>
  );
}

/** Notes, terms and membership, as the entries of a column. */
export function drawNotes({ data }: PdfReceipt, styles: PdfTextStyles, form: "sheet" | "roll") {
  // The bold label and its value are nested in one text, so they flow on as one line and wrap
  // together. The space after the label is added only when a value follows.
  const entry = (label: string, value: string | undefined, lines: string[] = []) => (
    <View>
      <PdfText style={styles.p}>
        <PdfText style={styles.pBold}>{value ? `${label} ` : label}</PdfText>
        {value}
      </PdfText>
      {drawLines(lines, styles.p)}
    </View>
  );
  // An empty text gives null, which draws nothing, so no label is left standing alone. A roll
  // writes "Notes:", a sheet "Notes".
  const passage = (label: string, text: string | undefined) =>
    text ? entry(form === "roll" ? `${label}:` : label, undefined, [text]) : null;
  // The serving members appear on sheets only, and need both the setting and a text. Lines of a
  // membership entry are indented with a no-break space.
  return drawAll([
    passage("Notes", data.formattedNotes),
    passage("Terms & Conditions", data.formattedTermsNConditions),
    form === "sheet" && data.showServingMembers && data.formattedServedBy
      ? entry("Served By:", data.formattedServedBy)
      : null,
    ...listMembershipEntries(data).map(({ kind, label, value, lines }) =>
      entry(
        MEMBERSHIP_LABELS[kind] ?? label,
        value,
        lines?.map((line) => `\u00a0 ${line}`),
      ),
    ),
  ]);
}
