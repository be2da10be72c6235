/*
 * Joins the member's id with two permission levels, one for all bookings and one for the member's
 * own, and applies the edit and delete rules to one booking. `useBookingPermissions` builds on
 * `useBookingAccess` and passes its values on.
 */
import { useMemo } from "react";
import type { Booking } from "../../../contracts/records/Booking.ts";
import { RESOURCE_TYPE } from "../../core/permissions/RESOURCE_TYPE.ts";
import { useAccessControl } from "../../core/permissions/useAccess.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { canDeleteBooking, canEditBooking } from "./bookingAccess.ts";

/** What the rules of `bookingAccess.ts` need to know of the signed-in member. */
export function useBookingAccess() {
  const userId = useAppContext().currUser?.userId;
  const all = useAccessControl({ resourceType: RESOURCE_TYPE.BOOKING_ALL }).permissionLevel;
  const own = useAccessControl({ resourceType: RESOURCE_TYPE.BOOKING_SELF }).permissionLevel;
  // Keeps the same object until one of the three values changes, so callers can list it as a
  // dependency.
  return useMemo(
    () => ({ allBookingPermissionLevel: all, ownBookingPermissionLevel: own, userId }),
    [all, own, userId],
  );
}

export function useBookingPermissions(booking: Booking | null | undefined) {
  const access = useBookingAccess();
  // Until both the booking and the member's id are there, both answers are false and the rules are
  // not asked.
  const isKnown = Boolean(booking && access.userId);
  return {
    ...access,
    canEdit: isKnown && canEditBooking({ ...access, event: booking }),
    canDelete: isKnown && canDeleteBooking({ ...access, event: booking }),
  };
}
