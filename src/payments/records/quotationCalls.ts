/*
 * Reads quotations from the finance API, as a list or one by id, with auth headers asked for on
 * each call. The list passes every failure on, while the single read turns one kind into null.
 */
import type { ListRequest } from "../../../contracts/lists.ts";
import type { Quotation } from "../../../contracts/records/Quotation.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { financeApi } from "../../core/services/serviceClients.ts";
import { isNotFound, takeBody } from "../../core/services/takeAnswer.ts";

export const callListQuotations = async (request: ListRequest) =>
  takeBody(financeApi.POST("/quotations", { body: request, headers: await getAuthHeaders() }));

/** Null if there is no such quotation. */
export async function callGetQuotation(path: { quotationId: string }): Promise<Quotation | null> {
  try {
    const { quotation } = await takeBody(
      financeApi.GET("/quotations/{quotationId}", { params: { path }, headers: await getAuthHeaders() }),
    );
    return quotation ?? null;
  } catch (failure) {
    // Other failures are thrown on, so that a refused or broken call is not taken for a missing
    // quotation.
    if (isNotFound(failure)) return null;
    throw failure;
  }
}
