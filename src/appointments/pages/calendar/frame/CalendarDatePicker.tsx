import { type DateValue, toCalendarDate, toZoned, type ZonedDateTime } from "@internationalized/date";
import { useTranslation } from "react-i18next";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { Calendar } from "../../../../design-system/calendars/Calendar.tsx";
import { useCalendarActions, useCalendarStore } from "../AppointmentsCalendarContext.ts";

export interface CalendarDatePickerProps {
  hideHeader?: boolean;
  /** A day of the month that is shown. */
  focusedDate: ZonedDateTime | null;
  onFocusChange(date: ZonedDateTime): void;
}

/** Moves the calendar to a date, in the view that it has. */
export function CalendarDatePicker({ hideHeader, focusedDate, onFocusChange }: CalendarDatePickerProps) {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const { onDateSelected } = useCalendarActions();
  const selectedDate = useCalendarStore((state) => state.selectedDate);
  const inZone = (date: DateValue) => toZoned(toCalendarDate(date), timeZone);
  return (
    <Calendar
      expand
      size="small"
      aria-label={t("Date")}
      hideHeader={hideHeader}
      value={selectedDate && toCalendarDate(selectedDate)}
      focusedValue={focusedDate ? toCalendarDate(focusedDate) : undefined}
      onFocusChange={(date) => onFocusChange(inZone(date))}
      onChange={(date) => onDateSelected(inZone(date))}
    />
  );
}
