import { randomUUID } from "node:crypto";
import { fromAbsolute } from "@internationalized/date";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { CustomerHistoryChange } from "../../contracts/records/CustomerHistoryEntry.ts";
import type { Tag, TagLabel } from "../../contracts/records/Tag.ts";
import { Refusal } from "../Refusal.ts";
import { found } from "../services/found.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import type { CustomerDesk } from "./CustomerDesk.ts";
import { passOnContacts } from "./moveActivity.ts";
import { rememberCustomer } from "./recentCustomers.ts";
import { recordHistory } from "./recordHistory.ts";

/** What only the services change: money, what can be redeemed, notes, history, and when somebody was last there. */
const OWNED = [
  "balance",
  "credit",
  "rewardPts",
  "credits",
  "vouchers",
  "notes",
  "history",
  "lastPaymentDate",
  "lastBookingDate",
  "olderBookingDate",
] as const;

export function createCustomer(desk: CustomerDesk, sent: Customer): Customer {
  requireName(sent);
  const { now } = desk;
  return saveCustomer(desk, {
    gender: "preferNotToSay",
    ...sent,
    customerId: randomUUID(),
    balance: 0,
    credit: 0,
    rewardPts: 0,
    totalSpentLifeTime: 0,
    credits: [],
    vouchers: [],
    notes: [],
    history: [],
    signedUpDate: now,
    lastPaymentDate: undefined,
    lastBookingDate: undefined,
    olderBookingDate: 0,
  });
}

/** Fields that are not sent stay as they are. */
export function updateCustomer(desk: CustomerDesk, sent: Customer): Customer {
  const { store, businessId } = desk;
  const stored = found(shelfOf(store, "customers").get(businessId, sent.customerId));
  const owned = Object.fromEntries(OWNED.map((field) => [field, stored[field]]));
  const changed: Customer = { ...stored, ...sent, ...owned };
  // Older records may have no name.
  if ((changed.customerName ?? "") !== (stored.customerName ?? "")) requireName(changed);
  const changes = listProfileChanges(stored, changed);
  return saveCustomer(desk, recordHistory(desk, changed, { eventType: "profile-update", changes }));
}

/** Writes the record with what follows from it, and puts it on top of the recent ones. */
export function saveCustomer(desk: CustomerDesk, customer: Customer): Customer {
  const { store, businessId, now } = desk;
  const saved: Customer = {
    ...customer,
    businessId,
    birthdayMonthDay: customer.birthday ? writeMonthDay(desk, customer.birthday) : undefined,
    tagsFull: labelTags(desk, customer),
    lastUpdated: now,
  };
  const customers = shelfOf(store, "customers");
  const earlier = customers.get(businessId, saved.customerId);
  customers.put(businessId, saved.customerId, saved, saved.signedUpDate);
  if (earlier) passOnContacts(desk, earlier, saved);
  rememberCustomer(store, businessId, saved, now);
  return saved;
}

export function requireName({ customerName }: Pick<Customer, "customerName">): void {
  if (!customerName?.trim()) throw new Refusal(400, "A customer needs a name");
}

/** "05-21" of a birthday on 21 May. */
const writeMonthDay = ({ store, businessId }: CustomerDesk, birthday: number): string =>
  fromAbsolute(birthday * 1000, timeZoneOf(store, businessId))
    .toString()
    .slice(5, 10);

/** A tag that was deleted keeps the label that the customer has it under. */
function labelTags({ store, businessId }: CustomerDesk, { tags = [], tagsFull = [] }: Customer): TagLabel[] {
  return tags.map((tagId) => {
    const { label = tagId }: Partial<Tag> =
      shelfOf(store, "tags").get(businessId, tagId) ?? tagsFull.find((tag) => tag.tagId === tagId) ?? {};
    return { tagId, label };
  });
}

const PROFILE_FIELDS = [
  "customerName",
  "customerPhoneNo",
  "customerEmail",
  "reference",
  "gender",
  "note",
] as const;

const listProfileChanges = (before: Customer, after: Customer): CustomerHistoryChange[] =>
  PROFILE_FIELDS.filter((field) => (before[field] ?? "") !== (after[field] ?? "")).map((field) => ({
    category: "profile",
    before: { field, value: before[field] ?? "" },
    after: { field, value: after[field] ?? "" },
  }));
