/*
 * Shows the pickers for report days and for durations in typical settings, each with its own state
 * so that it can be tried out.
 */
import { useState } from "react";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { customRelativeRange, resolveRelativeRange } from "./DateRangeValue.ts";
import { DurationPicker, type DurationPickerProps } from "./DurationPicker.tsx";
import { RelativeDateRangePicker } from "./RelativeDateRangePicker.tsx";

export function ReportDays() {
  const { timeZone } = useTimeZone();
  // Computed in an initializer, so a later render does not work out the range again and replace
  // what was picked.
  const [preset, setPreset] = useState(() => resolveRelativeRange("last_month", timeZone));
  const [custom, setCustom] = useState(() => customRelativeRange(7, "day", timeZone));
  return (
    <Stack>
      <RelativeDateRangePicker value={preset} onChange={setPreset} />
      <RelativeDateRangePicker value={custom} onChange={setCustom} size="small" />
    </Stack>
  );
}

/**
 * The first duration is one of the offered items. P2W is not, so that picker opens on Custom with
 * an amount to edit.
 */
export function Durations() {
  const say = useSay();
  return (
    <Stack style={{ maxWidth: 400 }}>
      <ChosenDuration label={say("Service time", "服务时长", "Tempoh servis")} first="PT30M" />
      <ChosenDuration
        label={say("Remind again after", "再次提醒间隔", "Ingatkan semula selepas")}
        first="P2W"
        optional
        i18n={{ none: say("Never", "从不", "Tidak sama sekali") }}
      />
      <ChosenDuration
        label={say("Break", "休息", "Rehat")}
        first=""
        placeholder={say("Pick a length", "选择时长", "Pilih tempoh")}
      />
    </Stack>
  );
}

/**
 * Holds the value that the picker reports. `items`, `value` and `onChange` come after the spread
 * and so win over the same props from a caller.
 */
function ChosenDuration({ first, ...props }: Partial<DurationPickerProps> & { first: string }) {
  const [value, setValue] = useState(first);
  return <DurationPicker {...props} items={["PT15M", "PT30M", "PT1H"]} value={value} onChange={setValue} />;
}
