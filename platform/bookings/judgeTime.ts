// Whether a time can be booked. The write, the free slots and the slot check all ask here.
import { fromAbsolute, getDayOfWeek, toCalendarDate, toZoned } from "@internationalized/date";
import { type BOOKING_RULE, BOOKING_TYPE, EVENT_TYPE } from "../../contracts/bookings.ts";
import type { Booking } from "../../contracts/records/Booking.ts";
import type { Branch, WeekdayNumber } from "../../contracts/records/Branch.ts";
import type { Service } from "../../contracts/records/Service.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { listOccupied, type Occupied, overlaps, type Period } from "./listOccupied.ts";

/** What is to be booked, whenever that is. */
export interface Wish {
  businessId: string;
  branch: Branch;
  /** It does not stand in its own way. */
  bookingId?: string;
  serviceIds?: string[];
  memberIds?: string[];
  customerCount?: number;
}

interface BrokenRule {
  rule: BOOKING_RULE;
  message: string;
  /** The bookings that stand in the way. */
  bookingIds: string[];
}

/** Reads the window once. The function that it gives lists the rules which a time within it would break. */
export function openJudge(store: RecordStore, now: number, wish: Wish, window: Period) {
  const { businessId, branch, bookingId, serviceIds = [], memberIds = [] } = wish;
  const timeZone = timeZoneOf(store, businessId);
  const services = serviceIds.flatMap((id) => shelfOf(store, "services").get(businessId, id) ?? []);
  const others = listOccupied(store, businessId, window, timeZone).filter(
    ({ booking }) => booking.bookingId !== bookingId,
  );
  const opening = listOpeningHours(branch, window, timeZone);
  const places = countPlaces(
    wish.customerCount,
    services.map(({ slotsPerBooking }) => slotsPerBooking),
  );
  const needsBranch =
    services.length === 0 || services.some(({ dependsOnBranch }) => dependsOnBranch !== false);

  return function judgeTime(time: Period): BrokenRule[] {
    const taken = others.filter((other) => overlaps(other, time));
    const here = taken.filter(({ booking }) => booking.branchId === branch.branchId);
    const visits = here.filter(({ booking }) => booking.type !== EVENT_TYPE.Blocker);
    const closures = here.filter(({ booking }) => booking.subType === BOOKING_TYPE.BranchBlocker);
    const engaged = taken.filter(
      ({ booking }) =>
        booking.subType !== BOOKING_TYPE.BranchBlocker &&
        booking.staffIds?.some((id) => memberIds.includes(id)),
    );
    const rivals = services.flatMap((service) => listRivals(service, visits));
    const isOpen = opening.some(({ start, end }) => start <= time.start && time.end <= end);
    const isFull =
      needsBranch && findPeak(visits, placesOf) + places > (branch.schedulingSettings?.slots ?? 1);
    const checks: [boolean, BOOKING_RULE, string, Occupied[]][] = [
      // Somebody who has walked in is booked after the start.
      [time.end <= now, "PAST_BOOKING_DATE", "This time has passed", []],
      [closures.length > 0, "BRANCH_SLOT_FULL_BLOCKER", "The branch is blocked", closures],
      [!isOpen, "BRANCH_OUT_OF_HOURS", "The branch is not open for all of this time", []],
      [engaged.length > 0, "MEMBER_NOT_AVAILABLE", "A member is booked or blocked", engaged],
      [rivals.length > 0, "SERVICE_SLOT_FULL", "All places of a service are taken", rivals],
      [isFull, "BRANCH_SLOT_FULL", "All places of the branch are taken", visits],
    ];
    return checks
      .filter(([isBroken]) => isBroken)
      .map(([, rule, message, inTheWay]) => {
        const bookingIds = [...new Set(inTheWay.map(({ booking }) => booking.bookingId))];
        return { rule, message, bookingIds };
      });
  };
}

/** Hours that follow each other are one period, across midnight too. A branch that names none is always open. */
export function listOpeningHours({ weeklyOpeningHours }: Branch, window: Period, timeZone: string): Period[] {
  if (!weeklyOpeningHours) return [window];
  const dayOf = (time: number) => toCalendarDate(fromAbsolute(time * 1000, timeZone));
  const periods: Period[] = [];
  for (let day = dayOf(window.start); day.compare(dayOf(window.end - 1)) <= 0; day = day.add({ days: 1 })) {
    const hours = weeklyOpeningHours[String(getDayOfWeek(day, "en-US")) as WeekdayNumber];
    const at = (clock = "00:00") => {
      const [hour = 0, minute = 0] = clock.split(":").map(Number);
      // Hours that last until midnight are written as ending a minute before it.
      const isMidnight = hour * 60 + minute >= 24 * 60 - 1;
      const time = isMidnight
        ? toZoned(day.add({ days: 1 }), timeZone)
        : toZoned(day, timeZone).set({ hour, minute });
      return time.toDate().getTime() / 1000;
    };
    const slots = hours?.active === false ? [] : (hours?.slots ?? []);
    const open = slots.map(({ start, end }) => ({ start: at(start), end: at(end) }));
    for (const period of open.sort((one, other) => one.start - other.start)) {
      const last = periods.at(-1);
      if (last && period.start <= last.end) last.end = Math.max(last.end, period.end);
      else periods.push(period);
    }
  }
  return periods;
}

/** The other bookings of a service, if they leave it no place. */
function listRivals({ serviceId, dependsOnServiceSlot }: Service, visits: Occupied[]): Occupied[] {
  const same = visits.filter(({ booking }) => booking.cart?.itemIds?.includes(serviceId));
  return dependsOnServiceSlot && findPeak(same, () => 1) >= dependsOnServiceSlot ? same : [];
}

/** The most that they take at any one moment; one after the other, two take the same place. */
function findPeak(taken: Occupied[], weigh: (booking: Booking) => number): number {
  const loadAt = (moment: number) =>
    taken
      .filter(({ start, end }) => start <= moment && moment < end)
      .reduce((load, { booking }) => load + weigh(booking), 0);
  return Math.max(0, ...taken.map(({ start }) => loadAt(start)));
}

const placesOf = ({ customers, cart }: Booking) =>
  countPlaces(customers?.length, cart?.items?.map(({ slotCount }) => slotCount) ?? []);

/** Services are done one after the other, so the widest of them counts. */
const countPlaces = (customers: number | undefined, slotCounts: (number | undefined)[]) =>
  Math.max(customers || 1, ...slotCounts.map((count) => count ?? 1));
