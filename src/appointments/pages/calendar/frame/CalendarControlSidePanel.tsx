import { type ReactNode, useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Booking } from "../../../../../contracts/records/Booking.ts";
import { buildAppointmentsTableNavigation, QUICK_VIEW } from "../../../../core/addresses/quickViews.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { GlassButton } from "../../../../design-system/buttons/GlassButton.tsx";
import { LinkButton } from "../../../../design-system/buttons/LinkButton.tsx";
import { CountBadge } from "../../../../design-system/display/CountBadge.tsx";
import { EmptyState } from "../../../../design-system/display/EmptyState.tsx";
import { LoadFailure } from "../../../../design-system/loader/LoadFailure.tsx";
import { Skeleton } from "../../../../design-system/loader/Skeleton.tsx";
import { SectionHeader } from "../../../../design-system/typography/SectionHeader.tsx";
import { AppointmentCard } from "../../../widgets/cards/AppointmentCard.tsx";
import { useCalendarActions, useCalendarStore } from "../AppointmentsCalendarContext.ts";
import { CalendarDatePicker } from "./CalendarDatePicker.tsx";
import styles from "./sidePanel.module.css";
import type { AttentionLists, PanelSection } from "./useAttentionLists.ts";

export interface CalendarControlSidePanelProps {
  lists: AttentionLists;
  /** Where it opens. */
  section: PanelSection;
}

const PENDING = {
  id: "pending-approval-section",
  i18nTitle: "PendingApproval",
  i18nEmpty: "NoPendingApprovals",
  i18nEmptyText: "NoPendingApprovalsDesc",
  color: "danger",
  limit: 3,
  view: QUICK_VIEW.SPECIAL_CASES,
} as const;

const RECENT = {
  id: "recent-activities-section",
  i18nTitle: "RecentActivities",
  i18nEmpty: "NoRecentActivities",
  i18nEmptyText: "NoRecentActivitiesDesc",
  color: "neutral",
  limit: 5,
  view: QUICK_VIEW.RECENTLY_UPDATED,
} as const;

export function CalendarControlSidePanel({ lists, section }: CalendarControlSidePanelProps) {
  const { t } = useTranslation();
  const { onControlSidePanelToggled, onEventSelected } = useCalendarActions();
  const [month, setMonth] = useState(useCalendarStore((state) => state.selectedDate));
  useEffect(() => {
    const target = document.getElementById(section);
    target?.closest("[data-scrollable]")?.scrollTo({ top: target.offsetTop, behavior: "smooth" });
  }, [section]);
  const audited = lists.recent.bookings.filter(({ audit }) => audit?.length);
  return (
    <>
      <GlassButton
        $size="small"
        $showShadow
        iconName="chevronLeft"
        buttonName={t("CloseSidePanel")}
        className={styles.close}
        onPress={onControlSidePanelToggled}
      />
      <div className={styles.sections} data-scrollable="true">
        <section id={"calendar-section" satisfies PanelSection} className={styles.section}>
          <CalendarDatePicker focusedDate={month} onFocusChange={setMonth} />
        </section>
        <ListSection kind={PENDING} list={lists.pending}>
          {(booking) => (
            <AppointmentCard
              key={booking.bookingId}
              showCustomer
              booking={booking}
              showViewLink={false}
              onCardClick={() => onEventSelected(booking)}
            />
          )}
        </ListSection>
        <ListSection kind={RECENT} list={{ ...lists.recent, bookings: audited }}>
          {(booking) => (
            <AppointmentCard
              key={booking.bookingId}
              booking={booking}
              variant="audit-trail"
              showViewLink={false}
            />
          )}
        </ListSection>
      </div>
    </>
  );
}

interface ListSectionProps {
  kind: typeof PENDING | typeof RECENT;
  list: AttentionLists["pending"];
  children(booking: Booking): ReactNode;
}

function ListSection({ kind, list, children }: ListSectionProps) {
  const { bookings, isLoading, error, refetch } = list;
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const navigate = useNavigate();
  function openTable() {
    const { path, state } = buildAppointmentsTableNavigation({ view: kind.view }, timeZone);
    void navigate(path, { state });
  }
  return (
    <section id={kind.id} className={styles.section}>
      <SectionHeader
        $preset="h5"
        hotspot={<CountBadge variant="inline" color={kind.color} count={bookings.length} />}
      >
        {t(kind.i18nTitle)}
      </SectionHeader>
      {error && <LoadFailure retry={() => void refetch()}>{t("BookingsNotLoaded")}</LoadFailure>}
      {isLoading && <Skeleton skeletonMinHeight={96} />}
      {!error && !isLoading && bookings.length === 0 && (
        <EmptyState title={t(kind.i18nEmpty)}>{t(kind.i18nEmptyText)}</EmptyState>
      )}
      {bookings.slice(0, kind.limit).map(children)}
      {bookings.length > kind.limit && (
        <LinkButton $size="small" $linkVariant="with-arrow" onPress={openTable}>
          {t("ViewMore")}
        </LinkButton>
      )}
    </section>
  );
}
