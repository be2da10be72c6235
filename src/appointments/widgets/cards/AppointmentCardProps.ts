import type { Booking } from "../../../../contracts/records/Booking.ts";

export interface AppointmentCardProps {
  booking: Booking;
  variant?: "default" | "collapse-history" | "expanded" | "audit-trail";
  showViewLink?: boolean;
  /** Takes the place of the way to the booking's page. */
  onCardClick?: ((bookingId: string) => void) | undefined;
  leftAccentColor?: string | undefined;
  /** Names the first customer on the default card. */
  showCustomer?: boolean;
  /** Leaves the day out of the default card, in a list of one day. */
  hideDay?: boolean | undefined;
}
