/*
 * Checks how a payments search turns into service filters, a cache key and a time window. Each
 * test builds its search through describeList, with the same properties and Kuala Lumpur time, and
 * then looks at the filters, the key or the window read from the result.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import type { FilterToken } from "../../design-system/collection/logic/FilterQuery.ts";
import { describePaymentsList } from "./describePaymentsList.ts";

const token = (propertyKey: string, value: string | number, operator = "="): FilterToken => ({
  propertyKey,
  operator,
  value,
});
/**
 * The expected filter order below follows this list and not the order of the tokens. Of the two
 * window properties, createdBetween stands last and so wins over createdAt.
 */
const FILTERS = [
  { key: "createdAt", propertyLabel: "", isWindow: true },
  { key: "createdBetween", propertyLabel: "", isWindow: true },
  ...["status", "memberIds", "note", "purpose"].map((key) => ({ key, propertyLabel: "" })),
];
const describeList = (tokens: FilterToken[], more: { filterText?: string; ownUserId?: string } = {}) =>
  describePaymentsList({
    filteringProperties: FILTERS,
    filterQuery: { operation: "and", tokens },
    filterText: "",
    timeZone: "Asia/Kuala_Lumpur",
    ...more,
  });

test("filters go in a fixed order, the first of each key with a value, and an own-only member's own one last", () => {
  // Written in nearly the reverse of the expected order. The empty status must not hide the next
  // one, and PENDING must lose to PAID, which comes before it.
  const tokens = [
    token("purpose", "DEPOSIT"),
    token("note", "gift", ":"),
    token("memberIds", "priya", ":"),
    token("status", ""),
    token("status", "PAID", "!="),
    token("status", "PENDING"),
  ];
  const write = (ownUserId?: string) =>
    describeList(tokens, { filterText: "mei", ownUserId })
      .filters.map(({ key, operator, value }) => key + operator + JSON.stringify(value))
      .join(" ");
  // With an own user id, the token for priya is dropped and hafiz is appended at the end, so
  // nobody can widen the search to other members.
  expect(write()).toBe('freeTextSearch:"mei" status!="PAID" memberIds:"priya" note:"gift" purpose="DEPOSIT"');
  expect(write("hafiz")).toBe(
    'freeTextSearch:"mei" status!="PAID" note:"gift" purpose="DEPOSIT" memberIds:"hafiz"',
  );
});

const MAY_FIRST = Date.parse("2024-05-01T00:00+08:00") / 1000;

// Bounds snap to whole days: a minute past midnight with >= starts at midnight, and with < ends
// one second before it. Two full days end at 2 × 86,400 − 1 = 172,799 seconds after the start.
test.each([
  [[token("createdAt", MAY_FIRST + 60, ">=")], MAY_FIRST, Number.MAX_SAFE_INTEGER],
  [[token("createdAt", MAY_FIRST + 60, "<")], 0, MAY_FIRST - 1],
  [
    [token("createdAt", 5, ">="), token("createdBetween", "2024-05-01 - 2024-05-02")],
    MAY_FIRST,
    MAY_FIRST + 172_799,
  ],
])("the dates %j are the window and no filter", (tokens, fromDateTime, toDateTime) => {
  const { filters, filterKey, readWindow } = describeList(tokens);
  expect([filters, readWindow()]).toEqual([[], { fromDateTime, toDateTime }]);
  // The filters are empty either way, so the dates have to show in the key.
  expect(filterKey).not.toBe(describeList([]).filterKey);
});

test("the past seven days end now at each reading, under one key, and without a date the list has no end", () => {
  vi.useFakeTimers({ now: MAY_FIRST * 1000 });
  onTestFinished(() => void vi.useRealTimers());
  const tokens = [token("createdBetween", "P_7D")];
  const { filterKey, readWindow } = describeList(tokens);
  // The clock moves after readWindow was handed out, which proves that the end is worked out on
  // reading and not on describing.
  vi.advanceTimersByTime(60_000);
  expect(readWindow().toDateTime).toBe(MAY_FIRST + 60);
  expect(describeList(tokens).filterKey).toBe(filterKey);
  expect(describeList([]).readWindow()).toEqual({ fromDateTime: 0, toDateTime: Number.MAX_SAFE_INTEGER });
});
