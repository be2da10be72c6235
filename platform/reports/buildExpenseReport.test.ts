/*
 * Runs the report against one shared platform whose present is fixed at the evening of 10 March
 * 2026. The expenses are stored once, before the tests, and lie close to the borders that decide
 * what a period includes. Expected sums therefore depend on all of them together: another expense
 * in these months can change several tests.
 */
import { afterAll, expect, onTestFinished, test } from "vitest";
import type { Expense } from "../../contracts/records/Expense.ts";
import { createPlatform } from "../createPlatform.ts";
import { putExpense, templatesOf } from "../expenses/expenseShelves.ts";
import { found } from "../services/found.ts";
import { shelfOf } from "../shelfOf.ts";
import { buildExpenseReport } from "./buildExpenseReport.ts";

/**
 * Reads the clock as local time at UTC+8 and gives seconds, the unit of the report's times.
 */
const at = (clock: string) => Date.parse(`${clock}+08:00`) / 1000;
const now = () => at("2026-03-10T20:00");
const platform = createPlatform({ now });
afterAll(() => platform.close());

const businessId = "seri-melati";
const branchId = "new-branch";

/**
 * The clock also serves as id and description, so an expectation can name an expense by its time.
 */
const spend = (clock: string, amount: number, fields: Partial<Expense> = {}) =>
  putExpense(platform.store, {
    businessId,
    branchId,
    expenseId: clock,
    description: clock,
    categoryId: "tea",
    categoryName: "Tea",
    amount,
    date: at(clock),
    ...fields,
  });
spend("2026-01-31T12:00", 7);
// This one and the next lie a minute apart, on either side of the end of 18 February. Which of
// them is counted shows where a compared period stops.
spend("2026-02-18T23:59", 1000);
spend("2026-02-19T00:00", 100);
spend("2026-03-01T00:00", 0.1);
spend("2026-03-09T23:59", 0.2, { categoryId: "rent", categoryName: "Rent" });
spend("2026-03-10T09:00", 59.7, { categoryName: "Green tea" });
// Booked up to 1 March and due monthly from the 2nd, it yields a single expense of 60 by the
// present; the next would fall in April.
templatesOf(platform.store).put(businessId, "towels", {
  businessId,
  branchId,
  templateId: "towels",
  description: "Towels",
  categoryId: "tea",
  categoryName: "Tea",
  amount: 60,
  bookedUntil: at("2026-03-01T00:00"),
  rrule: "DTSTART:20260302T000000Z\nRRULE:FREQ=MONTHLY",
});

const report = (from: string, to: string) =>
  buildExpenseReport({ store: platform.store, now }, businessId, {
    fromDateTime: at(`${from}T00:00`),
    toDateTime: at(`${to}T23:59:59`),
    branchId,
  });

test("a period has every day up to today, what was due by itself, and the period before it", () => {
  const { data, meta } = report("2026-03-01", "2026-03-10");
  // 0.1 + 60 + 0.2 + 59.7 is 120: 30 for each of 4 expenses, 12 for each of 10 days. Tea takes its
  // name from the expense of 10 March, the latest.
  expect(data).toMatchObject({
    totalAmount: 120,
    expenseCount: 4,
    avgPerExpense: 30,
    avgDailySpend: 12,
    previousPeriod: { totalAmount: 0, expenseCount: 0, avgPerExpense: 0, avgDailySpend: 0 },
    byCategory: { tea: { categoryName: "Green tea", amount: 119.8 }, rent: { amount: 0.2 } },
    recurringAmount: 60,
    recurringCount: 1,
    oneTimeAmount: 60,
    oneTimeCount: 3,
  });
  expect(data.expenseTimeSeries).toHaveLength(10);
  expect(data.expenseTimeSeries.filter(({ y }) => y)).toEqual([
    { x: "2026-03-01", y: 0.1 },
    { x: "2026-03-02", y: 60 },
    { x: "2026-03-09", y: 0.2 },
    { x: "2026-03-10", y: 59.7 },
  ]);
  expect(data.cumulativeTimeSeries.at(-1)).toEqual({ x: "2026-03-10", y: 120 });
  // Two of each of these three days.
  expect(data.dayOfWeekPattern.filter(({ avgAmount }) => avgAmount)).toEqual([
    { day: "Mon", avgAmount: 30.1 },
    { day: "Tue", avgAmount: 29.85 },
    { day: "Sun", avgAmount: 0.05 },
  ]);
  expect(data.recentExpenses[0]).toMatchObject({ description: "2026-03-10T09:00", amount: 59.7 });
  expect(meta).toMatchObject({ granularity: "daily", recordCount: 4 });
});

test("a month that has just begun is averaged over the days that have passed", () => {
  // 120 is divided by the 10 days up to the present, not by 31.
  expect(report("2026-03-01", "2026-03-31").data.avgDailySpend).toBe(12);
  // Nothing lies in April yet, and an average over no expenses has to be 0, not NaN.
  expect(report("2026-04-01", "2026-04-02").data).toMatchObject({ totalAmount: 0, avgPerExpense: 0 });
});

// In turn: 1 to 18 February; all of February, as it has no 30th; all of January; 25 to 31 January;
// and the 11 days from 19 February to 1 March, which give 100 + 0.1.
test.each([
  ["the same days of the month before", "2026-03-01", "2026-03-18", 1000],
  ["all of it, if it is shorter", "2026-03-01", "2026-03-30", 1100],
  ["all of it for a whole month", "2026-02-01", "2026-02-28", 7],
  ["the days before it, for a week", "2026-02-01", "2026-02-07", 7],
  ["the days before it, if it begins later", "2026-03-02", "2026-03-12", 100.1],
])("a period is compared with %s", (_, from, to, totalAmount) => {
  expect(report(from, to).data.previousPeriod.totalAmount).toBe(totalAmount);
});

test("where the clocks change, two days are still compared with two", () => {
  const businesses = shelfOf(platform.store, "businesses");
  const business = found(businesses.get(businessId, businessId));
  // The platform is shared, so the business gets its own time zone back even if the test fails.
  onTestFinished(() => void businesses.put(businessId, businessId, business));
  businesses.put(businessId, businessId, { ...business, timeZone: "Europe/London" });
  const inLondon = (clock: string) => Date.parse(`2025-03-${clock}`) / 1000;
  // London's clocks go forward on 30 March 2025, so that day has 23 hours and the 31st begins at
  // +01:00. Stepping back by hours instead of calendar days would miss the midnight of the 28th.
  for (const midnight of ["28T00:00Z", "29T00:00Z", "30T00:00Z", "31T00:00+01:00"]) {
    spend(midnight, 100, { date: inLondon(midnight) });
  }
  const { data } = buildExpenseReport({ store: platform.store, now }, businessId, {
    fromDateTime: inLondon("30T00:00Z"),
    toDateTime: inLondon("31T23:59:59+01:00"),
    branchId,
  });
  expect(data).toMatchObject({ totalAmount: 200, previousPeriod: { totalAmount: 200, avgDailySpend: 100 } });
});

test("61 days are grouped by month", () => {
  // 22 days of January, 28 of February and 10 of March make 60, the longest period still shown by
  // day.
  expect(report("2026-01-10", "2026-03-10").meta.granularity).toBe("daily");
  const { data, meta } = report("2026-01-09", "2026-03-10");
  expect(meta.granularity).toBe("monthly");
  expect(data.expenseTimeSeries).toEqual([
    { x: "2026-01", y: 7 },
    { x: "2026-02", y: 1100 },
    { x: "2026-03", y: 120 },
  ]);
});
