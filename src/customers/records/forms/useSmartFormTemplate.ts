/*
 * Reads, uploads and edits the templates of smart forms. `describeQuery` ties cache key and
 * request together, and both mutations write their answer under its key, so that a reader of that
 * template and version gets it from the cache. An upload makes a first version, while an edit
 * changes the fields of the version that its reference names.
 */
import { queryOptions, useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import type { SmartFormFieldDefinition, SmartFormTemplate } from "../../../../contracts/records/SmartForm.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { logger } from "../../../core/logging/logger.ts";
import {
  type JoinRules,
  joinAsOneValue,
  joinEdit,
  saveChanges,
} from "../../../core/services/recordChanges.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { callGetFormTemplate, callPutFormTemplate } from "./smartFormCalls.ts";
import { readTemplateVersion } from "./smartFormTemplates.ts";

/**
 * Missing ids become empty texts, and `enabled` then holds the request back. The version goes into
 * key and request alike, so the two must be changed together.
 */
const describeQuery = (businessId = "", templateId = "", version?: number) =>
  queryOptions({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.PREFERENCE],
    queryKey: QUERY_KEYS.smartForms.template(businessId, templateId, version),
    queryFn: () => callGetFormTemplate({ businessId, templateId, version }),
    enabled: businessId !== "" && templateId !== "",
  });

export const useSmartFormTemplate = (
  businessId: string | undefined,
  templateId: string | undefined,
  version?: number,
) => useQuery(describeQuery(businessId, templateId, version));

interface NewTemplate {
  templateId?: string;
  name?: string;
  file: File;
  fieldDefinitions: SmartFormFieldDefinition[];
}

/**
 * Used for the version number, for the version id and for the cache key after an upload; these
 * three have to agree.
 */
const FIRST_VERSION = 1;
const ID_LENGTH = 10;

/**
 * Without a `templateId` a random one of at most ten characters is made. For "abc" the version id
 * is "abc#v1". An empty name falls back to that of the file without its ending: "Intake.PDF"
 * becomes "Intake".
 */
export function useUploadSmartFormTemplate(businessId: string | undefined) {
  const queryClient = useQueryClient();
  return useMutation({
    mutationFn({
      templateId = createRandomId().slice(0, ID_LENGTH),
      name = "",
      file,
      fieldDefinitions,
    }: NewTemplate) {
      if (!businessId) throw new Error("Missing businessId");
      return callPutFormTemplate({
        businessId,
        file,
        template: {
          businessId,
          templateId,
          templateVersionId: `${templateId}#v${FIRST_VERSION}`,
          formType: "smart-form",
          name: name || file.name.replace(/\.pdf$/i, ""),
          mimeType: "application/pdf",
          status: "active",
          version: FIRST_VERSION,
          fieldDefinitions,
        },
      });
    },
    onSuccess(saved) {
      // The id comes from the answer, because the one made in `mutationFn` is not known out here.
      const { queryKey } = describeQuery(businessId, saved.templateId, FIRST_VERSION);
      queryClient.setQueryData(queryKey, saved);
      void queryClient.invalidateQueries({ queryKey: QUERY_KEYS.forms.templates.list(businessId) });
    },
    onError: (failure) => logger.error("Failed to upload SmartForm template", failure),
  });
}

interface FieldsEdit {
  reference: Partial<SmartFormTemplate>;
  /** What its `fieldDefinitions` were before the edit. */
  formerFields: SmartFormFieldDefinition[];
}

/**
 * Fields are matched by their `fieldId`, not by their place in the list. A position is joined as
 * one value instead of part by part.
 */
const TEMPLATE_JOINS: JoinRules<Pick<SmartFormTemplate, "fieldDefinitions">> = {
  fieldDefinitions: { idOf: ({ fieldId }) => fieldId, fields: { position: joinAsOneValue } },
};

/** Edits the fields of a stored template as they were edited in its reference. The document and the ids stay. */
export function useUpdateSmartFormFields(businessId = "") {
  const queryClient = useQueryClient();
  return useMutation({
    async mutationFn({ reference, formerFields }: FieldsEdit) {
      // The version is read from the reference and used for the request as well as the cache key,
      // so the edit stays with the version the reference points to.
      const { templateId = "", fieldDefinitions } = reference;
      const version = readTemplateVersion(reference);
      // The edit is what differs between `formerFields` and the fields of the reference. It is
      // laid over the template that `read` brings, so `formerFields` must be the state from before
      // the edit.
      const saved = await saveChanges<SmartFormTemplate>({
        read: () => callGetFormTemplate({ businessId, templateId, version }),
        // No file goes along, only the template. The `s3Key` of the reference wins unless it is
        // missing or empty; then the stored one is kept.
        write: (template) =>
          callPutFormTemplate({
            businessId,
            template: { ...template, s3Key: reference.s3Key || template.s3Key },
          }),
        changes: joinEdit({ fieldDefinitions: formerFields }, { fieldDefinitions }, TEMPLATE_JOINS),
      });
      // Done here and not in `onSuccess`, since id and version are at hand.
      queryClient.setQueryData(describeQuery(businessId, templateId, version).queryKey, saved);
      return saved;
    },
    onError: (failure) => logger.error("Failed to update SmartForm template", failure),
  });
}
