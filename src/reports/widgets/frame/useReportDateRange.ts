import { toCalendarDate } from "@internationalized/date";
import { useMemo, useState } from "react";
import { useLocalStorageState } from "../../../core/storage/useLocalStorageState.ts";
import { useMinuteClock } from "../../../core/time/useMinuteClock.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { renewRange } from "../../../design-system/dates/DateRangeValue.ts";
import {
  createDayRange,
  createDefaultRange,
  type DefaultDateRange,
  type ReportDateRange,
} from "../../records/reportPeriod.ts";

export type DateMode = "day" | "range";

/**
 * The period of a report. The device remembers whether it is a day or a range, but not which one. Until days are
 * picked, a report that stays open moves on with the business's day.
 */
export function useReportDateRange(reportKey: string, defaultDateRange: DefaultDateRange = "today") {
  const { timeZone, startOfDay, toZonedDateTime } = useTimeZone();
  const today = startOfDay(useMinuteClock());
  const [stored, setDateMode] = useLocalStorageState<DateMode>(
    `${reportKey}-dateMode`,
    defaultDateRange === "today" ? "day" : "range",
  );
  const dateMode: DateMode = stored === "range" ? "range" : "day";
  const [opening] = useState(dateMode === "day" ? "today" : defaultDateRange);
  const [chosen, setDate] = useState<ReportDateRange>();
  const date = useMemo(() => {
    const day = toCalendarDate(toZonedDateTime(today));
    const range = chosen ? renewRange(chosen, timeZone, day) : createDefaultRange(opening, timeZone, day);
    // The day that the picker shows, also right after a range was shown.
    return dateMode === "day" ? createDayRange(range.start) : range;
  }, [chosen, opening, dateMode, timeZone, toZonedDateTime, today]);
  return { date, setDate, dateMode, setDateMode };
}
