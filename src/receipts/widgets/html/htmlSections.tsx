// The sections that strips and sheets share.
import clsx from "clsx";
import { createElement, Fragment, type ReactNode } from "react";
import type { ReceiptBillWideLine, ReceiptDisplayData } from "../../records/buildReceiptDisplayData.ts";
import type { ReceiptProps } from "../../records/ReceiptProps.ts";
import { listMembershipEntries, listPaymentRows } from "../../records/receiptRows.ts";
import styles from "./receipt.module.css";

/** The lines of a receipt have no identity but their place. */
export const drawAll = (parts: ReactNode[]) => createElement(Fragment, null, ...parts);

export const drawLines = (lines: (string | false | undefined)[], className?: string) =>
  drawAll(lines.map((line) => (line ? createElement("div", { className }, line) : null)));

export const drawLogo = (
  { logoSource, onImageRenderedFailed }: ReceiptProps,
  className: string | undefined,
) =>
  logoSource
    ? createElement("img", {
        src: logoSource,
        alt: "Business Logo",
        className,
        onError: onImageRenderedFailed,
      })
    : null;

export const drawVoidStamp = ({ voidDisplayText }: ReceiptDisplayData) =>
  drawLines([voidDisplayText], styles.void);

const drawAmountRow = (label: string, amount: string | undefined, className?: string) =>
  amount ? (
    <div className={clsx(styles.row, className)}>
      <span>{label}</span>
      <span className={styles.amount}>{amount}</span>
    </div>
  ) : null;

export const drawBillWideRow = ({ label, formattedAmount }: ReceiptBillWideLine) =>
  drawAmountRow(label, formattedAmount);

export const drawTotals = (data: ReceiptDisplayData, billWideRows: ReactNode[]) =>
  drawAll([
    drawAmountRow("Subtotal", data.formattedSubtotal),
    ...billWideRows,
    drawAmountRow("Previous Payments", data.formattedPreviousPayments),
    drawAmountRow("Total after tax", data.formattedTotalAfterTax || "-", styles.total),
    drawAmountRow("Rounding", data.formattedRounding || "-"),
    ...listPaymentRows(data).map(({ paymentName, formattedAmount }) =>
      drawAmountRow(paymentName, formattedAmount),
    ),
    drawAmountRow("Cash Tendered", data.formattedCashTendered),
    drawAmountRow("Change", data.formattedCashChange),
  ]);

/** `markup` comes from the display data, which has escaped it. */
export const drawPassage = (label: string, markup: string | undefined) =>
  markup ? (
    <div>
      <b>{label}</b>
      <div
        ref={(element) => {
          if (element) element.innerHTML = markup;
        }}
      />
    </div>
  ) : null;

export const drawMembership = (data: ReceiptDisplayData) =>
  listMembershipEntries(data).map(({ kind, label, value, lines = [] }) => (
    <div key={kind}>
      <b>{label}</b>&nbsp;{value}
      {drawLines(lines.map((line) => `\u00a0${line}`))}
    </div>
  ));

export const drawSignature = ({ customerSignature }: ReceiptDisplayData) =>
  customerSignature ? (
    <figure className={styles.signature}>
      <img src={customerSignature} alt="Customer Signature" />
      <figcaption>Customer Signature</figcaption>
    </figure>
  ) : null;
