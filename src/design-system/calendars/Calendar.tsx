/*
 * Draws one month from which a single day is picked. The props first go through
 * useCalendarOptions, which settles the locale, the start of the week and the opening day, and the
 * result feeds both the state hook and the hook for the element props. One state object then ties
 * the parts together: the month and year lists, the page buttons and the day cells all work on its
 * focused date and visible month.
 */
import clsx from "clsx";
import { type AriaCalendarProps, type DateValue, useCalendar } from "react-aria/useCalendar";
import { useTranslation } from "react-i18next";
import { useCalendarState } from "react-stately/useCalendarState";
import { MAX_CALENDAR_YEAR, MIN_CALENDAR_YEAR } from "../../core/time/calendarDates.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { SolidButton } from "../buttons/SolidButton.tsx";
import { CalendarPageButtons } from "./CalendarPageButtons.tsx";
import styles from "./calendar.module.css";
import { DayCell } from "./DayCell.tsx";
import { MonthTable } from "./MonthTable.tsx";
import { MonthYearPicker } from "./MonthYearPicker.tsx";
import { useCalendarOptions } from "./useCalendarOptions.ts";

/**
 * firstDayOfWeek is taken out of the toolkit's type and declared again as a plain string, which
 * useCalendarOptions turns into a day.
 */
export type CalendarProps = Omit<AriaCalendarProps<DateValue>, "firstDayOfWeek" | "selectionMode"> & {
  /** "sun" to "sat"; without it the day that the person chose. */
  firstDayOfWeek?: string | undefined;
  /** The years that can be picked, both included. */
  minYear?: number | undefined;
  maxYear?: number | undefined;
  /** "small" has smaller days and no space around it. */
  size?: "small" | "medium" | undefined;
  /** Takes the whole width. */
  expand?: boolean | undefined;
  hideHeader?: boolean | undefined;
  /** Shows a button that calls `onClear`. */
  clearable?: boolean | undefined;
  /**
   * The calendar calls this and leaves its value as it is, so the owner has to empty the value.
   */
  onClear?: (() => void) | undefined;
};

/** A month from which a day is picked. */
export function Calendar(props: CalendarProps) {
  const { size, expand, hideHeader, clearable, onClear } = props;
  // These limit only the list of years in the header. The days that can be chosen are limited by
  // minValue and maxValue.
  const { minYear = MIN_CALENDAR_YEAR, maxYear = MAX_CALENDAR_YEAR } = props;
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const options = useCalendarOptions(props);
  // DayCell asks state.timeZone which day is today, so the zone of useTimeZone has to replace the
  // toolkit's.
  const state = { ...useCalendarState(options), timeZone };
  const { calendarProps, prevButtonProps, nextButtonProps } = useCalendar(options, state);
  // Six rows are drawn for each month, so that the table keeps its number of rows when pages turn.
  // A month of 31 days that starts in the last column needs 6 + 31 = 37 cells, more than five
  // weeks hold.
  return (
    <div
      {...calendarProps}
      className={clsx(
        styles.calendar,
        size === "small" && clsx(styles.bare, styles.small),
        expand && styles.expanded,
      )}
    >
      {!hideHeader && (
        <div className={styles.header}>
          <MonthYearPicker state={state} minYear={minYear} maxYear={maxYear} />
          <CalendarPageButtons previous={prevButtonProps} next={nextButtonProps} />
        </div>
      )}
      <div className={styles.months}>
        <MonthTable state={state} monthStart={state.visibleRange.start} locale={options.locale} rows={6}>
          {(date) => <DayCell key={date.day} state={state} date={date} />}
        </MonthTable>
      </div>
      {clearable && (
        <SolidButton $size="small" onPress={onClear}>
          {t("Clear")}
        </SolidButton>
      )}
    </div>
  );
}
