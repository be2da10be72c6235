// What becomes of a filled form: the attribute's value, and a response at the forms service, which makes the document
// of it.
import type {
  SmartFormAnnotation,
  SmartFormAttributeValue,
  SmartFormResponse,
  SmartFormTemplate,
} from "../../../../../contracts/records/SmartForm.ts";
import {
  type FilledSmartForm,
  toSmartFormFieldValues,
} from "../../../records/forms/useSaveSmartFormResponse.ts";

/** Nothing as long as nothing is filled in, or the document is not known. */
export function toFilledSmartForm(
  { templateId, s3Key, name, filename, fieldDefinitions = [] }: Partial<SmartFormTemplate>,
  annotations: readonly SmartFormAnnotation[],
  memberId: string | undefined,
): FilledSmartForm | undefined {
  const fieldValues = toSmartFormFieldValues(annotations, memberId || "unknown");
  if (!templateId || !s3Key || fieldValues.length === 0) return undefined;
  return {
    templateId,
    templateS3Key: s3Key,
    templateName: name,
    templateFilename: filename,
    fieldDefinitions,
    fieldValues,
    status: "draft",
  };
}

/** What an answer remembers of the document that was filled in. */
export const toTemplateReference = ({
  templateId,
  templateVersionId,
  version,
  filename,
  s3Key,
  fieldDefinitions,
}: Partial<SmartFormTemplate>): Partial<SmartFormTemplate> => ({
  templateId,
  templateVersionId,
  version,
  filename,
  s3Key,
  fieldDefinitions,
});

/** What the customer's attribute keeps of it. */
export const toResponseReference = ({
  responseId,
  url,
  s3Key,
}: SmartFormResponse): Partial<SmartFormAttributeValue> => ({ responseId, pdfUrl: url, pdfS3Key: s3Key });
