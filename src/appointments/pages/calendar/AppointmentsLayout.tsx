/*
 * Creates the calendar's store once, waits until it is restored, then keeps it in step with the
 * session and provides it with the bookings to the nested route. Session data flows into the store
 * through layout effects, and a subscription carries the shared part of the state back to the
 * device preferences. Bookings are loaded for the store's visible month and cut down to what the
 * member may see before they reach the context. A booking named in the address is fetched
 * separately and opened through the store's actions.
 */
import { useQueryClient } from "@tanstack/react-query";
import i18next from "i18next";
import { useEffect, useLayoutEffect, useMemo, useState } from "react";
import { Outlet, useSearchParams } from "react-router";
import { useStore } from "zustand";
import { shallow } from "zustand/shallow";
import { useServices } from "../../../catalogue/records/useServices.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { describeFailure } from "../../../core/services/describeFailure.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { toZonedDateTime } from "../../../core/time/timeValues.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { useStableCallback } from "../../../design-system/behaviour/useStableCallback.ts";
import { useMembers } from "../../../team/records/useMembers.ts";
import { getVisibleBookings } from "../../records/bookingAccess.ts";
import { callGetBooking } from "../../records/bookingCalls.ts";
import { getBookingWriter } from "../../records/bookingWriter.ts";
import type { CalendarState } from "../../records/calendar/CalendarState.ts";
import {
  type AppointmentsCalendarStore,
  createAppointmentsCalendarStore,
} from "../../records/calendar/createAppointmentsCalendarStore.ts";
import { useCalendarBookings } from "../../records/calendar/useCalendarBookings.ts";
import { useBookingAccess } from "../../records/useBookingAccess.ts";
import { AppointmentsCalendarContext, CalendarStoreContext } from "./AppointmentsCalendarContext.ts";

/** Owns the calendar's store and bookings for as long as the calendar is open. */
export function AppointmentsLayout() {
  const { business, currUser } = useAppContext();
  const branch = useAppStore((state) => state.currBranch);
  const { timeZone, weekStartsAt } = useTimeZone();
  const { isSmallScreen: isMobile } = useTessaroScreenBreakpoint();
  const writer = getBookingWriter(useQueryClient());
  // The initialiser runs for the first draw only, so one store lives as long as the layout. Later
  // values of the branch, the time zone and the start of the week reach it through
  // useFollowSession.
  const [store] = useState(() =>
    createAppointmentsCalendarStore({ business, branch, currUser, timeZone, weekStartsAt, isMobile, writer }),
  );
  // The phone shell reads its storage later. Until then nothing is shown or changed that it would overwrite.
  const isRestored = useStore(store, (state) => state.isRestored);
  // The hooks of RestoredCalendar do not run before this turns true, so no preference, branch or
  // linked booking touches a store that is still to be restored.
  return isRestored && <RestoredCalendar store={store} />;
}

function RestoredCalendar({ store }: { store: AppointmentsCalendarStore }) {
  // Its layout effects run before the ordinary effect of useLinkedBooking, which therefore reads a
  // store that already has the current branch and time zone.
  useFollowSession(store);
  useLinkedBooking(store);
  const visibleMonth = useStore(store, (state) => state.evaluatedVisibleVariables.visibleMonth);
  const bookings = useCalendarBookings({ visibleMonth, store });
  const access = useBookingAccess();
  const { getMemberById, isLoading: isLoadingMembers } = useMembers();
  const { getServiceById } = useServices({ filter: "none" });
  // Kept between draws, so the list stays the same object until the access or the loaded bookings
  // change.
  const events = useMemo(
    () => getVisibleBookings({ ...access, events: bookings.events }),
    [access, bookings.events],
  );
  // `events` has to come after the spread of `bookings`, or the unfiltered list of the same name
  // would win. The object is new on each draw, while the store in the other context stays the same
  // one.
  const calendar = { ...bookings, ...access, store, events, getMemberById, isLoadingMembers, getServiceById };
  return (
    <CalendarStoreContext value={store}>
      <AppointmentsCalendarContext value={calendar}>
        <Outlet />
      </AppointmentsCalendarContext>
    </CalendarStoreContext>
  );
}

/** The order counts: what the preferences bring at the start is not sent back, and is there for the branch. */
function useFollowSession(store: AppointmentsCalendarStore) {
  const { devicePreferences, updateDevicePreferences } = useAppContext();
  const { calendarStorage } = devicePreferences;
  const branch = useAppStore((state) => state.currBranch);
  const { timeZone, weekStartsAt } = useTimeZone();

  // Runs again whenever the preferences bring another stored calendar. Without one the store keeps
  // what it has.
  useLayoutEffect(() => {
    if (calendarStorage) store.getState().onCloudPreferencesReceived(calendarStorage);
  }, [store, calendarStorage]);

  // Subscribes after the effect above has run, so the changes which that effect makes on mounting
  // find no listener yet.
  useLayoutEffect(
    () =>
      store.subscribe((state, before) => {
        const shared = pickShared(state);
        // Compares the three fields by identity, so a change elsewhere in the state sends nothing.
        // If only `selectedView` goes from WEEK to DAY, the fields differ and all three are sent
        // together.
        if (!shallow(shared, pickShared(before))) updateDevicePreferences({ calendarStorage: shared });
      }),
    [store, updateDevicePreferences],
  );

  // Placed after the preferences, because the settings and the chosen members are kept per branch
  // and should be in the store when the branch arrives.
  useLayoutEffect(() => {
    if (branch) store.getState().onBranchUpdated(branch);
  }, [store, branch]);

  useLayoutEffect(() => {
    store.getState().onTimePreferencesUpdated(timeZone, weekStartsAt);
  }, [store, timeZone, weekStartsAt]);
}

/**
 * The one list of what is shared: a field added here is both watched for changes and sent. Its
 * values must keep their identity while unchanged, or every update of the store would look like a
 * change.
 */
const pickShared = (state: CalendarState) => ({
  branchSpecificCalendarSettings: state.branchSpecificCalendarSettings,
  branchSpecificSelectedDayViewMemberIds: state.branchSpecificSelectedDayViewMemberIds,
  selectedView: state.selectedView,
});

/** "?bookingId=" opens that booking in the editor, once. */
function useLinkedBooking(store: AppointmentsCalendarStore) {
  const [search, setSearch] = useSearchParams();
  const bookingId = search.get("bookingId");
  // Keeps its identity between draws, so it does not start the effect again. It drops all search
  // parameters, and replaces the history entry so that going back does not lead to the link once
  // more.
  const forgetLink = useStableCallback(() => setSearch({}, { replace: true }));
  useEffect(() => {
    // Read once at the start, without subscribing. The time zone used for the answer is the one
    // that held when the request was made.
    const { business, branch, timeZone, onDateSelected, onEventSelected, addNotification } = store.getState();
    if (!bookingId || !business || !branch) return;
    // Turned off by the cleanup, so an answer that arrives after the calendar was closed or
    // another booking was linked changes nothing.
    let isWanted = true;
    callGetBooking({ businessId: business.businessId, branchId: branch.branchId, bookingId })
      .then((booking) => {
        if (!isWanted) return;
        // The calendar moves to the booking's day first, in the calendar's time zone, and then the
        // booking is selected. A booking without a start time is opened without moving.
        if (booking.startTime) onDateSelected(toZonedDateTime(booking.startTime, timeZone));
        onEventSelected(booking);
      })
      .catch((failure) => {
        // The link is forgotten after a failure too, so the notification appears once and not on
        // each visit to the same address.
        const title = i18next.t("BookingNotOpened");
        if (isWanted) addNotification({ color: "danger", title, children: describeFailure(failure) });
      })
      .finally(() => isWanted && forgetLink());
    // Also runs after the link is forgotten: the id becomes null, and the effect that follows
    // returns at once.
    return () => {
      isWanted = false;
    };
  }, [store, bookingId, forgetLink]);
}
