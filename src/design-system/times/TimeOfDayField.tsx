import { now, type ZonedDateTime } from "@internationalized/date";
import type { TimeValue } from "react-aria/useTimeField";
import { timestampToZonedDateTime, toTimestamp } from "../../core/time/timeValues.ts";
import { DefaultTimeField, type DefaultTimeFieldProps } from "./DefaultTimeField.tsx";
import { placeOnDay } from "./placeOnDay.ts";

export type TimeOfDayFieldProps = Omit<DefaultTimeFieldProps, "value" | "defaultValue" | "onChange"> & {
  /** Unix seconds. */
  value: number | null;
  onChange: (timestamp: number | null) => void;
  timeZone: string;
  /** Its day is taken where there is no value; today without it. */
  baseDate?: ZonedDateTime | undefined;
};

/** The time of day of an instant, which keeps its date. */
export function TimeOfDayField(props: TimeOfDayFieldProps) {
  const { value, onChange, timeZone, baseDate, ...field } = props;
  const dateTime = value === null ? null : timestampToZonedDateTime(value, timeZone);

  function report(time: TimeValue | null) {
    if (time === null) onChange(null);
    else onChange(toTimestamp(placeOnDay(time, dateTime ?? baseDate ?? now(timeZone))));
  }

  return <DefaultTimeField {...field} value={dateTime} onChange={report} />;
}
