// Whether a time can be booked. The write, the free slots and the slot check all ask here.
import { type BOOKING_RULE, BOOKING_TYPE, EVENT_TYPE } from "../../contracts/bookings.ts";
import type { Branch } from "../../contracts/records/Branch.ts";
import type { Service } from "../../contracts/records/Service.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { listOccupied, type Occupied, overlaps, type Period } from "./listOccupied.ts";
import { listOpeningHours } from "./listOpeningHours.ts";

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
  const { businessId, branch, bookingId, serviceIds = [], memberIds = [] } = wish;
  const timeZone = timeZoneOf(store, businessId);
  // Other programs book items without an id, too.
  const findService = (id = "") => shelfOf(store, "services").get(businessId, id);
  const services = serviceIds.flatMap((id) => findService(id) ?? []);
  const isMember = (id: string) => shelfOf(store, "members").get(businessId, id) !== undefined;
  const listTeams = (items: Partial<Service>[] = []) =>
    items.flatMap(({ dependsOnMembers }) =>
      dependsOnMembers?.length ? [dependsOnMembers.filter(isMember)] : [],
    );
  const others = listOccupied(store, businessId, window, timeZone)
    .filter(({ booking }) => booking.bookingId !== bookingId)
    .map((taken) => {
      const { customers, cart, staffIds } = taken.booking;
      const items = cart?.items?.map(({ id, slotCount }) => ({
        ...findService(id),
        slotsPerBooking: slotCount,
      }));
      const places = countPlaces(customers?.length, items);
      return { ...taken, places, openTeams: staffIds?.length ? [] : listTeams(items) };
    });
  const opening = listOpeningHours(branch, window, timeZone);
  const places = countPlaces(wish.customerCount, services);
  const teams = listTeams(services);

  return function judgeTime(time: Period): BrokenRule[] {
    const taken = others.filter((other) => overlaps(other, time));
    const here = taken.filter(({ booking }) => booking.branchId === branch.branchId);
    const visits = here.filter(({ booking }) => booking.type !== EVENT_TYPE.Blocker);
    const closures = here.filter(({ booking }) => booking.subType === BOOKING_TYPE.BranchBlocker);
    const listEngaged = (ids: string[]) =>
      taken.filter(
        ({ booking }) =>
          booking.subType !== BOOKING_TYPE.BranchBlocker && booking.staffIds?.some((id) => ids.includes(id)),
      );
    const rivals = services.flatMap((service) => listRivals(service, visits));
    /** The visits without staff that nobody outside this team can do. A full service has its own reason. */
    const listWaiting = (team: string[]) =>
      taken.filter(
        ({ openTeams }) => rivals.length === 0 && openTeams.some((openTeam) => isWithin(openTeam, team)),
      );
    // Nobody else can do those that wait for one member alone.
    const engaged = [...listEngaged(memberIds), ...memberIds.flatMap((id) => listWaiting([id]))];
    const engagedTeam = teams.find((team) => {
      const free = team.filter((id) => listEngaged([id]).length === 0);
      return free.length <= findPeak(listWaiting(team), () => 1);
    });
    const isOpen = opening.some(({ start, end }) => start <= time.start && time.end <= end);
    const inBranch = visits.filter((visit) => visit.places > 0);
    const isFull =
      places > 0 &&
      findPeak(inBranch, (visit) => visit.places) + places > (branch.schedulingSettings?.slots ?? 1);
    const checks: [boolean, BOOKING_RULE, string, Occupied[]][] = [
      // Somebody who has walked in is booked after the start.
      [time.end <= now, "PAST_BOOKING_DATE", "This time has passed", []],
      [engaged.length > 0, "MEMBER_NOT_AVAILABLE", "A member is booked or blocked", engaged],
      [
        engagedTeam !== undefined,
        "SERVICE_QUALIFIED_MEMBER_NOT_AVAILABLE",
        "None of the members who do a service is free",
        engagedTeam ? [...listEngaged(engagedTeam), ...listWaiting(engagedTeam)] : [],
      ],
      [rivals.length > 0, "SERVICE_SLOT_FULL", "All places of a service are taken", rivals],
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

/** Nobody at all is no part of a team: the last who did that service may have left. */
const isWithin = (part: string[], team: string[]) => part.length > 0 && part.every((id) => team.includes(id));

/** The other bookings of a service, if they leave it no place. */
function listRivals({ serviceId, dependsOnServiceSlot }: Service, visits: Occupied[]): Occupied[] {
  const same = visits.filter(({ booking }) => booking.cart?.itemIds?.includes(serviceId));
  return dependsOnServiceSlot && findPeak(same, () => 1) >= dependsOnServiceSlot ? same : [];
}

/** The most that they take at any one moment; one after the other, two take the same place. */
function findPeak<Taken extends Occupied>(taken: Taken[], weigh: (one: Taken) => number): number {
  const loadAt = (moment: number) =>
    taken
      .filter(({ start, end }) => start <= moment && moment < end)
      .reduce((load, one) => load + weigh(one), 0);
  return Math.max(0, ...taken.map(({ start }) => loadAt(start)));
}

/** Services are done one after the other, so the widest of them counts. Some need no place of the branch. */
function countPlaces(customerCount: number | undefined, services: Partial<Service>[] = []): number {
  const inBranch = services.filter(({ dependsOnBranch }) => dependsOnBranch !== false);
  if (services.length > 0 && inBranch.length === 0) return 0;
  return Math.max(customerCount || 1, ...inBranch.map(({ slotsPerBooking }) => slotsPerBooking ?? 1));
}
