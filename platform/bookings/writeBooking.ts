// What the five operations do with a booking.
import {
  ATTENDANCE_STATUS,
  BOOKING_OPERATION,
  BOOKING_STATUS,
  BOOKING_TYPE,
  EVENT_TYPE,
} from "../../contracts/bookings.ts";
import { PAYMENT_STATUS } from "../../contracts/payments.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { Booking, BookingWriteEnvelope } from "../../contracts/records/Booking.ts";
import type { Branch } from "../../contracts/records/Branch.ts";
import type { Member } from "../../contracts/records/Member.ts";
import { findStayed } from "../customers/combineCustomers.ts";
import { refreshLastBooking } from "../customers/lastBooking.ts";
import { followGuests } from "../customers/moveActivity.ts";
import { keepOwnPlace } from "../payments/bookingPayments.ts";
import { decidePayment } from "../payments/writePayment.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { readRule } from "../readRule.ts";
import { found } from "../services/found.ts";
import { shelfOf } from "../shelfOf.ts";
import { findBranch } from "./answerSlots.ts";
import { BookingRefusal, requirePeriod } from "./BookingRefusal.ts";
import { requireOnBooking, requireToWrite } from "./bookingRights.ts";
import { openJudge } from "./judgeTime.ts";
import { listChanges } from "./listChanges.ts";
import type { Period } from "./listOccupied.ts";
import { tellCustomers } from "./tellCustomers.ts";
import { toSeconds } from "./toSeconds.ts";

interface BookingDesk {
  store: RecordStore;
  businessId: string;
  branchId: string;
  member: Member;
  now: number;
}

type Options = BookingWriteEnvelope["options"];

const { ADD, UPDATE, CANCEL, MERCHANT_CONFIRM, MERCHAT_REJECT } = BOOKING_OPERATION;

export function writeBooking(desk: BookingDesk, { data, options }: BookingWriteEnvelope): Booking {
  if (!data || !options) throw new BookingRefusal("INVALID", "A write needs its data and its options");
  const findStored = () =>
    found(shelfOf(desk.store, "bookings").get(desk.businessId, String(data.bookingId)));
  switch (options.operation) {
    case ADD:
      return replace(desk, undefined, data, options);
    case UPDATE:
      return replace(desk, findStored(), data, options);
    case CANCEL:
      return cancel(desk, findStored(), options);
    case MERCHANT_CONFIRM:
    case MERCHAT_REJECT:
      return decide(desk, findStored(), options);
    default:
      throw new BookingRefusal("INVALID", "No such operation");
  }
}

/** What a write may say. The rest is the service's own, or means something only on a device. */
const WRITTEN = [
  "type",
  "subType",
  "status",
  "attendanceStatus",
  "startTime",
  "endTime",
  "totalDuration",
  "timeZone",
  "title",
  "note",
  "fullDay",
  "rrule",
  "reminder",
  "customers",
  "customerIds",
  "staffs",
  "staffIds",
  "requestedStaffIds",
  "cart",
  "customAttributes",
  "source",
] as const;

function replace(desk: BookingDesk, stored: Booking | undefined, data: Partial<Booking>, options: Options) {
  const { store, businessId, branchId, member, now } = desk;
  const follow = (customerId = "") => findStayed(store, businessId, customerId);
  const booking: Booking = {
    status: BOOKING_STATUS.CONFIRMED,
    ...Object.fromEntries(
      WRITTEN.flatMap((field) => (data[field] === undefined ? [] : [[field, data[field]]])),
    ),
    ...(data.customerIds && {
      customerIds: [...new Set(data.customerIds.map((id) => follow(id)?.customerId ?? id))],
    }),
    ...(data.customers && { customers: followGuests(data.customers, follow) }),
    // Such a blocker closes the branch, whoever stood on it before.
    ...(data.subType === BOOKING_TYPE.BranchBlocker && { staffs: [], staffIds: [] }),
    bookingId: stored?.bookingId ?? makeId(desk),
    businessId,
    branchId,
    audit: stored?.audit,
    messages: stored?.messages,
    createdAt: stored?.createdAt ?? now,
    createdBy: stored ? stored.createdBy : member.userId,
  };
  requireToWrite(member, booking, stored);
  const branch = findBranch(store, businessId, branchId);
  const time = requirePeriod(booking.startTime, booking.endTime);
  const { rrule } = booking;
  if (rrule && rrule.toLowerCase() !== "none" && !readRule(rrule)) {
    throw new BookingRefusal("INVALID", "That is no rule by which a blocker can repeat");
  }
  if (!options.bypassWarning && needsJudging(booking, stored, now)) requireFree(desk, branch, booking, time);
  const payments = keepOwnPlace(store, businessId, stored, booking);
  return save(desk, stored, { ...booking, payments, reminder: setReminder(booking, stored, now) }, options);
}

/** Its time stays with that of the visit: after a change of the time zone it may have been sent earlier than it says. */
function setReminder({ reminder, startTime = 0 }: Booking, stored: Booking | undefined, now: number) {
  if (!reminder) return undefined;
  const { remindBefore } = reminder;
  const isSame = startTime === stored?.startTime && remindBefore === stored.reminder?.remindBefore;
  const lead = toSeconds(remindBefore);
  // After that time, none is sent.
  const planned = lead && startTime - lead > now ? startTime - lead : undefined;
  return { remindBefore, remindAt: (isSame && stored.reminder?.remindAt) || planned };
}

function needsJudging(booking: Booking, stored: Booking | undefined, now: number): boolean {
  if (booking.type === EVENT_TYPE.Blocker || booking.status === BOOKING_STATUS.CANCELLED) return false;
  if (stored === undefined || stored.status === BOOKING_STATUS.CANCELLED) return true;
  const comesAfterAll = isMissed(stored) && !isMissed(booking);
  // Whoever is added to a visit that is over takes nobody's place.
  const isOver = (booking.endTime ?? 0) <= now;
  if (!isOver && (comesAfterAll || countCustomers(booking) > countCustomers(stored))) return true;
  return listChanges(stored, booking).some(({ attr }) => !["status", "attendanceStatus"].includes(attr));
}

const isMissed = ({ attendanceStatus }: Booking) => attendanceStatus === ATTENDANCE_STATUS.NO_SHOW;

const countCustomers = ({ customers = [] }: Booking) => customers.length;

function requireFree(
  { store, businessId, now }: BookingDesk,
  branch: Branch,
  booking: Booking,
  time: Period,
) {
  const { bookingId, cart, staffIds: memberIds, customers } = booking;
  const wish = { businessId, branch, bookingId, memberIds, serviceIds: cart?.itemIds };
  const [broken] = openJudge(store, now, { ...wish, customerCount: customers?.length }, time)(time);
  if (broken) throw new BookingRefusal(broken.rule, broken.message);
}

function cancel(desk: BookingDesk, stored: Booking, options: Options): Booking {
  requireOnBooking(desk.member, stored, PERMISSION_LEVEL.DELETE);
  const cancelled = { ...stored, status: BOOKING_STATUS.CANCELLED };
  if (stored.type === EVENT_TYPE.Blocker) {
    shelfOf(desk.store, "bookings").remove(desk.businessId, stored.bookingId);
    return cancelled;
  }
  if (stored.status === BOOKING_STATUS.CANCELLED) return stored;
  // Whoever deletes a request rejects it, and nobody could decide on its deposit any more.
  const isRequest = stored.status === BOOKING_STATUS.PENDING_CUSTOM_PAYMENT;
  const payments = isRequest ? decidePayments(desk, stored, false) : stored.payments;
  return save(desk, stored, { ...cancelled, payments }, options);
}

function decide(desk: BookingDesk, stored: Booking, options: Options): Booking {
  requireOnBooking(desk.member, stored, PERMISSION_LEVEL.EDIT);
  if (stored.status !== BOOKING_STATUS.PENDING_CUSTOM_PAYMENT) {
    throw new Refusal(409, "This booking no longer waits for approval");
  }
  const isAccepted = options.operation === MERCHANT_CONFIRM;
  const payments = decidePayments(desk, stored, isAccepted);
  const status = isAccepted ? BOOKING_STATUS.CONFIRMED : BOOKING_STATUS.CANCELLED;
  return save(desk, stored, { ...stored, payments, status }, options);
}

/** Decides on what has been paid for a request, and gives the links of the booking's payments. */
function decidePayments(desk: BookingDesk, stored: Booking, isAccepted: boolean): Booking["payments"] {
  const { store, businessId, member, now } = desk;
  for (const { id } of stored.payments ?? []) {
    const payment = shelfOf(store, "payments").get(businessId, id);
    if (payment?.status !== PAYMENT_STATUS.PENDING) continue;
    decidePayment({ store, userId: member.userId, now }, payment, isAccepted);
  }
  // Those of the payments that were decided have changed.
  return found(shelfOf(store, "bookings").get(businessId, stored.bookingId)).payments;
}

function save(desk: BookingDesk, stored: Booking | undefined, booking: Booking, options: Options): Booking {
  const { store, businessId, member, now } = desk;
  const stamp = { updatedBy: member.userId, updatedAt: now };
  const entry = { action: options.operation, ...stamp, changes: stored ? listChanges(stored, booking) : [] };
  const write = { operation: options.operation, before: stored, after: booking, now };
  const sent =
    options.notifyCustomer && booking.type !== EVENT_TYPE.Blocker ? tellCustomers(store, write) : [];
  const saved = {
    ...booking,
    ...stamp,
    audit: [...(booking.audit ?? []), entry],
    messages: [...(booking.messages ?? []), ...sent],
  };
  shelfOf(store, "bookings").put(businessId, saved.bookingId, saved, saved.startTime);
  const customerIds = [stored, booking].flatMap((version) => version?.customerIds ?? []);
  refreshLastBooking(store, businessId, customerIds, stored ? undefined : saved);
  return saved;
}

/** The next free second. An import takes thousands in a row, whose end is sought in ever longer steps. */
function makeId({ store, businessId, now }: BookingDesk): string {
  const isTaken = (id: number) => shelfOf(store, "bookings").get(businessId, String(id)) !== undefined;
  let last = now - 1;
  let step = 1;
  while (isTaken(last + 1)) {
    last += step;
    step = isTaken(last + step * 2) ? step * 2 : 1;
  }
  return String(last + 1);
}
