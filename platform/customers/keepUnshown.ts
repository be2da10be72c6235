import { fromAbsolute, toCalendarDate } from "@internationalized/date";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { CustomerHistoryChange, FilledAttribute } from "../../contracts/records/CustomerHistoryEntry.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import type { CustomerDesk } from "./CustomerDesk.ts";
import { describeAttribute } from "./describeAttribute.ts";
import { isGenderKnown, joinRemarks } from "./joinCustomers.ts";
import { recordHistory } from "./recordHistory.ts";

/**
 * Adds to a combined record what it does not show of its originals. Contacts stay in the history, which hides them
 * from some members, and so do signatures and filled forms. The rest becomes lines of the remarks.
 */
export function keepUnshown(desk: CustomerDesk, combined: Customer, originals: Customer[]): Customer {
  const shown = describeFacts(desk, combined);
  const facts = originals
    .flatMap((original) => describeFacts(desk, original))
    .filter(({ label, text }) => text && !shown.some((fact) => fact.label === label && fact.text === text));
  const attributes = listOtherAttributes(desk, combined, originals);
  const remarks = [
    ...facts,
    ...attributes.flatMap(({ isDocument, attribute: { label }, text }) =>
      isDocument ? [] : { label, text },
    ),
  ].map(({ label, text }) => `${label}: ${text}`);

  const documents: FilledAttribute[] = attributes.flatMap(({ isDocument, attribute, value }) =>
    isDocument ? { attribute, value } : [],
  );
  const changed = { ...combined, note: remarks.reduce(joinRemarks, combined.note ?? "") };
  return recordHistory(desk, changed, {
    eventType: "customers-combine",
    changes: listOtherContacts(combined, originals),
    ...(documents.length > 0 && { context: { attributes: documents } }),
  });
}

const GENDERS = { male: "Male", female: "Female", nonBinary: "Non-binary", preferNotToSay: "" } as const;

function describeFacts({ store, businessId }: CustomerDesk, customer: Customer) {
  const { reference = "", birthday, gender } = customer;
  const timeZone = timeZoneOf(store, businessId);
  return [
    { label: "Reference", text: reference.trim() },
    {
      label: "Birthday",
      text: birthday ? toCalendarDate(fromAbsolute(birthday * 1000, timeZone)).toString() : "",
    },
    { label: "Gender", text: gender && isGenderKnown(customer) ? GENDERS[gender] : "" },
  ];
}

function listOtherAttributes({ store, businessId }: CustomerDesk, combined: Customer, originals: Customer[]) {
  const definitions =
    shelfOf(store, "customerAttributes").get(businessId, businessId)?.customerAttributesConfig ?? [];
  const describe = ({ customAttributes = {} }: Customer, attributeId: string) =>
    describeAttribute(
      attributeId,
      customAttributes[attributeId],
      definitions.find((definition) => definition.attributeId === attributeId),
    );
  const others = originals.flatMap((original) =>
    Object.keys(original.customAttributes ?? {}).map((attributeId) => describe(original, attributeId)),
  );
  return unique(
    others.filter((other) => other.text && !says(describe(combined, other.attribute.attributeId), other)),
    ({ attribute, text }) => attribute.attributeId + text,
  );
}

type DescribedAttribute = ReturnType<typeof describeAttribute>;

/** Of several choices, the combined record may have more. */
const says = (shown: DescribedAttribute, { value, text }: DescribedAttribute): boolean =>
  text === shown.text ||
  (Array.isArray(value) && value.every((choice) => [shown.value].flat().includes(choice)));

const CONTACTS = ["customerName", "customerPhoneNo", "customerEmail"] as const;

function listOtherContacts(combined: Customer, originals: Customer[]): CustomerHistoryChange[] {
  const others = originals.flatMap((original) =>
    CONTACTS.flatMap((field) => {
      const value = original[field];
      return value && value !== combined[field] ? { field, value } : [];
    }),
  );
  return unique(others, ({ field, value }) => field + value).map((before) => ({
    category: "profile",
    before,
  }));
}

const unique = <Item>(items: Item[], nameOf: (item: Item) => string): Item[] => [
  ...new Map(items.map((item) => [nameOf(item), item])).values(),
];
