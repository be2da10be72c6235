/*
 * Shows the range calendar with one month and with two. Both examples go through Chosen, which
 * keeps the range in its own state, so that a newly chosen one appears.
 */
import { parseDate } from "@internationalized/date";
import { useState } from "react";
import { useSay } from "../gallery/useSay.ts";
import { RangeCalendar, type RangeCalendarProps } from "./RangeCalendar.tsx";

export function OneMonth() {
  return <Chosen />;
}

export function TwoMonths() {
  return <Chosen showTwoCalendar firstDayOfWeek="mon" />;
}

function Chosen(props: RangeCalendarProps) {
  const say = useSay();
  // Runs over the end of May, so that the band is seen to cross from month to month.
  const [value, setValue] = useState<RangeCalendarProps["value"]>({
    start: parseDate("2025-05-26"),
    end: parseDate("2025-06-04"),
  });
  return (
    <RangeCalendar
      aria-label={say("Leave", "请假", "Cuti")}
      value={value}
      onChange={setValue}
      minValue={parseDate("2025-05-05")}
      {...props}
    />
  );
}
