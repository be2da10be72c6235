// A history in both forms: the older one until half a year ago, the newer one since.
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type {
  CustomerHistoryEntry,
  CustomerHistoryEntryV1,
  CustomerHistoryEntryV2,
} from "../../../../contracts/records/CustomerHistoryEntry.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import type { Random } from "../../createRandom.ts";
import { DAY } from "../../localTime.ts";
import { NEW_EVENTS, OLD_ACTIONS } from "./HISTORY_EXAMPLES.ts";

/**
 * The newer form covers the last 180 days up to yesterday, the older one the 400 days before that.
 */
const CHANGE_OF_FORM = 180 * DAY;
/**
 * Sales shown per customer: the newest ones, as the payments come in newest first.
 */
const PAYMENTS = 4;

export function writeHistory(customer: Customer, payments: Payment[], random: Random, now: number): Customer {
  // Keeps each example with a chance of 12 in 100, so many customers get just a few. The veteran,
  // whose chance always says yes, gets all of them.
  const pick = <Entry>(entries: readonly Entry[]) => entries.filter(() => random.chance(0.12));
  // Cuts the span into equal slots and puts each entry at a random point of its own, which keeps
  // their order. Four entries between 0 and 100 fall into 0-25, 25-50, 50-75 and 75-100. An empty
  // list gives an empty one.
  const spread = <Entry>(entries: readonly Entry[], from: number, to: number) =>
    entries.map((entry, index) => ({
      entry,
      at: Math.floor(from + ((index + random.next()) * (to - from)) / entries.length),
    }));
  const changedAt = now - CHANGE_OF_FORM;
  const history: CustomerHistoryEntry[] = [
    ...payments.slice(0, PAYMENTS).map((payment) => describeSale(payment)),
    ...spread(pick(NEW_EVENTS), changedAt, now - DAY).map(
      ({ entry, at }): CustomerHistoryEntryV2 => ({
        ...entry,
        version: 2,
        eventId: `${customer.customerId}-${entry.eventType}`,
        source: { actorId: "weiling", actorName: "Wei Ling Tan" },
        createdAt: at,
      }),
    ),
    ...spread(pick(OLD_ACTIONS), changedAt - 400 * DAY, changedAt).map(
      ({ entry, at }): CustomerHistoryEntryV1 => ({ ...entry, updatedAt: at, updatedBy: "priya" }),
    ),
  ];
  // What the customer already had stays in front. The new entries follow by group, sales first,
  // and are not sorted by time across the groups.
  return { ...customer, history: [...(customer.history ?? []), ...history] };
}

/**
 * The payment's own id serves as the event's id, and its first member as the one who did it. A
 * payment without members leaves both fields of the source undefined.
 */
const describeSale = ({
  paymentId,
  items = [],
  members = [],
  createdAt,
}: Payment): CustomerHistoryEntryV2 => ({
  version: 2,
  eventId: paymentId,
  eventType: "pos-checkout",
  categories: [],
  changes: [],
  context: { paymentId, items: items.map(({ name, quantity }) => ({ name, quantity })) },
  source: { actorId: members[0]?.userId, actorName: members[0]?.name },
  createdAt,
});
