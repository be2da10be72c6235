import { toCalendarDate } from "@internationalized/date";
import { calendarDateToTimestamp, timestampToCalendarDate } from "../../core/time/calendarDates.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { DatePickerInput, type DatePickerInputProps } from "./DatePickerInput.tsx";

export type TimestampDatePickerProps = Omit<DatePickerInputProps, "value" | "defaultValue" | "onChange"> & {
  /** Unix seconds. */
  value?: number | null | undefined;
  /** Gets 00:00 of the day, or null for a cleared date. */
  onChange?: ((timestamp: number | null) => void) | undefined;
  /** The zone whose days are shown; the business's without it. */
  timeZone?: string | undefined;
  /** Shows no date where there is no value. Without this it shows today. */
  allowsEmpty?: boolean | undefined;
};

/** A date that is kept as the instant at which it begins. */
export function TimestampDatePicker(props: TimestampDatePickerProps) {
  const { value, onChange, timeZone: ownZone, allowsEmpty, ...picker } = props;
  const business = useTimeZone();
  const timeZone = ownZone ?? business.timeZone;
  return (
    <DatePickerInput
      {...picker}
      value={allowsEmpty && !value ? null : timestampToCalendarDate({ timestamp: value, timeZone })}
      onChange={(date) =>
        onChange?.(date && calendarDateToTimestamp({ date: toCalendarDate(date), timeZone }))
      }
    />
  );
}
