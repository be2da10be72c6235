import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { BOOKING_STATUS, EVENT_TYPE } from "../../../../contracts/bookings.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { listOpenParts } from "../../../../rules/visitParts.ts";
import type { useBookingsComingThisWeek } from "../../../appointments/records/bookingLists.ts";
import { earliestFirst } from "../../../appointments/records/summariseBookings.ts";
import { useBookingAccentColor } from "../../../appointments/records/useEventColorContext.ts";
import { AppointmentCard } from "../../../appointments/widgets/cards/AppointmentCard.tsx";
import { buildTessaroCheckoutLink } from "../../../core/addresses/buildTessaroCheckoutLink.ts";
import { buildAppointmentsTableNavigation, QUICK_VIEW } from "../../../core/addresses/quickViews.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { HubPanel } from "./HubPanel.tsx";
import styles from "./hub.module.css";

export interface TodaysBookingsPanelProps {
  bookings: ReturnType<typeof useBookingsComingThisWeek>;
}

const SHOWN = 5;

/** In the afternoon, the visits of the morning would otherwise fill the panel. */
const isPaid = (booking: Booking) => listOpenParts(booking).length === 0;

export function TodaysBookingsPanel({ bookings }: TodaysBookingsPanelProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { isToday, timeZone } = useTimeZone();
  const getAccentColor = useBookingAccentColor();
  const table = buildAppointmentsTableNavigation({ view: QUICK_VIEW.COMING_WEEKS }, timeZone);
  const todays = bookings.bookingsThisWeek
    .filter(({ startTime = 0, status }) => isToday(startTime) && status !== BOOKING_STATUS.CANCELLED)
    // A break or a closure has nothing to check out.
    .filter(({ type }) => type !== EVENT_TYPE.Blocker)
    .sort((one, other) => Number(isPaid(one)) - Number(isPaid(other)) || earliestFirst(one, other))
    .slice(0, SHOWN);
  return (
    <HubPanel
      title={t("TodaysBookings")}
      description={t("TodaysBookingsDesc")}
      isLoading={bookings.isBookingsThisWeekLoading}
      error={bookings.error}
      onRetry={bookings.refetchBookingsThisWeek}
      actions={
        <Link variant="with-arrow" size="small" href={table.path} state={table.state}>
          {t("ViewAll")}
        </Link>
      }
      emptyState={todays.length === 0 && <EmptyState title={t("NoBookingsToday")} />}
    >
      <div className={styles.bookings}>
        {todays.map((booking) => (
          <AppointmentCard
            key={booking.bookingId}
            booking={booking}
            showCustomer
            leftAccentColor={getAccentColor(booking)}
            onCardClick={() =>
              void navigate(
                buildTessaroCheckoutLink({ bookingId: booking.bookingId, branchId: booking.branchId }),
              )
            }
          />
        ))}
      </div>
    </HubPanel>
  );
}
