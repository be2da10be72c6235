/*
 * Watches the three form values that the save permission depends on, and asks canSaveBooking again
 * whenever one of them changes.
 */
import { type Control, useWatch } from "react-hook-form";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import type { BookingFormValues } from "../../records/BookingFormValues.ts";
import { canSaveBooking } from "../../records/bookingAccess.ts";
import { useBookingAccess } from "../../records/useBookingAccess.ts";

/** Whether the member may save the form as it stands. */
export function useMaySave(control: Control<BookingFormValues>, stored?: Booking): boolean {
  const [bookingId, subType, staffIds] = useWatch({ control, name: ["bookingId", "subType", "staffIds"] });
  // The edited values go in beside the stored booking, so the rule can weigh both states.
  return canSaveBooking({ ...useBookingAccess(), event: { bookingId, subType, staffIds }, stored });
}
