/*
 * Shows the weekly schedule input with a week that is only partly filled in. The four weekdays
 * without an entry are drawn as switched off, and Friday has two times with a break between them.
 */
import { useState } from "react";
import { useSay } from "../gallery/useSay.ts";
import type { WeeklySchedule } from "./WeeklySchedule.ts";
import { WeeklyScheduleInput, type WeeklyScheduleInputProps } from "./WeeklyScheduleInput.tsx";

const DAY = { active: true, slots: [{ start: "10:00", end: "20:00" }] };

export function OpeningHours() {
  const say = useSay();
  // The type is a union because the first value lacks some days, while each change brings the
  // whole week.
  const [value, setValue] = useState<WeeklyScheduleInputProps["value"] | WeeklySchedule>({
    "1": DAY,
    "2": DAY,
    "5": {
      active: true,
      slots: [
        { start: "10:00", end: "13:00" },
        { start: "14:30", end: "20:00" },
      ],
    },
  });
  return (
    <div style={{ maxWidth: 480 }}>
      <WeeklyScheduleInput
        label={say("Opening hours", "营业时间", "Waktu operasi")}
        value={value}
        onChange={setValue}
      />
    </div>
  );
}
