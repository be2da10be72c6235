/*
 * Looks up the template behind an attribute's reference for the current business and merges the
 * two into one document. Fetched values are spread last and so win, while the reference alone
 * serves until they arrive or if the request fails. The query's loading state, error and refetch
 * are passed on unchanged.
 */
import type { SmartFormTemplate } from "../../../../../contracts/records/SmartForm.ts";
import { useAppContext } from "../../../../core/session/AppContext.ts";
import { readTemplateVersion } from "../../../records/forms/smartFormTemplates.ts";
import { useSmartFormTemplate } from "../../../records/forms/useSmartFormTemplate.ts";

/** The document that an attribute refers to. What the reference itself knows of it fills the gaps. */
export function useSmartFormDocument(reference: Partial<SmartFormTemplate>) {
  const businessId = useAppContext().business?.businessId;
  const query = useSmartFormTemplate(businessId, reference.templateId, readTemplateVersion(reference));
  const template = { ...reference, ...query.data };
  return {
    template,
    pdfUrl: template.url || template.s3Key,
    fieldDefinitions: template.fieldDefinitions ?? [],
    isLoading: query.isLoading,
    error: query.error,
    refetch: query.refetch,
  };
}

export type SmartFormDocument = ReturnType<typeof useSmartFormDocument>;
