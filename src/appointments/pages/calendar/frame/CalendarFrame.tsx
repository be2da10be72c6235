import { type ReactNode, useCallback, useEffect, useState } from "react";
import { flushSync } from "react-dom";
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { useDoubleClickGuard } from "../../../../design-system/behaviour/useDoubleClickGuard.ts";
import { ToastStack } from "../../../../design-system/toasts/ToastStack.tsx";
import { PageHeader } from "../../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../../shell/header/PageLayout.tsx";
import { CALENDAR_MODAL } from "../../../records/calendar/CALENDAR_MODAL.ts";
import { CALENDAR_VIEW } from "../../../records/calendar/CALENDAR_VIEW.ts";
import { keyOfBooking } from "../../../records/calendar/expandRecurringEvent.ts";
import {
  useAppointmentsCalendarContext,
  useCalendarActions,
  useCalendarStore,
} from "../AppointmentsCalendarContext.ts";
import { CalendarModalHost } from "../editor/CalendarModalHost.tsx";
import { listNewEventActions } from "../listNewEventActions.ts";
import type { CalendarDays, CalendarViewProps } from "../useCalendarDays.ts";
import { CalendarControlBar } from "./CalendarControlBar.tsx";
import { CalendarMobileHeader } from "./CalendarMobileHeader.tsx";
import { CalendarSidePanel } from "./CalendarSidePanel.tsx";
import { CalendarToolbar } from "./CalendarToolbar.tsx";
import styles from "./frame.module.css";
import { Late, prepareLateParts } from "./lateParts.ts";
import { ReadingState } from "./ReadingState.tsx";
import { useCalendarSwipeNavigation } from "./useCalendarSwipeNavigation.ts";

type Size = CalendarViewProps["size"];

export interface CalendarFrameProps {
  days: CalendarDays;
  children(size: Size): ReactNode;
}

/** What all views have around them. */
export function CalendarFrame({ days, children }: CalendarFrameProps) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { onCreateEventFromHeaderClicked } = useCalendarActions();
  useEffect(prepareLateParts, []);
  return (
    <PageLayout
      href={ROUTES.APPOINTMENTS}
      headerSlot={
        isSmallScreen ? (
          <CalendarMobileHeader />
        ) : (
          <PageHeader iconName="appointment" title={t("Appointments")} />
        )
      }
      pageQuickActions={listNewEventActions((type) => onCreateEventFromHeaderClicked({ type }))}
    >
      <CalendarToolbar />
      <div className={styles.row}>
        {!isSmallScreen && <CalendarSidePanel now={days.now} />}
        <div className={styles.main}>
          {!isSmallScreen && <CalendarControlBar />}
          <Stage>{children}</Stage>
        </div>
        <DayList days={days} />
      </div>
      <QuickView days={days} />
      <Overlays />
    </PageLayout>
  );
}

function Stage({ children }: Pick<CalendarFrameProps, "children">) {
  const { isIncomplete } = useAppointmentsCalendarContext();
  const swipeHandlers = useCalendarSwipeNavigation();
  const [size, measure] = useSize();
  return (
    <div ref={measure} className={styles.stage} aria-busy={isIncomplete} {...swipeHandlers}>
      {size && children(size)}
      <ReadingState />
    </div>
  );
}

/** The views are told their size, so that none has to be drawn once to find out. */
function useSize() {
  const [size, setSize] = useState<Size>();
  const measure = useCallback((element: HTMLElement | null) => {
    if (!element) return;
    const observer = new ResizeObserver(() => {
      const { clientWidth: width, clientHeight: height } = element;
      flushSync(() => setSize({ width, height }));
    });
    observer.observe(element);
    return () => observer.disconnect();
  }, []);
  return [size, measure] as const;
}

function DayList({ days }: { days: CalendarDays }) {
  const date = useCalendarStore(({ selectedView, displayedModals, selectedDate }) =>
    selectedView === CALENDAR_VIEW.MONTH && displayedModals[CALENDAR_MODAL.MONTH_EVENTS]
      ? selectedDate
      : null,
  );
  return date && <Late.DayList date={date} days={days} />;
}

/** The one quick view, at whichever tile was pressed. The focused booking follows every reload. */
function QuickView({ days }: { days: CalendarDays }) {
  const { events } = useAppointmentsCalendarContext();
  const { onEventFocused, onEventUpdated } = useCalendarActions();
  const focused = useCalendarStore((state) => state.focusedEvent);
  const anchor = useCalendarStore((state) =>
    state.isDisplayingEventPopover ? state.focusedEventElement : null,
  );
  const isBelow = useCalendarStore((state) => state.selectedView === CALENDAR_VIEW.SLOT);
  useDoubleClickGuard(anchor !== null);

  const key = focused && keyOfBooking(focused);
  useEffect(() => {
    const fresh = key && events.find((event) => keyOfBooking(event) === key);
    if (fresh) onEventUpdated(fresh);
  }, [events, key, onEventUpdated]);

  useEffect(() => {
    if (anchor && !anchor.isConnected) onEventFocused(null);
  });

  if (!focused || !anchor) return null;
  return (
    <Late.QuickView
      tile={days.getTile(focused)}
      anchor={anchor}
      placement={isBelow ? "bottom" : "right"}
      onClose={() => onEventFocused(null)}
    />
  );
}

function Overlays() {
  const notifications = useCalendarStore((state) => state.notifications);
  const { onDisplayedModalsChanged } = useCalendarActions();
  const showsSettings = useCalendarStore((state) => state.displayedModals[CALENDAR_MODAL.CALENDAR_SETTINGS]);
  return (
    <>
      <CalendarModalHost />
      {showsSettings && (
        <Late.Settings onClose={() => onDisplayedModalsChanged(CALENDAR_MODAL.CALENDAR_SETTINGS, false)} />
      )}
      <ToastStack toasts={notifications.toReversed()} position="fixed-bottom-right" />
    </>
  );
}
