import { ATTRIBUTE_FIELD_TYPE } from "../../../../contracts/customers.ts";
import { timestampToCalendarDate } from "../../../core/time/calendarDates.ts";
import { ATTRIBUTE_TIME_ZONE } from "../../records/attributeValues.ts";

/** What a record holds for one of the business's own fields, as a line of text. */
export function formatAttributeValue(value: unknown, fieldType: ATTRIBUTE_FIELD_TYPE): string {
  if (value === undefined || value === null || value === "") return "-";
  if (fieldType === ATTRIBUTE_FIELD_TYPE.BOOLEAN) return value ? "✓" : "-";
  if (fieldType === ATTRIBUTE_FIELD_TYPE.DATE && typeof value === "number") {
    return value
      ? timestampToCalendarDate({ timestamp: value, timeZone: ATTRIBUTE_TIME_ZONE }).toString()
      : "-";
  }
  return Array.isArray(value) ? value.join(", ") : String(value);
}
