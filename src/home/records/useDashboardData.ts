/*
 * Gathers the bookings that the dashboard's widgets share, together with one refresh for its
 * figures. Each list passes from its query through useOwnOnly, toReading and settle, so it comes
 * out narrowed to the member, and as an empty list where there is no branch. One filter,
 * ownQueries, serves the refresh, the loading sign and the check for a new day. isSettled turns
 * true when both lists have ended or the longest wait is over, and then stays true.
 */
import { type Query, useIsFetching, useQueryClient } from "@tanstack/react-query";
import { useEffect, useMemo, useState } from "react";
import type { Booking } from "../../../contracts/records/Booking.ts";
import {
  useBookingsComingThisWeek,
  useRecentlyUpdatedBookings,
} from "../../appointments/records/bookingLists.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { hasViewLevel } from "../../core/permissions/permissionLevelUtils.ts";
import { useAccessControl } from "../../core/permissions/useAccess.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { useStableCallback } from "../../design-system/behaviour/useStableCallback.ts";
import { keepOwnBookings } from "./bookingFigures.ts";
import type { Dashboard } from "./DashboardContext.ts";
import { type Reading, toReading } from "./Reading.ts";
import { useBranchList } from "./useBranchList.ts";
import { useMayRead } from "./useMayRead.ts";

/** Slow bookings hold the charts back no longer than this. */
const LONGEST_WAIT_MS = 3000;

export function useDashboardData(): Dashboard {
  const queryClient = useQueryClient();
  const { businessId, branchId, hasBranch, settle } = useBranchList();
  const mayRead = useMayRead()("bookings");
  const enabled = hasBranch && mayRead;
  const week = useBookingsComingThisWeek({ enabled });
  const updated = useRecentlyUpdatedBookings({ enabled });
  const bookingsThisWeek = settle(
    toReading(useOwnOnly(week.bookingsThisWeek), week, week.refetchBookingsThisWeek),
  );
  const recentlyUpdatedBookings = settle(
    toReading(
      useOwnOnly(updated.recentlyUpdatedBookings),
      updated,
      updated.refetchRecentlyUpdatedBookingStatus,
    ),
  );

  // The last part of the capacity key is cut off, so that the rest matches whatever stands in its
  // place.
  const keys = [
    QUERY_KEYS.bookings.comingThisWeek(branchId, businessId),
    QUERY_KEYS.bookings.recentlyUpdated(branchId, businessId),
    QUERY_KEYS.dashboard.paymentsThisMonth(branchId, businessId),
    QUERY_KEYS.dashboard.branchCapacity(branchId, businessId, "").slice(0, -1),
  ];
  const ownQueries = {
    type: "active" as const,
    // A key matches by its beginning: one of three parts also takes in a query of four parts whose
    // first three are equal.
    predicate: ({ queryKey }: { queryKey: readonly unknown[] }) =>
      keys.some((key) => key.every((part, index) => part === queryKey[index])),
  };
  // What is under way is not asked for a second time.
  const refreshData = () => void queryClient.refetchQueries(ownQueries, { cancelRefetch: false });
  // A single old query is enough to refresh them all.
  useNewDay((isOld) => queryClient.getQueryCache().findAll(ownQueries).some(isOld) && refreshData());
  return {
    bookingsThisWeek,
    recentlyUpdatedBookings,
    isSettled: useSettled(!mayRead || [bookingsThisWeek, recentlyUpdatedBookings].every(hasEnded)),
    loading: useIsFetching(ownQueries) > 0,
    refreshData,
  };
}

/** The page may stay open overnight, and its figures are those of the day on which they were read. */
function useNewDay(refreshIfAny: (isOld: (query: Query) => boolean) => void): void {
  const { startOfDay } = useTimeZone();
  const look = useStableCallback(() => {
    // In milliseconds, as dataUpdatedAt is.
    const today = startOfDay(nowInSeconds()) * 1000;
    // Zero means that no answer has come yet, which is not the same as an old one.
    refreshIfAny(({ state: { dataUpdatedAt } }) => dataUpdatedAt > 0 && dataUpdatedAt < today);
  });
  useEffect(() => {
    const timer = setInterval(look, 60_000);
    return () => clearInterval(timer);
  }, [look]);
}

/**
 * An empty list is truthy and so counts as ended.
 */
const hasEnded = ({ data, hasFailed }: Reading<unknown>) => data || hasFailed;

/** A member who may see only their own reports sees only their own bookings here. */
function useOwnOnly(bookings: Booking[]): Booking[] {
  const { allReportPermissionLevel: all, ownReportPermissionLevel: own } = useAccessControl({});
  const userId = useAppContext().currUser?.userId;
  // The right to all reports outweighs the right to one's own; undefined means no narrowing.
  const onlyOf = hasViewLevel(own) && !hasViewLevel(all) ? userId : undefined;
  return useMemo(() => (onlyOf ? keepOwnBookings(bookings, onlyOf) : bookings), [bookings, onlyOf]);
}

/** Once and for all: a list that is tried again takes no chart away. */
function useSettled(haveEnded: boolean): boolean {
  const [isSettled, setSettled] = useState(false);
  // Set while rendering, so that React renders again at once instead of showing the unsettled page
  // first. The check of isSettled keeps this from going round in a loop.
  if (haveEnded && !isSettled) setSettled(true);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(true), LONGEST_WAIT_MS);
    return () => clearTimeout(timer);
  }, []);
  return isSettled;
}
