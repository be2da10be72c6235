/*
 * Ties three seed functions to the demo business, for booking attributes, calendar days and
 * example bookings; the busy business gets nothing here.
 */
import { seedBookingExamples } from "../demo/seedBookingExamples.ts";
import { seedBookingAttributes, seedCalendarDays } from "../demo/seedCalendarDays.ts";
import type { AreaSeeds } from "./AreaSeeds.ts";

export const APPOINTMENT_SEEDS: AreaSeeds = {
  demo: {
    "booking attributes": seedBookingAttributes,
    "calendar days": seedCalendarDays,
    "booking examples": seedBookingExamples,
  },
};
