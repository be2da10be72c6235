/*
 * Compares two states of a booking, attribute by attribute, and keeps those whose text differs.
 */
import { BOOKING_STATUS } from "../../contracts/bookings.ts";
import type { Booking } from "../../contracts/records/Booking.ts";

const AUDITED = {
  startTime: ({ startTime }) => startTime,
  endTime: ({ endTime }) => endTime,
  branch: ({ branchId }) => branchId,
  service: ({ cart }) => cart?.itemIds?.join(","),
  // A missing list reads as an empty one, so the two are no change; another order of the same
  // members is.
  members: ({ staffIds = [] }) => JSON.stringify(staffIds),
  // A booking without a status counts as confirmed, so writing that status out is no change.
  status: ({ status = BOOKING_STATUS.CONFIRMED }) => status,
  attendanceStatus: ({ attendanceStatus }) => attendanceStatus,
} satisfies Record<string, (booking: Booking) => string | number | undefined>;

/** The changes of an edit, as the booking's history names them. */
export const listChanges = (before: Booking, after: Booking) =>
  Object.entries(AUDITED)
    .map(([attr, read]) => ({ attr, old: String(read(before) ?? ""), new: String(read(after) ?? "") }))
    .filter((change) => change.old !== change.new);
