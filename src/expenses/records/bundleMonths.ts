/*
 * Builds 24 month options for a select, from the month that contains `now` backwards. Each has the
 * month's id as its value and carries its first and last second in the given zone.
 */
import { TimeFormat } from "../../core/time/TimeFormat.ts";
import { TimeService } from "../../core/time/TimeService.ts";
import { findMonth, type Month } from "./months.ts";

/**
 * The running month counts as one: from May 2026 the options reach back to June 2024.
 */
const BUNDLE_MONTH_COUNT = 24;

/** The month that is running first. */
export const listBundleMonthOptions = (now: number, timeZone: string) =>
  Array.from({ length: BUNDLE_MONTH_COUNT }, (_, back) =>
    buildBundleMonthOption(findMonth(now, timeZone, -back), timeZone),
  );

/** Its label is English in every language. */
const buildBundleMonthOption = ({ id, fromDateTime, toDateTime }: Month, timeZone: string) => ({
  value: id,
  label: TimeService.format(fromDateTime, timeZone, { format: TimeFormat.DATE_MONTH_YEAR, locale: "en" }),
  fromDateTime,
  toDateTime,
});
