// Where the calendar stands, and how it is shown.
import { parseZonedDateTime, toCalendarDateTime, toZoned, ZonedDateTime } from "@internationalized/date";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import { logger } from "../../../core/logging/logger.ts";
import type { CalendarStorage } from "../../../core/preferences/DevicePreferences.ts";
import { VisibleDatesService } from "../../../design-system/calendars/VisibleDatesService.ts";
import type { FilterQuery } from "../../../design-system/collection/logic/FilterQuery.ts";
import { CALENDAR_VIEW } from "./CALENDAR_VIEW.ts";
import type { CalendarState, CalendarTools } from "./CalendarState.ts";
import {
  type CalendarSettings,
  calculateCalendarDisplaySettings,
  getBranchOpeningHoursRange,
} from "./calendarSettings.ts";
import { dayNumberOf, dayNumberOfDate } from "./gridGeometry.ts";
import { readMemberIdsByBranch, readSettingsByBranch } from "./storedCalendar.ts";
import { findPosition, getCalendarFetchRange, parseVisibleDates } from "./visibleDates.ts";

/**
 * Moves the calendar through time and changes how it is shown, by actions that write to the shared
 * state through `change`. Steps in time or view go through `move`, which adds the matching fetch
 * range to the same write. Day, week and month each have a position of their own in
 * `visibleDates`, kept as text and parsed for arithmetic. Settings, filters and picked members are
 * kept by branch; the settings in force stand beside them, together with the display settings
 * calculated from them.
 */
export const findFetchRange = (state: Pick<CalendarState, "timeZone" | "visibleDates" | "selectedView">) =>
  getCalendarFetchRange({ ...state, visibleDates: parseVisibleDates(state.visibleDates) });

export function navigationActions({ get, change }: CalendarTools) {
  /** The month that is fetched follows every change of place or view. A step that fails changes nothing. */
  function move(label: string, findChanges: (state: CalendarState) => Partial<CalendarState>) {
    try {
      const changes = findChanges(get());
      // The range is calculated from the state with the changes laid over it, as `get()` still
      // returns the old place. It is also done before the write, so an error here leaves the state
      // untouched.
      change(label, { ...changes, evaluatedVisibleVariables: findFetchRange({ ...get(), ...changes }) });
    } catch (failure) {
      logger.error("Error occurred", failure);
    }
  }

  return {
    // The positions stay as they are, but another view may need another range, so this is a move
    // as well.
    onViewSelected: (selectedView: CALENDAR_VIEW) => move("onViewSelected", () => ({ selectedView })),

    onNextClicked: (next: boolean) =>
      move("calendar/handleOnNextClicked", ({ selectedView, visibleDates }) => {
        // `name` is the position that belongs to the view. Only that one is moved, and the other
        // two stay where they were.
        const { name, step } = findPosition(selectedView);
        // Calendar arithmetic in the zone: a day further is the same time on the next date, also
        // where the clocks change and the day has 23 or 25 hours.
        const date = parseZonedDateTime(visibleDates[name])[next ? "add" : "subtract"](step);
        return {
          visibleDates: { ...visibleDates, [name]: date.toString() },
          ...(name === "day" && { selectedDate: date }),
        };
      }),

    onTodayClicked: () =>
      move("calendar/handleOnTodayClicked", (state) => {
        // All three positions go to today, not just that of the current view, so a later change of
        // view shows today too.
        const today = VisibleDatesService.calculateTodayVisibleDates(state);
        const selectedDate = parseZonedDateTime(today.day);
        return {
          selectedDate,
          visibleDates: today,
          ...(state.isCalendarPopupOpen && { calendarFocusedDate: selectedDate }),
        };
      }),

    /** What still shows the day, week or month of a day that has ended goes on to today's. */
    onDayEnded: (ended: number) =>
      move("onDayEnded", (state) => {
        const { selectedDate, visibleDates, timeZone } = state;
        // The positions that the ended day would have had. When Sunday 8 June ends and weeks start
        // on Monday, the day goes to 9 June and the week from 2 to 9 June, while the month stays.
        const before = VisibleDatesService.calculateVisibleDates({ ...state, referenceDate: ended });
        const today = VisibleDatesService.calculateTodayVisibleDates(state);
        // A position that differs from the ended day's was chosen by the person, and is left
        // alone.
        const follow = (name: keyof typeof today) =>
          visibleDates[name] === before[name] ? today[name] : visibleDates[name];
        // Compared as day numbers, because the selected date may carry any time of day.
        const wasToday = selectedDate && dayNumberOfDate(selectedDate) === dayNumberOf(ended, timeZone);
        return {
          visibleDates: {
            day: follow("day"),
            firstDayOfWeek: follow("firstDayOfWeek"),
            firstDayOfMonth: follow("firstDayOfMonth"),
          },
          ...(wasToday && { selectedDate: parseZonedDateTime(today.day) }),
        };
      }),

    /** `overwriteView` opens the day view. */
    onDateSelected(date: ZonedDateTime | null, overwriteView = false, dontOverwriteVisibleDates = false) {
      const label = "calendar/handleOnDateSelected";
      // Null has two causes, no date or the wish to keep the visible dates. Either way only the
      // selection changes below.
      const referenceDate = dontOverwriteVisibleDates ? null : date;
      // A plain object that merely looks like a date lacks the methods that the calculation needs.
      // It is still stored as the selection, but the early return skips the change to the day view
      // too.
      if (referenceDate && !(referenceDate instanceof ZonedDateTime)) {
        logger.warn("Corrupted ZonedDateTime detected, skipping visibleDates update", { extra: { date } });
        return change(label, { selectedDate: date });
      }
      move(label, ({ timeZone, weekStartsAt }) => {
        if (!referenceDate) return { selectedDate: date };
        const visibleDates = VisibleDatesService.calculateVisibleDates({
          referenceDate,
          timeZone,
          weekStartsAt,
        });
        return { selectedDate: date, visibleDates };
      });
      // A second move, after the first has written the new dates, so its fetch range is that of
      // the day view on the chosen day.
      if (overwriteView) move(`${label}/updateday`, () => ({ selectedView: CALENDAR_VIEW.DAY }));
    },

    /** The dates stay the same in another zone. As instants, a month's first would fall into the month before. */
    onTimePreferencesUpdated: (timeZone: string, weekStartsAt: number) =>
      move("onTimePreferencesUpdated", ({ visibleDates, selectedDate }) => {
        // Takes the zone off and puts the new one on, keeping the wall clock: 1 June 0:00 in
        // Berlin becomes 1 June 0:00 in New York, where the same instant would be 31 May 18:00.
        const rezone = (date: ZonedDateTime) => toZoned(toCalendarDateTime(date), timeZone);
        const rewrite = (text: string) => rezone(parseZonedDateTime(text)).toString();
        const { day, firstDayOfMonth } = visibleDates;
        // Not rewritten like the other two, since with another start of the week its first day
        // falls on another weekday.
        const firstDayOfWeek = VisibleDatesService.recalculateAfterWeekStartChange({
          timeZone,
          newWeekStartsAt: weekStartsAt,
        });
        return {
          timeZone,
          weekStartsAt,
          selectedDate: selectedDate && rezone(selectedDate),
          visibleDates: {
            day: rewrite(day),
            firstDayOfWeek,
            firstDayOfMonth: rewrite(firstDayOfMonth),
          },
        };
      }),

    onCalendarPopupToggled() {
      // Opening starts from the selected date, which may be null. Closing leaves the focused date
      // as it was. The fetch range does not depend on the popup, hence `change` and not `move`.
      const { isCalendarPopupOpen: wasOpen, selectedDate } = get();
      change("onCalendarPopupToggled", {
        isCalendarPopupOpen: !wasOpen,
        ...(!wasOpen && { calendarFocusedDate: selectedDate }),
      });
    },

    onCalendarFocusedDateChanged: (calendarFocusedDate: ZonedDateTime | null) =>
      change("onCalendarFocusedDateChanged", { calendarFocusedDate }),

    onCalendarFocusedDateNavigate(next: boolean) {
      const { calendarFocusedDate, selectedDate, visibleDates } = get();
      // After a drag or a duplicate no date is selected.
      const base = calendarFocusedDate ?? selectedDate ?? parseZonedDateTime(visibleDates.day);
      // A month that is too short takes its last day: 31 January goes on to 28 or 29 February.
      change("calendar/onCalendarFocusedDateNavigate", {
        calendarFocusedDate: base.add({ months: next ? 1 : -1 }),
      });
    },
  };
}

export function settingsActions({ get, change }: CalendarTools) {
  // `pick` gets the current branch's list, empty if there is none yet, and must return a new one
  // instead of altering it. Without a branch nothing is written.
  function changeMembers(label: string, pick: (picked: string[]) => string[]) {
    const { branch, branchSpecificSelectedDayViewMemberIds: byBranch } = get();
    if (!branch?.branchId) return;
    const picked = pick(byBranch[branch.branchId] ?? []);
    change(label, { branchSpecificSelectedDayViewMemberIds: { ...byBranch, [branch.branchId]: picked } });
  }

  return {
    onControlSidePanelToggled: () =>
      change("onControlSidePanelToggled", { isControlSidePanelOpen: !get().isControlSidePanelOpen }),

    onFiltersRowToggled: () => change("onFiltersRowToggled", { isFiltersRowOpen: !get().isFiltersRowOpen }),

    // The query replaces the branch's former one as a whole; the filters of other branches are
    // kept.
    onFiltersChanged(query: FilterQuery) {
      const { branch, branchSpecificFilters } = get();
      if (!branch?.branchId) return;
      change("onFiltersChanged", {
        branchSpecificFilters: { ...branchSpecificFilters, [branch.branchId]: query },
      });
    },

    // In force at once, but remembered under the branch that the settings name, which need not be
    // the current one. Settings that name none are not remembered by branch.
    onCalendarSettingsChanged(settings: CalendarSettings) {
      const byBranch = get().branchSpecificCalendarSettings;
      change("onCalendarSettingsChanged", {
        ...putInForce(settings),
        ...(settings.branchId && {
          branchSpecificCalendarSettings: { ...byBranch, [settings.branchId]: settings },
        }),
      });
    },

    // Selecting a member twice takes them out again; a new one goes to the end, so the list keeps
    // the order of picking.
    onDayViewMemberSelected: (memberId: string) =>
      changeMembers("onDayViewMemberSelected", (picked) =>
        picked.includes(memberId) ? without(picked, memberId) : [...picked, memberId],
      ),

    onDayViewMemberRemoved: (memberId: string) =>
      changeMembers("onDayViewMemberRemoved", (picked) => without(picked, memberId)),

    onDayViewMemberCleared: () => changeMembers("onDayViewMemberCleared", () => []),

    onBranchUpdated(branch: Branch) {
      // Undefined leaves the settings in force and changes only the branch.
      const settings = findBranchSettings(get(), branch);
      change("onBranchUpdated", { branch, ...(settings && putInForce(settings)) });
    },

    /** Takes only what is new to this device. Its own view stays. */
    onCloudPreferencesReceived(received: CalendarStorage) {
      const { branch, branchSpecificCalendarSettings: own, branchSpecificSelectedDayViewMemberIds } = get();
      const settings = addMissing(own, readSettingsByBranch(received.branchSpecificCalendarSettings));
      // Settings that arrive take effect only if the current branch had none on this device. It
      // has to be asked of `own`, as the merged map no longer tells where an entry came from.
      const arrived = branch && !own[branch.branchId] ? settings[branch.branchId] : undefined;
      change("onCloudPreferencesReceived", {
        ...(arrived && putInForce(arrived)),
        branchSpecificCalendarSettings: settings,
        branchSpecificSelectedDayViewMemberIds: addMissing(
          branchSpecificSelectedDayViewMemberIds,
          readMemberIdsByBranch(received.branchSpecificSelectedDayViewMemberIds),
        ),
      });
    },
  };
}

/**
 * Both values are set together, so the calculated ones match the settings they were made from.
 */
const putInForce = (calendarSettings: CalendarSettings) => ({
  calendarSettings,
  calculatedCalendarSettings: calculateCalendarDisplaySettings(calendarSettings),
});

/** Undefined where the settings in force stay, also if they were made for another branch. */
function findBranchSettings(state: CalendarState, branch: Branch): CalendarSettings | undefined {
  const { calendarSettings: current, branchSpecificCalendarSettings } = state;
  const own = branchSpecificCalendarSettings[branch.branchId];
  // Settings of the branch itself win. Without them, a complete time range in force is enough to
  // leave all as it is, and `own` is then undefined.
  if (own || (current.visibleTimeRangeStart && current.visibleTimeRangeEnd)) return own;
  // Reached only when an end of the range is not set. The opening hours then supply both ends, and
  // the other settings are carried over; without opening hours nothing changes.
  const range = getBranchOpeningHoursRange(branch);
  const { branchId } = branch;
  return (
    range && {
      ...current,
      branchId,
      visibleTimeRangeStart: range.earliest,
      visibleTimeRangeEnd: range.latest,
    }
  );
}

/** The very same map if nothing is new: a new one would be sent to the preferences, and come back from there. */
const addMissing = <Value>(own: Record<string, Value>, received: Record<string, Value>) =>
  Object.keys(received).every((branchId) => branchId in own) ? own : { ...received, ...own };

/**
 * Returns a new list, so the one in the state is not altered.
 */
const without = (ids: string[], unwanted: string) => ids.filter((id) => id !== unwanted);
