/*
 * Turns the values of custom attributes into single lines of text, by the type of each field.
 * listAttributeTexts reads each attribute's entry from the record, has formatCustomAttributeValue
 * word it, and keeps only the attributes that yield some text. Translation and time formatting are
 * passed in by the caller.
 */
import type { TFunction } from "i18next";
import { ATTRIBUTE_FIELD_TYPE } from "../../../contracts/customers.ts";
import type { CustomAttributeDefinition } from "../../../contracts/records/CustomAttributeDefinition.ts";
import type { CustomAttributes } from "../../../contracts/records/CustomAttributeValue.ts";
import { DATE_FORMAT } from "../../core/time/DATE_FORMAT.ts";
import type { TimeZoneValue } from "../../core/time/useTimeZone.ts";
import { ATTRIBUTE_TIME_ZONE, readAttributeEntry } from "../../customers/records/attributeValues.ts";

type FormatTime = TimeZoneValue["formatTime"];

const { BOOLEAN, DATE, SIGNATURE, SMART_FORM, TEXT } = ATTRIBUTE_FIELD_TYPE;

/** Null for an empty value, and for what cannot be put into a line. */
export function formatCustomAttributeValue(
  value: unknown,
  fieldType: ATTRIBUTE_FIELD_TYPE,
  formatTime: FormatTime,
  t: TFunction,
): string | null {
  // Tests for these three values rather than for anything falsy, so that 0 and false go on and are
  // shown, false as the word for "No" in a boolean field.
  if (value === undefined || value === null || value === "") return null;
  if (fieldType === SIGNATURE || fieldType === SMART_FORM) return null;
  if (fieldType === BOOLEAN) return value ? t("Yes") : t("No");
  if (fieldType === DATE) {
    const timestamp = typeof value === "number" ? value : 0;
    // The zone is fixed for attributes instead of being left to formatTime, as a calendar date
    // must not move to a neighbouring day with the viewer's zone.
    return formatTime({ timestamp, overWriteTimeZone: ATTRIBUTE_TIME_ZONE, format: DATE_FORMAT.LEGACY_DATE });
  }
  // An empty array gives an empty text here, not null; listAttributeTexts drops both.
  return Array.isArray(value) ? value.join(", ") : String(value);
}

/** Those of the attributes for which the record holds something to show, each with that text. */
export const listAttributeTexts = (
  attributes: readonly CustomAttributeDefinition[],
  values: CustomAttributes | undefined,
  formatTime: FormatTime,
  t: TFunction,
) =>
  attributes.flatMap((attribute) => {
    const { value } = readAttributeEntry(values?.[attribute.attributeId]);
    // A definition without a field type is treated as plain text.
    const text = formatCustomAttributeValue(value, attribute.fieldType ?? TEXT, formatTime, t);
    return text ? [{ ...attribute, text }] : [];
  });
