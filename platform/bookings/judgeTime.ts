// Whether a time can be booked. The write, the free slots and the slot check all ask here.
import { ATTENDANCE_STATUS, type BOOKING_RULE, BOOKING_TYPE, EVENT_TYPE } from "../../contracts/bookings.ts";
import type { Branch } from "../../contracts/records/Branch.ts";
import type { Service } from "../../contracts/records/Service.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { openMembersJudge } from "./judgeMembers.ts";
import { DAY, findPeak, listOccupied, type Occupied, overlaps, type Period } from "./listOccupied.ts";
import { listOpeningHours } from "./listOpeningHours.ts";
import { openTeams, type Teams } from "./openTeams.ts";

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

/**
 * Reads the window once. The function that it gives lists the rules which a time within it would break. Whoever saves
 * is told the first alone, so members and services come before the blockers and hours that the calendar shows anyway.
 */
export function openJudge(store: RecordStore, now: number, wish: Wish, window: Period) {
  const { businessId, branch, bookingId, serviceIds = [], memberIds } = wish;
  const timeZone = timeZoneOf(store, businessId);
  /** A full week books the same few services over and over. */
  const known = new Map<string, Service | undefined>();
  // Other programs book items without an id, too.
  const findService = (id = "") => {
    if (!known.has(id)) known.set(id, shelfOf(store, "services").get(businessId, id));
    return known.get(id);
  };
  const services = serviceIds.flatMap((id) => findService(id) ?? []);
  // Who is free for a visit within it depends on what begins or ends beside it.
  const around = { start: window.start - DAY, end: window.end + DAY };
  const others = listOccupied(store, businessId, around, timeZone)
    .filter(
      ({ booking }) =>
        booking.bookingId !== bookingId && booking.attendanceStatus !== ATTENDANCE_STATUS.NO_SHOW,
    )
    .map((taken) => {
      const { customers, cart } = taken.booking;
      const items = cart?.items?.map(({ id, slotCount }) => ({
        ...findService(id),
        slotsPerBooking: slotCount,
      }));
      return { ...taken, items, places: countPlaces(customers?.length, items) };
    });
  const opening = listOpeningHours(branch, window, timeZone);
  const places = countPlaces(wish.customerCount, services);
  const teams = openTeams(store, businessId);
  const membersWish = { branchId: branch.branchId, services, memberIds, window };
  const judgeMembers = openMembersJudge(teams, membersWish, others);

  return function judgeTime(time: Period): BrokenRule[] {
    const taken = others.filter((other) => overlaps(other, time));
    const here = taken.filter(({ booking }) => booking.branchId === branch.branchId);
    const visits = here.filter(({ booking }) => booking.type !== EVENT_TYPE.Blocker);
    const closures = here.filter(({ booking }) => booking.subType === BOOKING_TYPE.BranchBlocker);
    const full = services.flatMap((service) => listFull(service, visits, wish.customerCount, teams));
    const rivals = full.flatMap((service) => service.rivals);

    const { engaged, engagedTeams } = judgeMembers(time);
    // Of members whom a full class alone keeps, its own reason tells enough.
    const isNews = (inTheWay: Occupied[]) => !full.some((service) => isSameClass(service, inTheWay));
    const engagedTeam = engagedTeams.find(isNews);
    const isOpen = opening.some(({ start, end }) => start <= time.start && time.end <= end);
    const inBranch = visits.filter((visit) => visit.places > 0);
    const isFull =
      places > 0 &&
      findPeak(inBranch, (running) => running.reduce((sum, visit) => sum + visit.places, 0)) + places >
        (branch.schedulingSettings?.slots ?? 1);
    const checks: [boolean, BOOKING_RULE, string, Occupied[]][] = [
      // Somebody who has walked in is booked after the start.
      [time.end <= now, "PAST_BOOKING_DATE", "This time has passed", []],
      [
        engaged.length > 0 && isNews(engaged),
        "MEMBER_NOT_AVAILABLE",
        "A member is booked or blocked",
        engaged,
      ],
      [
        engagedTeam !== undefined,
        "SERVICE_QUALIFIED_MEMBER_NOT_AVAILABLE",
        "None of the members who do a service is free",
        engagedTeam ?? [],
      ],
      [full.length > 0, "SERVICE_SLOT_FULL", "All places of a service are taken", rivals],
      [closures.length > 0, "BRANCH_SLOT_FULL_BLOCKER", "The branch is blocked", closures],
      [!isOpen, "BRANCH_OUT_OF_HOURS", "The branch is not open for all of this time", []],
      [isFull, "BRANCH_SLOT_FULL", "All places of the branch are taken", inBranch],
    ];
    return checks
      .filter(([isBroken]) => isBroken)
      .map(([, rule, message, inTheWay]) => {
        const bookingIds = [...new Set(inTheWay.map(({ booking }) => booking.bookingId))];
        return { rule, message, bookingIds };
      });
  };
}

interface FullService {
  places: number;
  /** Its bookings. */
  rivals: Occupied[];
}

/** A class has a place for each guest, unless its service takes them together; any other service counts visits. */
function listFull(
  service: Service,
  visits: Occupied[],
  customerCount: number | undefined,
  { isClass }: Teams,
): FullService[] {
  const { serviceId, dependsOnServiceSlot: places, slotsPerBooking } = service;
  if (!places) return [];
  const countGuests = (count = 1) => (isClass(service) && count > (slotsPerBooking ?? 1) ? count : 1);
  const rivals = visits.filter(({ booking }) => booking.cart?.itemIds?.includes(serviceId));
  const taken = findPeak(rivals, (running) =>
    running.reduce((sum, { booking }) => sum + countGuests(booking.customers?.length), 0),
  );
  return taken + countGuests(customerCount) > places ? [{ places, rivals }] : [];
}

/** Whether a full service is one class of those who are in the way: nothing else keeps them, and nobody else does it. */
function isSameClass({ places, rivals }: FullService, inTheWay: Occupied[]): boolean {
  const isAmong = (list: Occupied[]) => (one: Occupied) =>
    list.some(({ booking }) => booking === one.booking);
  const staffed = rivals.filter(({ booking }) => booking.staffIds?.length);
  // Whoever has guests one by one would be booked twice.
  const hasClass = places > 1 || staffed.length === 0;
  return (
    hasClass &&
    // Where nobody does a service, nobody is in the way.
    inTheWay.length > 0 &&
    inTheWay.every(isAmong(rivals)) &&
    staffed.every(isAmong(inTheWay))
  );
}

/** Services are done one after the other, so the widest of them counts. Some need no place of the branch. */
function countPlaces(customerCount: number | undefined, services: Partial<Service>[] = []): number {
  const inBranch = services.filter(({ dependsOnBranch }) => dependsOnBranch !== false);
  if (services.length > 0 && inBranch.length === 0) return 0;
  return Math.max(customerCount || 1, ...inBranch.map(({ slotsPerBooking }) => slotsPerBooking ?? 1));
}
