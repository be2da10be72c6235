// How every list call finds its page: one order, real keys, the filters of the wire.
import {
  FREE_TEXT_SEARCH,
  LIST_OPERATOR,
  type ListAnswer,
  type ListFilter,
  type ListKey,
  type ListRequest,
} from "../../contracts/lists.ts";
import type { Listing, ListRange } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import type { RecordFilter } from "../recordFilters.ts";

/**
 * Applies when the request names no page size; null counts as naming none.
 */
const DEFAULT_PAGE_SIZE = 200;

export interface ListRules {
  byName?: boolean;
  newestFirst?: boolean;
  /** Where free text is looked for; fields as in RecordFilter. */
  searchIn: string[];
  /** Where the records hold what a filter calls by another name. */
  fields?: Record<string, string[]>;
  /** What the caller may see at all, whatever the request says. */
  always?: RecordFilter[];
}

/**
 * Reads one record more than the page holds. The extra one is not returned and only shows that
 * another page follows: with a pageSize of 2 and five matches, three are read, two are returned,
 * and lastEvaluatedKey is the key of the second. The caller sends that key back to go on after it.
 */
export function answerList<Listed>(
  shelf: Listing<Listed>,
  scope: string,
  request: Partial<ListRequest> | undefined,
  rules: ListRules,
): ListAnswer<Listed> {
  const { branchId, fromDateTime, toDateTime, pagination, filters } = request ?? {};
  const size = readPageSize(pagination?.pageSize);
  // The range leaves out the key and the limit, because the count below uses it too: totalCount
  // covers every match, not just those from this page on.
  const range: ListRange = {
    byName: rules.byName,
    newestFirst: rules.newestFirst,
    from: fromDateTime,
    // Callers send 0 for an open end.
    to: toDateTime || undefined,
    branchId: branchId || undefined,
    filters: [
      ...(rules.always ?? []),
      ...readFilters(filters).map((filter) => toRecordFilter(filter, rules)),
    ],
  };
  const after = readKey(pagination?.lastEvaluatedKey);
  const found = shelf.listPlaced(scope, { ...range, after, limit: size + 1 });
  const page = found.slice(0, size);
  return {
    result: page.map(({ record }) => record),
    pagination: found.length > size ? { lastEvaluatedKey: page.at(-1)?.key } : {},
    totalCount: shelf.count(scope, range),
  };
}

/**
 * Free text is looked for in searchIn, a renamed key in the fields that the rules give for it, and
 * any other key in the field of that name. In the bookings list customerId thus reads customerIds.
 */
function toRecordFilter({ key, operator, value }: ListFilter, { searchIn, fields }: ListRules): RecordFilter {
  return { fields: key === FREE_TEXT_SEARCH ? searchIn : (fields?.[key] ?? [key]), operator, value };
}

const OPERATORS: readonly unknown[] = Object.values(LIST_OPERATOR);

function readFilters(filters: ListFilter[] | null | undefined): ListFilter[] {
  const list = filters ?? [];
  const isSound = ({ key, operator, value }: ListFilter) =>
    typeof key === "string" &&
    OPERATORS.includes(operator) &&
    ["string", "number", "boolean"].includes(typeof value);
  // Object() turns a null entry into an empty object, so it fails the check and is refused with
  // 400, where destructuring null would throw a TypeError.
  if (Array.isArray(list) && list.every((filter) => isSound(Object(filter)))) return list;
  throw new Refusal(400, "Invalid filters");
}

/**
 * Zero, negative numbers, fractions and numbers sent as text are refused, not rounded or
 * converted.
 */
function readPageSize(pageSize: number | null | undefined): number {
  const size = pageSize ?? DEFAULT_PAGE_SIZE;
  if (Number.isSafeInteger(size) && size > 0) return size;
  throw new Refusal(400, "Invalid page size");
}

function readKey(key: ListKey | null | undefined): ListKey | undefined {
  if (key === undefined || key === null) return undefined;
  // The name may be left out, but a null name is refused, since typeof null is "object".
  const isNamed = ["string", "undefined"].includes(typeof key.name);
  if (typeof key.at === "number" && typeof key.id === "string" && isNamed) return key;
  throw new Refusal(400, "Invalid lastEvaluatedKey");
}
