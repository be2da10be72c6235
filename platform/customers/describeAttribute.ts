// What a customer holds for one of the business's own attributes, as people read it.
import { ATTRIBUTE_FIELD_TYPE } from "../../contracts/customers.ts";
import type { CustomAttributeDefinition } from "../../contracts/records/CustomAttributeDefinition.ts";
import type { CustomAttributes, CustomAttributeValue } from "../../contracts/records/CustomAttributeValue.ts";
import type { SmartFormAttributeValue } from "../../contracts/records/SmartForm.ts";
import { dateOf, dayOf } from "../seed/localTime.ts";

type Held = CustomAttributes[string] | undefined;

/** Older records hold the bare value. */
const unwrap = (held: Held) => (held && typeof held === "object" ? held : { value: held });

export const isEmptyAttribute = (held: Held): boolean => toText(unwrap(held).value) === "";

export const hasChoices = (held: Held): held is CustomAttributeValue & { value: unknown[] } =>
  Array.isArray(unwrap(held).value);

/** `isDocument` where the value is a signature or a filled form, whose `text` only tells it from others. */
export function describeAttribute(attributeId: string, held: Held, definition?: CustomAttributeDefinition) {
  const { value, ...known } = unwrap(held);
  const { TEXT, DATE, SIGNATURE, SMART_FORM } = ATTRIBUTE_FIELD_TYPE;
  const attribute = { attributeId, label: attributeId, fieldType: TEXT, ...known, ...definition };
  if (isForm(value)) attribute.fieldType = SMART_FORM;
  else if (typeof value === "string" && value.startsWith("data:image/")) attribute.fieldType = SIGNATURE;
  const { fieldType } = attribute;
  return {
    attribute,
    value,
    // These dates are 00:00 of the day in Malaysia, wherever the business is.
    text: fieldType === DATE && typeof value === "number" ? dateOf(dayOf(value)) : toText(value),
    isDocument: fieldType === SIGNATURE || fieldType === SMART_FORM,
  };
}

const isForm = (value: unknown): value is SmartFormAttributeValue =>
  typeof value === "object" && value !== null && !Array.isArray(value);

function toText(value: unknown): string {
  if (value === null || value === undefined) return "";
  if (Array.isArray(value)) return value.map(toText).sort().join(", ");
  if (typeof value === "boolean") return value ? "Yes" : "No";
  if (isForm(value)) return value.annotations?.length ? JSON.stringify(value) : "";
  return String(value).trim();
}
