// The four figures at the head of the board.
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { buildAppointmentsTableNavigation } from "../../../core/addresses/quickViews.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { getCurrencySymbol } from "../../../core/money/currencies.ts";
import { roundAmount } from "../../../core/money/formatMoney.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { StatCard } from "../../../design-system/display/cards/StatCard.tsx";
import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { countAppointments, type Moment } from "../../records/bookingFigures.ts";
import { useDashboard, useDashboardPayments } from "../../records/DashboardContext.ts";
import type { Reading } from "../../records/Reading.ts";
import { isAwaited, ReadingTrouble } from "../Answered.tsx";

/**
 * Counts by startTime within the week's bookings, so it is the day of the visit that matters and
 * not the day it was booked.
 */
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
 * Takes the last entry of days as today and shows 0 if there is none. With sales of 1249.6 the
 * figure reads 1250 after the symbol.
 */
export function SalesTodayTile() {
  const symbol = getCurrencySymbol(useBusinessCurrency());
  return (
    <StatTile
      reading={useDashboardPayments()}
      // To the cent first: a sum of binary numbers may lie just below its half.
      figure={({ days }) => `${symbol} ${Math.round(roundAmount(days.at(-1)?.sales ?? 0))}`}
      i18nLabel="NetSalesToday"
      iconName="receipt"
      addAt={ROUTES.CHECKOUT_MENU}
      leadsTo={() => ({ path: ROUTES.REPORTS_SALES })}
    />
  );
}

/**
 * Counts by createdAt, whatever day the booking is for. The link opens the table narrowed to the
 * same kind of range.
 */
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
        // Read on the press and not at render, so a board left open overnight leads to the
        // bookings of the new day. The figure, by contrast, goes by the time of its reading.
        const now = nowInSeconds();
        // Both ends come from the same now; two separate looks at the clock could fall on either
        // side of midnight and span two days.
        const customViewProps = { createdFrom: startOfDay(now), createdTo: endOfDay(now) };
        return buildAppointmentsTableNavigation({ customViewProps }, timeZone);
      }}
    />
  );
}

/**
 * The count comes ready-made in the payments reading, so nothing is summed here.
 */
export const CustomersServedTile = () => (
  <StatTile
    reading={useDashboardPayments()}
    figure={({ customersServed }) => customersServed}
    i18nLabel="CustomersServedThisMonth"
    iconName="customers"
    addAt={ROUTES.CUSTOMER_CREATE}
    leadsTo={() => ({ path: ROUTES.CUSTOMERS_LIST })}
  />
);

/**
 * Data is whatever the reading holds, and figure takes that same type, so a tile can't be given a
 * figure meant for another reading.
 */
interface StatTileProps<Data> {
  reading: Reading<Data>;
  /**
   * today is the moment of the reading with the time zone, which keeps the figure in step with its
   * data even if it is drawn much later.
   */
  figure: (data: Data, today: Moment) => number | string;
  i18nLabel: string;
  iconName: IconName;
  /** The address behind the small plus. */
  addAt: string;
  /**
   * Asked on a press and not before, so it may look at the clock.
   */
  leadsTo: () => { path: string; state?: unknown };
}

/**
 * Common body of the four tiles: shows the figure, passes the reading to ReadingTrouble below the
 * label, and wires the two presses to the router.
 */
function StatTile<Data>({ reading, figure, i18nLabel, iconName, addAt, leadsTo }: StatTileProps<Data>) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { timeZone } = useTimeZone();
  const { data, readAt } = reading;
  // Used while data is undefined: a skeleton if an answer is still awaited, otherwise a dash. A
  // figure of 0 is not mistaken for a missing one.
  const unknown = isAwaited(reading) ? (
    <Skeleton skeletonWidthPercentage={50} style={{ height: "1lh" }} />
  ) : (
    "-"
  );
  return (
    <StatCard
      value={data === undefined ? unknown : figure(data, { timestamp: readAt, timeZone })}
      label={t(i18nLabel)}
      sublabel={<ReadingTrouble reading={reading} />}
      iconName={iconName}
      quickActionIconName="add"
      onQuickAction={() => void navigate(addAt)}
      onCardPress={() => {
        // The state travels beside the path, so filters of the table can be handed over without
        // standing in the address.
        const { path, state } = leadsTo();
        void navigate(path, { state });
      }}
    />
  );
}
