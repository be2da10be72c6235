/*
 * Turns a member's rights and the requested branch and times into a limit on a list of payments:
 * an empty result sets none, `always` carries filters and `period` carries narrowed times. The
 * checks run from the widest sight to the narrowest and the first that fits returns, so their
 * order decides what a member with several rights gets. A request that fits none is refused. Times
 * are Unix seconds, and the day is that of the given time zone.
 */
import { fromAbsolute, toCalendarDate } from "@internationalized/date";
import { LIST_OPERATOR, type ListRequest } from "../../contracts/lists.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { Member } from "../../contracts/records/Member.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { anyOf, type RecordFilter } from "../recordFilters.ts";
import { levelInBranch, ofBranches, worksIn } from "../services/branchRights.ts";
import { levelOf } from "../services/rights.ts";

type Period = Pick<ListRequest, "fromDateTime" | "toDateTime">;

interface Sight {
  period?: Period;
  always?: RecordFilter[];
}

/**
 * Which payments of a branch a member may list: all of them, today's, or those that are the member's own. A list of all
 * branches holds what is open in each.
 */
export function choosePayments(
  store: RecordStore,
  member: Member,
  request: Partial<ListRequest>,
  clock: { now: number; timeZone: string },
): Sight {
  const { branchId } = request;
  const seesAll = (branch: string | undefined) =>
    (["payment", "reporting"] as const).some((key) => levelInBranch(store, member, key, branch) >= VIEW);
  if (seesAll(branchId)) return {};
  const seesDay = member.permissions?.report_daily_view && worksIn(store, member, branchId);
  const today = seesDay ? findToday(clock) : undefined;
  if (today && isWithin(request, today)) return {};

  const branches = branchId ? [] : (member.branches ?? []).filter((branch) => seesAll(branch.branchId));
  const seesOwn = (["payment_self", "reporting_self"] as const).some(
    (key) => levelOf(member, key, branchId) >= VIEW,
  );
  const own = { fields: ["memberIds"], operator: LIST_OPERATOR.EQUALS, value: member.userId };
  // These filters come before today's narrowing. Who has both the day's view and their own
  // payments, and asks for a whole month, gets the filters and no period.
  const always = anyOf([...ofBranches(branches), ...(seesOwn ? [own] : [])]);
  if (always.length > 0) return { always };

  // For another day nothing would come, and pass for a day without payments.
  const period = today && narrow(request, today);
  if (period && period.fromDateTime <= period.toDateTime) return { period };
  throw new Refusal(403, "You do not have the right to do this");
}

const { VIEW } = PERMISSION_LEVEL;

interface Day {
  start: number;
  end: number;
}

function findToday({ now, timeZone }: { now: number; timeZone: string }): Day {
  const today = toCalendarDate(fromAbsolute(now * 1000, timeZone));
  const startOf = (day: typeof today) => day.toDate(timeZone).getTime() / 1000;
  // The end is one second before the next day starts, not a fixed 86,400 seconds on, so days on
  // which the clocks change keep their true length.
  return { start: startOf(today), end: startOf(today.add({ days: 1 })) - 1 };
}

/**
 * A missing start counts as 0 and a missing or zero end as endless, so a request without an end
 * never lies within the day.
 */
const isWithin = ({ fromDateTime = 0, toDateTime }: Period, { start, end }: Day) =>
  fromDateTime >= start && (toDateTime || Number.POSITIVE_INFINITY) <= end;

/**
 * For a day from 1000 to 1999, a request for 500 to 1500 becomes 1000 to 1500. One for 500 to 900
 * becomes 1000 to 900, a start after its end, which choosePayments refuses.
 */
const narrow = ({ fromDateTime = 0, toDateTime }: Period, { start, end }: Day) => ({
  fromDateTime: Math.max(fromDateTime, start),
  toDateTime: Math.min(toDateTime || end, end),
});
