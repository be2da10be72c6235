/*
 * Sends the e-invoice requests: submitting documents, looking up a TIN and reading invoices. Each
 * call asks for auth headers anew and passes the pending answer through takeBody. The TIN search
 * and the single-invoice read turn a not-found failure into an empty result, while their other
 * failures still reach the caller.
 */
import type { EInvoiceDocument } from "../../../contracts/records/EInvoiceDocument.ts";
import type { EInvoiceSubmission } from "../../../contracts/services/EinvoiceService.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { einvoiceApi } from "../../core/services/serviceClients.ts";
import { isNotFound, takeBody } from "../../core/services/takeAnswer.ts";

/**
 * The businessId goes into the path and is split off here, so that the body holds just the
 * submission.
 */
export const callSubmitEInvoiceDocuments = async ({
  businessId,
  ...body
}: EInvoiceSubmission & { businessId: string }) =>
  takeBody(
    einvoiceApi.POST("/b/{businessId}/submit-doc", {
      params: { path: { businessId } },
      body,
      headers: await getAuthHeaders(),
    }),
  );

/** Undefined for an NRIC that the tax authority does not know. */
export async function callSearchTin(search: { nric: string; sellerTin: string; businessId: string }) {
  const { nric, sellerTin, businessId } = search;
  const answer = await takeBody(
    einvoiceApi.POST("/b/search-tin", {
      body: { idType: "NRIC", idValue: nric, sellerTin, businessId },
      headers: await getAuthHeaders(),
    }),
  ).catch(unlessNotFound);
  return answer?.tin;
}

export const callGetAllInvoices = async (path: { businessId: string }) =>
  takeBody(
    einvoiceApi.GET("/b/{businessId}/getAllInvoice", { params: { path }, headers: await getAuthHeaders() }),
  );

/** Null if there is no such document. */
export async function callGetInvoice(path: {
  businessId: string;
  documentUid: string;
}): Promise<EInvoiceDocument | null> {
  const answer = await takeBody(
    einvoiceApi.GET("/b/{businessId}/getInvoice/{documentUid}", {
      params: { path },
      headers: await getAuthHeaders(),
    }),
  ).catch(unlessNotFound);
  return answer?.Item ?? null;
}

/**
 * Resolving with undefined lets the callers read the answer with ?. and carry on. Any other
 * failure is rejected again unchanged, so an outage does not pass for a missing record.
 */
const unlessNotFound = (failure: unknown) => (isNotFound(failure) ? undefined : Promise.reject(failure));
