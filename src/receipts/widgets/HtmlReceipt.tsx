/*
 * Draws a receipt on the screen in the layout of its paper: a sheet for A4 and A5, a strip for the
 * two narrow widths. The display data is built once here and handed to the layout together with
 * the raw props.
 */
import clsx from "clsx";
import { memo } from "react";
import { buildReceiptDisplayData } from "../records/buildReceiptDisplayData.ts";
import type { ReceiptProps } from "../records/ReceiptProps.ts";
import { POS_RECEIPT_FORM_DEFAULTS, type RECEIPT_SIZE, toReceiptSize } from "../records/receiptSettings.ts";
import { HtmlSheet } from "./html/HtmlSheet.tsx";
import { HtmlStrip } from "./html/HtmlStrip.tsx";
import styles from "./html/receipt.module.css";

export interface HtmlReceiptProps extends ReceiptProps {
  size: RECEIPT_SIZE;
}

/**
 * The keys have to match the values of RECEIPT_SIZE, since the size itself is the index.
 */
const PAGES = { "55mm": styles.size55mm, "80mm": styles.size80mm, A5: styles.sizeA5, A4: styles.sizeA4 };

/** A receipt at its size on paper. It is worked out again only when one of its inputs changes. */
export const HtmlReceipt = memo(function HtmlReceipt({ size: chosenSize, ...receipt }: HtmlReceiptProps) {
  const { lastSubmittedPayment: payment } = receipt;
  if (!payment) return null;
  // An unknown size becomes A4, so the lookup in PAGES finds a style name.
  const size = toReceiptSize(chosenSize);
  // The defaults reach only the display data; the layout's receipt keeps its settings as they
  // came, even undefined.
  const { posSettings = POS_RECEIPT_FORM_DEFAULTS } = receipt;
  const content = { receipt, data: buildReceiptDisplayData({ ...receipt, payment, posSettings }) };
  return (
    <div lang="en" translate="no" className={clsx(styles.frame, PAGES[size])}>
      {size === "A4" || size === "A5" ? (
        <HtmlSheet size={size} {...content} />
      ) : (
        <HtmlStrip size={size} {...content} />
      )}
    </div>
  );
});
