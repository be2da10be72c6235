/*
 * Draws a list of months and a list of years that show the focused date of the calendar. A choice
 * writes a new focused date to the shared state, which brings its month into view without
 * selecting a day.
 */
import { CalendarDate } from "@internationalized/date";
import { useMemo } from "react";
import { useDateFormatter } from "react-aria/useDateFormatter";
import { useTranslation } from "react-i18next";
import type { CalendarState } from "react-stately/useCalendarState";
import { CompactSelect } from "../selects/CompactSelect.tsx";

export type MonthYearPickerProps = { state: CalendarState; minYear: number; maxYear: number };

/** Leads a calendar straight to a month of any year. */
export function MonthYearPicker({ state, minYear, maxYear }: MonthYearPickerProps) {
  const { t } = useTranslation();
  const { month, year } = state.focusedDate;
  // The formatter has to use UTC like the dates below. In a zone west of it, midnight UTC on 1
  // February is still 31 January, and the label would be a month behind.
  const monthName = useDateFormatter({ month: "long", timeZone: "UTC" });
  const months = useMemo(
    () =>
      Array.from({ length: 12 }, (_, index) => ({
        value: String(index + 1),
        label: monthName.format(new CalendarDate(2024, index + 1, 1).toDate("UTC")),
      })),
    [monthName],
  );
  // Both ends count: 2020 to 2024 gives 2024 - 2020 + 1 = 5 years.
  const years = useMemo(
    () => Array.from({ length: maxYear - minYear + 1 }, (_, index) => ({ value: String(minYear + index) })),
    [minYear, maxYear],
  );
  // `set` keeps the day of the month where it exists and otherwise takes the last one: 31 January
  // 2024 moved to February becomes the 29th.
  return (
    <>
      <CompactSelect
        aria-label={t("SelectMonth")}
        items={months}
        selectedKey={String(month)}
        onSelectionChange={(value) => state.setFocusedDate(state.focusedDate.set({ month: Number(value) }))}
      />
      <CompactSelect
        aria-label={t("SelectYear")}
        items={years}
        selectedKey={String(year)}
        onSelectionChange={(value) => state.setFocusedDate(state.focusedDate.set({ year: Number(value) }))}
      />
    </>
  );
}
