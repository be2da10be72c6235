/*
 * Lays out a receipt as a narrow HTML strip, one block under another: head, facts, items, totals
 * and, when there is something to put there, a foot. Items come as prepared lines from the display
 * data; the receipt itself gives only the logo and the print ref. The two widths differ only in
 * how the lines for discounts, charges and taxes are drawn.
 */
import clsx from "clsx";
import { DEFAULT_RECEIPT_HEADER } from "../../../core/values/receiptValues.ts";
import type { ReceiptDisplayData, ReceiptItemLine } from "../../records/buildReceiptDisplayData.ts";
import type { ReceiptProps } from "../../records/ReceiptProps.ts";
import {
  drawAll,
  drawLines,
  drawLogo,
  drawMembership,
  drawPassage,
  drawSignature,
  drawTotals,
  drawVoidStamp,
} from "./htmlSections.tsx";
import styles from "./receipt.module.css";

export interface HtmlStripProps {
  size: "55mm" | "80mm";
  receipt: ReceiptProps;
  data: ReceiptDisplayData;
}

export function HtmlStrip({ size, receipt, data }: HtmlStripProps) {
  // False when the registration is switched off, so the filter below removes it and no stray blank
  // stands before the phone number. With neither of them the joined text is empty, and its line
  // goes too.
  const registration = data.showBusinessRegistration && data.businessFormattedRegistrationNo;
  // Holds one condition for each section of the foot, so that a receipt with none of them gets no
  // empty block. A section added to the foot needs its condition here as well, or it will not show
  // on its own.
  const hasFoot =
    data.formattedNotes ||
    data.formattedTermsNConditions ||
    data.customerSignature ||
    data.showMembershipData;
  return (
    <div ref={receipt.printRef} className={clsx(styles.paper, styles.strip)}>
      <div className={styles.stripHead}>
        {drawLogo(receipt, styles.stripLogo) ?? <div className={styles.stripBand} />}
        <b>{data.businessName}</b>
        {drawLines([
          [registration, data.stripPhoneNo].filter(Boolean).join(" "),
          data.showBusinessWebsiteUrl && data.businessWebsiteUrl,
          data.branchFormattedAddress,
          data.showTaxNumber && data.businessFormattedTaxNo,
        ])}
        {drawLines([data.thankYouMessage], styles.message)}
        {drawVoidStamp(data)}
      </div>
      <div>
        {drawFact("Customer:", data.showCustomerName && data.customerName)}
        {drawFact("Phone:", data.showCustomerPhoneNo && data.customerPhoneNo)}
        {drawFact(
          `${data.referenceNumber || DEFAULT_RECEIPT_HEADER}:`,
          data.formattedPaymentId || "-",
          styles.capitalised,
        )}
        {drawFact("Date:", data.formattedCreatedDate)}
        {drawFact("Time:", data.formattedCreatedTime)}
        {drawFact("Served by:", data.showServingMembers && data.formattedServedBy)}
      </div>
      <div className={styles.entries}>
        <b>Items:</b>
        {drawAll(data.items.map((item) => drawItem(item, data.isDetailedReceipt)))}
      </div>
      <div>
        {drawTotals(data, ["discounts", "charges", "taxes"], size === "80mm" ? drawInOneText : undefined)}
      </div>
      {hasFoot && (
        <div className={styles.entries}>
          {drawPassage("Notes:", data.formattedNotes)}
          {drawPassage("Terms & Conditions:", data.formattedTermsNConditions)}
          {drawMembership(data)}
          {drawSignature(data)}
        </div>
      )}
    </div>
  );
}

/**
 * Stands in for the usual row on 80 mm, joining label and amount into a single text. `drawTotals`
 * uses it for the bill-wide lines only; subtotal, total and payments stay rows.
 */
const drawInOneText = (label: string, amount: string | undefined) =>
  drawLines([`${label}    ${amount}`], styles.oneText);

/**
 * A false or empty value takes the label away with it, which lets callers write a setting and a
 * value joined by `&&`. The payment id passes "-" instead, so its row stays.
 */
const drawFact = (label: string, value: string | false | undefined, labelLook?: string) =>
  value ? (
    <div className={styles.row}>
      <span className={clsx(styles.factLabel, labelLook)}>{label}</span>
      <span className={styles.fact}>{value}</span>
    </div>
  ) : null;

/**
 * Variant and staff depend on the detailed setting, while discounts and the note are printed
 * either way.
 */
const drawItem = (item: ReceiptItemLine, isDetailed: boolean) => (
  <div>
    <div className={styles.row}>
      <span className={styles.itemName}>{item.itemName}</span>
      <span className={styles.amount}>{item.formattedQuantityAndAmount}</span>
    </div>
    {drawLines(
      [
        isDetailed && item.variantName && `- ${item.variantName}`,
        ...(item.discounts ?? []).map(({ formattedDisplay }) => formattedDisplay),
        isDetailed && item.staffName && `Staff: ${item.staffName}`,
        item.notes && `Note: ${item.notes}`,
      ],
      styles.detail,
    )}
  </div>
);
