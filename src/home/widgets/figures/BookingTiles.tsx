import { buildAppointmentsTableNavigation } from "../../../core/addresses/quickViews.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { countAppointments } from "../../records/bookingFigures.ts";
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

export function NewBookingsTile() {
  const { timeZone, startOfDay, endOfDay } = useTimeZone();
  return (
    <StatTile
      reading={useDashboard().recentlyUpdatedBookings}
      figure={(bookings, today) => countAppointments(bookings, "createdAt", today)}
      i18nLabel="NewBookingsMadeToday"
      iconName="star"
      addAt={ROUTES.APPOINTMENTS_CREATE}
      leadsTo={() => {
        const now = nowInSeconds();
        const customViewProps = { createdFrom: startOfDay(now), createdTo: endOfDay(now) };
        return buildAppointmentsTableNavigation({ customViewProps }, timeZone);
      }}
    />
  );
}
