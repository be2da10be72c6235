import { DATE_FORMAT } from "../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { TimeRangeInput, type TimeRangeInputProps } from "./TimeRangeInput.tsx";

export type TimeSlotSelectProps = Omit<TimeRangeInputProps, "renderOption">;

/** The time of a booking: typed, turned, or one of the free ones. */
export function TimeSlotSelect(props: TimeSlotSelectProps) {
  const { formatTime } = useTimeZone();
  const write = (timestamp: number) => formatTime({ timestamp, format: DATE_FORMAT.TWELVE_HOUR });
  return (
    <TimeRangeInput
      {...props}
      renderOption={({ startTime, endTime }) => `${write(startTime)}\u00a0 - \u00a0${write(endTime)}`}
    />
  );
}
