// Months as the business's clock has them, and what the charts show of one.
import { type CalendarDate, toCalendarDate } from "@internationalized/date";
import type { Expense, ExpenseCategory, ExpenseMonthlySummary } from "../../../contracts/records/Expense.ts";
import { TimeService } from "../../core/time/TimeService.ts";
import { roundTo2 } from "../../core/values/numbers.ts";

export interface Month {
  /** "2026-05". */
  id: string;
  /** Unix seconds of its first and its last second. */
  fromDateTime: number;
  toDateTime: number;
  days: number;
}

export interface DayPoint {
  x: number;
  y: number;
  projected: boolean;
}

const [MONTHS_BACK, MONTHS_AHEAD] = [12, 2];
const STRIP_LENGTH = 7;

/** The month of that moment, or one so many months later. */
export function findMonth(time: number, timeZone: string, months = 0): Month {
  const first = toCalendarDate(TimeService.toZonedDateTime(time, timeZone)).set({ day: 1 }).add({ months });
  const startOf = (day: CalendarDate) => day.toDate(timeZone).getTime() / 1000;
  return {
    id: first.toString().slice(0, 7),
    fromDateTime: startOf(first),
    toDateTime: startOf(first.add({ months: 1 })) - 1,
    days: first.calendar.getDaysInMonth(first),
  };
}

/** Those that can be looked at, the oldest first. */
export const listMonths = (now: number, timeZone: string): Month[] =>
  Array.from({ length: MONTHS_BACK + 1 + MONTHS_AHEAD }, (_, index) =>
    findMonth(now, timeZone, index - MONTHS_BACK),
  );

/** The selected one stands in the middle, but for near the ends. */
export function pickStripWindow<Item>(items: readonly Item[], selected: number): Item[] {
  const start = Math.max(0, Math.min(selected - Math.floor(STRIP_LENGTH / 2), items.length - STRIP_LENGTH));
  return items.slice(start, start + STRIP_LENGTH);
}

/** `today` is the day of the month, in the month that is running. Only that has an estimate, until its last day. */
export function chartSummary(summary: Partial<ExpenseMonthlySummary>, days: number, today?: number) {
  const { totalAmount: total = 0, dailySeries } = summary;
  let extra = 0;
  const points = listDays(days).map((x): DayPoint => {
    const { amount = 0, forecastAmount, isForecast = false } = dailySeries?.[x] ?? {};
    extra += forecastAmount ?? (isForecast ? amount : 0);
    return { x, y: amount, projected: isForecast };
  });
  return { points, total, estimate: today && today < days ? roundTo2(total + extra) : undefined };
}

/** Expenses without a date count nowhere. */
export function sumByDay(expenses: readonly Partial<Expense>[], days: number, timeZone: string) {
  const sums = new Map<number, number>();
  let total = 0;
  for (const { date, amount = 0 } of expenses) {
    if (!date) continue;
    const { day } = TimeService.toZonedDateTime(date, timeZone);
    sums.set(day, roundTo2((sums.get(day) ?? 0) + amount));
    total = roundTo2(total + amount);
  }
  return {
    points: listDays(days).map((x): DayPoint => ({ x, y: sums.get(x) ?? 0, projected: false })),
    total,
  };
}

/** The dearest first; equal ones keep their order. */
export const rankCategories = (
  categories: readonly ExpenseCategory[],
  summary: Partial<ExpenseMonthlySummary>,
) =>
  categories
    .flatMap(({ categoryId, name = "", emoji = "" }) =>
      categoryId ? { categoryId, name, emoji, amount: 0, count: 0, ...summary.byCategory?.[categoryId] } : [],
    )
    .sort((one, other) => other.amount - one.amount);

const listDays = (days: number) => Array.from({ length: days }, (_, index) => index + 1);
