/*
 * Reads the colour mode stored for the current branch and joins it with a lookup of member colours
 * into the context that getEventColors takes. useBookingAccentColor builds on that context and
 * keeps the first colour of the result.
 */
import { useCallback, useMemo } from "react";
import type { Booking } from "../../../contracts/records/Booking.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { useMembers } from "../../team/records/useMembers.ts";
import { type EventColorContext, getEventColors } from "./getEventColors.ts";

/** How the person has chosen to colour the bookings of the current branch. */
export function useEventColorContext(): EventColorContext {
  const { devicePreferences } = useAppContext();
  const branchId = useAppStore((state) => state.currBranch?.branchId ?? "");
  const { getMemberById } = useMembers();
  // Object() turns a missing setting into an empty object, so colorMode can be read even when
  // there are no preferences, or none for this branch.
  const stored: { colorMode?: unknown } = Object(
    devicePreferences?.calendarStorage?.branchSpecificCalendarSettings?.[branchId],
  );
  // A stored value that is not a string, or is empty, gives way to "service".
  const colorMode = (typeof stored.colorMode === "string" && stored.colorMode) || "service";
  const getMemberColorById = useCallback(
    (userId: string) => getMemberById(userId)?.userColor,
    [getMemberById],
  );
  // The object keeps its identity until the mode or the lookup changes; the callback in
  // useBookingAccentColor depends on that to stay stable between renders.
  return useMemo(() => ({ colorMode, getMemberColorById }), [colorMode, getMemberColorById]);
}

/** For cards, which have room for one colour. */
export function useBookingAccentColor(): (event: Booking) => string | undefined {
  const context = useEventColorContext();
  return useCallback((event) => getEventColors({ event, ...context })[0], [context]);
}
