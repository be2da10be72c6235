/*
 * Edits the day of a booking and keeps its slot on that day. A picked date is written to the form
 * first, then the slot's times are moved in the current time zone, and only then is the caller
 * told.
 */
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { DateStringPicker } from "../../../design-system/dates/DateStringPicker.tsx";
import { moveSlotToDate } from "../../records/bookingPayloads.ts";
import { AS_EDIT, useBookingField, useBookingForm } from "./useBookingForm.ts";

export interface DateFieldProps {
  /** Called once the times have moved to the new day. */
  onDateChanged?: (dateStr: string) => void;
}

/** The booking's day. Its times go along. */
export function DateField({ onDateChanged }: DateFieldProps) {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { getValues, setValue } = useBookingForm();
  const { value, onChange, errorMessage, ref, isDisabled } = useBookingField("dateStr", "Date");

  // Clearing the date stores an empty string and stops there: the slot keeps its times and
  // onDateChanged is not called.
  function change(dateStr: string | null) {
    onChange(dateStr ?? "");
    if (!dateStr) return;
    const slot = getValues("slot");
    if (slot?.startTime || slot?.endTime) {
      // One time is enough for a move, so a half-filled slot follows too. The moved values are
      // spread last, or the old ones would overwrite them.
      setValue("slot", { ...slot, ...moveSlotToDate(slot, dateStr, timeZone) }, AS_EDIT);
    }
    onDateChanged?.(dateStr);
  }
  return (
    <DateStringPicker
      fullWidth
      isDisabled={isDisabled}
      label={t("Date")}
      isMobile={isSmallScreen}
      inputRef={ref}
      value={value || null}
      onChange={change}
      errorMessage={errorMessage}
    />
  );
}
