/*
 * Checks how filter tokens become ranges of time, filters for the services and a selection made on
 * the device. Tables of cases cover the operators and the notations of a date, and single tests
 * cover how several tokens work together. The clock is faked for each test, because some date
 * values are read relative to the present.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { getDateRangeFromTokens, parseDateOperatorIntoFilter } from "./dateFilters.ts";
import { filterCollectionByQuery } from "./filterCollectionByQuery.ts";
import {
  getFilterCacheKey,
  getNumberFiltersFromTokens,
  getStringFiltersFromTokens,
  parseFreeTextSearchIntoFilter,
} from "./listFilters.ts";

const timeZone = "Asia/Kuala_Lumpur";
/**
 * Number.MAX_SAFE_INTEGER written out, the end of a range that is open above.
 */
const LATEST = 9007199254740991;
/**
 * Date.parse gives milliseconds, the ranges are in seconds.
 */
const seconds = (time: string) => Date.parse(time) / 1000;

beforeEach(() => {
  vi.useFakeTimers({ now: Date.parse("2024-03-15T15:30:00+08:00") }); // a Friday
});
// Real timers and the console come back even after a failed test.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * Puts all given pairs on one property, so that several of them narrow a single range.
 */
const toRange = (...picked: [operator: string, value: string | number][]) =>
  getDateRangeFromTokens({
    tokens: picked.map(([operator, value]) => ({ propertyKey: "createdAt", operator, value })),
    propertyName: "createdAt",
    timeZone,
  });

test.each([
  ["=", 1710432000, 1710518399],
  [">", 1710518400, LATEST],
  [">=", 1710432000, LATEST],
  ["<", 0, 1710431999],
  ["<=", 0, 1710518399],
])("a day and %s are the seconds from %d to %d", (operator, start, end) => {
  // 1710460000 lies within the day, 28000 seconds after its start, and yet stands for the whole
  // day. The same number as text must read alike.
  expect(toRange([operator, 1710460000])).toEqual({ start, end });
  expect(toRange([operator, "1710460000"])).toEqual({ start, end });
});

// The T_ rows give the whole week, Sunday to Saturday, or month around the faked day. The P_ and
// F_ rows reach back or ahead from the faked moment and keep its time of day. Two days in the
// wrong order give the same range as in the right one.
test.each([
  ["T_3W", "2024-03-10T00:00:00+08:00", "2024-03-16T23:59:59+08:00"],
  ["T_1M", "2024-03-01T00:00:00+08:00", "2024-03-31T23:59:59+08:00"],
  ["P_7D", "2024-03-08T15:30:00+08:00", "2024-03-15T15:30:00+08:00"],
  ["F_1M", "2024-03-15T15:30:00+08:00", "2024-04-15T15:30:00+08:00"],
  ["2024-02-28 - 2024-02-29", "2024-02-28T00:00:00+08:00", "2024-02-29T23:59:59+08:00"],
  ["2024-02-29 - 2024-02-28", "2024-02-28T00:00:00+08:00", "2024-02-29T23:59:59+08:00"],
  ["2024-02-29", "2024-02-29T00:00:00+08:00", "2024-02-29T23:59:59+08:00"],
  ['{"start":1710432000,"end":1710518399}', "2024-03-15T00:00:00+08:00", "2024-03-15T23:59:59+08:00"],
])("%s is from %s to %s", (value, start, end) => {
  expect(toRange(["=", value])).toEqual({ start: seconds(start), end: seconds(end) });
});

test("a value that is no date filters nothing, alone or beside another", () => {
  const unreadable = [
    "",
    "soon",
    "2024-13-45",
    "2024-03-15 - soon",
    "{}",
    '{"start":null}',
    "{",
    "T_1Y",
    0,
    -5,
  ];
  // The second argument names the failing value in the report, which the loop would otherwise
  // hide.
  for (const value of unreadable) expect(toRange(["=", value]), String(value)).toBeNull();
  // The unreadable token adds no range, so the other one stands as if alone.
  expect(toRange(["=", "soon"], [">=", 1710460000])).toEqual({ start: 1710432000, end: LATEST });
  expect(parseDateOperatorIntoFilter({ tokens: [], propertyName: "createdAt", timeZone })).toEqual([]);
});

test("several dates leave what they share, and a range the wrong way round is turned", () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  // The later start and the earlier end win: the first token leaves the end open, the second the
  // start.
  expect(toRange([">=", 1710460000], ["<=", "2024-03-20"])).toEqual({
    start: 1710432000,
    end: seconds("2024-03-20T23:59:59+08:00"),
  });
  expect(toRange(["=", '{"start":20,"end":10}'])).toEqual({ start: 10, end: 20 });
  // Counts both calls above: the turned range warns, the two that merely overlap do not.
  expect(warn).toHaveBeenCalledOnce();
});

test("the services get the first value of each property, as text or number", () => {
  // balance and note come twice, to show that the first token decides: "<" 90 is ignored, and the
  // empty first note is not replaced by "late".
  const tokens = [
    { propertyKey: "tags", operator: ":", value: "vip ", filterExpression: "contains(#tags, :tags)" },
    { propertyKey: "balance", operator: ">=", value: "12" },
    { propertyKey: "balance", operator: "<", value: "90" },
    { propertyKey: "credit", operator: "=", value: "much" },
    { propertyKey: "note", operator: ":", value: "" },
    { propertyKey: "note", operator: ":", value: "late" },
  ];
  // The result follows the order of propertyNames, not that of the tokens. The blank behind "vip"
  // is gone, and filterExpression is passed on.
  expect(getStringFiltersFromTokens({ tokens, propertyNames: ["note", "balance", "tags"] })).toEqual([
    { key: "balance", operator: ">=", value: "12" },
    { key: "tags", operator: ":", value: "vip", filterExpression: "contains(#tags, :tags)" },
  ]);
  // "much" is no number, so credit yields no filter, while the text "12" becomes 12.
  const numbers = getNumberFiltersFromTokens({ tokens, propertyNames: ["credit", "balance"] });
  expect(numbers).toEqual([{ key: "balance", operator: ">=", value: 12 }]);
  // Missing tokens give undefined here, not an empty list.
  expect(getStringFiltersFromTokens({ tokens: undefined, propertyNames: ["note"] })).toBeUndefined();
  const search = (filterText: string) =>
    parseFreeTextSearchIntoFilter({ filterText, propertyName: "freeTextSearch" });
  expect(search("  ")).toEqual([]);
  expect(search(" 1766900 ")).toEqual([{ key: "freeTextSearch", operator: ":", value: "1766900" }]);
  // The key is compared as text, so unlike toEqual it also fixes the order of the properties.
  expect([getFilterCacheKey([]), getFilterCacheKey(numbers)]).toEqual([
    "nofilter",
    '[{"key":"balance","value":12,"operator":">="}]',
  ]);
});

/**
 * The records differ on purpose: tags are records, plain texts or absent from the list, and c has
 * neither a name nor a price.
 */
const offers = [
  { id: "a", name: "Deep Massage", status: "active", price: 120, tags: [{ tagId: "spa", label: "Spa" }] },
  { id: "b", name: "Facial", status: "inactive", price: 80.5, tags: ["spa", "face"], isOnline: true },
  { id: "c", status: "active", birthday: "03-15", tags: [] },
];

// The last column joins the ids that remain. Excluding "mass" leaves b alone, because c has no
// name to look in, while c with its empty tags does pass "!:" for "face". The blank in the last
// row is trimmed away and so filters nothing.
test.each([
  ["status", "=", "Active", "ac"],
  ["status", "!=", "active", "b"],
  ["name", ":", "MASS ", "a"],
  ["name", "!:", "mass", "b"],
  ["name", "^", "fac", "b"],
  ["tags", ":", "spa", "ab"],
  ["tags", ":", "sp", ""],
  ["tags", "!:", "face", "ac"],
  ["price", "=", "120", "a"],
  ["price", ":", "80", "b"],
  ["price", ">=", "90", "a"],
  ["price", "<", 100, "b"],
  ["birthday", ">=", "03", "c"],
  ["birthday", "<=", "02", ""],
  ["isOnline", "=", "true", "b"],
  ["name", ":", " ", "abc"],
])("on the device, %s %s %s leaves %s", (propertyKey, operator, value, expected) => {
  const query = { operation: "and", tokens: [{ propertyKey, operator, value }] } as const;
  // The const assertion makes the tokens read-only, so they are copied into the plain array that
  // the query's type asks for.
  const left = filterCollectionByQuery({
    query: { ...query, tokens: [...query.tokens] },
    collection: offers,
  });
  expect(left.map(({ id }) => id).join("")).toBe(expected);
});

test("one of several filters is enough where the query says so, and an unknown one is told once", () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  // The first token fits a and the second b: two records with "or", none with "and".
  const tokens = [
    { propertyKey: "name", operator: "^", value: "deep" },
    { propertyKey: "status", operator: "=", value: "inactive" },
  ];
  expect(filterCollectionByQuery({ query: { operation: "or", tokens }, collection: offers })).toHaveLength(2);
  expect(filterCollectionByQuery({ query: { operation: "and", tokens }, collection: offers })).toEqual([]);
  const unknown = [{ propertyKey: "name", operator: "~", value: "x" }];
  expect(
    filterCollectionByQuery({ query: { operation: "and", tokens: unknown }, collection: offers }),
  ).toEqual(offers);
  // Once for the token and not once for each of the three records, since the operator is looked up
  // before the records are gone through.
  expect(warn).toHaveBeenCalledExactlyOnceWith("Unknown operator:", "~");
});
