// The labelled values that the sheet and the PDF share. A tax document is in English, whatever the interface's language.
import type { EInvoiceValues } from "../../records/readEInvoice.ts";

export type InvoiceBlock = [label: string, value: string][];

export const describeDocument = (invoice: EInvoiceValues): InvoiceBlock => [
  ["Doc Type", "E-Invoice"],
  ["Invoice Code", invoice.invoiceCode],
  ["Doc UID", invoice.documentUid],
  ["Issue Date", invoice.issueDate],
  ["Issue Time", invoice.issueTime],
];

export const describeBuyer = ({ buyer }: EInvoiceValues): InvoiceBlock => [
  ["TIN", buyer.tin],
  ["Name", buyer.name],
  ["Address", buyer.addressLines.join("\n")],
  ["Phone", buyer.telephone],
  ["Email", buyer.email],
];

export const describeSignature = (invoice: EInvoiceValues): InvoiceBlock => [
  ["Digital Signature", invoice.signature],
  ["Validation time", invoice.validationTime],
];
