// Plays the tax authority: numbers a document, accepts or rejects it, and keeps it.
import { createHash } from "node:crypto";
import type { EInvoiceDocument } from "../../contracts/records/EInvoiceDocument.ts";
import type { RecordStore } from "../RecordStore.ts";
import { buildInvoice, type InvoiceContent } from "./buildInvoice.ts";

export const DEMO_NRIC = { known: "900101145678", rejected: "850505105555", unknown: "000000000000" };

const REJECTED_TIN = "IG20000000020";

export const TIN_BY_NRIC = new Map([
  [DEMO_NRIC.known, "IG10000000010"],
  [DEMO_NRIC.rejected, REJECTED_TIN],
]);

interface KeptInvoice {
  document: EInvoiceDocument;
  branchId: string | undefined;
  /** The members for whom every payment on it is their own. */
  memberIds: string[];
}

export const invoicesOf = (store: RecordStore) => store.shelf<KeptInvoice>("einvoices");

/** By payment id: the accepted document on which it stands. */
export const invoicedPaymentsOf = (store: RecordStore) =>
  store.shelf<{ documentUid: string }>("invoicedPayments");

export function issueInvoice(store: RecordStore, content: InvoiceContent): EInvoiceDocument {
  const { business, payments, buyer, at } = content;
  const { businessId } = business;
  const code = `INV-${String(invoicesOf(store).count(businessId) + 1).padStart(6, "0")}`;
  const digest = createHash("sha256").update(`${businessId} ${code}`).digest();
  const hex = digest.toString("hex").toUpperCase();
  const isAccepted = buyer?.tin !== REJECTED_TIN;
  const document: EInvoiceDocument = {
    documentUid: hex.slice(0, 26),
    invoiceCodeNumber: code,
    issuanceDate: at,
    createdDate: new Date(at * 1000).toISOString(),
    longId: isAccepted ? hex.slice(26) : undefined,
    result: isAccepted ? "accepted" : "rejected",
    invoice: { Invoice: [buildInvoice(content, code, digest.toString("base64"))] },
  };
  const { documentUid } = document;
  const memberIds = (payments[0]?.memberIds ?? []).filter((userId) =>
    payments.every((payment) => payment.memberIds?.includes(userId)),
  );
  invoicesOf(store).put(
    businessId,
    documentUid,
    { document, branchId: payments[0]?.branchId, memberIds },
    at,
  );
  for (const { paymentId } of isAccepted ? payments : []) {
    invoicedPaymentsOf(store).put(businessId, paymentId, { documentUid });
  }
  return document;
}
