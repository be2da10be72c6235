// Lays what a person edited over the booking as it is stored by now. Where a colleague has changed the same thing
// meanwhile, neither undoes the other.
import type { BookingCartItem, BookingCustomer } from "../../../contracts/records/Booking.ts";
import { joinNotes } from "../../core/services/joinNotes.ts";
import { findChanges, joinEdit } from "../../core/services/recordChanges.ts";
import { hasRecurrenceRule, readRuleClock, setRuleClock } from "../../core/time/recurrenceTimes.ts";
import { ATTRIBUTE_JOINS } from "../../customers/records/forms/smartFormJoins.ts";
import type { BegunBooking, BookingFormValues, BookingSlot } from "./BookingFormValues.ts";
import { listIds, moveSlotToDate } from "./bookingPayloads.ts";
import { moveServicesEnd } from "./bookingServices.ts";

type List<Entry> = readonly Entry[] | undefined;
type Services = List<BookingCartItem>;

export function layOverBooking(
  stored: BookingFormValues,
  edit: BegunBooking,
  timeZone: string,
): BookingFormValues {
  const { before, values } = edit;
  const join = joinEdit(before, values, { customAttributes: { fields: ATTRIBUTE_JOINS } });
  const changes = join(before);
  const edits = join(stored);
  if ("note" in changes) edits.note = joinNotes(before.note, stored.note, changes.note);
  if (changes.cart) {
    const items = joinLists(nameService, before.cart?.items, stored.cart?.items, changes.cart.items);
    edits.cart = { ...changes.cart, items: items.length > 0 ? items : changes.cart.items };
  }
  if (changes.customers) {
    const customers = joinLists(nameCustomer, before.customers, stored.customers, changes.customers);
    // If each took off the other's last one, the visit would have nobody.
    edits.customers = customers.length > 0 ? customers : changes.customers;
  }
  if (changes.staffs) {
    edits.staffs = joinLists(({ staffId }) => staffId, before.staffs, stored.staffs, changes.staffs);
    edits.staffIds = listIds(edits.staffs, "staffId");
  }
  if ("rrule" in changes) {
    // Another time of day alone leaves the days to whoever has changed those.
    if (nameDays(before.rrule) === nameDays(changes.rrule))
      edits.rrule = joinClock(stored.rrule, changes.rrule);
    // A series is stored on one of its days, which need not be the one that is open.
    else edits.dateStr = values.dateStr;
  }
  if (changes.slot) edits.slot = joinTimes(stored, edit, edits.cart?.items, timeZone);
  // No form changes the status.
  return { ...stored, ...edits, status: stored.status };
}

const nameDays = (rrule: string | undefined) => (hasRecurrenceRule(rrule) ? setRuleClock(rrule, "") : "");

/** The days of the stored rule, at the time of day of the typed one. */
function joinClock(stored: string | undefined, typed = ""): string | undefined {
  const clock = readRuleClock(typed);
  return stored && clock ? setRuleClock(stored, clock) : stored;
}

const nameService = ({ id, variantId }: BookingCartItem) => `${id}|${variantId ?? ""}`;

const nameCustomer = ({ customerId, name, phoneNo }: BookingCustomer) => customerId || `${name}|${phoneNo}`;

/**
 * Whoever was added stays, and whoever was taken off goes. Only where both put another in the place of the same entry
 * does the person's choice count alone.
 */
function joinLists<Entry extends object>(
  nameOf: (entry: Entry) => string,
  before: List<Entry>,
  stored: List<Entry>,
  typed: List<Entry>,
): Entry[] {
  const mark = (list: List<Entry>) => markEntries(nameOf, list);
  const [known, kept, wanted] = [mark(before), mark(stored), mark(typed)];
  const [theirs, own] = [findReplacements(known, kept), findReplacements(known, wanted)];
  const outdone = new Set([...own].map(([name, replacement]) => replacement && theirs.get(name)));
  const joined = new Map(
    [...kept].filter(([name]) => wanted.has(name) || !(known.has(name) || outdone.has(name))),
  );
  for (const [name, entry] of wanted) {
    // Picked anew, it brings the data of today.
    const isPicked = Object.keys(findChanges<object>(known.get(name) ?? {}, entry)).length > 0;
    if (isPicked) joined.set(name, entry);
  }
  return [...joined.values()];
}

/** Who stands in the place of each entry that is gone, if anybody does. */
function findReplacements(known: Map<string, unknown>, list: Map<string, unknown>) {
  const added = [...list.keys()].filter((name) => !known.has(name));
  const gone = [...known.keys()].filter((name) => !list.has(name));
  return new Map(gone.map((name, place) => [name, added[place]]));
}

/** One service may be booked twice. */
function markEntries<Entry>(nameOf: (entry: Entry) => string, list: List<Entry> = []): Map<string, Entry> {
  const marked = new Map<string, Entry>();
  for (const entry of list) {
    let name = nameOf(entry);
    while (marked.has(name)) name += "|again";
    marked.set(name, entry);
  }
  return marked;
}

/** The start and the length count one by one, and a date alone changes neither. */
function joinTimes(
  { slot: stored, cart }: BookingFormValues,
  { before, values }: BegunBooking,
  services: Services,
  timeZone: string,
): BookingSlot | undefined {
  const [opened, typed] = [before.slot, values.slot].map(
    (slot) => slot && (values.dateStr ? moveSlotToDate(slot, values.dateStr, timeZone) : slot),
  );
  if (!stored?.startTime || !typed?.startTime) return typed;
  const startTime = typed.startTime === opened?.startTime ? stored.startTime : typed.startTime;
  const length = measure(typed) === measure(opened) ? measure(stored) : measure(typed);
  const findEnd = (start: number, length: number, known: Services, items: Services) =>
    services && moveServicesEnd({ startTime: start, endTime: start + length }, known, items, timeZone);
  // Where the length followed the person's services, it follows the joined ones.
  const follows =
    findEnd(typed.startTime, measure(opened), before.cart?.items, values.cart?.items) === typed.endTime;
  const servicesEnd = follows ? findEnd(startTime, measure(stored), cart?.items, services) : undefined;
  return { ...typed, startTime, endTime: servicesEnd ?? startTime + length };
}

const measure = (slot: BookingSlot | undefined) => (slot?.endTime ?? 0) - (slot?.startTime ?? 0);
