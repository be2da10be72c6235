// From the list of bookings to what each view shows of it.
import {
  type CalendarDate,
  getDayOfWeek,
  toCalendarDateTime,
  toZoned,
  type ZonedDateTime,
} from "@internationalized/date";
import { BOOKING_TYPE } from "../../../../contracts/bookings.ts";
import { hasRecurrenceRule } from "../../../core/time/recurrenceTimes.ts";
import { toTimestamp } from "../../../core/time/timeValues.ts";
import type { DeviceBooking } from "../BookingFormValues.ts";
import { earliestFirst } from "../summariseBookings.ts";
import type { CalculatedCalendarSettings, CalendarSettings } from "./calendarSettings.ts";
import { dayNumberOf, dayNumberOfDate } from "./gridGeometry.ts";

export type Bookings = readonly DeviceBooking[];

const NO_BOOKINGS: Bookings = [];

/** The booking in the editor stays as it was opened, whatever a reload brings. A series keeps its occurrences. */
export function withOpenedCopy(events: DeviceBooking[], opened: DeviceBooking | null): DeviceBooking[] {
  if (!opened || hasRecurrenceRule(opened.rrule) || events.includes(opened)) return events;
  const place = events.findIndex(({ bookingId }) => bookingId === opened.bookingId);
  return place === -1 ? [...events, opened] : events.with(place, opened);
}

/** Answers the bookings that start on a date, in the order of the list. */
export function sortIntoDays(events: Bookings, timeZone: string): (date: CalendarDate) => Bookings {
  const days = new Map<number, DeviceBooking[]>();
  for (const event of events) {
    if (!event.startTime) continue;
    const day = dayNumberOf(event.startTime, timeZone);
    const known = days.get(day);
    if (known) known.push(event);
    else days.set(day, [event]);
  }
  return (date) => days.get(dayNumberOfDate(date)) ?? NO_BOOKINGS;
}

export const sortByStart = (events: Bookings): DeviceBooking[] => events.toSorted(earliestFirst);

/** One list for each picked member, and a last one for everybody else. */
export function splitByMember(events: Bookings, memberIds: readonly string[]): Bookings[] {
  const isEverywhere = ({ subType }: DeviceBooking) => subType === BOOKING_TYPE.BranchBlocker;
  const hasOthers = ({ staffIds = [] }: DeviceBooking) =>
    staffIds.length === 0 || staffIds.some((staffId) => !memberIds.includes(staffId));
  return [
    ...memberIds.map((id) => events.filter((event) => isEverywhere(event) || event.staffIds?.includes(id))),
    events.filter((event) => isEverywhere(event) || hasOthers(event)),
  ];
}

export const listDates = (first: CalendarDate, length: number): CalendarDate[] =>
  Array.from({ length }, (_, days) => first.add({ days }));

/** Whole weeks, from the one with the month's first day to the one with its last. */
export function listMonthDates(firstOfMonth: CalendarDate, weekStartsAt: number): CalendarDate[] {
  const before = (getDayOfWeek(firstOfMonth, "en-US") - weekStartsAt + 7) % 7;
  const weeks = Math.ceil((before + firstOfMonth.calendar.getDaysInMonth(firstOfMonth)) / 7);
  return listDates(firstOfMonth.subtract({ days: before }), weeks * 7);
}

/** In px: the date above the tiles of a month's cell, a tile, and the distance from one tile to the next. */
const DATE_BOX = 30;
const MONTH_TILE = 24;
const MONTH_PITCH = 26;

/** Where not all fit, the last place says how many more there are. Tiles close up rather than leave the cell. */
export function fitMonthCell(height: number, count: number) {
  const capacity = Math.floor((height - DATE_BOX) / MONTH_TILE);
  const shown = count <= capacity ? count : Math.max(0, capacity - 1);
  const places = Math.min(count, capacity);
  const pitch = places > 1 ? Math.min(MONTH_PITCH, (height - DATE_BOX - MONTH_TILE) / (places - 1)) : 0;
  return { shown, hidden: count - shown, findTop: (order: number) => DATE_BOX + order * pitch };
}

export interface Slot {
  slotStart: ZonedDateTime;
  slotEnd: ZonedDateTime;
  events: Bookings;
}

interface SlotDay {
  date: CalendarDate;
  timeZone: string;
  events: Bookings;
  resolution: CalendarSettings["agendaSlotResolution"];
  hours: Pick<CalculatedCalendarSettings, "calendarStartTimeHour" | "calendarEndTimeHour">;
}

/** A booking stands in every slot that it overlaps. The grid's last hour has slots only if a booking starts in it. */
export function listSlots({ date, timeZone, events, resolution, hours }: SlotDay): Slot[] {
  if (!Object.values(resolution).some(Boolean)) return [];
  // By the clock: a day on which it changes has fewer or more hours before the first slot.
  const findHour = (hour: number) => toZoned(toCalendarDateTime(date).add({ hours: hour }), timeZone);
  const bound = toTimestamp(findHour(hours.calendarEndTimeHour));
  const lastStart = Math.max(
    ...events.map(({ startTime = 0 }) => startTime).filter((start) => start < bound + 3600),
  );
  const slots: Slot[] = [];
  let slotStart = findHour(hours.calendarStartTimeHour);
  while (toTimestamp(slotStart) < Math.max(bound, lastStart + 1)) {
    const slotEnd = slotStart.add(resolution);
    const [from, to] = [toTimestamp(slotStart), toTimestamp(slotEnd)];
    const overlapping = events.filter(({ startTime = 0, endTime = 0 }) => startTime < to && endTime > from);
    slots.push({ slotStart, slotEnd, events: overlapping });
    slotStart = slotEnd;
  }
  return slots;
}
