// Which bookings a member sees, changes and cancels: all of the branch, or only their own.
import { BOOKING_TYPE } from "../../../contracts/bookings.ts";
import { PERMISSION_LEVEL } from "../../../contracts/permissions.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import { hasViewLevel, isPermissionLevelSet } from "../../core/permissions/permissionLevelUtils.ts";
import { isNewBooking } from "./BookingFormValues.ts";

export interface BookingAccess {
  allBookingPermissionLevel?: number | null;
  ownBookingPermissionLevel?: number | null;
  userId?: string | null;
}

interface BookingQuestion extends BookingAccess {
  event: Booking | null | undefined;
}

const { EDIT, DELETE } = PERMISSION_LEVEL;

export function hasBookingPermission(question: BookingQuestion & { requiredLevel?: number }): boolean {
  const { event, allBookingPermissionLevel: all, ownBookingPermissionLevel: own, userId } = question;
  const { requiredLevel = EDIT } = question;
  return reaches(all, requiredLevel) || (reaches(own, requiredLevel) && isOwn(event, userId));
}

export const canEditBooking = (question: BookingQuestion): boolean => hasBookingPermission(question);

export const canDeleteBooking = (question: BookingQuestion): boolean =>
  hasBookingPermission({ ...question, requiredLevel: DELETE });

/** `event` is what the form holds. A stored booking has to be the member's before and after the edit. */
export function canSaveBooking(question: BookingAccess & { event: Booking; stored?: Booking | undefined }) {
  const { event, stored = event, ...access } = question;
  if (!isNewBooking(event)) {
    return [event, stored].every((version) => canEditBooking({ ...access, event: version }));
  }
  const { allBookingPermissionLevel: all, ownBookingPermissionLevel: own, userId } = access;
  return reaches(isOwn(event, userId) ? own : all, EDIT);
}

/** Not only the member's own. */
export const seesAllBookings = ({
  allBookingPermissionLevel: all,
  ownBookingPermissionLevel: own,
}: BookingAccess): boolean => !isPermissionLevelSet(all) || !isPermissionLevelSet(own) || hasViewLevel(all);

/** Everybody sees when the branch is closed, and their own blockers. */
export function getVisibleBookings<Listed extends Booking>(
  list: BookingAccess & { events: Listed[] | null | undefined; includeBlockers?: boolean },
): Listed[] {
  const { events, ownBookingPermissionLevel: own, userId, includeBlockers = true } = list;
  if (!events) return [];
  if (seesAllBookings(list)) return events;
  return events.filter((event) => {
    if (includeBlockers && event.subType === BOOKING_TYPE.BranchBlocker) return true;
    const isShownBlocker = includeBlockers && event.subType === BOOKING_TYPE.PersonalBlocker;
    return (isShownBlocker || hasViewLevel(own)) && isOwn(event, userId);
  });
}

export function getNonDeletableBookings({
  selectedBookings,
  ...access
}: BookingAccess & { selectedBookings: readonly Booking[] }) {
  const nonDeletableBookings = reaches(access.allBookingPermissionLevel, DELETE)
    ? []
    : selectedBookings.filter((event) => !canDeleteBooking({ ...access, event }));
  return { hasNonDeletableBookings: nonDeletableBookings.length > 0, nonDeletableBookings };
}

const reaches = (level: number | null | undefined, required: number) =>
  isPermissionLevelSet(level) && level >= required;

/** A blocker that closes the branch is nobody's own. */
const isOwn = (event: BookingQuestion["event"], userId: BookingAccess["userId"]) =>
  Boolean(userId && event?.staffIds?.includes(userId)) && event?.subType !== BOOKING_TYPE.BranchBlocker;
