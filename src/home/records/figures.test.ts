/*
 * Pins down the edges of the dashboard's figures: which bookings are today's, how far the updates
 * and the trail reach, and where the thirty days and the month of payments begin.
 */
import { expect, test } from "vitest";
import type { Booking } from "../../../contracts/records/Booking.ts";
import {
  keepOwnBookings,
  listBookingsTrail,
  listBookingUpdates,
  listTodaysBookings,
} from "./bookingFigures.ts";
import { findFirstPaymentTime, summarisePayments } from "./summarisePayments.ts";

const timeZone = "Asia/Kuala_Lumpur";
/**
 * Date.parse gives milliseconds and the records hold seconds; +08:00 is the offset of timeZone.
 */
const at = (time: string) => Date.parse(`2026-${time}+08:00`) / 1000;
const NOW = at("06-10T12:10");
const today = { timestamp: NOW, timeZone };

const booking = (bookingId: string, fields: Partial<Booking>): Booking => ({
  bookingId,
  status: "CONFIRMED",
  startTime: NOW,
  ...fields,
});
const idsOf = (bookings: Booking[]) => bookings.map(({ bookingId }) => bookingId);

/**
 * Not in order of start time, so that the sorting shows. The edges are the first and last second
 * of the day and the first second of the next.
 */
const DAY = [
  booking("last", { startTime: at("06-10T23:59:59") }),
  booking("first", { startTime: at("06-10T00:00"), staffIds: ["hafiz"] }),
  booking("cancelled", { status: "CANCELLED", staffIds: ["hafiz"] }),
  booking("blocker", { type: "Blocker" }),
  booking("tomorrow", { startTime: at("06-11T00:00"), createdBy: "hafiz" }),
];

test("today's list goes by start time, with blockers, and for a member holds their own", () => {
  const list = (staffId: string | undefined, showCancelled: boolean) =>
    idsOf(listTodaysBookings(DAY, today, { staffId, showCancelled }));
  expect(list(undefined, false)).toEqual(["first", "blocker", "last"]);
  expect(list("hafiz", true)).toEqual(["first", "cancelled"]);
  expect(idsOf(keepOwnBookings(DAY, "hafiz"))).toEqual(["first", "cancelled", "tomorrow"]);
});

test("updates reach back a day, the trail further; the latest change comes first", () => {
  const changed = (hours: number, audit: Booking["audit"]) =>
    booking(`${hours}`, { updatedAt: NOW - hours * 3600, audit });
  // The booking of 23 hours ago has no audit entry, so the trail drops it, while the updates drop
  // the one of 25 hours for its age.
  const bookings = [changed(25, [{ action: "ADD" }]), changed(23, []), changed(1, [{ action: "ADD" }])];
  expect(idsOf(listBookingUpdates(bookings, NOW))).toEqual(["1", "23"]);
  expect(idsOf(listBookingsTrail(bookings))).toEqual(["1", "25"]);
});

test("in March the thirty days are read, and customers still count for one month", () => {
  // 29 days back is 12 May and a month back is 10 May, so the month decides.
  expect(findFirstPaymentTime(NOW, timeZone)).toBe(at("05-10T12:10"));
  const march = at("03-15T09:00");
  // 29 days back is 14 February and a month back is 15 February, so the start of the earlier day
  // decides.
  expect(findFirstPaymentTime(march, timeZone)).toBe(at("02-14T00:00"));
  const paid = (customerId: string | undefined, time: string) =>
    ({ paymentId: time, status: "PAID", customerId, createdAt: at(time) }) as const;
  // Only ann counts, and once: "too early" misses the month by a minute, one payment names no
  // customer and one is not paid.
  const payments = [
    paid("too early", "02-15T08:59"),
    paid("ann", "02-15T09:00"),
    paid("ann", "03-01T10:00"),
    paid(undefined, "03-02T10:00"),
    { ...paid("voided", "03-03T10:00"), status: "CANCELLED" } as const,
  ];
  const { days, customersServed } = summarisePayments(payments, march, timeZone);
  expect([days.length, days[0]?.timestamp, days.at(-1)?.timestamp]).toEqual([30, at("02-14T09:00"), march]);
  expect(customersServed).toBe(1);
});
