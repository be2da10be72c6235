/*
 * Builds the addresses for opening, creating and managing bookings. In-app links start from ROUTES
 * and mostly get their query from `withQuery`; the customers' link is joined by hand, shortcode
 * before booking id, as in `glow|b1`.
 */
import { EVENT_TYPE } from "../../../contracts/bookings.ts";
import { SETTINGS } from "../configuration/settings.ts";
import { fillAddress } from "./fillAddress.ts";
import { ROUTES } from "./ROUTES.ts";
import { withQuery } from "./withQuery.ts";

interface AppointmentDetailsLink {
  id?: string;
  type?: EVENT_TYPE;
  recurring?: boolean;
  customerId?: string;
}

export function buildAppointmentDetailsLink({
  id = "",
  type,
  recurring = false,
  customerId,
}: AppointmentDetailsLink): string {
  const address = fillAddress(ROUTES.APPOINTMENTS_DETAILS, { id });
  // A blocker's link always states `recurring`, even when false, and drops `customerId`. Any other
  // type, or none, leaves `type` and `recurring` out.
  return type === EVENT_TYPE.Blocker
    ? `${address}/?type=blocker&recurring=${recurring}`
    : withQuery(address, { customerId });
}

export const buildCreateAppointmentLink = (type: EVENT_TYPE = EVENT_TYPE.Appointment) =>
  withQuery(ROUTES.APPOINTMENTS_CREATE, { type });

/**
 * The `{}` default allows a call without arguments, which gives the bare address.
 */
export const buildCreateAppointmentLinkForCustomer = ({ customerId }: { customerId?: string } = {}) =>
  withQuery(ROUTES.APPOINTMENTS_CREATE, { customerId });

/** Where customers look after their booking. The mini-site reads the two ids as they are. */
export const buildManageBookingLink = (booking: { bookingId: string; businessShortcode: string }) =>
  `${SETTINGS.miniSite}/manage?bookingId=${booking.businessShortcode}|${booking.bookingId}`;
