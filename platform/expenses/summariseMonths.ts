/*
 * Sums up expenses for each calendar month of a requested range, without storing anything. The
 * range is checked first; then each month gathers its booked expenses and those occurrences of
 * recurring templates that are not booked yet, and groups both by day. Days and months begin and
 * end by the request's time zone, while the recurring rules follow the business's own. One `now`
 * serves the whole range and decides which days are forecasts.
 */
import { type CalendarDate, fromAbsolute, parseDate } from "@internationalized/date";
import type { ExpenseDay, ExpenseMonthlySummary } from "../../contracts/records/Expense.ts";
import type { SummariesRequest } from "../../contracts/services/ExpenseCalls.ts";
import { addAmounts } from "../money.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { expensesOf, templatesOf } from "./expenseShelves.ts";
import { listOccurrences } from "./occurrences.ts";

type Request = SummariesRequest & { branchId: string | undefined; now: number };

/**
 * Each month makes its own listings, so this also bounds the work of one request.
 */
const MOST_MONTHS = 120;

export function summariseMonths(store: RecordStore, request: Request): ExpenseMonthlySummary[] {
  const { first, count } = readMonths(request);
  return Array.from({ length: count }, (_, months) => summarise(store, request, first.add({ months })));
}

function readMonths({ fromMonth, toMonth, timezone }: Request) {
  try {
    const [first, last] = [parseDate(`${fromMonth}-01`), parseDate(`${toMonth}-01`)];
    // Both ends count: from 2025-11 to 2026-02 it is 12 + 2 - 11 + 1 = 4.
    const count = (last.year - first.year) * 12 + last.month - first.month + 1;
    // Fails for a zone that does not exist.
    first.toDate(timezone);
    if (count >= 1 && count <= MOST_MONTHS) return { first, count };
  } catch {
    // Refused like months in the wrong order.
  }
  // Reached both after an exception and when the count is out of range.
  throw new Refusal(400, "Invalid months or time zone");
}

function summarise(store: RecordStore, request: Request, month: CalendarDate): ExpenseMonthlySummary {
  const { businessId, branchId, timezone, now } = request;
  const startOf = (day: CalendarDate) => day.toDate(timezone).getTime() / 1000;
  const dayOf = ({ date }: { date: number }) => fromAbsolute(date * 1000, timezone).day;
  // `to` is the last second of the month, because listOccurrences includes its upper end. It
  // excludes its lower end, which is why `from - 1` is passed below: an occurrence at the first
  // midnight still counts.
  const [from, to] = [startOf(month), startOf(month.add({ months: 1 })) - 1];

  const expenses = expensesOf(store).list(businessId, { branchId, from, to });
  const ruleZone = timeZoneOf(store, businessId);
  // Starting no earlier than `bookedUntil` keeps an occurrence that has already become an expense
  // from being counted twice.
  const coming = templatesOf(store)
    .list(businessId, { branchId })
    .flatMap(({ rrule, amount, bookedUntil }) =>
      listOccurrences(rrule, ruleZone, Math.max(from - 1, bookedUntil), to).map((date) => ({ date, amount })),
    );

  // The day of the month is enough as a key, since both lists were asked for one month only.
  const [spentOn, dueOn] = [Map.groupBy(expenses, dayOf), Map.groupBy(coming, dayOf)];
  const dailySeries: Record<string, ExpenseDay> = {};
  for (let day = 1; day <= month.calendar.getDaysInMonth(month); day += 1) {
    const [spent = [], due = []] = [spentOn.get(day), dueOn.get(day)];
    // A day that has not begun gets an entry even when it is empty. With 30 booked and 20 due, its
    // amount is 50 and its forecast 20.
    if (startOf(month.set({ day })) > now) {
      dailySeries[day] = {
        amount: addAmounts([...spent, ...due]),
        forecastAmount: addAmounts(due),
        isForecast: true,
      };
    } else if (spent.length + due.length > 0) {
      // What falls due later today belongs to the estimate, but not yet to the day.
      dailySeries[day] = {
        amount: addAmounts(spent),
        forecastAmount: addAmounts(due) || undefined,
        isForecast: false,
      };
    }
  }
  // The totals and categories count booked expenses only, so the amounts of coming days can add up
  // to more than `totalAmount`.
  const categories = [...Map.groupBy(expenses, ({ categoryId }) => categoryId)];
  return {
    month: month.toString().slice(0, 7),
    totalAmount: addAmounts(expenses),
    dailySeries,
    byCategory: Object.fromEntries(
      categories.map(([id, own]) => [id, { amount: addAmounts(own), count: own.length }]),
    ),
  };
}
