// What the pages of one booking begin with, call it, and let a member do.
import { toCalendarDate } from "@internationalized/date";
import type { TFunction } from "i18next";
import { BOOKING_TYPE, EVENT_TYPE } from "../../../contracts/bookings.ts";
import { PERMISSION_LEVEL } from "../../../contracts/permissions.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { timestampToZonedDateTime, toTimestamp } from "../../core/time/timeValues.ts";
import { type BookingFormValues, NEW_BOOKING_ID } from "./BookingFormValues.ts";
import { type BookingAccess, canDeleteBooking, canEditBooking, getVisibleBookings } from "./bookingAccess.ts";

/**
 * Only the exact blocker type gives a blocker, and that one closes the branch. Any other value,
 * null included, begins an appointment.
 */
export function getCreateAppointmentDefaults(
  bookingType: string | null | undefined,
  timeZone: string,
): BookingFormValues {
  const begun = { bookingId: NEW_BOOKING_ID, ...getNextHourSlot(timeZone) };
  if (bookingType === EVENT_TYPE.Blocker) {
    return { ...begun, type: EVENT_TYPE.Blocker, subType: BOOKING_TYPE.BranchBlocker };
  }
  return { ...begun, type: EVENT_TYPE.Appointment, subType: BOOKING_TYPE.AdminBooking };
}

/** The next full hour, on the day on which that begins. */
export function getNextHourSlot(timeZone: string, now = nowInSeconds()) {
  // Cutting to the hour comes before adding one, so 10:00 sharp proposes 11:00 and 10:59 does too.
  // It is done in the business's zone because some offsets include half an hour.
  const start = timestampToZonedDateTime(now, timeZone).set({ minute: 0, second: 0 }).add({ hours: 1 });
  // The date is that of `start`, not of `now`: at 23:20 the slot begins at 00:00 on the following
  // day.
  return {
    dateStr: toCalendarDate(start).toString(),
    slot: { startTime: toTimestamp(start), endTime: toTimestamp(start.add({ hours: 1 })) },
  };
}

/**
 * A title of its own wins over anything derived. A missing booking, or one of another `subType`,
 * gets the general title.
 */
export function getAppointmentPageTitle(booking: Booking | null | undefined, t: TFunction): string {
  const { title, subType, customers, staffs } = booking ?? {};
  if (title) return title;
  switch (subType) {
    case BOOKING_TYPE.CustomerBooking:
    case BOOKING_TYPE.AdminBooking:
      return t("AppointmentsForr", { customerName: listNames(customers).join(", ") || t("Guest") });
    case BOOKING_TYPE.BranchBlocker:
      return t("BranchBlocker");
    case BOOKING_TYPE.PersonalBlocker:
      return t("StaffBlockerr", { staffName: listNames(staffs).join(",") || "-" });
    default:
      return t("AppointmentDetails");
  }
}

/**
 * An empty array in `flatMap` adds nothing, so people without a name are left out: `[{ name: "Ann"
 * }, {}]` gives `["Ann"]`.
 */
export const listNames = (people: readonly { name?: string }[] | undefined): string[] =>
  people?.flatMap(({ name }) => name || []) ?? [];

/** Deleting needs the right to one's own bookings as well, whoever's booking it is. */
export function getDetailsRights(event: Booking, access: BookingAccess) {
  // An unknown level counts as 0, which grants no deletion.
  const own = access.ownBookingPermissionLevel ?? 0;
  // Viewing is decided by the same filter as in the lists, applied to a list of one, so page and
  // lists agree.
  return {
    canView: getVisibleBookings({ ...access, events: [event] }).length > 0,
    canEdit: canEditBooking({ ...access, event }),
    canDelete: canDeleteBooking({ ...access, event }) && own >= PERMISSION_LEVEL.DELETE,
  };
}
