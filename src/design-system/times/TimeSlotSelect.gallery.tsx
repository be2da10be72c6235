/*
 * Shows the time input in three states: with free times and an expected duration, loading on
 * mobile, and optional with an error. Each example holds its own range.
 */
import { useState } from "react";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import type { TimeRange } from "./TimeRange.ts";
import { TimeSlotSelect, type TimeSlotSelectProps } from "./TimeSlotSelect.tsx";

const at = (time: string) => Date.parse(`2025-05-12T${time}+08:00`) / 1000;
/**
 * Each slot lasts 5400 seconds, or 90 minutes, so the one at 09:00 ends at 10:30, where the next
 * begins.
 */
const SLOTS = ["09:00", "10:30", "14:00"].map((time) => ({
  id: time,
  startTime: at(time),
  endTime: at(time) + 5400,
}));

export function Bookings() {
  const say = useSay();
  return (
    <Stack style={{ maxWidth: 400 }}>
      <Chosen label={say("Time", "时间", "Masa")} options={SLOTS} expectedDuration="PT1H30M" />
      <Chosen label={say("Time", "时间", "Masa")} isSlotLoading isMobile />
      <Chosen
        label={say("Time", "时间", "Masa")}
        optional
        errorMessage={say("The salon is closed then.", "该时段沙龙不营业。", "Salon tutup pada masa itu.")}
      />
    </Stack>
  );
}

/**
 * Starts without an end, so that a new start can fill it from expectedDuration.
 */
function Chosen(props: Omit<TimeSlotSelectProps, "value">) {
  const [value, setValue] = useState<TimeRange>({ startTime: at("14:00"), endTime: null });
  return <TimeSlotSelect {...props} value={value} onChange={setValue} fullWidth />;
}
