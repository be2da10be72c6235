/*
 * Merges two sets of custom attributes, changing neither, and returns the merged set together with
 * lines for the values that found no place in it. Both sides are first turned into text, so they
 * are compared by how they read and not by how they are stored.
 */
import { ATTRIBUTE_FIELD_TYPE } from "../../contracts/customers.ts";
import type { CustomAttributeDefinition } from "../../contracts/records/CustomAttributeDefinition.ts";
import type { CustomAttributes } from "../../contracts/records/CustomAttributeValue.ts";
import { dateOf, dayOf } from "../seed/localTime.ts";

/** An attribute holds one value. Where both have one and they differ, the second becomes a line of the remarks. */
export function joinAttributes(
  into: CustomAttributes,
  from: CustomAttributes,
  definitions: CustomAttributeDefinition[],
) {
  const customAttributes = { ...into };
  const remarks: string[] = [];
  for (const [attributeId, held] of Object.entries(from)) {
    const definition = definitions.find((candidate) => candidate.attributeId === attributeId);
    const own = describe(into[attributeId], definition);
    const other = describe(held, definition);
    // The record is taken over as it was stored, label and type included, not as its text.
    if (own.text === "") customAttributes[attributeId] = held;
    else if (other.text !== "" && other.text !== own.text) {
      remarks.push(`${other.label ?? attributeId}: ${other.text}`);
    }
  }
  return { customAttributes, remarks };
}

function describe(held: CustomAttributes[string] | undefined, definition?: CustomAttributeDefinition) {
  // The definition is spread last, so its label and type win over those saved with the value. A
  // bare value, or null, has only the definition to go by.
  const { label, fieldType, value } =
    held && typeof held === "object" ? { ...held, ...definition } : { ...definition, value: held };
  const isDate = fieldType === ATTRIBUTE_FIELD_TYPE.DATE && typeof value === "number";
  return { label, text: isDate ? dateOf(dayOf(value)) : toText(value) };
}

function toText(value: unknown): string {
  if (value === null || value === undefined) return "";
  // Sorted, so that the same choices picked in another order do not count as a difference.
  if (Array.isArray(value)) return value.map(toText).sort().join(", ");
  if (typeof value === "boolean") return value ? "Yes" : "No";
  return typeof value === "object" ? JSON.stringify(value) : String(value).trim();
}
