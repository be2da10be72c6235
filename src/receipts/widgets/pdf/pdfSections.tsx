// The sections that sheets and rolls share.
import { View } from "@react-pdf/renderer";
import { createElement, Fragment, type ReactNode } from "react";
import { getCurrencySymbol } from "../../../core/money/currencies.ts";
import { formatAmount } from "../../../core/money/formatMoney.ts";
import { isNullishNaNOrZero } from "../../../core/values/numbers.ts";
import { PdfText } from "../../../design-system/pdf/PdfText.tsx";
import type { PdfStyle, PdfTextStyles } from "../../../design-system/pdf/pdfStyles.ts";
import { getPayableTotal } from "../../../payments/records/paymentLines.ts";
import { namePaymentLine, namePaymentMode, toReceiptName } from "../../records/receiptNames.ts";
import { listMembershipEntries, type MembershipEntry } from "../../records/receiptRows.ts";
import { DASHED_RULE, type RollMeasures, type SheetMeasures, SOLID_RULE, SPREAD } from "./pdfMeasures.ts";
import type { PdfReceipt } from "./readPdfReceipt.ts";

const MEMBERSHIP_LABELS: Partial<Record<MembershipEntry["kind"], string>> = {
  points: "Active Reward Points:",
  packages: "Active Customer Package",
  vouchers: "Active Customer Vouchers",
};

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

export function drawTotals(receipt: PdfReceipt, measures: SheetMeasures | RollMeasures) {
  const { payment, settings, money, currency } = receipt;
  const { styles } = measures;
  const isRoll = "insideTotals" in measures;
  const spacing = { marginBottom: isRoll ? 0 : measures.belowTotalsRow };
  const row = (label: string, amount: string, style: PdfStyle = styles.p) =>
    drawAmountRow(label, amount, style, spacing);
  const billWide = (name: string, type?: string, rate?: number, amount?: number) => {
    const rateText = type === "percentage" ? `${isRoll ? "" : " "}(${formatAmount(rate)}%)` : "";
    return isNullishNaNOrZero(amount) ? null : row(name + rateText, money(amount));
  };
  const band = isRoll && { paddingVertical: measures.insideTotals, borderBottom: DASHED_RULE };
  const subtotal = `${getCurrencySymbol(currency)} \u00a0${payment.totalNetAmount?.toFixed(2) ?? "0"}`;
  const parts = payment.paymentMode === "MIXED" ? (payment.payments ?? []) : [];
  return (
    <View wrap={false}>
      <View style={band ? { ...band, borderTop: DASHED_RULE } : { paddingBottom: 5 }}>
        {row("Subtotal", subtotal, styles.pBold)}
        {drawAll([
          ...(payment.billWideTaxes ?? []).map((tax) =>
            billWide(toReceiptName(tax.taxName, "Tax"), tax.taxType, tax.taxRate, tax.taxAmount),
          ),
          ...(payment.billWideCharges ?? []).map((one) =>
            billWide(one.chargeName || "Charge", one.chargeType, one.chargeRate, one.chargeAmount),
          ),
          ...(payment.billWideDiscounts ?? []).map((one) =>
            billWide(
              toReceiptName(one.discountName, "Discount"),
              one.discountType,
              one.discountRate,
              one.discountAmount,
            ),
          ),
          payment.totalPreviousPaidAmount
            ? row("Previous Payments", money(payment.totalPreviousPaidAmount))
            : null,
        ])}
      </View>
      <View style={band || { borderTop: SOLID_RULE, paddingTop: 5 }}>
        {row("Total after tax", money(payment.totalIncludingTax), styles.h1ExtraBold)}
        {row("Rounding", money(payment.rounding))}
        {parts.length > 0
          ? drawAll(parts.map((part) => row(namePaymentLine(part, settings) || "-", money(part.total))))
          : row(namePaymentMode(payment, settings) || "-", money(getPayableTotal(payment)))}
      </View>
    </View>
  );
}

/** Notes, terms and membership, as the entries of a column. */
export function drawNotes({ data }: PdfReceipt, styles: PdfTextStyles, form: "sheet" | "roll") {
  const entry = (label: string, value: string | undefined, lines: string[] = []) => (
    <View>
      <PdfText style={styles.p}>
        <PdfText style={styles.pBold}>{value ? `${label} ` : label}</PdfText>
        {value}
      </PdfText>
      {drawLines(lines, styles.p)}
    </View>
  );
  const passage = (label: string, text: string | undefined) =>
    text ? entry(form === "roll" ? `${label}:` : label, undefined, [text]) : null;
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
