// Whether the members whom a visit needs have time for it.
import { BOOKING_TYPE } from "../../contracts/bookings.ts";
import type { Service } from "../../contracts/records/Service.ts";
import { listRunning, type Occupied, overlaps, type Period } from "./listOccupied.ts";
import type { Teams } from "./openTeams.ts";

interface MembersWish {
  branchId: string;
  services: Service[];
  memberIds: string[] | undefined;
}

interface Taken extends Occupied {
  items: Partial<Service>[] | undefined;
}

/** A visit without staff takes one of this team. Those of one session, the guests of a class, share a member. */
interface Need extends Occupied {
  team: string[];
  session: string;
}

/** The function that it gives lists what keeps the members who are asked for, and each team of which nobody is free. */
export function openMembersJudge({ listTeam, isClass }: Teams, wish: MembersWish, others: Taken[]) {
  const { branchId, services, memberIds = [] } = wish;
  const teams = services.flatMap((service) =>
    service.dependsOnMembers?.length ? [listTeam(service, branchId)] : [],
  );
  const listEngaged = (id: string, time: Period): Occupied[] =>
    others.filter(
      (other) =>
        overlaps(other, time) &&
        other.booking.subType !== BOOKING_TYPE.BranchBlocker &&
        other.booking.staffIds?.includes(id),
    );
  /** For each visit without staff, what its services need. */
  const waiting = others
    .filter(({ booking }) => !booking.staffIds?.length)
    .map(({ items = [], ...visit }) =>
      items
        .filter(({ dependsOnMembers }) => dependsOnMembers?.length)
        .map((item): Need => {
          const { bookingId, branchId: place } = visit.booking;
          const team = listTeam(item, place).filter((id) => listEngaged(id, visit).length === 0);
          const session = isClass(item) ? nameSession(place, item.serviceId, visit.start) : bookingId;
          return { ...visit, team, session };
        }),
    );

  return function judgeMembers(time: Period): { engaged: Occupied[]; engagedTeams: Occupied[][] } {
    const joined = services.map(({ serviceId }) => nameSession(branchId, serviceId, time.start));
    /** What keeps her from a visit for which one of this team is asked. Whoever joins a class needs no other member. */
    function listKeeping(id: string, team: string[]): Occupied[] {
      const needs = waiting
        .flatMap((ofVisit) => chooseNeed(ofVisit, team) ?? [])
        .filter((need) => overlaps(need, time) && !joined.includes(need.session));
      return [
        ...listEngaged(id, time),
        ...listRunning(needs).flatMap((running) => listDependent(id, running)),
      ];
    }
    return {
      engaged: memberIds.flatMap((id) => listKeeping(id, [id])),
      engagedTeams: teams
        .map((team) => team.map((id) => listKeeping(id, team)))
        .filter((keeping) => keeping.every(({ length }) => length > 0))
        .map((keeping) => keeping.flat()),
    };
  };
}

const nameSession = (...parts: [branchId?: string, serviceId?: string, start?: number]) => parts.join("|");

/**
 * The services of a visit are done one after the other, so it takes one member at a time: one of the team, if nobody
 * else can do some of them.
 */
function chooseNeed(needs: Need[], team: string[]): Need | undefined {
  const own = needs.filter((need) => need.team.length > 0 && need.team.every((id) => team.includes(id)));
  const [first, ...more] = own.length > 0 ? own : needs;
  if (first === undefined || more.length === 0) return first;
  return {
    ...first,
    team: [first, ...more].flatMap((need) => need.team),
    session: first.booking.bookingId,
  };
}

/** Gives a member to each of the visits that run together, and lists those of which one would have nobody without her. */
function listDependent(id: string, running: Need[]): Need[] {
  const served = new Map<string, Need>();
  /** Whoever is asked hands over what she has, if somebody else can take it. */
  const serve = (need: Need, asked: Set<string>): boolean =>
    need.team.some((member) => {
      if (asked.has(member)) return false;
      asked.add(member);
      const other = served.get(member);
      if (other && !serve(other, asked)) return false;
      served.set(member, need);
      return true;
    });
  for (const need of new Map(running.map((one) => [one.session, one])).values()) serve(need, new Set());
  const hers = served.get(id);
  const asked = new Set([id]);
  if (hers === undefined || serve(hers, asked)) return [];
  const sessions = [...asked].map((member) => served.get(member)?.session);
  return running.filter(({ session }) => sessions.includes(session));
}
