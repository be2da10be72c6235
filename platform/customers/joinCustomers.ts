/*
 * Merges two customer records into a new one, leaving both arguments as they were. Single values
 * come from `into` and are filled from `from` where missing, amounts are added up, and lists are
 * put together. Remarks, tags, loose items and notes have helpers of their own, since plain
 * concatenation would repeat or clash. The result is only returned, so saving it and removing the
 * other record is up to the caller.
 */
import type { CustomAttributes } from "../../contracts/records/CustomAttributeValue.ts";
import type { Customer, CustomerNote } from "../../contracts/records/Customer.ts";
import type { CustomerHistoryEntry } from "../../contracts/records/CustomerHistoryEntry.ts";
import { type CustomerCredit, MISC_CREDIT_ID } from "../../contracts/records/Redeemables.ts";
import type { TagLabel } from "../../contracts/records/Tag.ts";
import { toCents } from "../money.ts";
import { findFreeTime } from "./changeNotes.ts";
import { hasChoices, isEmptyAttribute } from "./describeAttribute.ts";
import { addItems } from "./looseItems.ts";

/** What the record that stays keeps as it is; the month and day follow the birthday when it is saved. */
type KeptField = "customerId" | "businessId" | "branchId" | "birthdayMonthDay" | "lastUpdated";

/** A new field of a customer is joined below or named above, or it would be lost with `from`. */
type JoinedFields = { [Field in Exclude<keyof Customer, KeptField>]-?: Customer[Field] | undefined };

/** Everything that `from` has goes to `into`, which keeps what it says of itself. */
export function joinCustomers(into: Customer, from: Customer): Customer {
  // Credits and vouchers carry a copy of their holder's details, so those that move over are
  // stamped with the new holder's.
  const owner = {
    customerId: into.customerId,
    customerName: into.customerName,
    customerPhoneNo: into.customerPhoneNo ?? undefined,
  };
  // `||` lets an empty string give way to the other record, while `??` on the birthday keeps a 0,
  // which is a real point in time.
  const joined: JoinedFields = {
    customerName: into.customerName || from.customerName,
    gender: isGenderKnown(into) ? into.gender : (from.gender ?? into.gender),
    customerPhoneNo: into.customerPhoneNo || from.customerPhoneNo,
    customerEmail: into.customerEmail || from.customerEmail,
    reference: into.reference || from.reference,
    birthday: into.birthday ?? from.birthday,
    note: joinRemarks(into.note, from.note),
    ...joinTags([...(into.tagsFull ?? []), ...(from.tagsFull ?? [])]),
    addresses: [...(into.addresses ?? []), ...(from.addresses ?? [])],
    customAttributes: joinAttributes(into.customAttributes, from.customAttributes),
    balance: add(into.balance, from.balance),
    credit: add(into.credit, from.credit),
    rewardPts: add(into.rewardPts, from.rewardPts),
    totalSpentLifeTime: add(into.totalSpentLifeTime, from.totalSpentLifeTime),
    signedUpDate: Math.min(...known(into.signedUpDate, from.signedUpDate)),
    lastPaymentDate: latest(into.lastPaymentDate, from.lastPaymentDate),
    lastBookingDate: latest(into.lastBookingDate, from.lastBookingDate),
    olderBookingDate: Math.max(into.olderBookingDate ?? 0, from.olderBookingDate ?? 0),
    credits: joinCredits(
      into.credits ?? [],
      (from.credits ?? []).map((credit) => ({ ...credit, ...owner })),
    ),
    vouchers: [
      ...(into.vouchers ?? []),
      ...(from.vouchers ?? []).map((voucher) => ({ ...voucher, ...owner })),
    ],
    notes: joinNotes(into.notes ?? [], from.notes ?? []),
    history: [...(into.history ?? []), ...(from.history ?? [])].sort(
      (one, other) => timeOf(other) - timeOf(one),
    ),
  };
  // `joined` comes last and its values win, even undefined ones; the kept fields are not in it and
  // so stay those of `into`.
  return { ...into, ...joined };
}

/**
 * A customer who prefers not to say counts as unknown here, so a gender given on the other record
 * replaces it.
 */
export const isGenderKnown = ({ gender }: Customer) => gender !== undefined && gender !== "preferNotToSay";

/** What stands in the other remarks already is not said again. */
export function joinRemarks(one = "", other = ""): string {
  // The line breaks around both make only whole lines match: "tea" is not found in "Likes tea",
  // but is in "Likes tea\ntea".
  const holds = (text: string, part: string) => `\n${text}\n`.includes(`\n${part.trim()}\n`);
  if (other.trim() === "" || holds(one, other)) return one;
  // If `other` already contains all of `one`, it is enough alone: "A" and "A\nB" give "A\nB".
  return one.trim() === "" || holds(other, one) ? other : `${one}\n${other}`;
}

/** An attribute holds one value, and where several can be chosen, the choices of both. */
function joinAttributes(into: CustomAttributes = {}, from: CustomAttributes = {}): CustomAttributes {
  const joined = { ...into };
  for (const [attributeId, held] of Object.entries(from)) {
    const kept = into[attributeId];
    if (isEmptyAttribute(kept)) joined[attributeId] = held;
    else if (hasChoices(kept) && hasChoices(held)) {
      // The Set keeps first places, so ["a", "b"] and ["b", "c"] become ["a", "b", "c"]. Label and
      // type stay those of `kept`.
      joined[attributeId] = { ...kept, value: [...new Set([...kept.value, ...held.value])] };
    }
  }
  return joined;
}

/**
 * A missing amount counts as 0. Floating point makes 0.1 + 0.2 come out slightly above 0.3, so the
 * sum goes through `toCents`.
 */
const add = (one = 0, other = 0) => toCents(one + other);

const known = (...times: (number | undefined)[]) => times.filter((time) => time !== undefined);

/**
 * The 0 keeps `Math.max` from returning -Infinity when neither time is known, and is then turned
 * back into undefined.
 */
const latest = (...times: (number | undefined)[]) => Math.max(0, ...known(...times)) || undefined;

/**
 * Where the time is kept depends on the entry's version. One without a time counts as 0 and sorts
 * to the end of the newest-first history.
 */
const timeOf = (entry: CustomerHistoryEntry) =>
  (entry.version === 2 ? entry.createdAt : entry.updatedAt) ?? 0;

function joinTags(labels: TagLabel[]): Required<Pick<Customer, "tags" | "tagsFull">> {
  // A Map keeps the place of the first tag with an id but the value of the last, so a tag on both
  // records stays where `into` had it, with the label from `from`.
  const tagsFull = [...new Map(labels.map((tag) => [tag.tagId, tag])).values()];
  return { tags: tagsFull.map(({ tagId }) => tagId), tagsFull };
}

/**
 * Loose items share one credit with a fixed id. If both customers have it, the two are merged in
 * place, so that the id does not occur twice; otherwise the one there is simply joins the list.
 */
function joinCredits(into: CustomerCredit[], from: CustomerCredit[]): CustomerCredit[] {
  const isLoose = ({ customerCreditId }: CustomerCredit) => customerCreditId === MISC_CREDIT_ID;
  const loose = from.find(isLoose);
  const packages = [...into, ...from.filter((credit) => !isLoose(credit))];
  if (!loose) return packages;
  if (!into.some(isLoose)) return [...packages, loose];
  return packages.map((credit) => (isLoose(credit) ? joinLooseItems(credit, loose) : credit));
}

/**
 * This history runs oldest first, unlike that of the customer, which runs newest first.
 */
const joinLooseItems = (into: CustomerCredit, from: CustomerCredit): CustomerCredit => ({
  ...addItems(into, from.items ?? []),
  note: joinRemarks(into.note, from.note),
  history: [...(into.history ?? []), ...(from.history ?? [])].sort(
    (one, other) => (one.updatedAt ?? 0) - (other.updatedAt ?? 0),
  ),
});

function joinNotes(into: CustomerNote[], from: CustomerNote[]): CustomerNote[] {
  const notes = [...into];
  for (const note of from) {
    // Each note is pushed before the next one asks for a time, so `findFreeTime` also sees the
    // notes that have just moved over.
    notes.push({ ...note, createdAt: findFreeTime({ notes }, note.createdAt ?? 0) });
  }
  return notes.sort((one, other) => (other.createdAt ?? 0) - (one.createdAt ?? 0));
}
