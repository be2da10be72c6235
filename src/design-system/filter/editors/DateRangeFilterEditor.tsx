/*
 * Holds a draft of two calendar days, or null while none are chosen. The days are read from the
 * token on mount, changed by the calendar, and turned into timestamps only when the button is
 * pressed. The time zone must be the same on both ways, or the days would shift.
 */
import { type CalendarDate, toCalendarDate } from "@internationalized/date";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { endOfCalendarDay, startOfCalendarDay } from "../../../core/time/timeBoundaries.ts";
import { timestampToZonedDateTime, toTimestamp } from "../../../core/time/timeValues.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { RangeCalendar } from "../../calendars/RangeCalendar.tsx";
import { readDateRange } from "../../collection/logic/readDateRange.ts";
import type { FilterValueEditorProps } from "../FilteringProperty.ts";
import styles from "../filter.module.css";
import { ApplyFilterButton } from "./ApplyFilterButton.tsx";

/** Takes the first and the last day, both whole. */
export function DateRangeFilterEditor(props: FilterValueEditorProps) {
  const { tokenState, filteringProperty, onValueChange } = props;
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const [days, setDays] = useState(() => readDays(tokenState.value, timeZone));

  function apply() {
    // Without days there is nothing to hand over; the check also narrows the type for the lines
    // below.
    if (!days) return;
    const start = toTimestamp(startOfCalendarDay(days.start, timeZone));
    const end = toTimestamp(endOfCalendarDay(days.end, timeZone));
    // The JSON text starts with a brace, by which describeToken knows to show the two days instead
    // of a label. No label is passed along.
    onValueChange(JSON.stringify({ start, end }));
  }
  return (
    <div className={styles.value}>
      <RangeCalendar
        size="small"
        autoFocus
        aria-label={t(filteringProperty.propertyLabel)}
        value={days}
        onChange={({ start, end }) => setDays({ start: toCalendarDate(start), end: toCalendarDate(end) })}
      />
      <ApplyFilterButton isDisabled={!days} onPress={apply} />
    </div>
  );
}

interface Days {
  start: CalendarDate;
  end: CalendarDate;
}

/**
 * A value that gives no range becomes null, which leaves the calendar without a selection and the
 * button disabled.
 */
function readDays(value: string | number | undefined, timeZone: string): Days | null {
  const range = readDateRange(value, timeZone);
  const toDay = (timestamp: number) => toCalendarDate(timestampToZonedDateTime(timestamp, timeZone));
  return range ? { start: toDay(range.start), end: toDay(range.end) } : null;
}
