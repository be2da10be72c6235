import clsx from "clsx";
import { useRef } from "react";
import { type AriaRangeCalendarProps, type DateValue, useRangeCalendar } from "react-aria/useRangeCalendar";
import { useRangeCalendarState } from "react-stately/useRangeCalendarState";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { DATE_FORMAT } from "../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { InlineText } from "../typography/InlineText.tsx";
import { CalendarPageButtons } from "./CalendarPageButtons.tsx";
import styles from "./calendar.module.css";
import { RangeMonthGrid } from "./RangeMonthGrid.tsx";
import { useCalendarOptions } from "./useCalendarOptions.ts";

export type RangeCalendarProps = Omit<AriaRangeCalendarProps<DateValue>, "firstDayOfWeek"> & {
  /** "sun" to "sat"; without it the day that the person chose. */
  firstDayOfWeek?: string | undefined;
  /** "small" has no space around it. */
  size?: "small" | "medium" | undefined;
  /** Takes the whole width. */
  expand?: boolean | undefined;
  hideHeader?: boolean | undefined;
  /** Shows two months, but not on phones, which have no room for them. */
  showTwoCalendar?: boolean | undefined;
};

/** A calendar on which two presses, or a drag, choose a range of days. */
export function RangeCalendar(props: RangeCalendarProps) {
  const { size, expand, hideHeader, showTwoCalendar } = props;
  const { timeZone, formatZonedDateTime } = useTimeZone();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const ref = useRef<HTMLDivElement>(null);
  const months = showTwoCalendar && !isSmallScreen ? 2 : 1;
  const options = useCalendarOptions({ pageBehavior: "single", ...props });
  const range = useRangeCalendarState({ ...options, visibleDuration: { months } });
  const state = {
    ...range,
    timeZone,
    // The calendar was left after one press. Only a drag means the days that the pointer has passed since.
    commitSelection: () => range.selectDate((!range.isDragging && range.anchorDate) || range.focusedDate),
  };
  const { calendarProps, prevButtonProps, nextButtonProps } = useRangeCalendar(options, state, ref);
  const monthStarts = Array.from({ length: months }, (_, index) =>
    state.visibleRange.start.add({ months: index }),
  );
  return (
    <div
      {...calendarProps}
      ref={ref}
      className={clsx(styles.calendar, size === "small" && styles.bare, expand && styles.expanded)}
    >
      {!hideHeader && (
        <div className={styles.months}>
          {monthStarts.map((date) => (
            <InlineText key={date.month} $preset="h5">
              {formatZonedDateTime({ date, format: DATE_FORMAT.FRIENDLY_MONTH })}
            </InlineText>
          ))}
          <CalendarPageButtons previous={prevButtonProps} next={nextButtonProps} />
        </div>
      )}
      <div className={styles.months}>
        {monthStarts.map((date) => (
          <RangeMonthGrid key={date.month} state={state} monthStart={date} locale={options.locale} />
        ))}
      </div>
    </div>
  );
}
