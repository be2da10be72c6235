import { useState } from "react";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import {
  useUpdateSmartFormFields,
  useUploadSmartFormTemplate,
} from "../../../customers/records/forms/useSmartFormTemplate.ts";
import type { EditedAttribute } from "./attributesForm.ts";

/** Gives a function that stores an attribute's template if it is new or its fields were edited, and answers the attribute. */
export function useTemplateStoring(businessId: string | undefined) {
  const upload = useUploadSmartFormTemplate(businessId).mutateAsync;
  const updateFields = useUpdateSmartFormFields(businessId).mutateAsync;
  // Another try replaces what the one before has made of a file.
  const [templateIds] = useState(() => new WeakMap<File, string>());

  return async (attribute: EditedAttribute): Promise<EditedAttribute> => {
    if (!attribute.smartFormTemplate) return attribute;
    const { pendingFile: file, formerFields, ...reference } = attribute.smartFormTemplate;
    const { fieldDefinitions = [] } = reference;
    if (file) {
      const id = templateIds.get(file) ?? createRandomId().slice(0, 10);
      templateIds.set(file, id);
      const { templateId, templateVersionId, s3Key, filename } = await upload({
        templateId: id,
        file,
        fieldDefinitions,
      });
      return {
        ...attribute,
        smartFormTemplate: { ...reference, templateId, templateVersionId, s3Key, filename },
      };
    }
    // Forms are filled in from the template itself, not from the copy in the attribute.
    if (!reference.templateId || !formerFields) return { ...attribute, smartFormTemplate: reference };
    const template = await updateFields({ reference, formerFields });
    return {
      ...attribute,
      smartFormTemplate: { ...reference, fieldDefinitions: template.fieldDefinitions ?? [] },
    };
  };
}
