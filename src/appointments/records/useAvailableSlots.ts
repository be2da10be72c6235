/*
 * Turns what a booking form holds so far into one request for free times, and the answer into a
 * flat list of options. The day, services, staff and number of places go into the request, whose
 * length `findDuration` works out from the services and the present slot. The request serves both
 * as the body of the call and, as text, as part of the cache key, so a change to one of its fields
 * asks again.
 */
import { useQuery } from "@tanstack/react-query";
import type { Booking, BookingCartItem } from "../../../contracts/records/Booking.ts";
import type { AvailableSlotsRequest } from "../../../contracts/services/BookingsService.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { isUnreachable } from "../../core/services/takeAnswer.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { dateStrStartTimestamp } from "../../core/time/calendarDates.ts";
import { addDuration, nonZeroDurationOr, parseDuration } from "../../core/time/durations.ts";
import { toTimestamp } from "../../core/time/timeValues.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { OPTION_STATUS_BY_QUERY_STATUS } from "../../core/values/OPTION_STATUS_BY_QUERY_STATUS.ts";
import type { BookingSlot } from "./BookingFormValues.ts";
import { callGetAvailableSlots } from "./bookingCalls.ts";
import { listIds, resolveEventSlotTimes } from "./bookingPayloads.ts";
import { sumCartDuration } from "./bookingServices.ts";

export interface AvailableSlotsFilters extends Partial<Pick<Booking, "bookingId" | "branchId" | "staffIds">> {
  /** Without a day nothing is asked. */
  dateStr?: string | undefined;
  items?: BookingCartItem[] | undefined;
  /** How many places the booking needs; at least one is asked for. */
  slotRequested?: number | undefined;
  /** When the booking is so far. */
  slot?: BookingSlot | undefined;
}

export interface AvailableSlotOption {
  id: string;
  startTime: number;
  endTime: number;
}

/**
 * One shared array, so that the options keep the same identity from render to render while there
 * is no data.
 */
const NONE: AvailableSlotOption[] = [];

/** The times of a day at which these services can be booked with this staff; of the current branch, if none is given. */
export function useAvailableSlots(filters: AvailableSlotsFilters) {
  const { bookingId, dateStr, items, slotRequested, slot, staffIds = [] } = filters;
  const businessId = useAppContext().business?.businessId ?? "";
  const currentBranchId = useAppStore((state) => state.currBranch?.branchId) ?? "";
  const { timeZone } = useTimeZone();
  // Without a day `fromDate` is 0, which is never sent by the query itself because `enabled` is
  // false then. A `slotRequested` of 0 becomes 1, as does a missing one.
  const request: AvailableSlotsRequest = {
    bookingId,
    businessId,
    serviceIds: listIds(items, "id"),
    slotRequested: slotRequested || 1,
    branchId: filters.branchId || currentBranchId,
    membersRequested: staffIds,
    timeZone,
    fromDate: dateStr ? dateStrStartTimestamp({ dateStr, timeZone }) : 0,
    duration: findDuration(items, slot, timeZone),
  };
  const { data, status, isLoading } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.REALTIME],
    queryKey: QUERY_KEYS.bookings.availableSlots(businessId, JSON.stringify(request)),
    async queryFn() {
      const { slots: groups = [] } = await callGetAvailableSlots(businessId, request);
      // The groups are merged into one list in the order they came. A slot that lacks its start or
      // its end is dropped.
      return groups
        .flatMap(({ slots = [] }) => slots)
        .flatMap(({ start, end }) =>
          start && end ? { id: String(start), startTime: start, endTime: end } : [],
        );
    },
    enabled: Boolean(businessId && request.branchId && dateStr),
    // The count is 0 at the first failure, so an unreachable service is tried three times in all;
    // other failures show at once.
    retry: (failures, failure) => isUnreachable(failure) && failures < 2,
    meta: { cache: false },
  });
  // While the query is disabled its status is pending, yet `isSlotLoading` is false, as nothing is
  // being fetched. After a failed refetch the earlier options are still returned along with
  // `isSlotFailed`.
  return {
    slotOptions: data ?? NONE,
    optionStatus: OPTION_STATUS_BY_QUERY_STATUS[status],
    isSlotLoading: isLoading,
    isSlotFailed: status === "error",
  };
}

/** As long as the services take. Time that the booking was given beyond that goes along to another hour. */
function findDuration(
  items: BookingCartItem[] | undefined,
  slot: BookingSlot | undefined,
  timeZone: string,
): string {
  // An hour stands in where the services add up to no time, so the request has a length to ask
  // for.
  const duration = nonZeroDurationOr(sumCartDuration(items), { hours: 1 });
  if (!slot?.startTime || !slot.endTime) return duration;
  const servicesEnd = toTimestamp(addDuration(slot.startTime, parseDuration(duration), timeZone));
  // Services of 60 minutes in a slot from 10:00 to 11:30 end at 11:00, so the slot's own 90
  // minutes are asked for. A slot that ends at 10:45 is shorter than its services, and the 60
  // minutes stand.
  return slot.endTime > servicesEnd ? resolveEventSlotTimes({ slot }).duration : duration;
}
