/*
 * Shows the calendar with a chosen day that can be changed, once plain and once as a pair with
 * different options.
 */
import { parseDate } from "@internationalized/date";
import { useState } from "react";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { Calendar, type CalendarProps } from "./Calendar.tsx";

export function Days() {
  return <Chosen />;
}

export function Sizes() {
  return (
    <Stack $direction="horizontal" style={{ flexWrap: "wrap", alignItems: "start" }}>
      <Chosen size="small" firstDayOfWeek="mon" />
      <Chosen clearable minValue={parseDate("2024-09-05")} />
    </Stack>
  );
}

/**
 * Holds the value, so that picking and clearing show. `props` are spread last and may replace any
 * of the defaults here.
 */
function Chosen(props: CalendarProps) {
  const say = useSay();
  const [value, setValue] = useState<CalendarProps["value"]>(parseDate("2024-09-12"));
  return (
    <Calendar
      aria-label={say("Appointment", "预约", "Janji temu")}
      value={value}
      onChange={setValue}
      onClear={() => setValue(null)}
      {...props}
    />
  );
}
