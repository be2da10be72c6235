/*
 * Lays out the appointments overview: a card of counters above two tables of bookings. The page
 * component supplies only the header and layout. Inside it, the summary reads the recently updated
 * bookings and those of the coming week and hands each list to a table card with its own loading,
 * error and retry state. The counters call the same two list hooks again, plus one for bookings
 * with a special status, and derive their figures from the full lists. Counters and cards both
 * lead to the full table through a quick view, which is turned into a path and a navigation state.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { PERMISSION_LEVEL } from "../../../../contracts/permissions.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { buildAppointmentsTableNavigation, QUICK_VIEW } from "../../../core/addresses/quickViews.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { RESOURCE_TYPE } from "../../../core/permissions/RESOURCE_TYPE.ts";
import { useAccessControl } from "../../../core/permissions/useAccess.ts";
import { useMinuteClock } from "../../../core/time/useMinuteClock.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import {
  EmbeddedTable,
  type EmbeddedTableProps,
} from "../../../design-system/collection/simple/EmbeddedTable.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { ScrollableContainerWithGap } from "../../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { LabelledValue } from "../../../design-system/display/values/LabelledValue.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { InlineText } from "../../../design-system/typography/InlineText.tsx";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { seesAllBookings } from "../../records/bookingAccess.ts";
import {
  useBookingsComingThisWeek,
  useBookingsWithSpecialStatus,
  useRecentlyUpdatedBookings,
} from "../../records/bookingLists.ts";
import { countAppointments, listPending, listUpcoming } from "../../records/summariseBookings.ts";
import { useBookingAccess } from "../../records/useBookingAccess.ts";
import { useBookingColumns } from "../../widgets/columns/useBookingColumns.ts";
import styles from "./summary.module.css";

/** The current branch's day in three figures, what has changed lately, and what comes next. */
export function AppointmentsSummaryPage() {
  const { t } = useTranslation();
  // Built during render because the labels go through the translator and have to follow the
  // current language.
  const breadcrumbs = [
    { label: t("Appointments"), href: ROUTES.APPOINTMENTS },
    { label: t("Overview"), href: ROUTES.APPOINTMENTS_SUMMARY },
  ];
  return (
    <PageLayout
      href={ROUTES.APPOINTMENTS}
      headerSlot={
        <PageHeader
          title={t("AppointmentsOverview")}
          description={t("AppointmentsOverviewDesc")}
          breadcrumbs={{ items: breadcrumbs }}
        />
      }
    >
      <Summary />
    </PageLayout>
  );
}

/**
 * Holds both list readings, so that each table card receives data, error and retry from the same
 * source. The counters are the only part that depends on the reporting permission; the tables show
 * without it.
 */
function Summary() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // Below VIEW the counter card is not mounted at all, so its own hooks, including the reading of
  // bookings with a special status, do not run from here.
  const { permissionLevel } = useAccessControl({ resourceType: RESOURCE_TYPE.REPORTING });
  const recent = useRecentlyUpdatedBookings();
  const week = useBookingsComingThisWeek();
  const now = useMinuteClock();
  // Narrows the week's bookings by the current time. The clock is a dependency as well as the
  // list, so the rows are worked out again when time moves on even if no new data arrives.
  const upcoming = useMemo(() => listUpcoming(week.bookingsThisWeek, now), [week.bookingsThisWeek, now]);
  return (
    <ScrollableContainerWithGap $isMobile={isSmallScreen}>
      {permissionLevel >= PERMISSION_LEVEL.VIEW && <AppointmentsSummaryCounters />}
      <TableCard
        title={t("RecentlyUpdatedAppointments")}
        description={t("RecentlyUpdatedAppointmentsDesc")}
        view={QUICK_VIEW.RECENTLY_UPDATED}
        tableId="tessaro-recently-updated-bookings-table"
        data={recent.recentlyUpdatedBookings}
        isLoading={recent.isRecentlyUpdatedBookingsLoading}
        error={recent.error}
        refetch={recent.refetchRecentlyUpdatedBookingStatus}
      />
      <TableCard
        title={t("UpcomingAppointments")}
        description={t("UpcomingAppointmentsDesc")}
        view={QUICK_VIEW.COMING_WEEKS}
        tableId="tessaro-upcoming-bookings-table"
        enableRowSelection={false}
        data={upcoming}
        isLoading={week.isBookingsThisWeekLoading}
        error={week.error}
        refetch={week.refetchBookingsThisWeek}
      />
    </ScrollableContainerWithGap>
  );
}

/**
 * Each figure is counted here from a list of bookings, not read as a ready total. A counter
 * carries the loading and error state of its own list, so one failed reading leaves the other
 * figures in place.
 */
function AppointmentsSummaryCounters() {
  const { t } = useTranslation();
  // The moment and the time zone travel together because the day a booking falls on depends on
  // both. The pending count below takes only the moment.
  const today = { timestamp: useMinuteClock(), timeZone: useTimeZone().timeZone };
  const recent = useRecentlyUpdatedBookings();
  const week = useBookingsComingThisWeek();
  const special = useBookingsWithSpecialStatus();
  // Decides only whether the note about own figures shows under the counters; the counting itself
  // does not use it.
  const seesAll = seesAllBookings(useBookingAccess());
  // The first two counters share their lists with the tables but look at different fields:
  // createdAt for what was made today, startTime for what takes place today. The view of each
  // entry is also its React key, so no two entries may share one.
  const counters = [
    {
      label: t("NewAppointmentsCreatedToday"),
      view: QUICK_VIEW.MADE_TODAY,
      isLoading: recent.isRecentlyUpdatedBookingsLoading,
      error: recent.error,
      count: countAppointments(recent.recentlyUpdatedBookings, "createdAt", today),
    },
    {
      label: t("AppointmentsToday"),
      view: QUICK_VIEW.TODAY,
      isLoading: week.isBookingsThisWeekLoading,
      error: week.error,
      count: countAppointments(week.bookingsThisWeek, "startTime", today),
    },
    {
      label: t("AppointmentPendingConfirmation"),
      view: QUICK_VIEW.SPECIAL_CASES,
      isLoading: special.isBookingsWithSpecialStatusLoading,
      error: special.error,
      count: listPending(special.bookingsWithSpecialStatus, today.timestamp).length,
    },
  ];
  // Only the failure of the special status list is reported in this card. The other two lists have
  // their failures and retries shown by the table cards that the summary renders below, so
  // repeating them here would show the same error twice.
  return (
    <Card>
      <Stack $size="S_200">
        <div className={styles.counters}>
          {counters.map(({ label, view, isLoading, error, count }) => {
            // The time zone goes into the link too, so the quick view is built with the same zone
            // as the counts.
            const { path, state } = buildAppointmentsTableNavigation({ view }, today.timeZone);
            // An error wins over the count: a failed reading with an empty list shows "-", not a
            // misleading 0. The same figure goes into the aria-label, so a count of 4 is announced
            // as the label followed by ": 4". While loading, the skeleton takes the place of the
            // link.
            const figure = error ? "-" : count;
            return (
              <LabelledValue key={view} variant="emphasis" label={label}>
                {isLoading ? (
                  <Skeleton skeletonMinHeight={30} style={{ width: 60 }} />
                ) : (
                  <Link href={path} state={state} aria-label={`${label}: ${figure}`}>
                    <InlineText $preset="h2">{figure}</InlineText>
                  </Link>
                )}
              </LabelledValue>
            );
          })}
        </div>
        {!seesAll && <Text $colorTheme="subtle">{t("OwnFiguresOnly")}</Text>}
        <ReadingFailure failure={special.error} onRetry={special.refetchBookingsWithSpecialStatus} />
      </Stack>
    </Card>
  );
}

/**
 * The picked properties go to the embedded table under their own names, which is why they are
 * taken from its type and not written out again.
 */
interface TableCardProps
  extends Pick<EmbeddedTableProps<Booking>, "tableId" | "data" | "isLoading" | "enableRowSelection"> {
  title: string;
  description: string;
  /** What "View All" filters the whole list by. */
  view: QUICK_VIEW;
  /**
   * Null means the last reading did not fail. It can be set while data still holds rows, and the
   * card then shows both.
   */
  error: Error | null;
  /**
   * The result is ignored, so a function that returns a promise fits as well as one that returns
   * nothing.
   */
  refetch: () => unknown;
}

/**
 * The properties the card uses itself are taken out by name, and the rest is spread onto the
 * table. The error stays in that rest, hence table.error in the markup.
 */
function TableCard({ title, description, view, refetch, ...table }: TableCardProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { timeZone } = useTimeZone();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const columns = useBookingColumns();

  // The filter travels as navigation state beside the path, so both must be passed on; the path
  // alone would drop that state.
  function viewAll() {
    const { path, state } = buildAppointmentsTableNavigation({ view }, timeZone);
    void navigate(path, { state });
  }
  // Made once and placed in one of two slots: the footer on a small screen, the header otherwise.
  // The slot that is not used receives false, which React renders as nothing.
  const button = (
    <Button $size="small" $expand={isSmallScreen} iconName="external" onPress={viewAll}>
      {t("ViewAll")}
    </Button>
  );
  // The table gives way only when there is an error and no rows. An error with 5 rows shows the
  // failure above those rows; an error with 0 rows shows the failure alone, because the empty
  // state would wrongly say that there are no appointments; 0 rows without an error show the empty
  // state.
  return (
    <Card
      header={
        <SectionHeader description={description} actions={!isSmallScreen && button}>
          {title}
        </SectionHeader>
      }
      footer={isSmallScreen && button}
    >
      <ReadingFailure failure={table.error} onRetry={refetch} />
      {(!table.error || table.data.length > 0) && (
        <div className={styles.table}>
          <EmbeddedTable
            {...table}
            columns={columns}
            getItemKey={({ bookingId }) => bookingId}
            emptyState={
              <EmptyState variant="table" title={t("NoFieldFoundd", { field: t("appointments") })} />
            }
          />
        </div>
      )}
    </Card>
  );
}
