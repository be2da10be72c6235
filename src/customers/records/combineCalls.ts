/*
 * Starts a merge of customers and asks how far it has come. The first call answers a job id, which
 * the second needs together with the same business id. Neither waits for the merge to end, so
 * whoever wants the outcome has to ask again.
 */
import type { CombineCustomersRequest, CombineJobStatus } from "../../../contracts/services/CustomerCalls.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { businessApi } from "../../core/services/serviceClients.ts";
import { takeBody } from "../../core/services/takeAnswer.ts";

/** Begins the merge. The same request answers the same job as long as that one runs. */
export const callCombineCustomers = async ({
  businessId,
  ...request
}: CombineCustomersRequest & { businessId: string }): Promise<{ jobId: string }> =>
  takeBody(
    businessApi.POST("/business/{businessId}/customers/combine", {
      params: { path: { businessId } },
      body: request,
      headers: await getAuthHeaders(),
    }),
  );

/**
 * Asks once and answers the state of that moment.
 */
export const callGetCombineJobStatus = async ({
  businessId,
  jobId,
}: {
  businessId: string;
  jobId: string;
}): Promise<CombineJobStatus> =>
  takeBody(
    businessApi.GET("/business/{businessId}/customers/combine/{jobId}", {
      params: { path: { businessId, jobId } },
      headers: await getAuthHeaders(),
    }),
  );
