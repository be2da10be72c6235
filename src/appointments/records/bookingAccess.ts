// Which bookings a member sees, changes and cancels: all of the branch, or those the member is staffed on.
import { BOOKING_TYPE, EVENT_TYPE } from "../../../contracts/bookings.ts";
import { PERMISSION_LEVEL } from "../../../contracts/permissions.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import { hasViewLevel, isPermissionLevelSet } from "../../core/permissions/permissionLevelUtils.ts";

export interface BookingAccess {
  allBookingPermissionLevel?: number | null;
  ownBookingPermissionLevel?: number | null;
  userId?: string | null;
}

type Staffed = Pick<Booking, "staffIds">;

interface BookingQuestion extends BookingAccess {
  event: Staffed | null | undefined;
}

const { EDIT, DELETE } = PERMISSION_LEVEL;

export function hasBookingPermission(question: BookingQuestion & { requiredLevel?: number }): boolean {
  const { event, allBookingPermissionLevel: all, ownBookingPermissionLevel: own, userId } = question;
  const { requiredLevel = EDIT } = question;
  return reaches(all, requiredLevel) || (reaches(own, requiredLevel) && isOn(event, userId));
}

export const canEditBooking = (question: BookingQuestion): boolean => hasBookingPermission(question);

export const canDeleteBooking = (question: BookingQuestion): boolean =>
  hasBookingPermission({ ...question, requiredLevel: DELETE });

/** Everybody sees when the branch is closed, and their own blockers. */
export function getVisibleBookings<Listed extends Booking>(
  list: BookingAccess & { events: Listed[] | null | undefined; includeBlockers?: boolean },
): Listed[] {
  const { events, allBookingPermissionLevel: all, ownBookingPermissionLevel: own, userId } = list;
  const { includeBlockers = true } = list;
  if (!events) return [];
  if (!isPermissionLevelSet(all) || !isPermissionLevelSet(own) || hasViewLevel(all)) return events;
  return events.filter((event) => {
    if (includeBlockers && event.subType === BOOKING_TYPE.BranchBlocker) return true;
    const isShownBlocker = includeBlockers && event.subType === BOOKING_TYPE.PersonalBlocker;
    return (isShownBlocker || hasViewLevel(own)) && isOn(event, userId);
  });
}

export function getNonDeletableBookings({
  selectedBookings,
  ...access
}: BookingAccess & { selectedBookings: readonly Booking[] }) {
  const nonDeletableBookings = reaches(access.allBookingPermissionLevel, DELETE)
    ? []
    : selectedBookings.filter((event) => isBranchBlocker(event) || !canDeleteBooking({ ...access, event }));
  return { hasNonDeletableBookings: nonDeletableBookings.length > 0, nonDeletableBookings };
}

const reaches = (level: number | null | undefined, required: number) =>
  isPermissionLevelSet(level) && level >= required;

const isOn = (event: BookingQuestion["event"], userId: BookingAccess["userId"]) =>
  Boolean(userId && event?.staffIds?.includes(userId));

const isBranchBlocker = ({ type, subType }: Booking) =>
  type === EVENT_TYPE.Blocker && subType === BOOKING_TYPE.BranchBlocker;
