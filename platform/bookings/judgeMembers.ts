// Whether the members whom a visit needs have time for it.
import { BOOKING_TYPE } from "../../contracts/bookings.ts";
import type { Service } from "../../contracts/records/Service.ts";
import { listRunning, type Occupied, overlaps, type Period } from "./listOccupied.ts";
import type { Teams } from "./openTeams.ts";

interface MembersWish {
  branchId: string;
  services: Service[];
  memberIds: string[] | undefined;
  /** In which a time can be judged. */
  window: Period;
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
  const { branchId, services, memberIds = [], window } = wish;
  const teams = services.flatMap((service) =>
    service.dependsOnMembers?.length ? [listTeam(service, branchId)] : [],
  );
  const staffed = others.filter(
    ({ booking }) => booking.staffIds?.length && booking.subType !== BOOKING_TYPE.BranchBlocker,
  );
  const listStaffed = (time: Period): Occupied[] => staffed.filter((other) => overlaps(other, time));
  /** For each visit without staff, what its services need. */
  const waiting = others
    .filter((other) => !other.booking.staffIds?.length && overlaps(other, window))
    .map(({ items = [], ...visit }) => {
      const { bookingId, branchId: place } = visit.booking;
      const beside = listStaffed(visit);
      return items
        .filter(({ dependsOnMembers }) => dependsOnMembers?.length)
        .map((item): Need => {
          const team = listTeam(item, place).filter((id) => !beside.some(keeps(id)));
          const session = isClass(item) ? nameSession(place, item.serviceId, visit.start) : bookingId;
          return { ...visit, team, session };
        });
    });

  return function judgeMembers(time: Period): { engaged: Occupied[]; engagedTeams: Occupied[][] } {
    const joined = services.map(({ serviceId }) => nameSession(branchId, serviceId, time.start));
    const engaged = listStaffed(time);
    const meanwhile = waiting.filter(([need]) => need && overlaps(need, time));
    /** What keeps each of this team from a visit that one of them is to take. Whoever joins a class needs no other. */
    function listKeeping(team: string[]): Occupied[][] {
      const needs = meanwhile
        .flatMap((ofVisit) => chooseNeed(ofVisit, team) ?? [])
        .filter(({ session }) => !joined.includes(session));
      const rotas = listRunning(needs).map((running) => ({ running, served: assignMembers(running) }));
      return team.map((id) => [
        ...engaged.filter(keeps(id)),
        ...rotas.flatMap(({ running, served }) => listDependent(id, running, served)),
      ]);
    }
    return {
      engaged: memberIds.flatMap((id) => listKeeping([id]).flat()),
      engagedTeams: teams
        .map(listKeeping)
        .filter((keeping) => keeping.every(({ length }) => length > 0))
        .map((keeping) => keeping.flat()),
    };
  };
}

const keeps =
  (id: string) =>
  ({ booking }: Occupied) =>
    booking.staffIds?.includes(id);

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

/** The visit that each member takes. */
type Served = Map<string, Need>;

/** Gives a member to each of the visits that run together, as far as there are any. */
function assignMembers(running: Need[]): Served {
  const served: Served = new Map();
  for (const need of new Map(running.map((one) => [one.session, one])).values()) {
    serve(need, served, new Set());
  }
  return served;
}

/** Whoever is asked hands over what she has, if somebody else can take it. */
const serve = (need: Need, served: Served, asked: Set<string>): boolean =>
  need.team.some((member) => {
    if (asked.has(member)) return false;
    asked.add(member);
    const other = served.get(member);
    if (other && !serve(other, served, asked)) return false;
    served.set(member, need);
    return true;
  });

/** Those of the visits that run together of which one would have nobody without her. */
function listDependent(id: string, running: Need[], served: Served): Need[] {
  const hers = served.get(id);
  const asked = new Set([id]);
  if (hers === undefined || serve(hers, new Map(served), asked)) return [];
  const sessions = [...asked].map((member) => served.get(member)?.session);
  return running.filter(({ session }) => sessions.includes(session));
}
