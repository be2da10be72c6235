// The time that the wheels of a field show. Where nothing is typed yet, they stand at midnight.
import { CalendarDateTime, Time } from "@internationalized/date";
import type { DateSegmentType } from "react-stately/useDateFieldState";
import type { TimeFieldState } from "react-stately/useTimeFieldState";

export function readWheelTime({ segments }: TimeFieldState): Time {
  const read = (type: DateSegmentType) => segments.find((segment) => segment.type === type)?.value ?? 0;
  const has12Hours = segments.some(({ type }) => type === "dayPeriod");
  const hour = has12Hours ? (read("hour") % 12) + 12 * read("dayPeriod") : read("hour");
  return new Time(hour, read("minute"));
}

export function setWheelTime(state: TimeFieldState, { hour, minute }: Time): void {
  const value = state.value ?? new CalendarDateTime(2000, 1, 1);
  state.setValue(value.set({ hour, minute }));
}

/** Turns the wheel of a segment on by some rows. The hours take morning and afternoon with them. */
export function turnWheelTime(time: Time, type: DateSegmentType, rows: number): Time {
  if (type === "minute") return time.set({ minute: wrap(time.minute + rows, 60) });
  return time.set({ hour: wrap(time.hour + (type === "dayPeriod" ? 12 * rows : rows), 24) });
}

const wrap = (value: number, end: number) => ((value % end) + end) % end;
