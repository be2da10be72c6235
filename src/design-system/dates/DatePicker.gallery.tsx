/*
 * Shows date and range pickers with labels, in three sizes, and in optional, clearable, invalid
 * and disabled forms. ChosenDate and ChosenRange act as small owners that keep the chosen value in
 * state, while the invalid and the disabled example have a fixed value.
 */
import { parseDate } from "@internationalized/date";
import { useState } from "react";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { DatePickerInput, type DatePickerInputProps } from "./DatePickerInput.tsx";
import { DateRangePicker, type DateRangePickerProps } from "./DateRangePicker.tsx";
import { TimestampDatePicker } from "./TimestampDatePicker.tsx";

export function Dates() {
  const say = useSay();
  return (
    <Stack style={{ maxWidth: 400 }}>
      <ChosenDate label={say("Appointment", "预约", "Janji temu")} clearable />
      <ChosenDate label={say("Expires on", "到期日", "Tamat pada")} labelEmoji="🎁" optional isMobile />
      <TimestampDatePicker label={say("Birthday", "生日", "Hari lahir")} allowsEmpty clearable />
      <DatePickerInput
        label={say("Start date", "开始日期", "Tarikh mula")}
        value={parseDate("2025-05-12")}
        errorMessage={say("Pick a later date.", "请选择更晚的日期。", "Pilih tarikh lebih lewat.")}
      />
      <DatePickerInput
        label={say("Joined on", "入职日期", "Tarikh menyertai")}
        value={parseDate("2025-05-12")}
        isDisabled
      />
    </Stack>
  );
}

export function Sizes() {
  const say = useSay();
  // Serves as aria-label only, because these fields have no visible label.
  const label = say("Appointment", "预约", "Janji temu");
  return (
    <Stack style={{ maxWidth: 200 }}>
      {(["large", "medium", "small"] as const).map((size) => (
        <ChosenDate key={size} $size={size} aria-label={label} />
      ))}
    </Stack>
  );
}

export function Ranges() {
  const say = useSay();
  return (
    <Stack style={{ maxWidth: 400 }}>
      <ChosenRange label={say("Leave", "请假", "Cuti")} />
      <ChosenRange label={say("Promotion", "促销", "Promosi")} optional showTwoCalendar />
    </Stack>
  );
}

/**
 * The props are spread last, so a value or onChange from the caller would replace the state kept
 * here; the examples pass neither.
 */
function ChosenDate(props: DatePickerInputProps) {
  // Typed after the input's own value prop, so whatever that allows for an empty field can be
  // stored as well.
  const [value, setValue] = useState<DatePickerInputProps["value"]>(parseDate("2025-05-12"));
  return <DatePickerInput value={value} onChange={setValue} {...props} />;
}

function ChosenRange(props: DateRangePickerProps) {
  // The range runs over the end of a month, 26 May to 4 June, so it has days in both months when
  // two calendars are shown.
  const [value, setValue] = useState<DateRangePickerProps["value"]>({
    start: parseDate("2025-05-26"),
    end: parseDate("2025-06-04"),
  });
  return <DateRangePicker value={value} onChange={setValue} {...props} />;
}
