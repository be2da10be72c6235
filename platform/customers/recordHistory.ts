import { randomUUID } from "node:crypto";
import type { Customer } from "../../contracts/records/Customer.ts";
import type {
  CustomerHistoryChange,
  CustomerHistoryEntryV2,
} from "../../contracts/records/CustomerHistoryEntry.ts";
import { DEFAULT_CURRENCY } from "../../rules/currencies.ts";
import { getMemberName } from "../../rules/getMemberName.ts";
import { toCents } from "../money.ts";
import { shelfOf } from "../shelfOf.ts";
import type { CustomerDesk } from "./CustomerDesk.ts";

interface CustomerEvent extends Pick<CustomerHistoryEntryV2, "eventType" | "context"> {
  changes: CustomerHistoryChange[];
}

/** The customer with one more entry, the newest first. An event that changed nothing leaves none. */
export function recordHistory(desk: CustomerDesk, customer: Customer, event: CustomerEvent): Customer {
  if (event.changes.length === 0 && event.context === undefined) return customer;
  const member = shelfOf(desk.store, "members").get(desk.businessId, desk.userId);
  const entry: CustomerHistoryEntryV2 = {
    version: 2,
    eventId: randomUUID(),
    ...event,
    categories: [...new Set(event.changes.map(({ category }) => category))],
    source: {
      actorId: desk.userId,
      actorName: member && getMemberName(member),
    },
    createdAt: desk.now,
  };
  return { ...customer, history: [entry, ...(customer.history ?? [])] };
}

interface NumberChange {
  category: "credit-balance" | "reward-points";
  /** What the number is called inside the entry. */
  field: "balance" | "credit" | "points";
  before: number | undefined;
  after: number | undefined;
  /** The currency's code, or "points". */
  unit: string;
}

/** Nothing, when the number stayed the same. */
export function describeNumberChange({
  category,
  field,
  before = 0,
  after = 0,
  unit,
}: NumberChange): CustomerHistoryChange[] {
  if (before === after) return [];
  const currency: Record<string, string> = field === "points" ? {} : { currency: unit };
  return [
    {
      category,
      changeType: after > before ? "increment" : "decrement",
      before: { [field]: before, ...currency },
      after: { [field]: after, ...currency },
      delta: { amount: toCents(Math.abs(after - before)), unit },
    },
  ];
}

export const readCurrency = ({ store, businessId }: CustomerDesk): string =>
  (shelfOf(store, "businesses").get(businessId, businessId)?.currency ?? DEFAULT_CURRENCY).toUpperCase();
