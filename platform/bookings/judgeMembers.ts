// Whether the members whom a visit needs have time for it.
import { BOOKING_TYPE } from "../../contracts/bookings.ts";
import type { Booking } from "../../contracts/records/Booking.ts";
import type { Service } from "../../contracts/records/Service.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";
import { findPeak, type Occupied, overlaps, type Period } from "./listOccupied.ts";

interface MembersWish {
  businessId: string;
  branchId: string;
  services: Service[];
  memberIds: string[] | undefined;
}

interface Taken extends Occupied {
  items: Partial<Service>[] | undefined;
}

/** The function that it gives lists what keeps the members who are asked for, and each team of which nobody is free. */
export function openMembersJudge(store: RecordStore, wish: MembersWish, others: Taken[]) {
  const { businessId, branchId, services, memberIds = [] } = wish;
  const isMember = (id: string) => shelfOf(store, "members").get(businessId, id) !== undefined;
  const listTeams = (items: Partial<Service>[] = []) =>
    items.flatMap(({ serviceId, dependsOnMembers, dependsOnServiceSlot }) => {
      if (!dependsOnMembers?.length) return [];
      const team = dependsOnMembers.filter(isMember);
      return { team, classId: (dependsOnServiceSlot ?? 0) > team.length ? serviceId : undefined };
    });
  const teams = listTeams(services).map(({ team }) => team);
  /** What the visits without staff need: a member each, or one for all visits of a class that begin together. */
  const needs = others
    .filter(({ booking }) => !booking.staffIds?.length)
    .flatMap(({ items, ...visit }) =>
      listTeams(items).map(({ team, classId }) => {
        const { booking, start } = visit;
        const session = classId ? nameSession(booking.branchId, classId, start) : booking.bookingId;
        return { ...visit, team, session };
      }),
    );

  return function judgeMembers(time: Period): { engaged: Occupied[]; engagedTeams: Occupied[][] } {
    const listEngaged = (ids: string[]): Occupied[] =>
      others.filter(
        (other) =>
          overlaps(other, time) &&
          other.booking.subType !== BOOKING_TYPE.BranchBlocker &&
          other.booking.staffIds?.some((id) => ids.includes(id)),
      );
    const joined = services.map(({ serviceId }) => nameSession(branchId, serviceId, time.start));
    /** Those that nobody outside this team can do. Whoever joins a class needs no other member. */
    const listWaiting = (team: string[]) =>
      needs.filter(
        (need) => overlaps(need, time) && isWithin(need.team, team) && !joined.includes(need.session),
      );
    const isEngaged = (team: string[]) => {
      const free = team.filter((id) => listEngaged([id]).length === 0);
      return free.length <= findPeak(listWaiting(team), countSessions);
    };
    return {
      // Nobody else can do those that wait for one member alone.
      engaged: [...listEngaged(memberIds), ...memberIds.flatMap((id) => listWaiting([id]))],
      engagedTeams: teams.filter(isEngaged).map((team) => [...listEngaged(team), ...listWaiting(team)]),
    };
  };
}

const nameSession = (...parts: [branchId: string | undefined, serviceId: string, start: number]) =>
  parts.join("|");

/** The services of a visit are done one after the other, so it takes part in one at a time. */
const countSessions = (needs: { booking: Booking; session: string }[]) =>
  new Set(new Map(needs.map(({ booking, session }) => [booking, session])).values()).size;

/** Nobody at all is no part of a team: the last who did that service may have left. */
const isWithin = (part: string[], team: string[]) => part.length > 0 && part.every((id) => team.includes(id));
