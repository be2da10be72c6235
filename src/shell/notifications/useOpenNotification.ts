import { useNavigate } from "react-router";
import type { AppNotification } from "../../../contracts/records/AppNotification.ts";
import { buildAppointmentDetailsLink } from "../../core/addresses/appointmentLinks.ts";
import { readLink } from "./readLink.ts";

/** Leads to what a notification is about. A link out of the dashboard counts as none. */
export function useOpenNotification(): (notification: AppNotification) => void {
  const navigate = useNavigate();
  return ({ deepLink, data }) => {
    const link = readLink(deepLink);
    const bookingId = data?.event?.bookingId;
    if (link?.isInside) void navigate(link.address);
    else if (bookingId) void navigate(buildAppointmentDetailsLink({ id: bookingId }));
  };
}
