// An e-invoice as a PDF document. It brings the renderer along: load it on demand.
import { Document, Image, Page, View } from "@react-pdf/renderer";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { drawQrCode } from "../../../design-system/media/drawQrCode.ts";
import { PdfTable } from "../../../design-system/pdf/PdfTable.tsx";
import { PdfText } from "../../../design-system/pdf/PdfText.tsx";
import {
  PDF_BASE_STYLES,
  PDF_STYLES_A4,
  PDF_STYLES_A5,
  type PdfStyle,
} from "../../../design-system/pdf/pdfStyles.ts";
import type { EInvoiceValues } from "../../records/readEInvoice.ts";
import type { EINVOICE_SIZE } from "./EINVOICE_SIZE.ts";
import { describeBuyer, describeDocument, describeSignature, type InvoiceBlock } from "./invoiceBlocks.ts";

/**
 * The size picks the measures and the way amounts are written, so the same invoice can read
 * differently on A4 and A5.
 */
export interface EInvoicePdfDocumentProps {
  size: EINVOICE_SIZE;
  invoice: EInvoiceValues;
  /** The business's, in which A4 writes its amounts. */
  currency: string;
}

/**
 * The weights belong to the HEADINGS by position and add up to 1 for both sizes: 0.35 + 0.05 +
 * 0.15 + 0.2 + 0.1 + 0.15 on A4. A new column needs a weight in both lists. A5 swaps the last two,
 * giving the tax more room than the total.
 */
const MEASURES = {
  A4: {
    text: PDF_STYLES_A4,
    page: PDF_STYLES_A4.A4Page,
    cell: 8,
    weights: [0.35, 0.05, 0.15, 0.2, 0.1, 0.15],
  },
  A5: {
    text: PDF_STYLES_A5,
    page: PDF_STYLES_A5.A5Page,
    cell: 5,
    weights: [0.35, 0.05, 0.15, 0.2, 0.15, 0.1],
  },
};

/**
 * The order is shared with the weights above and the line cells below. The texts also serve as
 * React keys, so they have to differ from one another.
 */
const HEADINGS = ["Item", "Qty", "Unit Price", "Amount Without Tax", "Tax Amount", "Total Price"];
const RIGHT: PdfStyle = { textAlign: "right" };
/**
 * In points, as the renderer measures lengths without a unit.
 */
const QR_SIZE = 90;

export function EInvoicePdfDocument({ size, invoice, currency }: EInvoicePdfDocumentProps) {
  const { seller, validationLink: link } = invoice;
  const { text, page, cell, weights } = MEASURES[size];
  // A4 formats an amount with the currency, while A5 prints the text as the invoice holds it.
  const money = (amount: string) => (size === "A4" ? formatMoney(amount, currency) : amount);
  const sellerBlock: InvoiceBlock = [
    ["TIN", seller.tin],
    ["BRN", "-"],
    ["SST", "-"],
    ["MSIC", seller.msicCode],
    ["Business Desc.", seller.msicClass],
  ];
  // Empty parts become a dash and are not dropped, so a seller without a telephone still has a
  // line for it.
  const heading = [seller.name, ...seller.addressLines, seller.telephone, seller.email].map(
    (line) => line || "-",
  );
  // Serves the header and the lines alike, which keeps the last column, the total, aligned to the
  // right in both.
  const cells = (texts: string[], style: PdfStyle) =>
    texts.map((content, column) => (
      <PdfText key={HEADINGS[column]} style={[style, column === HEADINGS.length - 1 ? RIGHT : {}]}>
        {content}
      </PdfText>
    ));
  // Values keep a weight of 0.75 and the label's weight varies by block. A value's further lines
  // are indented by two non-breaking spaces, the width of the ": " before its first line, so
  // "A\nB" prints B roughly below A.
  const block = (rows: InvoiceBlock, labelShare: number, width: string) => (
    <PdfTable
      style={{ width }}
      weights={[labelShare, 0.75]}
      rows={rows.map(([label, value]) => [
        <PdfText key="label" style={text.p}>
          {label}
        </PdfText>,
        <PdfText key="value" style={text.p}>{`: ${value.replaceAll("\n", "\n\u00a0\u00a0")}`}</PdfText>,
      ])}
    />
  );
  // The signature and the QR code sit in a view that may not wrap, so a page break moves them
  // together to the next page. The code is drawn at 180 and shown at 90, which keeps it sharp in
  // print.
  return (
    <Document title={invoice.invoiceCode}>
      <Page size={size} orientation="landscape" style={[PDF_BASE_STYLES.page, page]}>
        <PdfText style={[text.p, { textAlign: "center", marginBottom: 10 }]}>{heading.join("\n")}</PdfText>
        <View style={{ flexDirection: "row", paddingBottom: 10, borderBottom: "1 solid black" }}>
          {block(sellerBlock, size === "A4" ? 0.17 : 0.19, "60%")}
          {block(describeDocument(invoice), 0.25, "40%")}
        </View>
        <View style={{ marginVertical: 10 }}>{block(describeBuyer(invoice), 0.1, "100%")}</View>
        <PdfTable
          weights={weights}
          style={{ marginBottom: 10 }}
          headerStyle={{ borderBottom: "1 solid #D1D0CC" }}
          rowStyle={{ minHeight: 25 }}
          cellStyle={{ padding: cell }}
          header={cells(HEADINGS, text.thBold)}
          rows={invoice.lineItems.map((line) => {
            // In the order of the last four headings. These go through the money format; the
            // quantity before them does not.
            const amounts = [
              line.unitPrice,
              line.itemTotalExcludingTax,
              line.itemTaxAmount,
              line.totalItemPrice,
            ];
            return cells([line.itemDescription, line.itemQuantity, ...amounts.map(money)], text.p);
          })}
        />
        <View wrap={false} style={{ flexDirection: "row", justifyContent: "space-between" }}>
          <PdfText style={[text.p, { width: "50%" }]}>
            {describeSignature(invoice)
              .map((row) => row.join(": "))
              .join("\n")}
          </PdfText>
          {link && (
            <Image
              src={drawQrCode({ link, size: 2 * QR_SIZE, dark: "black", light: "white" })}
              style={{ width: QR_SIZE, height: QR_SIZE }}
            />
          )}
        </View>
      </Page>
    </Document>
  );
}
