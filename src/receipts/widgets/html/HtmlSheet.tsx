/*
 * Lays out a receipt as an A4 or A5 HTML page: sender and logo, customer and date, item table,
 * then notes beside totals and the signature below. Ready texts come from the display data, while
 * the table walks the payment's raw items and has the price helpers format them. Both sizes share
 * one tree; they differ in the column widths and in where the title and the void stamp stand.
 */
import clsx from "clsx";
import type { PaymentItem } from "../../../../contracts/records/Payment.ts";
import { DEFAULT_RECEIPT_HEADER } from "../../../core/values/receiptValues.ts";
import type { ReceiptDisplayData } from "../../records/buildReceiptDisplayData.ts";
import type { ReceiptProps } from "../../records/ReceiptProps.ts";
import {
  getReceiptItemDiscount,
  getReceiptItemTotal,
  getReceiptItemUnitPrice,
} from "../../records/receiptItemPrices.ts";
import { toReceiptName } from "../../records/receiptNames.ts";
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

export interface HtmlSheetProps {
  size: "A4" | "A5";
  /**
   * The print ref, the logo and the raw items are read from here, the texts from `data`, so both
   * must describe the same receipt.
   */
  receipt: ReceiptProps;
  data: ReceiptDisplayData;
}

/**
 * Titles, widths and the cells of `drawItem` are matched by position alone, so a new column needs
 * an entry in all three. The title is also the React key and must not occur twice. Each row of
 * widths adds up to 100.
 */
const COLUMNS = ["No", "Item", "Unit Price", "Discount", "Qty", "Total"];
/** In percent. */
const COLUMN_WIDTHS = { A4: [5, 40, 15, 14, 12, 14], A5: [5, 44, 15, 15, 6, 15] };

export function HtmlSheet(props: HtmlSheetProps) {
  const { size, receipt, data } = props;
  // A4 without a logo keeps an empty box in its place, so that the head row still has two
  // children. A5 needs none, as the title stands on that side anyway.
  const isA4 = size === "A4";
  return (
    <div ref={receipt.printRef} className={clsx(styles.paper, styles.sheet)}>
      <div className={clsx(styles.row, styles.sheetHead)}>
        {drawSender(data)}
        {isA4 ? (
          (drawLogo(receipt, styles.logoA4) ?? <div className={styles.logoA4} />)
        ) : (
          <div className={styles.end}>
            {drawLogo(receipt, styles.logoA5)}
            {drawTitle(data)}
          </div>
        )}
      </div>
      {isA4 && (
        <div className={styles.row}>
          {drawTitle(data)}
          {drawVoidStamp(data)}
        </div>
      )}
      <div className={styles.row}>
        <div>
          <div>Bill To</div>
          <b>{data.customerName || "-"}</b>
          {drawLines([data.customerEmail, data.showCustomerPhoneNo && data.customerPhoneNo])}
        </div>
        <div className={styles.end}>
          <div className={styles.date}>
            Date <b>{data.formattedCreatedDate}</b>
          </div>
          {!isA4 && drawVoidStamp(data)}
        </div>
      </div>
      <div className={clsx(styles.message, isA4 && styles.centred)}>{data.thankYouMessage}</div>
      <table className={styles.table}>
        <thead>
          <tr>
            {COLUMNS.map((title, column) => (
              <th key={title} scope="col" style={{ width: `${COLUMN_WIDTHS[size][column]}%` }}>
                {title}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {drawAll(
            (receipt.lastSubmittedPayment?.items ?? []).map((item, index) => drawItem(item, index, data)),
          )}
        </tbody>
      </table>
      <div className={styles.halves}>
        <div className={styles.entries}>
          {drawPassage("Notes", data.formattedNotes)}
          {drawPassage("Terms & Conditions", data.formattedTermsNConditions)}
          {data.showServingMembers && data.formattedServedBy && (
            <div>
              <b>{isA4 ? "Served By: " : "Served by"}</b>
              {isA4 ? data.formattedServedBy : <div>{data.formattedServedBy}</div>}
            </div>
          )}
          {drawMembership(data)}
        </div>
        <div className={styles.entries}>{drawTotals(data, ["taxes", "charges", "discounts"])}</div>
      </div>
      <div className={styles.sheetFoot}>{drawSignature(data)}</div>
    </div>
  );
}

/**
 * Splitting at the comma and blank puts each part of the address on its own line: "1 Main Road,
 * Ipoh" gives two. A switched-off entry is false and an empty address gives one empty text, and
 * `drawLines` drops both.
 */
const drawSender = (data: ReceiptDisplayData) => (
  <div className={styles.sender}>
    <div className={styles.name}>
      {data.businessName} {data.showBusinessRegistration && data.businessFormattedRegistrationNo}
    </div>
    {drawLines([
      data.branchName,
      ...data.branchFormattedAddress.split(", "),
      data.showBusinessPhone && data.branchPhoneNo,
      data.showBusinessWebsiteUrl && data.businessWebsiteUrl,
    ])}
  </div>
);

function drawTitle({ referenceNumber, formattedPaymentId }: ReceiptDisplayData) {
  // One word serves as the heading and as the label of the id, so "Invoice" gives "Invoice Id:
  // ..." below it. An empty text falls back to the default just as a missing one does.
  const word = referenceNumber || DEFAULT_RECEIPT_HEADER;
  return (
    <div>
      <div className={styles.title}>{word}</div>
      <div>{`${word} Id: ${formattedPaymentId}`}</div>
    </div>
  );
}

/**
 * The row carries no key because `drawAll` passes the rows on as separate children. An absent
 * quantity counts as 1, but a quantity of 0 is printed as 0.
 */
function drawItem(item: PaymentItem, index: number, { currency, isDetailedReceipt }: ReceiptDisplayData) {
  const discounts = (item.discounts ?? []).map(
    ({ discountName }) => `(${toReceiptName(discountName, "Discount")})`,
  );
  // Without the detailed setting, the description is the only line under the name. With it, a
  // variant "Large" adds "- Large" ahead of the discount names, and a missing variant leaves a gap
  // that `drawLines` skips.
  const details = isDetailedReceipt ? [item.variantName && `- ${item.variantName}`, ...discounts] : [];
  return (
    <tr>
      <td>{index + 1}</td>
      <td>
        <b>{toReceiptName(item.name, "-")}</b>
        {drawLines([item.description, ...details])}
      </td>
      <td>{getReceiptItemUnitPrice(item, currency)}</td>
      <td>{getReceiptItemDiscount(item, currency)}</td>
      <td>{item.quantity ?? 1}</td>
      <td>{getReceiptItemTotal(item, currency)}</td>
    </tr>
  );
}
