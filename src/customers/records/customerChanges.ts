// What a person edited, kept apart from the rest of the record, which others may have changed meanwhile.
import { replaceEqualDeep } from "@tanstack/react-query";
import type { Customer } from "../../../contracts/records/Customer.ts";

/** The edited fields alone. Custom attributes count one by one. */
export type CustomerChanges = Partial<Customer>;

export const layOverCustomer = (
  customer: Customer,
  { customAttributes, ...changes }: CustomerChanges,
): Customer => ({
  ...customer,
  ...changes,
  ...(customAttributes && { customAttributes: { ...customer.customAttributes, ...customAttributes } }),
});

/** Compares a form's record with the one that it was opened on. A field without a value equals one that is empty. */
export function findCustomerChanges(before: CustomerChanges, after: CustomerChanges): CustomerChanges {
  const { customAttributes, ...changes } = pickChanged(before, after);
  if (!customAttributes) return changes;
  const attributes = pickChanged(before.customAttributes ?? {}, customAttributes);
  return Object.keys(attributes).length > 0 ? { ...changes, customAttributes: attributes } : changes;
}

export const holdsChanges = (customer: Customer, changes: CustomerChanges): boolean =>
  Object.keys(findCustomerChanges(customer, changes)).length === 0;

/** Takes the changes back, and leaves alone what else has changed since. */
export function undoCustomerChanges(
  customer: Customer,
  changes: CustomerChanges,
  before: Customer,
): Customer {
  const { customAttributes = {}, ...fields } = changes;
  return {
    ...customer,
    ...pickLike<CustomerChanges>(before, fields),
    ...(changes.customAttributes && {
      customAttributes: {
        ...customer.customAttributes,
        ...pickLike(before.customAttributes ?? {}, customAttributes),
      },
    }),
  };
}

/** Of records that may hold any part of their fields. */
function pickChanged<Fields extends object>(before: Fields, after: Fields): Fields {
  const isChanged = ([key, value]: [string, unknown]) => !isSame(Reflect.get(before, key), value);
  return Object.fromEntries(Object.entries(after).filter(isChanged)) as Fields;
}

const pickLike = <Fields extends object>(source: Fields, wanted: object): Fields =>
  Object.fromEntries(Object.keys(wanted).map((key) => [key, Reflect.get(source, key)])) as Fields;

const isSame = (one: unknown, other: unknown) =>
  (isEmpty(one) && isEmpty(other)) || replaceEqualDeep(one, other) === one;

const isEmpty = (value: unknown) =>
  value === undefined || value === null || value === "" || (Array.isArray(value) && value.length === 0);
