import { useIsFetching, useQuery, useQueryClient } from "@tanstack/react-query";
import { useCallback, useEffect, useMemo, useState } from "react";
import type { Booking } from "../../../contracts/records/Booking.ts";
import {
  useBookingsComingThisWeek,
  useRecentlyUpdatedBookings,
} from "../../appointments/records/bookingLists.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { hasViewLevel } from "../../core/permissions/permissionLevelUtils.ts";
import { RESOURCE_TYPE } from "../../core/permissions/RESOURCE_TYPE.ts";
import { useAccessControl } from "../../core/permissions/useAccess.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { keepOwnBookings } from "./bookingFigures.ts";
import type { Dashboard } from "./DashboardContext.ts";
import { type Reading, toReading } from "./Reading.ts";
import { findFirstPaymentTime, type PaymentsSummary, summarisePayments } from "./summarisePayments.ts";
import { useBranchPlace } from "./useBranchPlace.ts";

/** Slow bookings hold the charts back no longer than this. */
const LONGEST_WAIT_MS = 3000;

const NO_PAYMENTS: PaymentsSummary = { days: [], customersServed: 0 };

export function useDashboardData(): Dashboard {
  const queryClient = useQueryClient();
  const { businessId, branchId, hasBranch } = useBranchPlace();
  const { timeZone } = useTimeZone();
  const seesBookings = useSeesEither(RESOURCE_TYPE.BOOKING_ALL, RESOURCE_TYPE.BOOKING_SELF);
  const seesPayments = useSeesEither(RESOURCE_TYPE.PAYMENT, RESOURCE_TYPE.PAYMENT_SELF);

  const week = useBookingsComingThisWeek({ enabled: seesBookings });
  const updated = useRecentlyUpdatedBookings({ enabled: seesBookings });
  const ofWeek = useOwnOnly(week.bookingsThisWeek);
  const ofUpdates = useOwnOnly(updated.recentlyUpdatedBookings);

  const [paymentReaders, setPaymentReaders] = useState(0);
  const askForPayments = useCallback(() => {
    setPaymentReaders((count) => count + 1);
    return () => setPaymentReaders((count) => count - 1);
  }, []);
  // Whoever may see only their own reports has no widget of payments, so these need no narrowing.
  const paymentsKey = QUERY_KEYS.dashboard.paymentsThisMonth(branchId, businessId);
  const payments = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.REALTIME],
    queryKey: paymentsKey,
    async queryFn() {
      const { callListAllPayments } = await import("../../payments/records/paymentCalls.ts");
      const now = nowInSeconds();
      const fromDateTime = findFirstPaymentTime(now, timeZone);
      return callListAllPayments({ businessId, branchId, fromDateTime, toDateTime: now });
    },
    enabled: hasBranch && seesPayments && paymentReaders > 0,
    // There may be thousands: too many to compare with the last answer, and for the device's storage.
    structuralSharing: false,
    meta: { cache: false },
  });
  const summary = useMemo(
    () =>
      payments.data && summarisePayments(payments.data, Math.floor(payments.dataUpdatedAt / 1000), timeZone),
    [payments.data, payments.dataUpdatedAt, timeZone],
  );

  function settle<Data>(reading: Reading<Data>, isAllowed: boolean, nothing: Data): Reading<Data> {
    if (!hasBranch) return { ...reading, data: nothing, readAt: nowInSeconds() };
    return isAllowed ? reading : { ...reading, data: undefined, isForbidden: true };
  }
  const bookingsThisWeek = settle(toReading(ofWeek, week, week.refetchBookingsThisWeek), seesBookings, []);
  const recentlyUpdatedBookings = settle(
    toReading(ofUpdates, updated, updated.refetchRecentlyUpdatedBookingStatus),
    seesBookings,
    [],
  );

  const keys = [
    QUERY_KEYS.bookings.comingThisWeek(branchId, businessId),
    QUERY_KEYS.bookings.recentlyUpdated(branchId, businessId),
    paymentsKey,
    QUERY_KEYS.dashboard.branchCapacity(branchId, businessId, "").slice(0, -1),
  ];
  const ownQueries = {
    type: "active" as const,
    predicate: ({ queryKey }: { queryKey: readonly unknown[] }) =>
      keys.some((key) => key.every((part, index) => part === queryKey[index])),
  };
  const hasWaitedEnough = useIsPast(LONGEST_WAIT_MS);
  return {
    bookingsThisWeek,
    recentlyUpdatedBookings,
    paymentsThisMonth: settle(toReading(summary, payments, payments.refetch), seesPayments, NO_PAYMENTS),
    askForPayments,
    isSettled: hasWaitedEnough || [bookingsThisWeek, recentlyUpdatedBookings].every(hasEnded),
    loading: useIsFetching(ownQueries) > 0,
    // What is under way is not asked for a second time.
    refreshData: () => void queryClient.refetchQueries(ownQueries, { cancelRefetch: false }),
  };
}

const hasEnded = ({ data, hasFailed, isForbidden }: Reading<unknown>) => data || hasFailed || isForbidden;

function useSeesEither(all: RESOURCE_TYPE, own: RESOURCE_TYPE): boolean {
  const levels = [useAccessControl({ resourceType: all }), useAccessControl({ resourceType: own })];
  return levels.some(({ permissionLevel }) => hasViewLevel(permissionLevel));
}

/** A member who may see only their own reports sees only their own bookings here. */
function useOwnOnly(bookings: Booking[]): Booking[] {
  const { allReportPermissionLevel: all, ownReportPermissionLevel: own } = useAccessControl({});
  const userId = useAppContext().currUser?.userId;
  const onlyOf = hasViewLevel(own) && !hasViewLevel(all) ? userId : undefined;
  return useMemo(() => (onlyOf ? keepOwnBookings(bookings, onlyOf) : bookings), [bookings, onlyOf]);
}

function useIsPast(milliseconds: number): boolean {
  const [isPast, setPast] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setPast(true), milliseconds);
    return () => clearTimeout(timer);
  }, [milliseconds]);
  return isPast;
}
