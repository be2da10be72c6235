// A filter that one screen hands to the list it opens, along with the navigation.
import { subtractDuration } from "../time/durations.ts";
import { nowInSeconds } from "../time/nowInSeconds.ts";
import { TimeService } from "../time/TimeService.ts";

export interface FilterIntentToken {
  propertyKey: string;
  operator: string;
  value: string | number;
  valueLabel?: string;
}

export interface FilterIntent {
  tokens: FilterIntentToken[];
  operation: "and";
  openFilterBar?: boolean;
}

export interface FilterNavigationState {
  filterIntent: FilterIntent;
}

/** Says that a navigation state is one that list pages read. */
export const filterNavigationState = (state: FilterNavigationState): FilterNavigationState => state;

const DAY = 86_400;

/** Two months back: whatever was asked for an earlier day no longer waits for an answer. */
export const findFirstPendingDay = (now: number, timeZone: string): number =>
  TimeService.startOfDay(subtractDuration(now, { months: 2 }, timeZone), timeZone);

/** A time told by its distance from now: "T_1W" is from a week ago on, "F_1W" is before a week from now. */
export function relativeTimeFilterToken(
  token: string | number,
  propertyKey: string,
  timeZone: string,
): FilterIntentToken {
  const now = nowInSeconds();
  switch (token) {
    case "T_1D":
      return { propertyKey, operator: "=", value: TimeService.startOfDay(now, timeZone) };
    case "T_1W":
      return { propertyKey, operator: ">=", value: now - 7 * DAY };
    case "T_1M":
      return { propertyKey, operator: ">=", value: now - 30 * DAY };
    case "T_2M":
      return { propertyKey, operator: ">=", value: findFirstPendingDay(now, timeZone) };
    case "F_1W":
      return { propertyKey, operator: "<", value: now + 7 * DAY };
    default:
      return { propertyKey, operator: ">=", value: token };
  }
}
