/*
 * Builds the expense report of a period, in the business's time zone. Expenses that have fallen
 * due are booked first, then the period and the one it is compared with are read from the same
 * store. The list comes newest first, and the end of the counted days, the category names and the
 * recent expenses rely on that order. Times are in seconds and a period includes its last second,
 * whereas the end of the compared period is the first second after it.
 */
import {
  type CalendarDate,
  endOfMonth,
  fromAbsolute,
  getDayOfWeek,
  isSameDay,
  isSameMonth,
  toCalendarDate,
} from "@internationalized/date";
import type { Expense } from "../../contracts/records/Expense.ts";
import type {
  ExpenseReport,
  ExpenseReportData,
  ExpenseTotals,
} from "../../contracts/records/ExpenseReport.ts";
import type { ReportPeriod } from "../../contracts/reports.ts";
import type { PlatformTools } from "../defineService.ts";
import { expensesOf } from "../expenses/expenseShelves.ts";
import { bookDueExpenses } from "../expenses/occurrences.ts";
import { addAmounts, toCents } from "../money.ts";
import { Refusal } from "../Refusal.ts";
import { timeZoneOf } from "../timeZoneOf.ts";

const DAY = 86_400;
/** A longer period is grouped by month. */
const LONGEST_DAILY_PERIOD = 60 * DAY;
const RECENT_EXPENSES = 50;
/**
 * Indexed by what getDayOfWeek returns for "en-US", where Sunday is 0.
 */
const WEEKDAYS = ["Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"];

/** A day ends with what has been spent on it, so days that are still to come count only once something lies there. */
export function buildExpenseReport(
  { store, now }: Pick<PlatformTools, "store" | "now">,
  businessId: string,
  { fromDateTime: from, toDateTime: to, branchId }: ReportPeriod,
): ExpenseReport {
  // NaN and infinite times are refused too; a period of a single second is accepted.
  if (!(Number.isFinite(from) && Number.isFinite(to) && from <= to)) throw new Refusal(400, "Invalid period");
  const present = now();
  // Has to come before the lists are read, or expenses due by now would be missing from them.
  bookDueExpenses(store, businessId, present);
  const timeZone = timeZoneOf(store, businessId);
  const dayOf = (time: number) => toCalendarDate(fromAbsolute(time * 1000, timeZone));
  const list = (first: number, last: number) =>
    expensesOf(store).list(businessId, { from: first, to: last, branchId, newestFirst: true });

  const expenses = list(from, to);
  const before = findPeriodBefore(from, to, timeZone);
  // With the present on 10 March, a period up to the 31st ends on the 10th, or on the 20th if an
  // expense already lies there. A period wholly in the future keeps its first day.
  const lastSpent = Math.max(from, Math.min(to, present), expenses[0]?.date ?? from);
  const days = listDays(dayOf(from), dayOf(lastSpent));
  // The 1 makes up for the inclusive end, so that exactly 60 days are still daily.
  const isDaily = to + 1 - from <= LONGEST_DAILY_PERIOD;
  const labelOf = (day: CalendarDate) => day.toString().slice(0, isDaily ? 10 : 7);

  const spentIn = Map.groupBy(expenses, ({ date }) => labelOf(dayOf(date)));
  // The Set folds the days of a month into one label and keeps their order. A label without
  // expenses gets a point at 0.
  const points = [...new Set(days.map(labelOf))].map((x) => ({ x, y: addAmounts(spentIn.get(x) ?? []) }));
  let spent = 0;
  const [recurring = [], oneTime = []] = [true, false].map((isMade) =>
    expenses.filter(({ templateId }) => Boolean(templateId) === isMade),
  );
  // The compared period is read up to end - 1, as its end is exclusive. Its days are rounded
  // because a clock change makes one of them 23 or 25 hours long: 47 hours still count as 2 days.
  const data: ExpenseReportData = {
    ...addUp(expenses, days.length),
    previousPeriod: addUp(list(before.start, before.end - 1), Math.round((before.end - before.start) / DAY)),
    expenseTimeSeries: points,
    cumulativeTimeSeries: points.map(({ x, y }) => {
      // Rounded at each step, so that remainders such as that of 0.1 + 0.2 do not build up along
      // the series.
      spent = toCents(spent + y);
      return { x, y: spent };
    }),
    byCategory: addUpCategories(expenses),
    recurringAmount: addAmounts(recurring),
    recurringCount: recurring.length,
    oneTimeAmount: addAmounts(oneTime),
    oneTimeCount: oneTime.length,
    dayOfWeekPattern: averageWeekdays(expenses, days, dayOf),
    recentExpenses: expenses.slice(0, RECENT_EXPENSES).map(pickShown),
  };
  return {
    data,
    meta: {
      granularity: isDaily ? "daily" : "monthly",
      recordCount: expenses.length,
      recentExpensesLimit: RECENT_EXPENSES,
      generatedAt: present,
    },
  };
}

/** From the first of a month on, the rent is in it: it is compared with the month before, up to the same day. */
function findPeriodBefore(from: number, to: number, timeZone: string): { start: number; end: number } {
  const dayOf = (time: number) => toCalendarDate(fromAbsolute(time * 1000, timeZone));
  const toTime = (day: CalendarDate) => day.toDate(timeZone).getTime() / 1000;
  const [first, last] = [dayOf(from), dayOf(to)];
  // A start after the 1st, an end within the first week or a second month leads to the plain
  // comparison with as many days just before.
  if (first.day > 1 || last.day <= 7 || !isSameMonth(first, last)) {
    // Both ends count, hence the 1: 2 to 12 March is 11 days and goes back to 19 February.
    // Subtracting calendar days keeps the start at local midnight.
    return { start: toTime(first.subtract({ days: last.compare(first) + 1 })), end: from };
  }
  const isWhole = isSameDay(last, endOfMonth(last));
  // A whole February is compared with January up to the 31st, not the 28th. Otherwise the day is
  // clamped to the shorter month: 30 March gives 28 February, and the exclusive end is 1 March.
  const end = isWhole ? first : last.subtract({ months: 1 }).add({ days: 1 });
  return { start: toTime(first.subtract({ months: 1 })), end: toTime(end) };
}

function listDays(first: CalendarDate, last: CalendarDate): CalendarDate[] {
  const days = [first];
  for (let day = first.add({ days: 1 }); day.compare(last) <= 0; day = day.add({ days: 1 })) days.push(day);
  return days;
}

function addUp(expenses: Expense[], days: number): ExpenseTotals {
  const totalAmount = addAmounts(expenses);
  // Without expenses or days the divisor is 1, so the averages are 0 instead of NaN.
  return {
    totalAmount,
    expenseCount: expenses.length,
    avgPerExpense: toCents(totalAmount / (expenses.length || 1)),
    avgDailySpend: toCents(totalAmount / (days || 1)),
  };
}

/** Each under its latest name. */
function addUpCategories(expenses: Expense[]): ExpenseReportData["byCategory"] {
  const categories = [...Map.groupBy(expenses, ({ categoryId }) => categoryId)];
  return Object.fromEntries(
    categories.map(([id, own]) => {
      // Grouping keeps the order of the list, so the first entry is the newest only if the
      // expenses come in newest first.
      const { categoryName, categoryEmoji } = own[0] ?? {};
      return [id, { categoryName, categoryEmoji, amount: addAmounts(own) }];
    }),
  );
}

/** From Monday on. */
function averageWeekdays(
  expenses: Expense[],
  days: CalendarDate[],
  dayOf: (time: number) => CalendarDate,
): ExpenseReportData["dayOfWeekPattern"] {
  const weekdayOf = (day: CalendarDate) => getDayOfWeek(day, "en-US");
  const counts = Map.groupBy(days, weekdayOf);
  const spent = Map.groupBy(expenses, ({ date }) => weekdayOf(dayOf(date)));
  return [1, 2, 3, 4, 5, 6, 0].flatMap((weekday) => {
    const { length } = counts.get(weekday) ?? [];
    // Days without spending count as well: 60 and 0.2 on two Mondays average 30.1. For a weekday
    // that does not occur the division has no meaning, and the next line drops it.
    const avgAmount = toCents(addAmounts(spent.get(weekday) ?? []) / length);
    return length > 0 ? { day: WEEKDAYS[weekday] ?? "", avgAmount } : [];
  });
}

/**
 * Names the fields that recentExpenses shows; a field added to Expense stays out of the report
 * until it is listed in both halves.
 */
const pickShown = ({
  expenseId,
  date,
  createdAt,
  description,
  notes,
  templateId,
  categoryName,
  categoryEmoji,
  amount,
}: Expense) => ({
  expenseId,
  date,
  createdAt,
  description,
  notes,
  templateId,
  categoryName,
  categoryEmoji,
  amount,
});
