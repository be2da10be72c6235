/*
 * Checks the rules for repeating, months, charts, ranking and scanned receipts as plain functions,
 * without a page or a service. The moments are fixed and given in a zone eight hours ahead of UTC,
 * so that a day or month taken from UTC by mistake gives another result.
 */
import { expect, test } from "vitest";
import { joinForecast } from "../../design-system/charts/drawings/joinForecast.ts";
import { describePattern, getNextOccurrence } from "./expenseRules.ts";
import { chartSummary, findMonth, listMonths, pickStripWindow, rankCategories, sumByDay } from "./months.ts";
import { findDocumentType, pickScannedFields } from "./receipts.ts";

const ZONE = "Asia/Kuala_Lumpur";
/**
 * Takes a local clock time and gives Unix seconds: "2026-03-10T20:00" is 12:00 UTC.
 */
const at = (clock: string) => Date.parse(`${clock}+08:00`) / 1000;
/**
 * Despite the Z, 20:00 is meant on the business's clock, as the expected moments below show.
 */
const MONTHLY = "DTSTART:20260310T200000Z\nRRULE:FREQ=MONTHLY;BYMONTHDAY=10;INTERVAL=1";

// An occurrence at this very moment does not count as the next. With COUNT=2 the rule has only 10
// March and 10 April, so at 20:00 on 10 April nothing is left.
test.each([
  ["at the moment of an occurrence", MONTHLY, "2026-03-10T20:00", at("2026-04-10T20:00")],
  ["a second before one", MONTHLY, "2026-04-10T19:59:59", at("2026-04-10T20:00")],
  ["of a rule that has run out", `${MONTHLY};COUNT=2`, "2026-04-10T20:00", undefined],
  ["of a rule that cannot be read", "every so often", "2026-04-10T20:00", undefined],
])("the next occurrence %s", (_, rule, now, next) => {
  expect(getNextOccurrence(rule, ZONE, at(now))).toBe(next);
});

test("a rule that cannot be read has no pattern", () => {
  expect(describePattern("every so often")).toBe("-");
});

test("months are those of the business's clock", () => {
  // It is still April in UTC.
  const ids = listMonths(at("2026-05-01T00:30"), ZONE).map(({ id }) => id);
  // Twelve months back, the running one and two ahead make 15.
  expect([ids.length, ids[0], ids.at(-1)]).toEqual([15, "2025-05", "2026-07"]);
  // The window of 7 starts 3 before the selected month, held between 0 and 8. So 0 starts at 0, 6
  // starts at 3, and 12 would start at 9 but is held at 8.
  const strips = [0, 6, 12].map((selected) => pickStripWindow(ids, selected));
  expect(strips.map((strip) => `${strip[0]} ${strip.at(-1)}`)).toEqual([
    "2025-05 2025-11",
    "2025-08 2026-02",
    "2026-01 2026-07",
  ]);
  // A month back from 31 March is February, because the day is set to 1 before months are added.
  expect(findMonth(at("2024-03-31T12:00"), ZONE, -1)).toEqual({
    id: "2024-02",
    fromDateTime: 1706716800,
    toDateTime: 1709222399,
    days: 29,
  });
});

test("the estimate adds what is forecast, while the month has days left", () => {
  // Day 1 adds nothing, day 2 its forecast of 20, day 3 its whole amount of 30 for want of a
  // separate forecast, and day 4 its 45. These 95 on top of 150 make 245.
  const dailySeries = {
    1: { amount: 100 },
    2: { amount: 50, forecastAmount: 20 },
    3: { amount: 30, isForecast: true },
    4: { amount: 30, forecastAmount: 45, isForecast: true },
  };
  const chart = (today?: number) => chartSummary({ totalAmount: 150, dailySeries }, 30, today);
  expect([2, 29, 30, undefined].map((today) => chart(today).estimate)).toEqual([
    245,
    245,
    undefined,
    undefined,
  ]);
  // The dashed line starts on day 2, the last real one, so that it meets the solid line.
  const dashed = joinForecast(chart(2).points).map(({ yProjected }) => yProjected);
  expect(dashed.slice(0, 5)).toEqual([undefined, 50, 30, 30, undefined]);
});

test("days are summed in the business's zone, and categories ranked by what they cost", () => {
  // Midnight on 2 February is still 1 February in UTC, yet both amounts belong to day 2.
  // Unrounded, 0.1 + 0.2 would not equal 0.3.
  const expenses = [
    { date: at("2026-02-02T00:00"), amount: 0.1 },
    { date: at("2026-02-02T23:59"), amount: 0.2 },
    { amount: 9 },
  ];
  const { points, total } = sumByDay(expenses, 28, ZONE);
  expect([points.length, points[0]?.y, points[1]?.y, total]).toEqual([28, 0, 0.3, 0.3]);
  const categories = [
    { categoryId: "a" },
    { name: "Without an id" },
    { categoryId: "b" },
    { categoryId: "c" },
  ];
  // The category without an id drops out; a and b both cost 0 and keep their order.
  const ranked = rankCategories(categories, { byCategory: { c: { amount: 5, count: 1 } } });
  expect(ranked.map(({ categoryId, amount }) => categoryId + amount)).toEqual(["c5", "a0", "b0"]);
});

test("documents are told from pictures, and a scan fills in only what it has read", () => {
  expect(["a.PDF", "a.docx?v=1", "a.xls", "a.jpg"].map(findDocumentType)).toEqual([
    "PDF",
    "DOCX",
    "XLS",
    undefined,
  ]);
  // The category name is dropped too, as it counts only together with an id.
  expect(
    pickScannedFields({ description: "", amount: 0, date: 0, categoryName: "Rent", suggestedTags: [] }),
  ).toEqual({});
});
