/*
 * Shows the time field in its states: filled, on a 24-hour clock, empty, outside its limits,
 * disabled, in a drawer and in a table cell. Chosen keeps a value for the examples that can be
 * changed; the others are given fixed props or none.
 */
import { Time } from "@internationalized/date";
import { useState } from "react";
import type { TimeValue } from "react-aria/useTimeField";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { TimeField, type TimeFieldProps } from "./TimeField.tsx";

export function TimesOfDay() {
  const say = useSay();
  // The field for closing holds 8:00 with a minimum of 10:00, so it appears as invalid from the
  // start.
  return (
    <Stack>
      <Chosen label={say("Opens at", "开门时间", "Buka pada")} />
      <Chosen label={say("Last booking", "最晚预约", "Tempahan terakhir")} hourCycle={24} optional />
      <TimeField label={say("Reminder", "提醒", "Peringatan")} />
      <TimeField
        label={say("Closes at", "关门时间", "Tutup pada")}
        value={new Time(8)}
        minValue={new Time(10)}
      />
      <TimeField
        label={say("Set by head office", "由总部设定", "Ditetapkan ibu pejabat")}
        value={new Time(9)}
        isDisabled
      />
    </Stack>
  );
}

export function InDrawers() {
  const say = useSay();
  return <Chosen label={say("Opens at", "开门时间", "Buka pada")} isMobile fullWidth />;
}

export function InCells() {
  const say = useSay();
  return (
    <div style={{ width: 160, height: 52 }}>
      <Chosen variant="table-cell" aria-label={say("Opens at", "开门时间", "Buka pada")} />
    </div>
  );
}

/**
 * Starts at 12:30, just after noon. The props come last, so an example may replace the value or
 * the handler.
 */
function Chosen(props: TimeFieldProps) {
  const [value, setValue] = useState<TimeValue | null>(new Time(12, 30));
  return <TimeField value={value} onChange={setValue} {...props} />;
}
