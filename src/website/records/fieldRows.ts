// The rows that say what the website's booking form asks, and in which order.

import { ATTRIBUTE_FIELD_TYPE } from "../../../contracts/customers.ts";
import type { BookingWebsiteFormField } from "../../../contracts/records/BookingWebsiteClientSettings.ts";
import type { CustomAttributeDefinition } from "../../../contracts/records/CustomAttributeDefinition.ts";

/** What every customer can be asked. The flags say the same in older documents, and the site may still read them. */
export const SYSTEM_FIELDS = [
  { fieldId: "phone", flag: "bf_cPhone", i18nLabel: "CustomerPhoneNumber" },
  { fieldId: "name", flag: "bf_cName", i18nLabel: "CustomerName" },
  { fieldId: "email", flag: "bf_cEmail", i18nLabel: "CustomerEmail" },
] as const;

/** What the website cannot ask. */
const UNUSABLE: ATTRIBUTE_FIELD_TYPE[] = [ATTRIBUTE_FIELD_TYPE.SIGNATURE, ATTRIBUTE_FIELD_TYPE.SMART_FORM];

export const keyOf = ({ fieldType, fieldId }: BookingWebsiteFormField) => `${fieldType}-${fieldId}`;

export const isUsable = ({ status, fieldType }: CustomAttributeDefinition) =>
  status === "active" && !UNUSABLE.includes(fieldType);

/** The rows with those that they lack, which the website does not ask so far. */
export function completeRows(
  rows: readonly BookingWebsiteFormField[],
  systemFields: readonly { fieldId: string }[],
  attributes: readonly CustomAttributeDefinition[],
): BookingWebsiteFormField[] {
  const known = new Set(rows.map(keyOf));
  const candidates = [
    ...systemFields.map(({ fieldId }) => ({ fieldId, fieldType: "system" as const })),
    ...attributes.map(({ attributeId }) => ({ fieldId: attributeId, fieldType: "custom" as const })),
  ].map((field) => ({ ...field, visibility: "hide" as const }));
  return [...rows, ...candidates.filter((row) => !known.has(keyOf(row)))];
}

/** Hidden rows stand behind all others. */
export function changeVisibility(
  rows: readonly BookingWebsiteFormField[],
  changed: BookingWebsiteFormField,
  visibility: BookingWebsiteFormField["visibility"],
): BookingWebsiteFormField[] {
  const next = rows.map((row) => (keyOf(row) === keyOf(changed) ? { ...row, visibility } : row));
  return [
    ...next.filter((row) => row.visibility !== "hide"),
    ...next.filter((row) => row.visibility === "hide"),
  ];
}
