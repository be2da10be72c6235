import { type RefObject, useEffect, useRef } from "react";
import type { UseFormReturn } from "react-hook-form";
import { BOOKING_STATUS } from "../../../../contracts/bookings.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import type { BookingFormValues } from "../../records/BookingFormValues.ts";

interface BookingEdits {
  /** Whether the form shows what is not stored yet. */
  isEdited: RefObject<boolean>;
  /** The status that the form showed when its first field was edited. A cancellation since then does not count. */
  statusBefore: RefObject<Booking["status"]>;
}

/** To be read when a button is pressed: state would draw the whole form again with the first letter. */
export function useBookingEdits(
  { subscribe }: UseFormReturn<BookingFormValues>,
  shown: Booking["status"],
  startsEdited = false,
): BookingEdits {
  const isEdited = useRef(startsEdited);
  const statusBefore = useRef(shown);
  useEffect(() => {
    function followStatus() {
      // Brought back by a colleague and cancelled once more, it has been cancelled since that edit, too.
      if (!isEdited.current || shown !== BOOKING_STATUS.CANCELLED) statusBefore.current = shown;
    }
    followStatus();
    return subscribe({
      formState: { dirtyFields: true },
      callback({ dirtyFields = {} }) {
        isEdited.current = startsEdited || Object.keys(dirtyFields).length > 0;
        followStatus();
      },
    });
  }, [subscribe, shown, startsEdited]);
  return { isEdited, statusBefore };
}
