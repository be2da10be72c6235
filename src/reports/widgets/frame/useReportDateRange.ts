import { useMemo, useState } from "react";
import { useLocalStorageState } from "../../../core/storage/useLocalStorageState.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import {
  createDayRange,
  createDefaultRange,
  type DefaultDateRange,
  type ReportDateRange,
} from "../../records/reportPeriod.ts";

export type DateMode = "day" | "range";

/** The period of a report. The device remembers whether it is a day or a range, but not which one. */
export function useReportDateRange(reportKey: string, defaultDateRange: DefaultDateRange = "today") {
  const { timeZone } = useTimeZone();
  const [stored, setDateMode] = useLocalStorageState<DateMode>(
    `${reportKey}-dateMode`,
    defaultDateRange === "today" ? "day" : "range",
  );
  const dateMode: DateMode = stored === "range" ? "range" : "day";
  const [range, setDate] = useState<ReportDateRange>(() =>
    createDefaultRange(dateMode === "day" ? "today" : defaultDateRange, timeZone),
  );
  // The day that the picker shows, also right after a range was shown.
  const date = useMemo(() => (dateMode === "day" ? createDayRange(range.start) : range), [dateMode, range]);
  return { date, setDate, dateMode, setDateMode };
}
