/*
 * Draws an e-invoice as a sheet of HTML for the preview. The seller comes first, then pairs of
 * label and value blocks, the table of lines, and the signature with a QR code if there is a
 * validation link. The document, buyer and signature rows come from the helpers that the PDF also
 * uses, while the seller's rows are put together here. Size changes the column widths and the
 * style class, not the content.
 */
import clsx from "clsx";
import { Fragment } from "react";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { QrCode } from "../../../design-system/media/QrCode.tsx";
import type { EInvoiceValues } from "../../records/readEInvoice.ts";
import { SimpleDataTable } from "../../widgets/SimpleDataTable.tsx";
import type { EINVOICE_SIZE } from "./EINVOICE_SIZE.ts";
import styles from "./EInvoiceSheet.module.css";
import { describeBuyer, describeDocument, describeSignature, type InvoiceBlock } from "./invoiceBlocks.ts";

export interface EInvoiceSheetProps {
  invoice: EInvoiceValues;
  size: EINVOICE_SIZE;
}

/**
 * Each value names a field of a line item and is also the key of its width below. The unit price
 * comes after the tax here, unlike in the PDF.
 */
const COLUMNS = [
  { label: "Description", value: "itemDescription" },
  { label: "Quantity", value: "itemQuantity" },
  { label: "Total Excluding Tax", value: "itemTotalExcludingTax" },
  { label: "Tax Amount", value: "itemTaxAmount" },
  { label: "Unit Price", value: "unitPrice" },
  { label: "Total Item Price", value: "totalItemPrice" },
];
/**
 * The amounts are equally wide on both sizes; only the description and the quantity give way. The
 * columns add up to 830 on A4 and to 750 on A5.
 */
const AMOUNT_WIDTHS = { itemTotalExcludingTax: 100, itemTaxAmount: 100, unitPrice: 100, totalItemPrice: 100 };
const WIDTHS = {
  A4: { itemDescription: 350, itemQuantity: 80, ...AMOUNT_WIDTHS },
  A5: { itemDescription: 280, itemQuantity: 70, ...AMOUNT_WIDTHS },
};

/** An e-invoice on paper, which grows downwards with its lines. */
export function EInvoiceSheet({ invoice, size }: EInvoiceSheetProps) {
  const { seller, validationLink } = invoice;
  // Without a business or its Malaysian details both stay undefined, and the registration number
  // below is then taken from the document.
  const { companyType, registrationId } = useAppContext().business?.regulatory?.malaysia ?? {};
  const sellerBlock: InvoiceBlock = [
    ["TIN", seller.tin],
    // An enterprise submits under its owner's identity, so its document lacks the number.
    ["BRN", companyType === "Enterprise" ? registrationId || "-" : seller.registrationNumber],
    ["SST", "-"],
    ["MSIC Code", seller.msicCode],
    ["MSIC Class", seller.msicClass || "NOT APPLICABLE"],
  ];
  // Marked as English because the labels are fixed English words, whatever language the interface
  // uses.
  return (
    <article lang="en" className={clsx(styles.sheet, size === "A4" ? styles.a4 : styles.a5)}>
      <div className={styles.seller}>
        <strong>{seller.name || "-"}</strong>
        <span>{[seller.addressLines.join(", "), seller.city, seller.postalZone].join(" , ")}</span>
        <span>{seller.telephone || "-"}</span>
        <span>{seller.email || "-"}</span>
      </div>
      <div className={styles.pair}>
        <Block rows={sellerBlock} />
        <Block rows={describeDocument(invoice)} />
      </div>
      <hr className={styles.rule} />
      <div className={styles.pair}>
        <Block rows={describeBuyer(invoice)} />
        <Block rows={[["Doc Currency", invoice.currency]]} />
      </div>
      <SimpleDataTable data={invoice.lineItems} columns={COLUMNS} columnWidths={WIDTHS[size]} />
      <hr className={styles.rule} />
      <div className={styles.signature}>
        <Block rows={describeSignature(invoice)} />
        {validationLink && <QrCode hyperlink={validationLink} size="xsmall" darkShadeColor="black" />}
      </div>
    </article>
  );
}

/**
 * The label is the key, so no two rows of a block may share one. The fragment keeps each term and
 * its value as direct children of the list, without an element around the pair.
 */
const Block = ({ rows }: { rows: InvoiceBlock }) => (
  <dl className={styles.block}>
    {rows.map(([label, value]) => (
      <Fragment key={label}>
        <dt>{label}</dt>
        <dd>{value}</dd>
      </Fragment>
    ))}
  </dl>
);
