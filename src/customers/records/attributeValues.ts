// How a record holds the values of its custom attributes.
import type { CustomAttributeDefinition } from "../../../contracts/records/CustomAttributeDefinition.ts";
import type {
  CustomAttributes,
  CustomAttributeValue,
} from "../../../contracts/records/CustomAttributeValue.ts";
import { DEFAULT_TIME_ZONE } from "../../core/time/DEFAULT_TIME_ZONE.ts";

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
