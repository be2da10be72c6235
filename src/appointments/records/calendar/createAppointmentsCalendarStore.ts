/*
 * Builds the calendar's store from an initial state and four groups of actions. These share two
 * tools: `get` reads the state, and `change` merges some fields into it under a label for
 * devtools. Changes pass through the persist layer, which hands a picked part of the state to
 * storage. On creation the initial state is made first, what was kept is laid over it, and the
 * fetch range is worked out again from the result.
 */
import { devtools, persist, type StateStorage } from "zustand/middleware";
import { createStore } from "zustand/vanilla";
import { appQueryClient } from "../../../core/cache/appQueryClient.ts";
import { DEVTOOLS_ENABLED } from "../../../core/configuration/buildFlags.ts";
import { firstPictureStorage } from "../../../core/storage/persistStorage.ts";
import { createPersonalStorage } from "../../../core/storage/personalData.ts";
import { DEFAULT_TIME_ZONE } from "../../../core/time/DEFAULT_TIME_ZONE.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { toZonedDateTime } from "../../../core/time/timeValues.ts";
import { VisibleDatesService } from "../../../design-system/calendars/VisibleDatesService.ts";
import { type BookingWriter, getBookingWriter } from "../bookingWriter.ts";
import { CALENDAR_MODAL } from "./CALENDAR_MODAL.ts";
import { CALENDAR_VIEW } from "./CALENDAR_VIEW.ts";
import type { CalendarState, CalendarTools } from "./CalendarState.ts";
import { calculateCalendarDisplaySettings, DEFAULT_CALENDAR_SETTINGS } from "./calendarSettings.ts";
import { editorActions, NO_FOCUS } from "./editorActions.ts";
import { saveActions } from "./saveActions.tsx";
import { KEPT_VERSION, keepCalendarIn, pickKept } from "./storedCalendar.ts";
import { findFetchRange, navigationActions, settingsActions } from "./viewActions.ts";

type Surroundings = Partial<
  Pick<CalendarState, "business" | "branch" | "currUser" | "timeZone" | "weekStartsAt" | "isMobile">
>;

interface CalendarStoreInput extends Surroundings {
  writer?: BookingWriter;
  storage?: StateStorage;
}

/**
 * Only the save actions are given the writer. All groups end up in one object, where a later one
 * would silently replace an action of the same name.
 */
const createActions = (tools: CalendarTools, writer: BookingWriter) => ({
  ...navigationActions(tools),
  ...settingsActions(tools),
  ...editorActions(tools),
  ...saveActions(tools, writer),
});

/**
 * Derived from what `createActions` returns, so a new action is typed here without being listed.
 */
export type AppointmentsCalendarState = CalendarState & ReturnType<typeof createActions>;
export type AppointmentsCalendarStore = ReturnType<typeof createAppointmentsCalendarStore>;

/** The working state of the calendar page; it begins at today, and keeps the view and the settings on the device. */
export function createAppointmentsCalendarStore(input: CalendarStoreInput = {}) {
  const { writer = getBookingWriter(appQueryClient) } = input;
  // Reading goes through `firstPictureStorage`, the rest through the personal storage. `getItem`
  // has to follow the spread, or the personal one would win.
  const { storage = { ...createPersonalStorage(), getItem: firstPictureStorage.getItem } } = input;
  return createStore<AppointmentsCalendarState>()(
    devtools(
      persist(
        (set, get) => ({
          ...createInitialState(input),
          ...createActions({ get, change: (label, changes) => set(changes, false, label) }, writer),
        }),
        {
          name: "tessaro-appointments-persistent-store",
          version: KEPT_VERSION,
          storage: keepCalendarIn(storage),
          partialize: (state) => pickKept(state),
          // When nothing usable was kept, `stored` is undefined and `Object` makes it an empty
          // object, so `current` stands. `isRestored` comes last and turns true either way.
          merge(stored, current) {
            const state = { ...current, ...Object(stored), isRestored: true };
            // The kept view may differ from the initial one, and the range depends on it. On 2
            // July 2025 the month view fetches July, but a week that began on Sunday 29 June
            // fetches June.
            return { ...state, evaluatedVisibleVariables: findFetchRange(state) };
          },
        },
      ),
      { name: "Orvella-Tessaro-appointments-store", enabled: DEVTOOLS_ENABLED },
    ),
  );
}

function createInitialState(surroundings: Surroundings): CalendarState {
  const {
    business = null,
    branch = null,
    currUser = null,
    weekStartsAt = 0,
    isMobile = false,
  } = surroundings;
  // With `||`, an empty zone name falls back too, which a destructuring default would let through.
  const timeZone = surroundings.timeZone || DEFAULT_TIME_ZONE;
  // Made ahead of the rest, because the fetch range is worked out from these three and has to
  // agree with them.
  const place = {
    timeZone,
    visibleDates: VisibleDatesService.calculateTodayVisibleDates({ timeZone, weekStartsAt }),
    selectedView: isMobile ? CALENDAR_VIEW.WEEK : CALENDAR_VIEW.MONTH,
  };
  // A modal that is added to `CALENDAR_MODAL` starts closed without a change here.
  const closed = Object.values(CALENDAR_MODAL).map((modal) => [modal, false]);
  return {
    business,
    branch,
    currUser,
    weekStartsAt,
    isMobile,
    ...place,
    ...NO_FOCUS,
    isRestored: false,
    selectedDate: toZonedDateTime(nowInSeconds(), timeZone),
    evaluatedVisibleVariables: findFetchRange(place),
    calendarSettings: DEFAULT_CALENDAR_SETTINGS,
    calculatedCalendarSettings: calculateCalendarDisplaySettings(DEFAULT_CALENDAR_SETTINGS),
    branchSpecificCalendarSettings: {},
    branchSpecificFilters: {},
    branchSpecificSelectedDayViewMemberIds: {},
    isControlSidePanelOpen: false,
    isFiltersRowOpen: false,
    isCalendarPopupOpen: false,
    calendarFocusedDate: null,
    selectedEventDialogView: null,
    addEventFormInitial: null,
    addEventFormBefore: null,
    selectedEvent: null,
    editEventView: "details",
    warningDialogError: null,
    promptNotificationModalContent: null,
    createEventTypePopoverDetails: null,
    showingVariants: false,
    selectedService: null,
    displayedModals: Object.fromEntries(closed),
    notifications: [],
  };
}
