/*
 * Wraps DatePickerInput for owners that store a date as text, converting on the way in and out.
 */
import { parseDate, toCalendarDate } from "@internationalized/date";
import { DatePickerInput, type DatePickerInputProps } from "./DatePickerInput.tsx";

export type DateStringPickerProps = Omit<DatePickerInputProps, "value" | "defaultValue" | "onChange"> & {
  /** "yyyy-MM-dd". */
  value?: string | null | undefined;
  defaultValue?: string | null | undefined;
  /** Gets null for a cleared date. */
  onChange?: ((date: string | null) => void) | undefined;
};

/** A date that is kept as a text. */
export function DateStringPicker({ value, defaultValue, onChange, ...picker }: DateStringPickerProps) {
  // An undefined value is passed on as it is, leaving the field uncontrolled. As null it would be
  // controlled and empty, and `defaultValue` would have no effect.
  return (
    <DatePickerInput
      {...picker}
      value={value === undefined ? undefined : readDate(value)}
      defaultValue={readDate(defaultValue)}
      onChange={(date) => onChange?.(date && toCalendarDate(date).toString())}
    />
  );
}

/**
 * `parseDate` throws on text that is not an ISO date.
 */
const readDate = (text: string | null | undefined) => (text ? parseDate(text) : null);
