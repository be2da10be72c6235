import { useState } from "react";
import type {
  SmartFormAnnotation,
  SmartFormFieldDefinition,
} from "../../../../../contracts/records/SmartForm.ts";

/** What is filled in while a form is open. */
export function useSmartFormFiller({
  fieldDefinitions,
  existingAnnotations,
}: {
  fieldDefinitions: readonly SmartFormFieldDefinition[];
  existingAnnotations: readonly SmartFormAnnotation[];
}) {
  const [edited, setEdited] = useState<Record<string, SmartFormAnnotation>>({});
  const before = Object.fromEntries(
    existingAnnotations.flatMap((annotation) =>
      annotation.fieldId ? [[annotation.fieldId, annotation]] : [],
    ),
  );
  const fieldValues: Record<string, SmartFormAnnotation> = { ...before, ...edited };
  const contentOf = (fieldId: string) => fieldValues[fieldId]?.content ?? "";
  const required = fieldDefinitions.filter((field) => field.required);

  return {
    annotations: Object.values(fieldValues),
    contentOf,
    fill: ({ fieldId, type, pageNumber, position }: SmartFormFieldDefinition, content: string) =>
      setEdited((others) => ({ ...others, [fieldId]: { fieldId, type, content, pageNumber, position } })),
    isEmpty: Object.keys(fieldValues).every((fieldId) => !contentOf(fieldId)),
    hasChanged: Object.keys(edited).some(
      (fieldId) => contentOf(fieldId) !== (before[fieldId]?.content ?? ""),
    ),
    requiredCount: required.length,
    filledRequiredCount: required.filter(({ fieldId }) => contentOf(fieldId)).length,
  };
}

export type SmartFormFilling = ReturnType<typeof useSmartFormFiller>;
