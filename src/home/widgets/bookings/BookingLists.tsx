// Who comes today, and what has changed.
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { useBookingAccentColor } from "../../../appointments/records/useEventColorContext.ts";
import { AppointmentCard } from "../../../appointments/widgets/cards/AppointmentCard.tsx";
import { buildAppointmentsTableNavigation, QUICK_VIEW } from "../../../core/addresses/quickViews.ts";
import { isBranchAdmin } from "../../../core/permissions/useAccess.ts";
import { useCanOpen } from "../../../core/permissions/useCanOpen.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { useLocalStorageState } from "../../../core/storage/useLocalStorageState.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { ToggleRow } from "../../../design-system/choices/ToggleRow.tsx";
import { InfoCard } from "../../../design-system/display/cards/InfoCard.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { listBookingsTrail, listBookingUpdates, listTodaysBookings } from "../../records/bookingFigures.ts";
import { useDashboard } from "../../records/DashboardContext.ts";
import type { Reading } from "../../records/Reading.ts";
import { Answered } from "../Answered.tsx";
import styles from "./bookings.module.css";
import { CardsInView } from "./CardsInView.tsx";

/**
 * The bookings of today, cut out of the reading for the whole week. An admin gets the title and
 * name of the branch, others get "MyBookings" and their own name. The filtering itself runs later,
 * inside BookingListCard, once the reading has an answer.
 */
export function TodaysBookings() {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const { currUser } = useAppContext();
  const isAdmin = useAppStore(isBranchAdmin);
  const branchName = useAppStore((state) => state.currBranch?.name);
  // Kept in local storage, so the choice of the switch outlasts a reload.
  const [stored, setShowCancelled] = useLocalStorageState("upcoming-bookings-show-cancelled", false);
  // For an admin staffId is undefined, which asks for no particular person. Without a current user
  // it falls back to a string rather than undefined, so that case can't pass for an admin's.
  // Comparing with true turns any other stored value into false.
  const choice = { staffId: isAdmin ? undefined : (currUser?.userId ?? ""), showCancelled: stored === true };
  return (
    <BookingListCard
      title={t(isAdmin ? "BranchBookings" : "MyBookings")}
      when={t("Today")}
      description={isAdmin ? branchName : getMemberName(currUser)}
      reading={useDashboard().bookingsThisWeek}
      select={(bookings, timestamp) => listTodaysBookings(bookings, { timestamp, timeZone }, choice)}
      emptyTitle={t("NoBookingsToday")}
      hideDay
    >
      <div className={styles.switch}>
        <ToggleRow
          isAtEnd
          label={t("ShowCancelledBookings")}
          isSelected={choice.showCancelled}
          onChange={setShowCancelled}
        />
      </div>
    </BookingListCard>
  );
}

/**
 * Hands listBookingUpdates over as it is: BookingListCard calls it with the bookings and the time
 * of the reading. No staffId goes along, so this card makes no choice by person.
 */
export function BookingUpdates() {
  const { t } = useTranslation();
  return (
    <BookingListCard
      title={t("BookingUpdates")}
      when={t("Last24Hours")}
      reading={useDashboard().recentlyUpdatedBookings}
      select={listBookingUpdates}
      emptyTitle={t("NoBookingUpdates")}
    />
  );
}

/**
 * Starts from the same reading as BookingUpdates but goes around BookingListCard, so it has no
 * footer link, no accent colours and no empty state of its own. The view link of the cards is
 * switched off as well.
 */
export function BookingsTrail() {
  const { t } = useTranslation();
  return (
    <InfoCard title={t("BookingsTrail")} description={t("RecentlyUpdatedAppointmentsDesc")}>
      <Answered reading={useDashboard().recentlyUpdatedBookings}>
        {(bookings) => (
          <CardsInView isTrail bookings={listBookingsTrail(bookings)}>
            {(booking) => <AppointmentCard variant="audit-trail" booking={booking} showViewLink={false} />}
          </CardsInView>
        )}
      </Answered>
    </InfoCard>
  );
}

/**
 * What sets one booking list apart from another; the frame, the footer link and the empty state
 * are shared in BookingListCard.
 */
interface BookingListCardProps {
  title: string;
  when: string;
  description?: string | undefined;
  reading: Reading<Booking[]>;
  /**
   * Gets readAt of the reading as now, not the clock at the time of drawing, so the list is cut at
   * the moment its bookings were read.
   */
  select: (bookings: Booking[], now: number) => Booking[];
  emptyTitle: string;
  /**
   * For a list whose bookings share one day, where the day on each card would say nothing new.
   */
  hideDay?: boolean;
  /** Above the list. */
  children?: ReactNode;
}

/**
 * Shared frame of the two lists above: title with its period, an optional control, then the cards
 * that select lets through.
 */
function BookingListCard(props: BookingListCardProps) {
  const { title, when, description, reading, select, emptyTitle, hideDay, children } = props;
  const { t } = useTranslation();
  const getAccentColor = useBookingAccentColor();
  const canOpen = useCanOpen();
  // Path and state belong together: canOpen is asked about the path alone, and the link carries
  // both. If the path may not be opened, the footer is left out.
  const all = buildAppointmentsTableNavigation({ view: QUICK_VIEW.COMING_WEEKS }, useTimeZone().timeZone);
  return (
    <InfoCard
      title={
        <>
          {title} - <em className={styles.when}>{when}</em>
        </>
      }
      description={description}
      footer={
        canOpen(all.path) && (
          <Link variant="with-arrow" href={all.path} state={all.state}>
            {t("ViewAllBookings")}
          </Link>
        )
      }
    >
      {children}
      <Answered reading={reading}>
        {(answered) => {
          // Emptiness is judged after the selection. A week with 12 bookings, none of them chosen
          // for today, still shows the empty state.
          const bookings = select(answered, reading.readAt);
          if (bookings.length === 0) return <EmptyState title={emptyTitle} style={{ flex: 1 }} />;
          return (
            <CardsInView bookings={bookings}>
              {(booking) => (
                <AppointmentCard
                  booking={booking}
                  hideDay={hideDay}
                  leftAccentColor={getAccentColor(booking)}
                  showCustomer
                />
              )}
            </CardsInView>
          );
        }}
      </Answered>
    </InfoCard>
  );
}
