/*
 * Saves a filled smart form as the response of one customer and one attribute. Annotations first
 * become field values, then `saveSmartFormResponse` builds the record around them and sends it.
 * The hook does the same for a customer whose ids are known, puts the answer into the cache and
 * marks the list of responses as stale.
 */
import { useMutation, useQueryClient } from "@tanstack/react-query";
import type {
  SmartFormAnnotation,
  SmartFormFieldDefinition,
  SmartFormFieldValue,
  SmartFormResponse,
} from "../../../../contracts/records/SmartForm.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { logger } from "../../../core/logging/logger.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { callSaveSmartFormResponse } from "./smartFormCalls.ts";

/**
 * The template's name, key, filename and field definitions are copied into the response as
 * `templateSnapshot`, beside the values filled in.
 */
export interface FilledSmartForm {
  templateId: string;
  templateS3Key: string;
  templateName?: string;
  templateFilename?: string;
  fieldDefinitions: SmartFormFieldDefinition[];
  fieldValues: SmartFormFieldValue[];
  /**
   * A "completed" form is sent as "submitted"; "draft" keeps its name.
   */
  status: "draft" | "completed";
}

/** What was left empty is no value. */
export const toSmartFormFieldValues = (
  annotations: readonly SmartFormAnnotation[],
  memberId: string,
): SmartFormFieldValue[] =>
  annotations.flatMap(({ fieldId, content }) =>
    content ? [{ fieldId, value: content, filledAt: nowInSeconds(), filledBy: memberId }] : [],
  );

/**
 * Customer and attribute make up the id of the response: "c1" and "a1" give "c1-a1".
 */
interface ResponsePlace {
  businessId: string;
  customerId: string;
  attributeId: string;
}

/** There is one response for each customer and attribute: saving again replaces it. */
export const saveSmartFormResponse = (
  { businessId, customerId, attributeId }: ResponsePlace,
  { templateId, fieldDefinitions, fieldValues, status, ...template }: FilledSmartForm,
): Promise<SmartFormResponse> =>
  callSaveSmartFormResponse({
    businessId,
    response: {
      businessId,
      responseId: `${customerId}-${attributeId}`,
      templateId,
      formType: "smart-form",
      customerId,
      attributeId,
      status: status === "completed" ? "submitted" : "draft",
      mimeType: "application/pdf",
      templateSnapshot: {
        name: template.templateName,
        s3Key: template.templateS3Key,
        filename: template.templateFilename,
        fieldDefinitions,
      },
      fieldValues,
    },
  });

/** For a customer who is saved already; a new one's form waits for the id and `saveSmartFormResponse`. */
export function useSaveSmartFormResponse(
  businessId: string | undefined,
  customerId: string | undefined,
  attributeId: string | undefined,
) {
  const queryClient = useQueryClient();
  return useMutation({
    async mutationFn(filled: FilledSmartForm) {
      // The hook can be called before the ids are known, so they are checked when saving.
      // Otherwise "undefined" could become part of a `responseId`.
      if (!businessId || !customerId || !attributeId) throw new Error("Missing required parameters");
      return saveSmartFormResponse({ businessId, customerId, attributeId }, filled);
    },
    onSuccess(saved) {
      queryClient.setQueryData(QUERY_KEYS.smartForms.filled(businessId, customerId, attributeId), saved);
      // Not awaited, so the save does not wait until the list has been read again.
      void queryClient.invalidateQueries({ queryKey: QUERY_KEYS.forms.responses.list(businessId) });
    },
    onError: (failure) => logger.error("Failed to save customer SmartForm", failure),
  });
}
