// Filters records on the device, for lists that are loaded whole.
import { LIST_OPERATOR } from "../../../../contracts/lists.ts";
import { foldText } from "../../../../rules/foldText.ts";
import { type FilterQuery, type FilterToken, readTokenValue } from "./FilterQuery.ts";

/**
 * Returns a new array in the collection's order and leaves the given one untouched.
 */
export function filterCollectionByQuery<Item extends object>({
  query,
  collection,
}: {
  query: FilterQuery;
  collection: readonly Item[];
}): Item[] {
  // A filter that was just added has no value yet: the list stays as it is until there is one.
  const tests = query.tokens
    .map((token) => ({ ...token, value: readTokenValue(token) }))
    .filter(({ value }) => value !== undefined && value !== "")
    .map(toTest);
  // With "or", some() on an empty list of tests is false and would empty the list.
  if (tests.length === 0) return [...collection];
  return collection.filter((item) =>
    query.operation === "or" ? tests.some((test) => test(item)) : tests.every((test) => test(item)),
  );
}

type Test = (field: unknown) => boolean;

/**
 * Prepares the value once per token, as text and as number, so that only the field is read for
 * each record.
 */
function toTest({ propertyKey, operator, value }: FilterToken): (item: object) => boolean {
  const text = toText(value);
  const number = Number(value);
  const matches = OPERATOR_TESTS[operator]?.(text, number);
  if (!matches) {
    console.warn("Unknown operator:", operator);
    // Under "and" such a token leaves the result as it is.
    return () => true;
  }
  return (item) => matches(Reflect.get(item, propertyKey));
}

/**
 * Each entry takes the token's value first and gives back the test for a field.
 */
const OPERATOR_TESTS: Partial<Record<string, (text: string, number: number) => Test>> = {
  [LIST_OPERATOR.EQUALS]: (text, number) => (field) => equals(field, text, number),
  // A record without the field passes here, whereas LACKS below demands a known field.
  [LIST_OPERATOR.DIFFERS]: (text, number) => (field) => !equals(field, text, number),
  [LIST_OPERATOR.CONTAINS]: (text) => (field) => isKnown(field) && contains(field, text),
  [LIST_OPERATOR.LACKS]: (text) => (field) => isKnown(field) && !contains(field, text),
  // Comparisons with NaN are false, so a missing field fails all four of these.
  [LIST_OPERATOR.BELOW]: (text, number) => (field) => compare(field, text, number) < 0,
  [LIST_OPERATOR.AT_MOST]: (text, number) => (field) => compare(field, text, number) <= 0,
  [LIST_OPERATOR.ABOVE]: (text, number) => (field) => compare(field, text, number) > 0,
  [LIST_OPERATOR.AT_LEAST]: (text, number) => (field) => compare(field, text, number) >= 0,
  "^": (text) => (field) => [field].flat().some((entry) => toText(entry).startsWith(text)),
};

/**
 * 0, false and an empty list count as known.
 */
const isKnown = (field: unknown) => field !== undefined && field !== null && field !== "";

/**
 * A number field compares by value, so 120 equals "120"; others compare as lower-case text.
 */
const equals = (field: unknown, text: string, number: number) =>
  typeof field === "number" ? field === number : isKnown(field) && toText(field) === text;

/**
 * List entries must match whole: "sp" does not find the tag "spa", while in a text a part is
 * enough.
 */
const contains = (field: unknown, text: string) =>
  Array.isArray(field)
    ? field.some((entry) => toText(entry) === text)
    : foldText(toText(field)).includes(foldText(text));

/** Not a number where the two cannot be compared, so that no operator holds. */
function compare(field: unknown, text: string, number: number): number {
  if (!isKnown(field)) return Number.NaN;
  const fieldNumber = Number(field);
  // 80.5 against "100" gives -19.5. "03-15" is no number, so against "03" it is compared as text
  // and gives 1.
  if (typeof field === "number" || !(Number.isNaN(fieldNumber) || Number.isNaN(number))) {
    return fieldNumber - number;
  }
  const fieldText = toText(field);
  return fieldText < text ? -1 : Number(fieldText > text);
}

/** A tag of a discount or voucher is a record, told by its id. */
const toText = (value: unknown): string =>
  String(typeof value === "object" ? (Reflect.get(value ?? {}, "tagId") ?? "") : value).toLowerCase();
