// Two people may fill in one form: somebody types at the desk, and the customer signs on a tablet.
import type { CustomAttributes } from "../../../../contracts/records/CustomAttributeValue.ts";
import type {
  SmartFormAnnotation,
  SmartFormAttributeValue,
} from "../../../../contracts/records/SmartForm.ts";
import {
  EVERY_FIELD,
  type JoinRules,
  joinAsOneValue,
  joinParts,
} from "../../../core/services/recordChanges.ts";
import { readSmartFormValue } from "./readSmartFormValue.ts";
import { isSameTemplate } from "./smartFormTemplates.ts";

const ANNOTATIONS = {
  idOf: ({ fieldId }: SmartFormAnnotation) => fieldId,
  // A field that was moved is no other answer.
  fields: { pageNumber: joinAsOneValue, position: joinAsOneValue },
};

/** Field by field, as long as both have filled in the same document. */
export function joinSmartForms(
  before: SmartFormAttributeValue,
  stored: SmartFormAttributeValue,
  typed: SmartFormAttributeValue,
): SmartFormAttributeValue {
  if (!isSameTemplate(stored.template, typed.template)) return typed;
  const annotations = joinParts(before.annotations, stored.annotations, typed.annotations, ANNOTATIONS);
  const isFilled = annotations?.some(({ content }) => content);
  return { ...typed, annotations, status: typed.status ?? (isFilled ? stored.status : undefined) };
}

/** What two people have edited in the business's own fields of one record. */
export const ATTRIBUTE_JOINS: JoinRules<CustomAttributes> = {
  [EVERY_FIELD]: {
    fields: {
      value(before, stored, typed) {
        const form = readSmartFormValue(typed);
        return form.annotations
          ? joinSmartForms(readSmartFormValue(before), readSmartFormValue(stored), form)
          : joinParts(before, stored, typed, { fields: {} });
      },
    },
  },
};
