// What of the calendar is kept on the device and in the member's preferences. What has a wrong shape there counts
// as not set.
import * as z from "zod/mini";
import type { StateStorage } from "zustand/middleware";
import { keepStoreIn } from "../../../core/storage/keepStoreIn.ts";
import type { FilterQuery } from "../../../design-system/collection/logic/FilterQuery.ts";
import { CALENDAR_VIEW } from "./CALENDAR_VIEW.ts";
import type { CalendarState } from "./CalendarState.ts";
import {
  CALENDAR_GRID_SIZE,
  type CalendarSettings,
  calculateCalendarDisplaySettings,
  DEFAULT_CALENDAR_SETTINGS as DEFAULTS,
  MAX_COLUMN_WIDTH,
  MAX_GRID_HEIGHT,
  MIN_COLUMN_WIDTH,
  MIN_GRID_HEIGHT,
} from "./calendarSettings.ts";

/**
 * Chooses which parts of the calendar's state are stored, and checks them piece by piece when they
 * are read back. `pickKept` is the way out, `readKept` the way in, and `keepCalendarIn` ties the
 * reader and this version to a storage. A wrong field within settings falls back to its default,
 * while a wrong entry in a map by branch is dropped, so damage stays local. The calculated display
 * settings are worked out again from the settings instead of being taken as stored.
 */
export const KEPT_VERSION = 2;

/**
 * A name added here is written out, but comes back only if `readKept` returns it too.
 */
const KEPT = [
  "calendarSettings",
  "calculatedCalendarSettings",
  "branchSpecificSelectedDayViewMemberIds",
  "branchSpecificFilters",
  "branchSpecificCalendarSettings",
  "isControlSidePanelOpen",
  "isFiltersRowOpen",
  "selectedView",
  "selectedEventDialogView",
] as const;

type KeptCalendar = Partial<Pick<CalendarState, (typeof KEPT)[number]>>;

export const pickKept = (state: CalendarState): KeptCalendar =>
  Object.fromEntries(KEPT.map((name) => [name, state[name]]));

const between = (least: number, most: number) => z.number().check(z.gte(least), z.lte(most));
/**
 * A missing part counts as zero, so `{ hour: 9 }` reads as 9:00:00.000.
 */
const part = (most: number) => z._default(between(0, most), 0);

/**
 * Hour 24 is allowed, so that a range can end at midnight.
 */
const time = z.object({ hour: between(0, 24), minute: part(59), second: part(59), millisecond: part(999) });
/**
 * Null and a missing value both come out as undefined, which is a valid "not set" and does not
 * bring the default back.
 */
const rangeEnd = z.pipe(
  z.nullish(time),
  z.transform((value) => value ?? undefined),
);
const count = z.optional(z.int().check(z.gte(0)));

/**
 * Each `catch` guards one field, so the others survive a bad one. A grid height above the maximum
 * becomes the default, not the maximum.
 */
const settingsSchema = z.object({
  gridSize: z.catch(z.enum(CALENDAR_GRID_SIZE), DEFAULTS.gridSize),
  gridHeight: z.catch(between(MIN_GRID_HEIGHT, MAX_GRID_HEIGHT), DEFAULTS.gridHeight),
  columnWidth: z.catch(between(MIN_COLUMN_WIDTH, MAX_COLUMN_WIDTH), DEFAULTS.columnWidth),
  visibleTimeRangeStart: z.optional(z.catch(rangeEnd, DEFAULTS.visibleTimeRangeStart)),
  visibleTimeRangeEnd: z.optional(z.catch(rangeEnd, DEFAULTS.visibleTimeRangeEnd)),
  visibleTimeDisplayMode: z.catch(z.enum(["full-greyed", "selected-only"]), DEFAULTS.visibleTimeDisplayMode),
  agendaSlotResolution: z.catch(z.object({ hours: count, minutes: count }), { hours: 1 }),
  branchId: z.catch(z.string(), ""),
  showBadges: z.catch(z.boolean(), true),
  colorMode: z.catch(z.enum(["service", "staff", "status"]), DEFAULTS.colorMode),
});

/**
 * Loose objects let keys pass that are not named here, so the rest of a stored filter is kept.
 */
const querySchema = z.looseObject({
  tokens: z.array(z.looseObject({ propertyKey: z.string(), operator: z.string() })),
});

const readSettings = (stored: unknown): CalendarSettings | undefined => settingsSchema.safeParse(stored).data;

const readQuery = (stored: unknown) => querySchema.safeParse(stored).data as FilterQuery | undefined;

export const readSettingsByBranch = (stored: unknown) => readByBranch(stored, readSettings);

/**
 * One id that is not a string drops the whole list of that branch.
 */
export const readMemberIdsByBranch = (stored: unknown) =>
  readByBranch(stored, (ids) => z.array(z.string()).safeParse(ids).data);

function readByBranch<Value>(stored: unknown, read: (entry: unknown) => Value | undefined) {
  // `Object()` turns null and undefined into an empty object, so nothing stored gives an empty
  // map.
  const entries = Object.entries(Object(stored)).map(([branchId, entry]) => [branchId, read(entry)]);
  return Object.fromEntries(entries.filter(([, value]) => value !== undefined)) as Record<string, Value>;
}

export const keepCalendarIn = (storage: StateStorage) => keepStoreIn(storage, KEPT_VERSION, readKept);

function readKept(stored: Record<keyof KeptCalendar, unknown>): KeptCalendar {
  const calendarSettings = readSettings(stored.calendarSettings) ?? DEFAULTS;
  // A stored view that is not known becomes the week view below; with none stored, the key is left
  // out altogether.
  const view = Object.values(CALENDAR_VIEW).find((known) => known === stored.selectedView);
  return {
    calendarSettings,
    calculatedCalendarSettings: calculateCalendarDisplaySettings(calendarSettings),
    branchSpecificCalendarSettings: readSettingsByBranch(stored.branchSpecificCalendarSettings),
    branchSpecificSelectedDayViewMemberIds: readMemberIdsByBranch(
      stored.branchSpecificSelectedDayViewMemberIds,
    ),
    branchSpecificFilters: readByBranch(stored.branchSpecificFilters, readQuery),
    isControlSidePanelOpen: stored.isControlSidePanelOpen === true,
    isFiltersRowOpen: stored.isFiltersRowOpen === true,
    selectedEventDialogView: stored.selectedEventDialogView ?? null,
    ...(stored.selectedView !== undefined && { selectedView: view ?? CALENDAR_VIEW.WEEK }),
  };
}
