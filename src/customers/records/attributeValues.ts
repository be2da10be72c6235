// How a record holds the values of its custom attributes, and how they are written.
import type { TFunction } from "i18next";
import { ATTRIBUTE_FIELD_TYPE } from "../../../contracts/customers.ts";
import type { CustomAttributeDefinition } from "../../../contracts/records/CustomAttributeDefinition.ts";
import type {
  CustomAttributes,
  CustomAttributeValue,
} from "../../../contracts/records/CustomAttributeValue.ts";
import { timestampToCalendarDate } from "../../core/time/calendarDates.ts";
import { DEFAULT_TIME_ZONE } from "../../core/time/DEFAULT_TIME_ZONE.ts";

const { BOOLEAN, DATE, SIGNATURE, SMART_FORM } = ATTRIBUTE_FIELD_TYPE;

/** Dates are kept as 00:00 of the day in this zone, wherever the business is, and have to be read back in it. */
export const ATTRIBUTE_TIME_ZONE = DEFAULT_TIME_ZONE;

type AttributeEntry = CustomAttributes[string] | undefined;

/** Those in use, in the order in which the business has put them. */
export const listActiveAttributes = (
  attributes: readonly CustomAttributeDefinition[],
): CustomAttributeDefinition[] =>
  attributes.filter(({ attributeId, status }) => attributeId && status === "active");

/** Older records hold the value without its type: bare, or wrapped. */
export const readAttributeEntry = (entry: AttributeEntry): Partial<CustomAttributeValue> =>
  typeof entry === "object" && entry !== null && ("fieldType" in entry || "value" in entry)
    ? entry
    : { value: entry };

export const describeAttributeValue = (
  { fieldType, label, emoji }: CustomAttributeDefinition,
  value: unknown,
): CustomAttributeValue => ({ fieldType, label, ...(emoji && { emoji }), value });

/** Empty where nothing is held. */
export function formatAttributeValue(
  value: unknown,
  fieldType: ATTRIBUTE_FIELD_TYPE,
  words: { yes: string; no: string },
): string {
  if (value === undefined || value === null || value === "") return "";
  if (fieldType === BOOLEAN) return value ? words.yes : words.no;
  if (fieldType === DATE && typeof value === "number") {
    return value
      ? timestampToCalendarDate({ timestamp: value, timeZone: ATTRIBUTE_TIME_ZONE }).toString()
      : "";
  }
  return Array.isArray(value) ? value.join(", ") : String(value);
}

/** Those of the attributes for which the record holds something that fits into a line, each with that text. */
export const listAttributeTexts = (
  attributes: readonly CustomAttributeDefinition[],
  values: CustomAttributes | undefined,
  t: TFunction,
) =>
  attributes.flatMap((attribute) => {
    const { attributeId, fieldType } = attribute;
    if (fieldType === SIGNATURE || fieldType === SMART_FORM) return [];
    const { value } = readAttributeEntry(values?.[attributeId]);
    const text = formatAttributeValue(value, fieldType, { yes: t("Yes"), no: t("No") });
    return text ? [{ ...attribute, text }] : [];
  });
