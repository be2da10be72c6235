/*
 * Keeps what is typed into an open form apart from the annotations it started with, and derives
 * the rest from both on each render. An edit wins over the earlier content of the same field, so
 * nothing has to be copied into state at the start. Saving is left to the caller, who takes the
 * annotations from the result.
 */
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
  const [edited, setEdited] = useState<Partial<Record<string, string>>>({});
  const contentBefore = (id: string) => existingAnnotations.find(({ fieldId }) => fieldId === id)?.content;
  // An edit to "" still counts as an edit, because only undefined falls through to the earlier
  // content.
  const heldFor = (fieldId: string) => edited[fieldId] ?? contentBefore(fieldId);
  const contentOf = (fieldId: string) => heldFor(fieldId) ?? "";
  const required = fieldDefinitions.filter((field) => field.required);

  return {
    /** In the fields that the form has now. */
    annotations: fieldDefinitions.flatMap(
      ({ fieldId, type, pageNumber, position }): SmartFormAnnotation[] => {
        // A field that held "A" and was cleared is kept with content "", which records the
        // clearing; a new field typed into and cleared is left out.
        const content = heldFor(fieldId);
        // What was typed and taken out again says nothing.
        const isHeld = content || contentBefore(fieldId) !== undefined;
        return isHeld ? [{ fieldId, type, content, pageNumber, position }] : [];
      },
    ),
    contentOf,
    fill: ({ fieldId }: SmartFormFieldDefinition, content: string) =>
      setEdited((others) => ({ ...others, [fieldId]: content })),
    isEmpty: fieldDefinitions.every(({ fieldId }) => !contentOf(fieldId)),
    hasChanged: Object.keys(edited).some((fieldId) => contentOf(fieldId) !== (contentBefore(fieldId) ?? "")),
    requiredCount: required.length,
    filledRequiredCount: required.filter(({ fieldId }) => contentOf(fieldId)).length,
  };
}

export type SmartFormFilling = ReturnType<typeof useSmartFormFiller>;
