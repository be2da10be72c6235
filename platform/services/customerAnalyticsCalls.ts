// What the customer reports count: who signed up, who came, and what all customers held day by day.
import { type CalendarDate, fromAbsolute, parseDate, toCalendarDate } from "@internationalized/date";
import { PAYMENT_PURPOSE, PAYMENT_STATUS } from "../../contracts/payments.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import type {
  CustomerAnalyticsCalls,
  CustomerDemographyRecord,
  CustomerPeriod,
  CustomerRewardsAndBalanceRecord,
  CustomerVisitRecord,
} from "../../contracts/services/CustomerAnalyticsCalls.ts";
import type { Caller } from "../Caller.ts";
import { runsBranch } from "../customers/customerRights.ts";
import type { ServiceHandlers } from "../defineService.ts";
import { addMoney } from "../money.ts";
import { compareMovements, type Movement } from "../payments/listMovements.ts";
import type { ListRange, RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { requireInBranch } from "./branchRights.ts";
import { requireLevel, requireMember } from "./rights.ts";

/**
 * Both end days count: the last day may be at most 3659 days after the first, which makes 3660
 * days.
 */
const LONGEST_PERIOD_IN_DAYS = 3660;

export const customerAnalyticsCalls: ServiceHandlers<CustomerAnalyticsCalls> = {
  "/analytics/customers/demography": {
    post({ body, caller, store }) {
      requireReports(caller, body.businessId);
      return { result: [countSignUps(store, body.businessId, readPeriod(store, body))] };
    },
  },
  "/analytics/customers/visits": {
    post({ body, caller, store }) {
      const { businessId, branchId } = body;
      // Visits are those of one branch, so the right is asked for that branch, unlike in the other
      // two reports, which cover the whole business.
      requireInBranch(store, requireMember(caller, businessId), "reporting", PERMISSION_LEVEL.VIEW, branchId);
      const { from, to } = readPeriod(store, body);
      // Whoever pays a deposit has not come yet.
      const visits = listPaid(store, businessId, { from, to, branchId }).filter(
        ({ purpose }) => purpose !== PAYMENT_PURPOSE.DEPOSIT,
      );
      return { result: listVisits(visits) };
    },
  },
  "/analytics/customers/rewardsAndBalance": {
    post({ body, caller, store, now }) {
      requireReports(caller, body.businessId);
      return { result: listHoldings(store, body.businessId, readPeriod(store, body), now()) };
    },
  },
};

/** Customers belong to the whole business, so whoever runs a branch may count them too. */
function requireReports(caller: Caller, businessId: string) {
  const member = requireMember(caller, businessId);
  // Someone who runs a branch passes without any level for reporting.
  if (!runsBranch(member)) requireLevel(member, "reporting", PERMISSION_LEVEL.VIEW);
}

interface Period {
  timeZone: string;
  firstDay: CalendarDate;
  lastDay: CalendarDate;
  /** Unix seconds; both belong to the period. */
  from: number;
  to: number;
}

/**
 * Reads both days in the time zone of the business. Malformed dates, days in the wrong order and
 * periods that are too long all end in the same refusal at the bottom.
 */
function readPeriod(store: RecordStore, { businessId, afterDate, beforeDate }: CustomerPeriod): Period {
  const timeZone = timeZoneOf(store, businessId);
  try {
    const [firstDay, lastDay] = [parseDate(afterDate), parseDate(beforeDate)];
    // The start is worked out by time zone for each day, as a day with a clock change does not
    // last 24 hours.
    const startOf = (day: CalendarDate) => day.toDate(timeZone).getTime() / 1000;
    const isOrdered = firstDay.compare(lastDay) <= 0;
    if (isOrdered && firstDay.add({ days: LONGEST_PERIOD_IN_DAYS }).compare(lastDay) > 0) {
      return {
        timeZone,
        firstDay,
        lastDay,
        from: startOf(firstDay),
        to: startOf(lastDay.add({ days: 1 })) - 1,
      };
    }
  } catch {
    // Refused like days in the wrong order.
  }
  throw new Refusal(400, "Invalid period");
}

function countSignUps(
  store: RecordStore,
  businessId: string,
  { from, to, timeZone }: Period,
): CustomerDemographyRecord {
  // A customer without a sign-up date counts as signed up at second 0, in 1970, and so falls
  // outside later periods.
  const customers = shelfOf(store, "customers")
    .list(businessId)
    .filter(({ signedUpDate = 0 }) => signedUpDate >= from && signedUpDate <= to);
  return {
    birthYearCount: count(
      customers.flatMap(({ birthday }) =>
        typeof birthday === "number" ? fromAbsolute(birthday * 1000, timeZone).year : [],
      ),
    ),
    genderCount: count(customers.flatMap(({ gender }) => gender ?? [])),
    tagsCount: count(customers.flatMap(({ tags }) => tags ?? [])),
  };
}

/**
 * Keys are compared as text. A customer with two tags adds one to each of them, and an empty list
 * gives an empty record.
 */
const count = (values: (string | number)[]): Record<string, number> =>
  Object.fromEntries(Array.from(Map.groupBy(values, String), ([value, all]) => [value, all.length]));

/**
 * Bounds that are left out of the range do not narrow the list; `listHoldings` relies on this.
 */
const listPaid = (store: RecordStore, businessId: string, range: ListRange) =>
  shelfOf(store, "payments")
    .list(businessId, range)
    .filter(({ status, customerId }) => status === PAYMENT_STATUS.PAID && customerId);

function listVisits(payments: Payment[]): CustomerVisitRecord[] {
  const blocks = Map.groupBy(payments, ({ createdAt = 0 }) => {
    const time = new Date(createdAt * 1000);
    // The hour has no leading zero, so midnight gives "2026-03-03#0".
    return `${time.toISOString().slice(0, 10)}#${time.getUTCHours()}`;
  });
  // Someone who paid twice within an hour appears twice in that block. Blocks come in the order in
  // which their first payment was listed.
  return Array.from(blocks, ([block, visits]) => ({
    "date#hourBlock": block,
    customerIds: visits.map(({ customerId = "" }) => customerId),
  }));
}

/** Only the present is stored, so the days are reached by undoing what was paid after them. */
function listHoldings(
  store: RecordStore,
  businessId: string,
  { timeZone, firstDay, lastDay, from }: Period,
  now: number,
): CustomerRewardsAndBalanceRecord[] {
  // Gives the same text as `day.toString()` in the loop below, which is what lets the payments of
  // a day be found by its date.
  const dayOf = (time: number) => toCalendarDate(fromAbsolute(time * 1000, timeZone)).toString();
  // There is no upper end here: payments after the last day asked for must be undone too before
  // that day's total is right.
  const paid = Map.groupBy(listPaid(store, businessId, { from }), ({ createdAt = 0 }) => dayOf(createdAt));
  const customers = shelfOf(store, "customers").list(businessId);
  let points = addMoney(customers.map(({ rewardPts = 0 }) => rewardPts));
  let balance = addMoney(customers.map(({ balance = 0 }) => balance));

  const rows: CustomerRewardsAndBalanceRecord[] = [];
  // The walk starts today even if the period ended long ago, and days after the last one are
  // undone without a row. If the period starts in the future, no row comes out.
  for (let day = parseDate(dayOf(now)); day.compare(firstDay) >= 0; day = day.subtract({ days: 1 })) {
    const date = day.toString();
    if (day.compare(lastDay) <= 0) {
      // The row is written before the day's own payments are undone, so it shows the end of that
      // day. Adding at the front puts the earliest day first.
      rows.unshift({ date, totalRewardPointsBalance: points, totalBalance: balance });
    }
    const movements = (paid.get(date) ?? []).flatMap((payment) => compareMovements(undefined, payment));
    // With 35 points now and 10 of them earned today, yesterday ended with 25. A payment that took
    // points away has a negative amount, and undoing it adds them back.
    points = addMoney([points, -moved(movements, "customerRewardPts")]);
    balance = addMoney([balance, -moved(movements, "customerBalance")]);
  }
  return rows;
}

const moved = (movements: Movement[], category: Movement["category"]) =>
  addMoney(movements.filter((movement) => movement.category === category).map(({ amount }) => amount));
