/*
 * Holds the choices behind the commission report: filters, period, day or range mode and the open
 * tab. Actions from `createActions` write them through one labelled `change` function, and the
 * persist layer then stores the part that `partialize` picks. On the way back `readKept` rebuilds
 * that part value by value, so that stored data of another shape cannot break the state.
 * `findCommissionPeriod` stands outside the store and turns the state and the current time into
 * the bounds to ask for.
 */
import type { ZonedDateTime } from "@internationalized/date";
import { createStore } from "zustand";
import { devtools, persist } from "zustand/middleware";
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import { DEVTOOLS_ENABLED } from "../../../core/configuration/buildFlags.ts";
import { keepStoreIn } from "../../../core/storage/keepStoreIn.ts";
import { firstPictureStorage } from "../../../core/storage/persistStorage.ts";
import { createPersonalStorage } from "../../../core/storage/personalData.ts";
import { DEFAULT_TIME_ZONE } from "../../../core/time/DEFAULT_TIME_ZONE.ts";
import { endOfDayTimestamp, startOfDayTimestamp } from "../../../core/time/timeBoundaries.ts";
import { toTimestamp } from "../../../core/time/timeValues.ts";

export type CommissionTab = "by-members" | "by-payment" | "by-catalogue-items";

interface CommissionReportData {
  /** Empty lists filter nothing. */
  filters: { members: string[]; types: CATALOGUE_TYPE[] };
  timeZone: string;
  /** Unix seconds; today's until somebody picks others. In day mode only the day of the first one counts. */
  fromDateTimeEpoch?: number;
  toDateTimeEpoch?: number;
  dateMode: "day" | "range";
  activeTab: CommissionTab;
}

/**
 * What goes to storage and comes back from it; `partialize` and `readKept` must both cover a field
 * for it to be remembered.
 */
type Kept = Pick<CommissionReportData, "filters" | "dateMode" | "fromDateTimeEpoch" | "toDateTimeEpoch">;

type CommissionReportState = CommissionReportData & ReturnType<typeof createActions>;
export type CommissionReportStore = ReturnType<typeof createCommissionReportStore>;

/**
 * Given to both the persist layer and `keepStoreIn`, which need to agree on it.
 */
const VERSION = 1.1;

/** What the commission report is about. The device remembers all but the tab. */
export function createCommissionReportStore({ timeZone = DEFAULT_TIME_ZONE }: { timeZone?: string } = {}) {
  const initial: CommissionReportData = {
    filters: { members: [], types: [] },
    timeZone,
    dateMode: "day",
    activeTab: "by-members",
  };
  // `false` merges the changes into the state instead of replacing it, which would lose the
  // actions. The label names the change in the developer tools.
  return createStore<CommissionReportState>()(
    devtools(
      persist(
        (set) => ({
          ...initial,
          ...createActions(timeZone, (label, changes) =>
            set(changes, false, `commissionReportStore/${label}`),
          ),
        }),
        {
          name: "analytics-comms-persistent-store",
          version: VERSION,
          storage: keepStoreIn(
            { ...createPersonalStorage(), getItem: firstPictureStorage.getItem },
            VERSION,
            readKept,
          ),
          // The zone is left out as well as the tab, so a new store takes it from its argument and
          // not from an earlier visit.
          partialize: ({ filters, dateMode, fromDateTimeEpoch, toDateTimeEpoch }): Kept => ({
            filters,
            dateMode,
            fromDateTimeEpoch,
            toDateTimeEpoch,
          }),
        },
      ),
      { name: "analytics-comms-store", enabled: DEVTOOLS_ENABLED },
    ),
  );
}

function createActions(
  timeZone: string,
  change: (
    label: string,
    changes: Partial<CommissionReportData> | ((state: CommissionReportData) => Partial<CommissionReportData>),
  ) => void,
) {
  // Both ends are written together, widened to whole days in the zone that the store was created
  // with. A single date is passed as both start and end, so a later switch to range mode shows
  // that same day.
  const setPeriod = (label: string, start: ZonedDateTime, end: ZonedDateTime) =>
    change(label, {
      fromDateTimeEpoch: startOfDayTimestamp({ timestamp: toTimestamp(start), timeZone }),
      toDateTimeEpoch: endOfDayTimestamp({ timestamp: toTimestamp(end), timeZone }),
    });
  return {
    onSingleDateUpdated: (date: ZonedDateTime) => setPeriod("onSingleDateUpdated", date, date),
    onDateRangeUpdated: (start: ZonedDateTime, end: ZonedDateTime) =>
      setPeriod("onDateRangeUpdated", start, end),
    // The dates stay as they are: going from range to day and back brings the same range again.
    onDateModeUpdated: (dateMode: CommissionReportData["dateMode"]) =>
      change("onDateModeUpdated", { dateMode }),
    // `set` merges only the top level, so the other filter list has to be copied over from the
    // current state or it would be lost.
    onFiltersMembersUpdated: (members: string[]) =>
      change("onFiltersMembersUpdated", ({ filters }) => ({ filters: { ...filters, members } })),
    onFiltersTypesUpdated: (types: CATALOGUE_TYPE[]) =>
      change("onFiltersTypesUpdated", ({ filters }) => ({ filters: { ...filters, types } })),
    onActiveTabUpdated: (activeTab: CommissionTab) => change("onActiveTabUpdated", { activeTab }),
  };
}

/**
 * Typed as unknown so that `includes` accepts whatever was stored.
 */
const TYPES: readonly unknown[] = Object.values(CATALOGUE_TYPE);

/**
 * Unusable members and types are dropped one by one, and any mode but "range" becomes "day". The
 * two times are kept only as a pair: if one is missing or not a finite number, both are left out
 * and the report falls back to today.
 */
function readKept({ filters, dateMode, fromDateTimeEpoch: from, toDateTimeEpoch: to }: Partial<Kept>): Kept {
  const { members, types } = { ...filters };
  return {
    filters: {
      members: Array.isArray(members) ? members.filter((id) => typeof id === "string") : [],
      types: Array.isArray(types) ? types.filter((type) => TYPES.includes(type)) : [],
    },
    dateMode: dateMode === "range" ? "range" : "day",
    ...(Number.isFinite(from) && Number.isFinite(to) && { fromDateTimeEpoch: from, toDateTimeEpoch: to }),
  };
}

/** The whole days that the report is about, in Unix seconds. */
export function findCommissionPeriod(
  { timeZone, fromDateTimeEpoch, toDateTimeEpoch, dateMode }: CommissionReportData,
  now: number,
) {
  // In day mode a stored end is ignored. In range mode a missing end becomes `now`, so without any
  // dates both modes give today.
  const first = fromDateTimeEpoch ?? now;
  const last = dateMode === "day" ? first : (toDateTimeEpoch ?? now);
  return {
    fromDateTime: startOfDayTimestamp({ timestamp: first, timeZone }),
    toDateTime: endOfDayTimestamp({ timestamp: last, timeZone }),
  };
}
