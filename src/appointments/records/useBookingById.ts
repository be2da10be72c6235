/*
 * Reads one booking by its id, with the business and the current branch taken from the session.
 * The cache key is built as in `useAppointmentDetailsData`, so equal ids lead to the same entry.
 */
import { useQuery } from "@tanstack/react-query";
import type { Booking } from "../../../contracts/records/Booking.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { isForbidden, isNotFound } from "../../core/services/takeAnswer.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { callGetBooking } from "./bookingCalls.ts";

/** A booking that another record links to. Its data is null when there is none that the member may read. */
export function useBookingById(bookingId = "") {
  const businessId = useAppContext().business?.businessId ?? "";
  const branchId = useAppStore((state) => state.currBranch?.branchId) ?? "";
  return useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.DETAIL],
    queryKey: QUERY_KEYS.bookings.details(bookingId, businessId, branchId),
    queryFn: (): Promise<Booking | null> =>
      callGetBooking({ businessId, branchId, bookingId }).catch((failure) => {
        // Turning these two failures into null makes the query succeed, so callers see no error
        // and no retry follows. Whatever else fails is thrown on and becomes the query's error.
        if (isNotFound(failure) || isForbidden(failure)) return null;
        throw failure;
      }),
    enabled: Boolean(businessId && branchId && bookingId),
  });
}
