// The appointments report in words: what its widgets draw and its PDF prints.
import type { TFunction } from "i18next";
import type { Member } from "../../../../contracts/records/Member.ts";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import type { LANGUAGE } from "../../../core/texts/LANGUAGE.ts";

import type { DescribedTable } from "../DescribedTable.ts";
import { writeShortDate } from "../writeShortDate.ts";
import type { BookingsReportData } from "./computeBookingsReportData.ts";
import {
  countByDay,
  countByHour,
  countServed,
  findCustomerName,
  findMostBooked,
  listServiceBookings,
  type Ranked,
  rankCustomers,
  rankServices,
} from "./rankBookings.ts";
import { writeHour } from "./writeHour.ts";

/**
 * What the figures need to become text. getServiceName may find nothing for an id that bookings
 * still carry, so its callers bring their own fallback.
 */
export interface BookingsReportWords {
  t: TFunction;
  language: LANGUAGE;
  timeZone: string;
  getServiceName: (serviceId: string) => string | undefined;
  members: readonly Member[];
}

/**
 * These names are both fields of the data and translation keys, so renaming one means changing the
 * texts as well.
 */
type Count = "noOfAppointments" | "noOfCancellations" | "noOfNoShows" | "noOfPendingPayment";

const countOf = (t: TFunction, data: BookingsReportData, key: Count) => [t(key), String(data[key])];

export function describeHighlights(
  data: BookingsReportData,
  { t, getServiceName }: BookingsReportWords,
): DescribedTable {
  // The names fall back with || and not ??, so that an empty name becomes a dash too.
  const { BookingsByService, BookingsByCustomers } = data;
  // The customer is chosen by bookings before any name is looked up. If the leader has no name,
  // the row shows a dash and does not move on to the next customer, unlike listTopCustomers.
  const customerId = findMostBooked(BookingsByCustomers);
  return {
    headers: [],
    rows: [
      countOf(t, data, "noOfAppointments"),
      countOf(t, data, "noOfCancellations"),
      [t("PopularService"), getServiceName(findMostBooked(BookingsByService) ?? "") || "-"],
      [t("TopCustomer"), findCustomerName(BookingsByCustomers, customerId) || "-"],
    ],
  };
}

/**
 * The rows overlap and need not add up to the number of bookings: no-shows count whatever their
 * status, so a cancelled no-show stands in two rows.
 */
export const describeSummary = (data: BookingsReportData, { t }: BookingsReportWords): DescribedTable => ({
  headers: [t("Appointments"), t("Total")],
  rows: [
    countOf(t, data, "noOfAppointments"),
    countOf(t, data, "noOfCancellations"),
    countOf(t, data, "noOfNoShows"),
    countOf(t, data, "noOfPendingPayment"),
  ],
});

/** By who made the booking. */
export const listChannels = (data: BookingsReportData, { t }: BookingsReportWords): Ranked[] => [
  { name: t("CustomerAppointments"), count: data.noOfCustomerBookings },
  { name: t("AdminAppointments"), count: data.noOfAdminBookings },
];

export function describeMembers(
  { BookingsByMember }: BookingsReportData,
  { t, members }: BookingsReportWords,
): DescribedTable {
  // Rows come from the bookings and not from the list of members. Somebody who is no longer in
  // that list keeps a row, and a member without bookings has none.
  const rows = countServed(BookingsByMember);
  const nameOf = (memberId: string) => getMemberName(members.find(({ userId }) => userId === memberId));
  // Adds up one column over the rows. A booking with two members counts for both, so two bookings,
  // one of them shared, give a total of 3 served.
  const addUp = (column: "requested" | "served") =>
    String(rows.reduce((sum, { [column]: count }) => sum + count, 0));
  return {
    headers: [t("Member"), t("Requested"), t("Served")],
    rows: rows.map(({ memberId, requested, served }) => [
      nameOf(memberId),
      String(requested),
      String(served),
    ]),
    totals: [t("TotalAppointments"), addUp("requested"), addUp("served")],
  };
}

/**
 * Ids without a name stay in the ranking, each with its own "Unknown" row.
 */
export const listTopServices = (
  { BookingsByService }: BookingsReportData,
  { t, getServiceName }: BookingsReportWords,
) => rankServices(BookingsByService, getServiceName, t("Unknown"));

/**
 * Here the text for unknown also serves as the mark by which nameless customers are dropped before
 * the list is cut to its length.
 */
export const listTopCustomers = ({ BookingsByCustomers }: BookingsReportData, { t }: BookingsReportWords) =>
  rankCustomers(BookingsByCustomers, t("Unknown"));

/** On paper only appointments with a service have a day and an hour. */
export function describeTimes({ BookingsByService }: BookingsReportData, words: BookingsReportWords) {
  const { timeZone, language } = words;
  // The groups hold a booking once per cart line, so it must be reduced to one per id first. A
  // cart with the same service twice would otherwise count as two appointments in that hour.
  const bookings = listServiceBookings(BookingsByService);
  return {
    days: countByDay(bookings, timeZone).map(({ day, count }) => ({
      name: writeShortDate(day, timeZone, language),
      count,
    })),
    hours: countByHour(bookings, timeZone).map(({ hour, count }) => ({
      name: writeHour(hour, language),
      count,
    })),
  };
}

export const describeCounts = (headers: [string, string], counts: readonly Ranked[]): DescribedTable => ({
  headers,
  rows: counts.map(({ name, count }) => [name, String(count)]),
});
