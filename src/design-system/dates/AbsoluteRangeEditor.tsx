/*
 * Connects a range calendar to a date range value. Picked days are turned into the starts of those
 * days in the current time zone, and the other fields of the value are kept.
 */
import { toCalendarDate } from "@internationalized/date";
import type { DateValue } from "react-aria/useRangeCalendar";
import { startOfCalendarDay } from "../../core/time/timeBoundaries.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { RangeCalendar } from "../calendars/RangeCalendar.tsx";
import type { DateRangeValue } from "./DateRangeValue.ts";

export type AbsoluteRangeEditorProps = {
  value: DateRangeValue;
  onChange: (value: DateRangeValue) => void;
};

/** Chooses the first and the last day on a calendar. */
export function AbsoluteRangeEditor({ value, onChange }: AbsoluteRangeEditorProps) {
  const { timeZone } = useTimeZone();
  // Both ends use it, so the end is the start of the last day: choosing 5 to 7 May ends where 7
  // May begins.
  const startOf = (date: DateValue) => startOfCalendarDay(toCalendarDate(date), timeZone);
  return (
    <RangeCalendar
      size="small"
      value={{ start: value.start, end: value.end }}
      onChange={(days) =>
        // The key was that of other days.
        onChange({ ...value, key: undefined, start: startOf(days.start), end: startOf(days.end) })
      }
    />
  );
}
