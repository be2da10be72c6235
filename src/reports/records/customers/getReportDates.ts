import { toCalendarDate } from "@internationalized/date";
import { findLastDay } from "../../../design-system/dates/DateRangeValue.ts";
import type { ReportDateRange } from "../reportPeriod.ts";

/** The first and the last day of a period, as "yyyy-MM-dd". */
export const getReportDates = (range: ReportDateRange) => ({
  afterDate: toCalendarDate(range.start).toString(),
  beforeDate: findLastDay(range).toString(),
});
