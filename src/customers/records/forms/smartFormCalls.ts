/*
 * Reads and stores form templates, and stores the responses to them, through the forms service. A
 * template's document is kept apart from its record: it is uploaded first, and the record then
 * refers to it by its key.
 */
import type { SmartFormResponse, SmartFormTemplate } from "../../../../contracts/records/SmartForm.ts";
import { uploadAssetForUrl } from "../../../core/assets/callAddAsset.ts";
import { getAuthHeaders } from "../../../core/identity/getAuthHeaders.ts";
import { formsApi } from "../../../core/services/serviceClients.ts";
import { takeBody } from "../../../core/services/takeAnswer.ts";

/** Stores the document first, when there is a new one. */
export async function callPutFormTemplate({
  businessId,
  template,
  file,
}: {
  businessId: string;
  template: SmartFormTemplate;
  file?: File;
}): Promise<SmartFormTemplate> {
  // A new file takes precedence over the key that the template already has.
  const s3Key = file
    ? await uploadAssetForUrl({ businessId, purpose: "SmartFormTemplate", file })
    : template.s3Key;
  // Stops before the record is written, so no template is stored without a document. The message
  // tells a failed upload from a template that came with neither file nor key.
  if (!s3Key) {
    throw new Error(
      file ? "Failed to upload smart form template file" : "s3Key is required for SmartFormTemplate",
    );
  }
  return takeBody(
    formsApi.PUT("/b/{businessId}/formTemplates", {
      params: { path: { businessId } },
      body: { ...template, s3Key, url: s3Key, filename: file?.name ?? template.filename },
      headers: await getAuthHeaders(),
    }),
  );
}

export const callGetFormTemplate = async ({
  businessId,
  templateId,
  version,
}: {
  businessId: string;
  templateId: string;
  /**
   * Left out of the query when it is undefined or 0.
   */
  version?: number;
}): Promise<SmartFormTemplate> =>
  takeBody(
    formsApi.GET("/b/{businessId}/formTemplates/{templateId}", {
      params: { path: { businessId, templateId }, query: { ...(version && { version }) } },
      headers: await getAuthHeaders(),
    }),
  );

export const callSaveSmartFormResponse = async ({
  businessId,
  response,
}: {
  businessId: string;
  response: SmartFormResponse;
}): Promise<SmartFormResponse> =>
  takeBody(
    formsApi.PUT("/b/{businessId}/formResponses", {
      params: { path: { businessId } },
      body: response,
      headers: await getAuthHeaders(),
    }),
  );
