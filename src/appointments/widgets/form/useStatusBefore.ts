import { type RefObject, useEffect, useRef } from "react";
import type { Booking } from "../../../../contracts/records/Booking.ts";

/** The status that the form showed when its first field was edited. What has become of the booking since does not count. */
export function useStatusBefore(shown: Booking["status"], isEdited: boolean): RefObject<Booking["status"]> {
  const status = useRef(shown);
  useEffect(() => {
    if (!isEdited) status.current = shown;
  }, [shown, isEdited]);
  return status;
}
