/*
 * Types two reads of quotations: a list by request, and a single one by its id, wrapped in
 * `quotation`.
 */
import type { ListAnswer, ListRequest } from "../lists.ts";
import type { Quotation } from "../records/Quotation.ts";

export interface QuotationCalls {
  "/quotations": { post: { body: ListRequest; answer: ListAnswer<Quotation> } };
  "/quotations/{quotationId}": { get: { answer: { quotation: Quotation } } };
}
