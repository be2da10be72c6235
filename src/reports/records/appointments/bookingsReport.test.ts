/*
 * Checks the appointments report from raw bookings to the words and figures that are shown. A
 * small list of bookings runs through leaveOutBlockers and computeBookingsReportData, and the
 * describing and ranking functions are then read against the result. Each booking in the list
 * stands for an edge case, so a change to one shifts expected figures in several tests. The clock
 * times are those of Kuala Lumpur, which keeps the days and hours independent of the machine's own
 * zone.
 */
import { expect, test } from "vitest";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { LANGUAGE } from "../../../core/texts/LANGUAGE.ts";
import { computeBookingsReportData, leaveOutBlockers } from "./computeBookingsReportData.ts";
import {
  type BookingsReportWords,
  describeHighlights,
  describeMembers,
  describeSummary,
  describeTimes,
  listChannels,
  listTopCustomers,
  listTopServices,
} from "./describeBookingsReport.ts";
import { countByDay, countByHour } from "./rankBookings.ts";
import { writeHour } from "./writeHour.ts";

const KL = "Asia/Kuala_Lumpur";
/**
 * Reads a wall clock time at the fixed offset of +08:00 and gives Unix seconds, the unit in which
 * bookings hold their start.
 */
const at = (clock: string) => Date.parse(`${clock}+08:00`) / 1000;

/**
 * The id "gone" is missing on purpose: a booking names it, and the ranking has to show it as
 * "Unknown".
 */
const SERVICES: Record<string, string> = { cut: "Cut", colour: "Colour" };
/**
 * The translator gives back the key itself, so the expected texts below are keys and not English
 * wording.
 */
const words: BookingsReportWords = {
  t: ((key: string) => key) as BookingsReportWords["t"],
  language: LANGUAGE.EN,
  timeZone: KL,
  getServiceName: (id) => SERVICES[id],
  members: [{ userId: "x", userFirstName: "Mei", userLastName: "Tan" } as BookingsReportWords["members"][0]],
};

/**
 * The guest has an empty name, which must fall back just as a missing one does.
 */
const PEOPLE = { ann: "Ann", ben: "Ben", guest: "" };
/**
 * Gives each booking its own id. The times on paper are counted once per bookingId, so equal ids
 * would merge bookings.
 */
let number = 0;
function book(people: (keyof typeof PEOPLE)[], services: string[], fields: Partial<Booking> = {}): Booking {
  number += 1;
  return {
    bookingId: `booking-${number}`,
    type: "Appointment",
    subType: "AdminBooking",
    status: "CONFIRMED",
    customerIds: people,
    customers: people.map((customerId) => ({ customerId, name: PEOPLE[customerId] })),
    cart: { items: services.map((id) => ({ id })) },
    ...fields,
  };
}

/**
 * Colour stands twice in one cart, one booking has a service but no start, and the last blocker is
 * known by its subType alone, as its type is undefined.
 */
const BOOKINGS = [
  book(["ann", "ben"], ["gone", "cut"], {
    startTime: at("2026-03-02T09:00"),
    staffIds: ["x", "left"],
    requestedStaffIds: ["x"],
  }),
  book(["ben"], ["colour", "colour"], { startTime: at("2026-03-01T23:30"), subType: "CustomerBooking" }),
  book(["guest"], ["cut"], { status: "CANCELLED", attendanceStatus: "NO_SHOW", staffIds: ["x"] }),
  book(["guest"], [], { status: "PENDING_BILLPLZ_PAYMENT", startTime: at("2026-03-02T00:00") }),
  book(["guest"], [], { status: "PENDING_CUSTOM_PAYMENT" }),
  book([], [], {
    type: "Blocker",
    subType: "PersonalBlocker",
    staffIds: ["x"],
    startTime: at("2026-03-02T13:00"),
  }),
  book([], [], { type: undefined, subType: "BranchBlocker" }),
];

// Five bookings remain without the two blockers. The cancelled one is also a no-show and counts in
// both rows. The guest has the most bookings, three, but no name, hence the dash.
test("bookings are counted by what they are, and lunch breaks not at all", () => {
  const bookings = leaveOutBlockers(BOOKINGS);
  const data = computeBookingsReportData(bookings);
  expect(describeSummary(data, words).rows.map(([, count]) => count)).toEqual(["2", "1", "1", "2"]);
  expect(listChannels(data, words).map(({ count }) => count)).toEqual([1, 4]);
  // Of two services with two bookings, the one that was met first. The customer of a group goes by her own name.
  expect(describeHighlights(data, words).rows.slice(2)).toEqual([
    ["PopularService", "Cut"],
    ["TopCustomer", "-"],
  ]);
  expect(listTopServices(data, words)).toEqual([
    { name: "Cut", count: 2 },
    { name: "Colour", count: 2 },
    { name: "Unknown", count: 1 },
  ]);
  expect(listTopCustomers(data, words)).toEqual([
    { name: "Ben", count: 2 },
    { name: "Ann", count: 1 },
  ]);
  expect(describeMembers(data, words)).toMatchObject({
    rows: [
      ["Mei Tan", "1", "2"],
      ["-", "0", "1"],
    ],
    totals: ["TotalAppointments", "1", "3"],
  });
});

// Ben leads with two bookings, but Ann is the first customer in the first of them. The name has to
// be found by id, not by position.
test("the top customer of a group booking has her own name", () => {
  const data = computeBookingsReportData([book(["ann", "ben"], []), book(["ben"], [])]);
  expect(describeHighlights(data, words).rows.at(-1)).toEqual(["TopCustomer", "Ben"]);
});

test("days and hours are the business's, and on paper those of appointments with a service", () => {
  const bookings = leaveOutBlockers(BOOKINGS);
  expect(countByDay(bookings, KL)).toEqual([
    { day: at("2026-03-01T00:00"), count: 1 },
    { day: at("2026-03-02T00:00"), count: 2 },
  ]);
  expect(countByHour(bookings, KL).map(({ hour, count }) => [writeHour(hour, LANGUAGE.EN), count])).toEqual([
    ["12AM", 1],
    ["9AM", 1],
    ["11PM", 1],
  ]);
  // London is eight hours behind here: 09:00 becomes 1, 23:30 becomes 15, and midnight becomes 16
  // on the day before.
  expect(countByHour(bookings, "Europe/London").map(({ hour }) => hour)).toEqual([1, 15, 16]);
  // The midnight booking has an empty cart and drops out, so March 2 falls from two to one.
  expect(describeTimes(computeBookingsReportData(bookings), words)).toEqual({
    days: [
      { name: "Mar 1, 2026", count: 1 },
      { name: "Mar 2, 2026", count: 1 },
    ],
    hours: [
      { name: "9AM", count: 1 },
      { name: "11PM", count: 1 },
    ],
  });
  expect(writeHour(15, LANGUAGE.CN)).toBe("15点");
  expect(writeHour(15, LANGUAGE.MY, " ")).toBe("3 PTG");
});

test("without bookings there are zeros, dashes and empty lists", () => {
  const data = computeBookingsReportData();
  expect(describeHighlights(data, words).rows.map(([, value]) => value)).toEqual(["0", "0", "-", "-"]);
  expect(describeMembers(data, words)).toMatchObject({ rows: [], totals: ["TotalAppointments", "0", "0"] });
  expect(describeTimes(data, words)).toEqual({ days: [], hours: [] });
});
