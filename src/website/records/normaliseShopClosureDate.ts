import { CalendarDate } from "@internationalized/date";
import type {
  BookingWebsiteAppearance,
  DayParts,
} from "../../../contracts/records/BookingWebsiteAppearance.ts";

/** Makes calendar dates of a whole period. Half a one stays as it is stored. */
export function normaliseShopClosureDate(document: BookingWebsiteAppearance): BookingWebsiteAppearance {
  const start = toCalendarDate(document.shopClosureDate?.start);
  const end = toCalendarDate(document.shopClosureDate?.end);
  return start && end ? { ...document, shopClosureDate: { start, end } } : document;
}

const toCalendarDate = ({ year, month, day }: DayParts = {}) =>
  year && month && day ? new CalendarDate(year, month, day) : undefined;

/** The way back: a calendar date holds more than the service keeps. */
export function toStoredClosureDate(document: BookingWebsiteAppearance): BookingWebsiteAppearance {
  const { start, end } = document.shopClosureDate ?? {};
  if (!(start instanceof CalendarDate && end instanceof CalendarDate)) return document;
  return { ...document, shopClosureDate: { start: toParts(start), end: toParts(end) } };
}

const toParts = ({ year, month, day }: CalendarDate): DayParts => ({ year, month, day });
