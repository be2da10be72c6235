// The capacity of a branch, and what a member has done of the getting-started guide.
import { fromAbsolute, toCalendarDate, toZoned } from "@internationalized/date";
import { BOOKING_STATUS, EVENT_TYPE } from "../../contracts/bookings.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type {
  CapacityCalls,
  CapacityRequest,
  UserState,
  UserStateCalls,
  UserStateChange,
} from "../../contracts/services/HomeCalls.ts";
import { listOccupied, type Period } from "../bookings/listOccupied.ts";
import { listOpeningHours } from "../bookings/listOpeningHours.ts";
import type { ServiceHandlers } from "../defineService.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { requireInBranch } from "./branchRights.ts";
import { found } from "./found.ts";
import { requireMember, requireSelf } from "./rights.ts";

const HOUR = 3600;
/**
 * Bounds the work of one request: 366 days are 8784 hours, so an hourly answer has at most 8785
 * periods, part hours at the ends included.
 */
const LONGEST_WINDOW = 366 * 24 * HOUR;

export const capacityCalls: ServiceHandlers<CapacityCalls> = {
  "/b/{businessId}/branch/{branchId}/bookings/capacity": {
    post({ params: { businessId, branchId }, body, caller, store }) {
      requireInBranch(store, requireMember(caller, businessId), "reporting", PERMISSION_LEVEL.VIEW, branchId);
      const branch = found(shelfOf(store, "branches").get(businessId, branchId));
      const timeZone = timeZoneOf(store, businessId);
      const periods = divideWindow(body, timeZone);
      // Reaches from the start of the first period to the end of the last, not just over the time
      // asked for. Otherwise hours and bookings at the edges of the first and last day would be
      // missed.
      const window = { start: periods[0]?.start ?? 0, end: periods.at(-1)?.end ?? 0 };
      // Without weekly hours nothing is open: capacity is 0 in each period, while occupied hours
      // are still counted.
      const open = branch.weeklyOpeningHours ? listOpeningHours(branch, window, timeZone) : [];
      // listOccupied is asked about the whole business, so the branch is picked here, along with
      // confirmed bookings that are not blockers.
      const taken = listOccupied(store, businessId, window, timeZone).filter(
        ({ booking }) =>
          booking.branchId === branchId &&
          booking.status === BOOKING_STATUS.CONFIRMED &&
          booking.type !== EVENT_TYPE.Blocker,
      );
      // Open hours times slots: 11 hours with 6 slots give 66. A branch that sets no slots counts
      // as having one.
      return {
        result: periods.map((period) => ({
          timestamp: period.start,
          totalCapacity: countHours(open, period) * (branch.schedulingSettings?.slots ?? 1),
          occupied: countHours(taken, period),
        })),
      };
    },
  },
};

/** Every whole day or hour that the window touches. */
function divideWindow({ fromDate, toDate, granularity }: CapacityRequest, timeZone: string): Period[] {
  // Number.isFinite turns down text and missing values too. Equal ends are allowed and give one
  // period.
  const isWindow = [fromDate, toDate].every(Number.isFinite) && fromDate <= toDate;
  if (!isWindow || toDate - fromDate > LONGEST_WINDOW || !["hour", "day"].includes(granularity)) {
    throw new Refusal(400, "Capacity is counted by hour or by day, for a year at most");
  }
  const inZone = (time: number) => fromAbsolute(time * 1000, timeZone);
  // The start of the hour or day that holds the time, moved on by whole units. Hours are cut by
  // the zone's own minutes, so they begin on the local hour even where the offset is not a whole
  // one. Days are added on the calendar, since a day on which the clocks change does not have 24
  // hours.
  const beginningOf = (time: number, later = 0) => {
    if (granularity === "hour") return time - inZone(time).minute * 60 - inZone(time).second + later * HOUR;
    const day = toCalendarDate(inZone(time)).add({ days: later });
    return toZoned(day, timeZone).toDate().getTime() / 1000;
  };
  const periods: Period[] = [];
  // The fraction is dropped first because beginningOf takes off only whole minutes and seconds.
  // The end counts as touched: a window by day that ends exactly at midnight includes the day
  // starting then.
  for (let start = beginningOf(Math.floor(fromDate)); start <= toDate; start = beginningOf(start, 1)) {
    periods.push({ start, end: beginningOf(start, 1) });
  }
  return periods;
}

/**
 * Adds up the overlaps: 9:30 to 10:45 within the hour from nine gives 1800 seconds, so 0.5.
 * Math.max keeps times outside the period from counting as negative. Bookings side by side add up,
 * so the sum can exceed the length of the period.
 */
const countHours = (times: Period[], within: Period) =>
  times.reduce(
    (sum, { start, end }) => sum + Math.max(0, Math.min(end, within.end) - Math.max(start, within.start)),
    0,
  ) / HOUR;

export const userStatesOf = (store: RecordStore) => store.shelf<UserState>("userStates");

/**
 * Stands in for members without a record. It is one shared object, so changes must build a new
 * state, as changeState does, and never write into it.
 */
const AT_FIRST: UserState = { completedOnboardingSteps: [], hideOnboarding: false };

export const userStateCalls: ServiceHandlers<UserStateCalls> = {
  "/b/{businessId}/user/{userId}/state": {
    get({ params, caller, store }) {
      requireSelf(caller, params);
      return { state: userStatesOf(store).get(params.businessId, params.userId) ?? AT_FIRST };
    },
    post({ params, body, caller, store }) {
      requireSelf(caller, params);
      const { businessId, userId } = params;
      const stored = userStatesOf(store).get(businessId, userId) ?? AT_FIRST;
      // The new state is worked out before put runs, so a refused change leaves the stored one as
      // it was.
      return { state: userStatesOf(store).put(businessId, userId, changeState(stored, body)) };
    },
  },
};

/**
 * Without an operation, a state that is an object replaces the old one outright, even an empty
 * one. Anything else only adds steps and keeps the other fields.
 */
function changeState(stored: UserState, change: UserStateChange): UserState {
  if (change.operation === undefined && typeof change.state === "object" && change.state) return change.state;
  const steps =
    change.operation === "completeOnboardingStep"
      ? [change.onboardingStepId]
      : change.state?.completedOnboardingSteps;
  // A missing step id arrives as a list holding undefined and fails the text check; a missing
  // state fails the list check. An empty list passes and adds nothing.
  if (!Array.isArray(steps) || steps.some((step) => typeof step !== "string")) {
    throw new Refusal(400, "The change names neither a state nor steps");
  }
  // The set keeps the order of first appearance: a, b joined with b, c becomes a, b, c.
  return {
    ...stored,
    completedOnboardingSteps: [...new Set([...(stored.completedOnboardingSteps ?? []), ...steps])],
  };
}
