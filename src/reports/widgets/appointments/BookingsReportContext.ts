/*
 * Shares one report on bookings, its figures, the bookings, what is needed to put them into words
 * and the state of the reading, with whatever is drawn below the provider.
 */
import { createContext, useContext } from "react";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import type { BookingsReportData } from "../../records/appointments/computeBookingsReportData.ts";
import type { BookingsReportWords } from "../../records/appointments/describeBookingsReport.ts";
import type { ReportReading } from "../../records/ReportReading.ts";

interface BookingsReport extends BookingsReportData, ReportReading {
  bookings: readonly Booking[];
  words: BookingsReportWords;
}

/**
 * The cast hides the missing fields from the type checker: read without a provider, each of them
 * is undefined.
 */
export const BookingsReportContext = createContext({} as BookingsReport);

/** Outside of the report it is an empty record. */
export const useBookingsReportData = () => useContext(BookingsReportContext);
