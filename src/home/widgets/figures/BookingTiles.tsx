/*
 * Two tiles that count bookings of today through countAppointments, each from another reading of
 * the dashboard. One counts by startTime, the other by createdAt, so a booking made today for next
 * week belongs to the second alone. StatTile supplies the day to count in, from the time of the
 * reading and the time zone.
 */
import { countAppointments } from "../../../appointments/records/summariseBookings.ts";
import { buildAppointmentsTableNavigation, QUICK_VIEW } from "../../../core/addresses/quickViews.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { useDashboard } from "../../records/DashboardContext.ts";
import { StatTile } from "./StatTile.tsx";

export const BookingsTodayTile = () => (
  <StatTile
    reading={useDashboard().bookingsThisWeek}
    figure={(bookings, today) => countAppointments(bookings, "startTime", today)}
    i18nLabel="BookingsToday"
    iconName="calendar"
    addAt={ROUTES.APPOINTMENTS}
    leadsTo={() => ({ path: ROUTES.APPOINTMENTS })}
  />
);

/**
 * The time zone is needed for the link; the figure gets its own through today.
 */
export function NewBookingsTile() {
  const { timeZone } = useTimeZone();
  return (
    <StatTile
      reading={useDashboard().recentlyUpdatedBookings}
      figure={(bookings, today) => countAppointments(bookings, "createdAt", today)}
      i18nLabel="NewBookingsMadeToday"
      iconName="star"
      addAt={ROUTES.APPOINTMENTS_CREATE}
      leadsTo={() => buildAppointmentsTableNavigation({ view: QUICK_VIEW.MADE_TODAY }, timeZone)}
    />
  );
}
