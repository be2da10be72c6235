/*
 * Checks the rules behind the booking pages and summaries, from the proposed slot to the order of
 * pending requests. No service is needed: `t` echoes its key and words, the cancelling call is
 * handed in as a function, and the present moment is an argument. The member is `me` throughout,
 * so `MINE` and `THEIRS` differ only in whose booking they are.
 */
import type { TFunction } from "i18next";
import { expect, test } from "vitest";
import type { Booking } from "../../../contracts/records/Booking.ts";
import { ServiceRefusal } from "../../core/services/takeAnswer.ts";
import { getAppointmentPageTitle, getDetailsRights, getNextHourSlot } from "./bookingPageRules.ts";
import { cancelBookings, describeCancellation } from "./cancelBookings.ts";
import { countAppointments, listPending, listUpcoming } from "./summariseBookings.ts";

/**
 * Gives the key followed by the inserted words, as in "StaffBlockerr X", so a test sees both
 * without any translation.
 */
const t = ((key: string, words = {}) => [key, ...Object.values(words)].join(" ")) as unknown as TFunction;
const at = (moment: string) => Date.parse(moment) / 1000;
const levels = (all: number, own: number) => ({
  allBookingPermissionLevel: all,
  ownBookingPermissionLevel: own,
  userId: "me",
});
const MINE: Booking = { bookingId: "mine", staffIds: ["me"] };
const THEIRS: Booking = { bookingId: "theirs", staffIds: ["other"] };
/**
 * Has no staff and so belongs to no member in particular.
 */
const CLOSED: Booking = { bookingId: "closed", type: "Blocker", subType: "BranchBlocker" };

// The first two rows are the same instant: 23:20 in Kuala Lumpur is 22:20 in Bangkok, so only the
// first moves on to the next day. Darwin lies half an hour off the full hours of UTC, where
// rounding in UTC would give 09:30 instead of 10:00.
test.each([
  ["2026-06-10T23:20+08:00", "Asia/Kuala_Lumpur", "2026-06-11", "2026-06-11T00:00+08:00"],
  ["2026-06-10T23:20+08:00", "Asia/Bangkok", "2026-06-10", "2026-06-10T23:00+07:00"],
  ["2026-06-10T09:00+09:30", "Australia/Darwin", "2026-06-10", "2026-06-10T10:00+09:30"],
])("at %s a business in %s is proposed its own next full hour", (now, zone, dateStr, start) => {
  expect(getNextHourSlot(zone, at(now))).toEqual({
    dateStr,
    slot: { startTime: at(start), endTime: at(start) + 3600 },
  });
});

test.each<[Partial<Booking>, string]>([
  [{ title: "Trial", subType: "AdminBooking" }, "Trial"],
  [{ subType: "CustomerBooking", customers: [{ name: "Ann" }, { name: "Bo" }] }, "AppointmentsForr Ann, Bo"],
  [{ subType: "AdminBooking", customers: [] }, "AppointmentsForr Guest"],
  [{ subType: "PersonalBlocker", staffs: [{ staffId: "x", name: "X" }] }, "StaffBlockerr X"],
  [{}, "AppointmentDetails"],
])("the page of %j is called %s", (booking, title) => {
  expect(getAppointmentPageTitle({ bookingId: "1", ...booking }, t)).toBe(title);
});

// The branch's blocker can be seen even with level 0 for all bookings, unlike another member's
// appointment. The row with 3 and 2 shows that full rights to all bookings do not suffice for
// deleting.
test.each([
  [0, 1, THEIRS, []],
  [0, 1, CLOSED, ["canView"]],
  [1, 3, MINE, ["canView", "canEdit", "canDelete"]],
  [1, 3, THEIRS, ["canView"]],
  [3, 2, THEIRS, ["canView", "canEdit"]],
  [2, 1, THEIRS, ["canView", "canEdit"]],
])("levels %i for all and %i for own bookings give on %j: %j", (all, own, booking, rights) => {
  const given = Object.entries(getDetailsRights(booking, levels(all, own)));
  // Keeps the names of the rights that hold, in the order in which the object lists them.
  expect(given.flatMap(([right, holds]) => (holds ? right : []))).toEqual(rights);
});

test("cancelling several sends only what the member may cancel, and tells what became of each", async () => {
  // `sent` records a booking before the refusal is thrown, so it shows what was attempted, not
  // what succeeded.
  async function cancel(bookings: Booking[], access: ReturnType<typeof levels>, refused: string[] = []) {
    const sent: string[] = [];
    const outcome = await cancelBookings(bookings, access, async ({ bookingId }) => {
      sent.push(bookingId);
      if (refused.includes(bookingId)) throw new ServiceRefusal(409, { message: "Not today" });
    });
    return { sent, ...describeCancellation(outcome, t) };
  }
  expect(await cancel([CLOSED, THEIRS], levels(1, 3))).toEqual({
    sent: [],
    color: "danger",
    title: "InsufficientPermission: SomeBookingsCouldNotBeDeleted",
  });
  // The booking of the other member is never sent, yet the message has to mention that it was
  // left.
  expect(await cancel([MINE, THEIRS], levels(1, 3))).toEqual({
    sent: ["mine"],
    color: "success",
    title: "BookingsDeleted (SomeBookingsCouldNotBeDeleted)",
  });
  // All three may be cancelled here, and two are refused for the same reason. They are named
  // together in front of a single message.
  expect(await cancel([MINE, THEIRS, CLOSED], levels(3, 3), ["mine", "closed"])).toMatchObject({
    variant: "banner",
    color: "danger",
    children: "mine, closed: Not today",
  });
});

const NOON = at("2026-06-10T12:10+08:00");
const today = { timestamp: NOON, timeZone: "Asia/Kuala_Lumpur" };
/**
 * Confirmed and starting now unless told otherwise, so each case states only what makes it differ.
 */
const visit = (bookingId: string, fields: Partial<Booking> = {}): Booking => ({
  bookingId,
  type: "Appointment",
  status: "CONFIRMED",
  startTime: NOON,
  ...fields,
});
const idsOf = (bookings: Booking[]) => bookings.map(({ bookingId }) => bookingId);

test("only confirmed appointments of the business's day are counted", () => {
  // The first two sit on the edges of the day: its last second and its first.
  const day = [
    visit("last", { startTime: at("2026-06-10T23:59:59+08:00"), createdAt: at("2026-06-10T00:00+08:00") }),
    visit("first", { startTime: at("2026-06-10T00:00+08:00"), createdAt: at("2026-06-09T23:59+08:00") }),
    visit("cancelled", { status: "CANCELLED", createdAt: NOON }),
    visit("asked for", { status: "PENDING_CUSTOM_PAYMENT", createdAt: NOON }),
    visit("blocker", { type: "Blocker", createdAt: NOON }),
    visit("tomorrow", { startTime: at("2026-06-11T00:00+08:00") }),
  ];
  expect(countAppointments(day, "startTime", today)).toBe(2);
  // The booking created at 00:00 counts; the one from 23:59 the evening before does not, though it
  // takes place on this day. A booking without `createdAt` is not counted either.
  expect(countAppointments(day, "createdAt", today)).toBe(1);
});

test("upcoming are the 15 appointments that start next; of the requests, the next comes first and the past last", () => {
  // Each id is the distance from `NOON` in hours, running down from 24 to -23. The latest comes
  // first, so the expected order can only come from sorting.
  const hourly = Array.from({ length: 48 }, (_, index) =>
    visit(String(24 - index), { startTime: NOON + (24 - index) * 3600 }),
  );
  const others = [visit("blocker", { type: "Blocker" }), visit("cancelled", { status: "CANCELLED" })];
  // The clock stands a minute after `NOON`, so booking "0" has already begun and the list starts
  // with "1".
  expect(idsOf(listUpcoming([...others, ...hourly], NOON + 60))).toEqual(
    Array.from({ length: 15 }, (_, index) => String(index + 1)),
  );
  // Ids are distances in days. The one at 4 waits with another pending status and must be listed
  // all the same.
  const asked = [11, 2, -1, 4, -30].map((days) =>
    visit(`${days}`, {
      status: days === 4 ? "PENDING_BILLPLZ_PAYMENT" : "PENDING_CUSTOM_PAYMENT",
      startTime: NOON + days * 86_400,
    }),
  );
  // Those ahead run upwards from the nearest; those behind follow, the most recent first. The
  // confirmed hourly ones are left out.
  expect(idsOf(listPending([...asked, ...hourly], NOON))).toEqual(["2", "4", "11", "-1", "-30"]);
});
