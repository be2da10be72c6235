/*
 * Lists, saves and deletes the manual templates of a branch through the business API. Each call
 * splits its input into the ids that fill the path and, where there is one, the body, and waits
 * for fresh auth headers before the request goes out.
 */
import type { ListRequest } from "../../../contracts/lists.ts";
import type { ManualTemplate } from "../../../contracts/records/ManualTemplate.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { businessApi } from "../../core/services/serviceClients.ts";
import { takeAnswer, takeBody } from "../../core/services/takeAnswer.ts";

/**
 * The field names must match the placeholders in the paths, since two of the calls pass these
 * fields on as the path parameters unchanged.
 */
interface Place {
  businessId: string;
  branchId: string;
}

/**
 * Only the ids are taken out by name; whatever else the caller gives, such as pagination and
 * filters, is sent as the body.
 */
export const callListManualTemplates = async ({
  businessId,
  branchId,
  ...request
}: Place & Pick<ListRequest, "pagination" | "filters">): Promise<{ result?: ManualTemplate[] }> =>
  takeAnswer(
    businessApi.POST("/b/{businessId}/branches/{branchId}/manualTemplate", {
      params: { path: { businessId, branchId } },
      body: request,
      headers: await getAuthHeaders(),
    }),
  );

/** Answers the template as it was saved. */
export const callUpsertManualTemplate = async ({
  manualTemplate,
  ...path
}: Place & { manualTemplate: ManualTemplate }): Promise<ManualTemplate> =>
  takeBody(
    businessApi.PUT("/b/{businessId}/branches/{branchId}/manualTemplate", {
      params: { path },
      body: manualTemplate,
      headers: await getAuthHeaders(),
    }),
  );

/**
 * The answer is awaited but not returned, so a caller learns only that the call has ended or that
 * it was rejected.
 */
export async function callDeleteManualTemplate(path: Place & { templateId: string }): Promise<void> {
  await takeAnswer(
    businessApi.DELETE("/b/{businessId}/branches/{branchId}/manualTemplate/{templateId}", {
      params: { path },
      headers: await getAuthHeaders(),
    }),
  );
}
