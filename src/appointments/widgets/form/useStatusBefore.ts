import { type RefObject, useEffect, useRef } from "react";
import { BOOKING_STATUS } from "../../../../contracts/bookings.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";

/** The status that the form showed when its first field was edited. A cancellation since then does not count. */
export function useStatusBefore(shown: Booking["status"], isEdited: boolean): RefObject<Booking["status"]> {
  const status = useRef(shown);
  useEffect(() => {
    // Brought back by a colleague and cancelled once more, it has been cancelled since that edit, too.
    if (!isEdited || shown !== BOOKING_STATUS.CANCELLED) status.current = shown;
  }, [shown, isEdited]);
  return status;
}
