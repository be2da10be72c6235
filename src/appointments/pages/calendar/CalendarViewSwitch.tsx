/*
 * Picks the view that the store has selected and draws it inside a frame shared by all views. The
 * days are worked out once for the page and go to the frame and the view, while the frame supplies
 * the size. Month, week and day come with the page, whereas the two lists are loaded separately
 * and requested ahead once the page stands. The same clock value that drives the days also reveals
 * when a day has ended.
 */
import { type ComponentType, memo, useEffect, useRef } from "react";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { PartNotLoaded } from "../../../design-system/loader/PartNotLoaded.tsx";
import type { CALENDAR_VIEW } from "../../records/calendar/CALENDAR_VIEW.ts";
import { dayNumberOf } from "../../records/calendar/gridGeometry.ts";
import { useAppointmentsCalendarContext, useCalendarStore } from "./AppointmentsCalendarContext.ts";
import { CalendarFrame } from "./frame/CalendarFrame.tsx";
import { DayView } from "./grid/DayView.tsx";
import { WeekView } from "./grid/WeekView.tsx";
import { MonthView } from "./month/MonthView.tsx";
import { type CalendarViewProps, useCalendarDays } from "./useCalendarDays.ts";

/**
 * Shown in place of a list view whose code could not be loaded.
 */
const looks = { Failure: PartNotLoaded };
const AgendaView = loadOnDemand(async () => (await import("./lists/AgendaView.tsx")).AgendaView, looks);
const SlotView = loadOnDemand(async () => (await import("./lists/SlotView.tsx")).SlotView, looks);

/**
 * Built once, outside any component: a memo made during a draw would be a new component each time
 * and would lose the view's state. A memoised view is drawn again when `days` or `size` changes,
 * or through what it subscribes to itself.
 */
const VIEWS: Record<CALENDAR_VIEW, ComponentType<CalendarViewProps>> = {
  MONTH: memo(MonthView),
  WEEK: memo(WeekView),
  DAY: memo(DayView),
  AGENDA: memo(AgendaView),
  SLOT: memo(SlotView),
};

/** The calendar page: one of five views, in a frame that stays. */
export function CalendarViewSwitch() {
  const days = useCalendarDays();
  useDayPastMidnight(days.now);
  // Runs after the first draw, so fetching the lists does not hold up the view that is shown.
  useEffect(() => {
    AgendaView.prepare();
    SlotView.prepare();
  }, []);
  return <CalendarFrame days={days}>{(size) => <SelectedView days={days} size={size} />}</CalendarFrame>;
}

/** A laptop may have slept for some nights. */
function useDayPastMidnight(now: number) {
  const { store } = useAppointmentsCalendarContext();
  // Starts at the current time, so the first run compares a moment with itself and reports
  // nothing.
  const lastTick = useRef(now);
  useEffect(() => {
    const { timeZone, onDayEnded } = store.getState();
    const before = lastTick.current;
    lastTick.current = now;
    // Compares calendar days in the calendar's time zone, not hours passed: 23:59 to 00:01 counts,
    // 08:00 to 20:00 does not. After a sleep from Monday to Thursday there is one call, with
    // Monday's time.
    if (dayNumberOf(before, timeZone) !== dayNumberOf(now, timeZone)) onDayEnded(before);
  }, [store, now]);
}

/** Apart from the page, so that a change of view does not draw the page's header again. */
function SelectedView(props: CalendarViewProps) {
  // Selects the component itself, so other changes in the store do not draw this again.
  const View = useCalendarStore((state) => VIEWS[state.selectedView]);
  return <View {...props} />;
}
