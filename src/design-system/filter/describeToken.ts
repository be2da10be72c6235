/*
 * Turns a token into one line of text: the translated name of its property, the operator and the
 * value. Dates are formatted in the given time zone, and other values are looked up by name first.
 * What cannot be read as a date shows as "-".
 */
import type { TFunction } from "i18next";
import { DATE_FORMAT } from "../../core/time/DATE_FORMAT.ts";
import type { TimeZoneValue } from "../../core/time/useTimeZone.ts";
import type { FilterToken } from "../collection/logic/FilterQuery.ts";
import { readDateRange, readInstant } from "../collection/logic/readDateRange.ts";
import { type FilteringOption, type FilteringProperty, isDateInput } from "./FilteringProperty.ts";
import { MONTHS } from "./MONTHS.ts";

interface TokenWords {
  t: TFunction;
  zone: Pick<TimeZoneValue, "timeZone" | "formatTime">;
  filteringOptions?: readonly FilteringOption[];
}

/** What the chip of a filter reads, such as "Status = Confirmed". */
export function describeToken(token: FilterToken, property: FilteringProperty, words: TokenWords): string {
  const { propertyLabel, inputType } = property;
  // Falsy parts drop out before the join. A date range gives false for its operator, as its text
  // already names both ends.
  return [
    words.t(propertyLabel),
    inputType !== "date-range" && token.operator,
    isDateInput(inputType) ? describeDates(token, words) : describeValue(token, property, words),
  ]
    .filter(Boolean)
    .join(" ");
}

/** Where the value has a name in the language of the page, that counts before the label that was kept with it. */
function describeValue({ value, valueLabel }: FilterToken, property: FilteringProperty, words: TokenWords) {
  const { key, inputType } = property;
  if (inputType === "date-months") {
    const month = MONTHS.find((candidate) => candidate.value === value);
    if (month) return words.t(month.i18nLabel);
  }
  // Value and key are compared strictly, so a value of 3 does not find an option "3".
  const option = words.filteringOptions?.find(
    (candidate) => candidate.propertyKey === key && candidate.value === value,
  );
  // An empty label falls through to the next choice. The number 0 becomes the truthy text "0" and
  // is shown, while "" and undefined end as "-".
  return option?.label || valueLabel || String(value ?? "") || "-";
}

function describeDates({ value, valueLabel }: FilterToken, { zone }: TokenWords): string {
  const toDay = (timestamp: number) => zone.formatTime({ timestamp, format: DATE_FORMAT.LEGACY_DATE });
  const instant = readInstant(value);
  if (instant !== undefined) return toDay(instant);
  const range = readDateRange(value, zone.timeZone);
  if (!range) return "-";
  // A range kept as JSON shows its two days even if a label was kept with it. A named one such as
  // "T_1D" shows its label, and its days only without one.
  const isFromCalendar = String(value).startsWith("{");
  return (!isFromCalendar && valueLabel) || `${toDay(range.start)} - ${toDay(range.end)}`;
}
