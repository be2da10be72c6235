import type { ListAnswer } from "../lists.ts";
import type { EInvoiceCustomerDetails, EInvoiceDocument } from "../records/EInvoiceDocument.ts";

/** The payments become one document. Without a buyer it is made out to the general public. */
export interface EInvoiceSubmission {
  paymentIds: string[];
  branchId: string;
  customerDetails?: EInvoiceCustomerDetails;
}

/** The code of a refusal over payments that cannot be on a document; its details say which, so that the rest can go. */
export const NOT_INVOICEABLE = "NOT_INVOICEABLE";

export interface NotInvoiceable {
  paymentIds: string[];
}

interface SubmittedDocuments {
  acceptedDocuments?: { uuid: string }[];
  rejectedDocuments?: { uuid: string }[];
}

interface TinSearch {
  idType: "NRIC";
  idValue: string;
  sellerTin: string;
  businessId: string;
}

export interface EinvoiceService {
  "/b/{businessId}/submit-doc": { post: { body: EInvoiceSubmission; answer: SubmittedDocuments } };
  "/b/search-tin": { post: { body: TinSearch; answer: { tin?: string } } };
  "/b/{businessId}/getAllInvoice": { get: { answer: ListAnswer<EInvoiceDocument> } };
  "/b/{businessId}/getInvoice/{documentUid}": { get: { answer: { Item?: EInvoiceDocument } } };
}
