/*
 * Writes a report's period as ISO dates, which do not depend on the language; just the words
 * between two dates are translated.
 */
import { toCalendarDate } from "@internationalized/date";
import type { TFunction } from "i18next";
import { findLastDay } from "../../design-system/dates/DateRangeValue.ts";
import type { ReportDateRange } from "./reportPeriod.ts";

/** As a report has it on paper: "2026-03-05", or "2026-03-01 to 2026-03-31". */
export function writePeriod(range: ReportDateRange, dateMode: "day" | "range", t: TFunction): string {
  const from = toCalendarDate(range.start).toString();
  // In day mode the end of the range is ignored.
  return dateMode === "day" ? from : t("PeriodFromTo", { from, to: findLastDay(range).toString() });
}
