// The rows that say what the website's booking form asks, and in which order.

import { ATTRIBUTE_FIELD_TYPE } from "../../../contracts/customers.ts";
import type {
  BookingWebsiteClientSettings,
  BookingWebsiteFormField,
} from "../../../contracts/records/BookingWebsiteClientSettings.ts";
import type { CustomAttributeDefinition } from "../../../contracts/records/CustomAttributeDefinition.ts";
import { joinParts } from "../../core/services/recordChanges.ts";

/** What every customer can be asked. The flags say the same in older documents. */
export const SYSTEM_FIELDS = [
  { fieldId: "phone", flag: "bf_cPhone", i18nLabel: "CustomerPhoneNumber" },
  { fieldId: "name", flag: "bf_cName", i18nLabel: "CustomerName" },
  { fieldId: "email", flag: "bf_cEmail", i18nLabel: "CustomerEmail" },
] as const;

type Rows = readonly BookingWebsiteFormField[];

/** What the website cannot ask. */
const UNUSABLE: ATTRIBUTE_FIELD_TYPE[] = [ATTRIBUTE_FIELD_TYPE.SIGNATURE, ATTRIBUTE_FIELD_TYPE.SMART_FORM];

export const keyOf = ({ fieldType, fieldId }: BookingWebsiteFormField) => `${fieldType}-${fieldId}`;

export const isUsable = ({ status, fieldType }: CustomAttributeDefinition) =>
  status === "active" && !UNUSABLE.includes(fieldType);

/** What the rows say of them, in the flags: the site may still read those. */
export function toFlags(rows: readonly BookingWebsiteFormField[]): BookingWebsiteClientSettings {
  const flags = SYSTEM_FIELDS.flatMap(({ fieldId, flag }) => {
    const row = rows.find((candidate) => candidate.fieldType === "system" && candidate.fieldId === fieldId);
    const visibility = row?.visibility ?? "hide";
    return [
      [flag, visibility !== "hide"],
      [`${flag}Required`, visibility === "required"],
    ];
  });
  return Object.fromEntries(flags);
}

/** The rows with those that they lack, which the website does not ask so far. */
export function completeRows(
  rows: readonly BookingWebsiteFormField[],
  systemFields: readonly { fieldId: string }[],
  attributes: readonly CustomAttributeDefinition[],
): BookingWebsiteFormField[] {
  const candidates = [
    ...systemFields.map(({ fieldId }) => ({ fieldId, fieldType: "system" as const })),
    ...attributes.map(({ attributeId }) => ({ fieldId: attributeId, fieldType: "custom" as const })),
  ].map((field) => ({ ...field, visibility: "hide" as const }));
  return addMissing(rows, candidates);
}

function addMissing(rows: Rows, candidates: Rows): BookingWebsiteFormField[] {
  const known = new Set(rows.map(keyOf));
  return [...rows, ...candidates.filter((row) => !known.has(keyOf(row)))];
}

/** What two people have edited. The hidden rows that completed the list are nobody's edit. */
export function joinRows(before: Rows = [], stored: Rows = [], typed: Rows = []): BookingWebsiteFormField[] {
  const hidden = typed.filter(({ visibility }) => visibility === "hide");
  const [known, kept] = [addMissing(before, hidden), addMissing(stored, hidden)];
  return joinParts(known, kept, [...typed], { idOf: keyOf });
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
