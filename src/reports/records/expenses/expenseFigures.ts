// What the expense report makes of the answer of the reports service.

import type { Day } from "date-fns";
import type { ExpenseReportData, RecentExpense } from "../../../../contracts/records/ExpenseReport.ts";
import type { LANGUAGE } from "../../../core/texts/LANGUAGE.ts";
import { DATE_LOCALES } from "../../../core/time/DATE_LOCALES.ts";
import { DAY_NAME_TO_INDEX } from "../../../core/time/weekDays.ts";

/** "+20.0%"; undefined where one of the two is missing or 0. */
export function formatPeriodChange(
  current: number | undefined,
  previous: number | undefined,
): string | undefined {
  if (!current || !previous) return undefined;
  const change = ((current - previous) / previous) * 100;
  return `${change >= 0 ? "+" : ""}${change.toFixed(1)}%`;
}

const EXPENSE_CATEGORY_COLORS = [
  "#5470c6",
  "#91cc75",
  "#fac858",
  "#ee6666",
  "#73c0de",
  "#3ba272",
  "#fc8452",
  "#9a60b4",
  "#ea7ccc",
  "#4dc9f6",
  "#f7b733",
  "#c0392b",
  "#1abc9c",
  "#8e44ad",
  "#e67e22",
];

/** The largest first. A category keeps its colour when another one overtakes it. */
export const listCategorySlices = (byCategory: ExpenseReportData["byCategory"] = {}) =>
  Object.values(byCategory)
    .map(({ categoryName = "", categoryEmoji, amount }, place) => ({
      title: categoryEmoji ? `${categoryEmoji} ${categoryName}` : categoryName,
      value: amount,
      color: EXPENSE_CATEGORY_COLORS[place % EXPENSE_CATEGORY_COLORS.length],
    }))
    .sort((one, other) => other.value - one.value);

/** Instants are in seconds below this, and in milliseconds from it on. */
const FIRST_MILLISECONDS = 100_000_000_000;

/** By day in words, in the order of the list. */
export const groupByDay = (
  expenses: readonly RecentExpense[] = [],
  writeDay: (timestamp: number) => string,
): [day: string, expenses: RecentExpense[]][] => [
  ...Map.groupBy(expenses, ({ date, createdAt }) => {
    const time = date || createdAt;
    return time ? writeDay(time < FIRST_MILLISECONDS ? time : time / 1000) : "";
  }),
];

const WEEKDAYS: Partial<Record<string, Day>> = DAY_NAME_TO_INDEX;

/** The service names the days of the week in English, as "Mon". What it calls otherwise stays as it is. */
export function translateWeekday(day: string, language: LANGUAGE): string {
  const number = WEEKDAYS[day.toLowerCase()];
  return number === undefined ? day : DATE_LOCALES[language].localize.day(number, { width: "abbreviated" });
}
