// The sections that strips and sheets share.
import clsx from "clsx";
import { createElement, Fragment, type ReactNode } from "react";
import type { ReceiptDisplayData } from "../../records/buildReceiptDisplayData.ts";
import { listMembershipEntries } from "../../records/listMembershipEntries.ts";
import type { ReceiptProps } from "../../records/ReceiptProps.ts";
import styles from "./receipt.module.css";

/** The lines of a receipt have no identity but their place. */
export const drawAll = (parts: ReactNode[]) => createElement(Fragment, null, ...parts);

/**
 * Callers may put conditions straight into the list, as false, undefined and empty lines are
 * skipped. The result is a fragment even when nothing is left, so it cannot be tested for
 * emptiness with `??`.
 */
export const drawLines = (lines: (string | false | undefined)[], className?: string) =>
  drawAll(lines.map((line) => (line ? createElement("div", { className }, line) : null)));

/**
 * Gives null without a source, which callers use to put a placeholder in the logo's room.
 */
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

/**
 * Amounts are finished texts, so a zero such as "RM 0.00" is still printed and only a missing or
 * empty one drops the row.
 */
const drawAmountRow = (label: string, amount: string | undefined, className?: string) =>
  amount ? (
    <div className={clsx(styles.row, className)}>
      <span>{label}</span>
      <span className={styles.amount}>{amount}</span>
    </div>
  ) : null;

type BillWide = "taxes" | "charges" | "discounts";

/** In the order that is asked for. */
export function drawTotals({ bill }: ReceiptDisplayData, order: BillWide[], drawLine = drawAmountRow) {
  const billWide = order.flatMap((kind) =>
    bill[kind].map(({ name, rate, amount }) => {
      // A charge reads "Service @ 10%" and a tax or discount "Tax (6%)"; without a rate the name
      // stands alone.
      const rateText = kind === "charges" ? ` @ ${rate}` : ` (${rate})`;
      return drawLine(rate ? name + rateText : name, amount);
    }),
  );
  // Total and rounding fall back to "-" and so are printed on every receipt, while the other fixed
  // rows vanish without an amount.
  return drawAll([
    drawAmountRow("Subtotal", bill.subtotal),
    ...billWide,
    drawAmountRow("Previous Payments", bill.previousPayments),
    drawAmountRow("Total after tax", bill.totalAfterTax || "-", styles.total),
    drawAmountRow("Rounding", bill.rounding || "-"),
    ...bill.payments.map(({ name, amount }) => drawAmountRow(name, amount)),
    drawAmountRow("Cash Tendered", bill.cashTendered),
    drawAmountRow("Change", bill.cashChange),
  ]);
}

/** `markup` comes from the display data, which has escaped it. */
export const drawPassage = (label: string, markup: string | undefined) =>
  markup ? (
    <div>
      <b>{label}</b>
      <div
        ref={(element) => {
          // The function is new on each render, so React calls the old one with null, hence the
          // check, and the new one with the element, which brings the markup up to date.
          if (element) element.innerHTML = markup;
        }}
      />
    </div>
  ) : null;

/**
 * The kind is the key, so an entry's kind must not repeat. The no-break space indents the line, as
 * HTML would collapse an ordinary leading blank.
 */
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
