// What takes up time in a period: bookings as they stand, and every occurrence of the repeating blockers.
import { CalendarDate, fromAbsolute, toCalendarDate, toCalendarDateTime } from "@internationalized/date";
import { BOOKING_STATUS } from "../../contracts/bookings.ts";
import { LIST_OPERATOR } from "../../contracts/lists.ts";
import type { Booking } from "../../contracts/records/Booking.ts";
import type { RecordStore } from "../RecordStore.ts";
import { readRule } from "../readRule.ts";
import type { RecordFilter } from "../recordFilters.ts";
import { shelfOf } from "../shelfOf.ts";

/** Unix seconds; the end does not belong to it. */
export interface Period {
  start: number;
  end: number;
}

export interface Occupied extends Period {
  booking: Booking;
}

export const DAY = 24 * 60 * 60;
const LONGEST_BOOKING = 7 * DAY;

export const REPEATS: RecordFilter = { fields: ["rrule"], operator: LIST_OPERATOR.CONTAINS, value: "FREQ=" };

export const overlaps = (one: Period, other: Period) => one.start < other.end && other.start < one.end;

/** Those that run together, at each moment at which one of them begins. */
export const listRunning = <Taken extends Period>(taken: Taken[]): Taken[][] =>
  [...new Set(taken.map(({ start }) => start))].map((moment) =>
    taken.filter(({ start, end }) => start <= moment && moment < end),
  );

/** The most that they take at any one moment; one after the other, two take the same place. */
export const findPeak = <Taken extends Period>(
  taken: Taken[],
  measure: (running: Taken[]) => number,
): number => Math.max(0, ...listRunning(taken).map(measure));

/** Of all branches: a member cannot be in two of them at once. */
export function listOccupied(store: RecordStore, businessId: string, period: Period, timeZone: string) {
  const bookings = shelfOf(store, "bookings");
  const single = bookings.list(businessId, {
    from: period.start - LONGEST_BOOKING,
    to: period.end,
    filters: [
      { fields: ["endTime"], operator: LIST_OPERATOR.ABOVE, value: period.start },
      { ...REPEATS, operator: LIST_OPERATOR.LACKS },
    ],
  });
  const repeating = bookings.list(businessId, { filters: [REPEATS] });
  return [
    ...single.map(
      (booking): Occupied => ({ booking, start: booking.startTime ?? 0, end: booking.endTime ?? 0 }),
    ),
    ...repeating.flatMap((booking) => listOccurrences(booking, period, timeZone)),
  ].filter((taken) => taken.booking.status !== BOOKING_STATUS.CANCELLED && overlaps(taken, period));
}

/** A rule holds the business's clock in its UTC fields. It gives the days, the booking the times of day. */
function listOccurrences(booking: Booking, period: Period, timeZone: string): Occupied[] {
  const { rrule = "", startTime = 0, endTime = 0 } = booking;
  const [start, end] = [fromAbsolute(startTime * 1000, timeZone), fromAbsolute(endTime * 1000, timeZone)];
  const onClock = (time: number) => toCalendarDateTime(fromAbsolute(time * 1000, timeZone)).toDate("UTC");
  const rule = readRule(rrule);
  if (!rule) return [];
  try {
    const window = [onClock(period.start - LONGEST_BOOKING), onClock(period.end + DAY)] as const;
    return rule.between(...window, true).map((date) => {
      const day = new CalendarDate(date.getUTCFullYear(), date.getUTCMonth() + 1, date.getUTCDate());
      const days = day.compare(toCalendarDate(start));
      const move = (time: typeof start) => time.add({ days }).toDate().getTime() / 1000;
      return { booking, start: move(start), end: move(end) };
    });
  } catch {
    return [];
  }
}
