/*
 * Answers two questions with the same judge: which starts on a day are free, and what stands
 * against one given time. Both find the branch first, check the period, and open the judge over a
 * window that has to cover each time it is then asked about. An empty list from the judge means
 * that the time is free. Times are in seconds, so they are multiplied by 1000 where a date is made
 * of them.
 */
import { fromAbsolute } from "@internationalized/date";
import type { BOOKING_RULE } from "../../contracts/bookings.ts";
import type {
  AvailableSlots,
  AvailableSlotsRequest,
  SlotAvailabilityCheckRequest,
  SlotAvailabilityCheckResult,
} from "../../contracts/services/BookingsService.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { BookingRefusal, requirePeriod } from "./BookingRefusal.ts";
import { openJudge } from "./judgeTime.ts";
import { overlaps } from "./listOccupied.ts";
import { listOpeningHours } from "./listOpeningHours.ts";
import { toSeconds } from "./toSeconds.ts";

const DEFAULT_STEP = 30 * 60;

/**
 * A rule without an entry here adds no recommendation to the answer of checkSlot.
 */
const ADVICE: Partial<Record<BOOKING_RULE, string>> = {
  PAST_BOOKING_DATE: "Choose a time that is still to come.",
  BRANCH_OUT_OF_HOURS: "Choose a time within the opening hours, or change them in the branch's settings.",
  SERVICE_QUALIFIED_MEMBER_NOT_AVAILABLE:
    "Choose a time at which one of these members is free, or name others in the service.",
  BRANCH_SLOT_FULL_BLOCKER: "Move or delete the branch's blocker.",
  MEMBER_NOT_AVAILABLE: "Choose another member, or a time at which this one is free.",
  SERVICE_SLOT_FULL: "Give the service more places, or choose another time.",
  BRANCH_SLOT_FULL: "Give the branch more slots in its booking settings, or choose another time.",
};

/** The slots that start on the day, in a group for each stretch of it in which the branch is open. */
export function listFreeSlots(
  store: RecordStore,
  now: number,
  request: AvailableSlotsRequest,
): AvailableSlots {
  const { businessId, bookingId, serviceIds, membersRequested: memberIds, fromDate } = request;
  const branch = findBranch(store, businessId, request.branchId);
  const length = toSeconds(request.duration);
  // A length of zero is refused like one that cannot be read.
  if (!length) throw new BookingRefusal("INVALID_DURATION", "The duration cannot be read");
  requirePeriod(fromDate, fromDate + length);
  const timeZone = timeZoneOf(store, businessId);
  // A calendar day in the business's zone, not 24 hours: where the clocks change, it lasts 23 or
  // 25.
  const nextDay = fromAbsolute(fromDate * 1000, timeZone).add({ days: 1 });
  const day = { start: fromDate, end: nextDay.toDate().getTime() / 1000 };
  // The last of them may end on the next day.
  const window = { start: day.start, end: day.end + length };
  const wish = { businessId, branch, bookingId, serviceIds, memberIds, customerCount: request.slotRequested };
  const judgeTime = openJudge(store, now, wish, window);
  // A resolution of zero counts as none, since the count below divides by the step.
  const step = toSeconds(branch.schedulingSettings?.slotResolution) || DEFAULT_STEP;
  const stretches = listOpeningHours(branch, window, timeZone).filter((open) => overlaps(open, day));
  const groups = stretches.map((open) => {
    const first = Math.max(open.start, day.start);
    // The last start leaves room for the whole length before closing, and still lies on this day.
    // Open from 10:00 to 12:00, with one hour and steps of 30 minutes, this is 11:00, the count is
    // 3, and the starts are 10:00, 10:30 and 11:00.
    const last = Math.min(open.end - length, day.end - 1);
    const count = Math.max(0, Math.floor((last - first) / step) + 1);
    const starts = Array.from({ length: count }, (_, index) => first + index * step);
    const slots = starts.map((time) => ({ start: time, end: time + length }));
    // A stretch without a free slot stays in the answer as an empty group.
    return { slots: slots.filter((slot) => slot.start >= now && judgeTime(slot).length === 0) };
  });
  return { slots: groups };
}

/**
 * Broken rules are reported rather than thrown, but an unknown branch or a period that ends before
 * it starts still is.
 */
export function checkSlot(
  store: RecordStore,
  now: number,
  businessId: string,
  { branchId, startTime, endTime, serviceIds, memberIds }: SlotAvailabilityCheckRequest,
): SlotAvailabilityCheckResult {
  const branch = findBranch(store, businessId, branchId);
  const time = requirePeriod(startTime, endTime);
  const broken = openJudge(store, now, { businessId, branch, serviceIds, memberIds }, time)(time);
  const timeZone = timeZoneOf(store, businessId);
  return {
    available: broken.length === 0,
    reasons: broken.map(({ rule, message, bookingIds }) => ({
      code: rule,
      message,
      details: { blockerBookingIds: bookingIds },
    })),
    recommendations: broken.flatMap(({ rule }) => ADVICE[rule] ?? []),
    debugInfo: {
      ...time,
      timeZone,
      branchSlots: branch.schedulingSettings?.slots ?? 1,
      openingHours: listOpeningHours(branch, time, timeZone),
    },
  };
}

export function findBranch(store: RecordStore, businessId: string, branchId: string) {
  const branch = shelfOf(store, "branches").get(businessId, String(branchId));
  if (branch === undefined) throw new BookingRefusal("INVALID_BRANCH", "There is no such branch");
  return branch;
}
