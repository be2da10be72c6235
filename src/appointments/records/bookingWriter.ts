// The one way in which bookings are written. It looks again after a lost answer, and refreshes what shows them.
import type { QueryClient } from "@tanstack/react-query";
import i18next from "i18next";
import { BOOKING_OPERATION, BOOKING_STATUS, EVENT_TYPE } from "../../../contracts/bookings.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import {
  createSingleWrite,
  isAnswerLost,
  OutcomeUnknown,
  settleWrite,
} from "../../core/services/lostAnswers.ts";
import { isNotFound } from "../../core/services/takeAnswer.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { refreshAfterPayments } from "../../payments/records/paymentCache.ts";
import { dropBooking, listCachedBookings, putSavedBooking, refreshBookings } from "./bookingCache.ts";
import {
  type BookingAddress,
  type BookingCancellation,
  type BookingDecision,
  type BookingUpsert,
  callDeleteBooking,
  callGetBooking,
  callMerchantConfirmBooking,
  callMerchantRejectBooking,
  callUpsertBooking,
  fetchAllBookingPages,
} from "./bookingCalls.ts";
import { findBrokenRule } from "./bookingErrors.ts";

export type BookingWriter = ReturnType<typeof createBookingWriter>;

interface BookingDraft extends BookingUpsert {
  /** The same for every try of one form. */
  draftId?: string | undefined;
}

interface NewBooking extends BookingDraft {
  /** Unix seconds. */
  sentAt: number;
  /** Bookings that were there before, such as the one that this is a duplicate of. */
  knownIds: ReadonlySet<string>;
}

type EditBooking = (stored: Booking) => BookingUpsert;

interface BookingChange {
  address: BookingAddress;
  send: () => Promise<Booking>;
  isDone: (stored: Booking) => boolean;
}

/** In seconds: the clocks of device and service differ. */
const CLOCK_TOLERANCE = 600;

/** They outlive the forms: whoever closes one after a lost answer may enter the same booking into the next. */
const writers = new WeakMap<QueryClient, BookingWriter>();

export function getBookingWriter(queryClient: QueryClient): BookingWriter {
  const writer = writers.get(queryClient) ?? createBookingWriter(queryClient);
  writers.set(queryClient, writer);
  return writer;
}

function createBookingWriter(queryClient: QueryClient) {
  const changeOnce = createChangeOnce();
  const addOnce = createAddOnce(update);

  /** An update replaces the whole record, so it is made of the booking as it is stored at this moment. */
  async function update(address: BookingAddress, edit: EditBooking): Promise<Booking> {
    const upsert = edit(await callGetBooking(address));
    return changeOnce({
      address,
      send: () => callUpsertBooking(upsert),
      isDone: (stored) => isSameBooking(stored, upsert.input.data),
    });
  }

  async function write(businessId: string, bookingId: string | undefined, send: () => Promise<Booking>) {
    try {
      const saved = await send();
      putSavedBooking(queryClient, businessId, saved);
      refreshBookings(queryClient, saved.bookingId);
      return saved;
    } catch (failure) {
      // It may have been done after all, or refused because somebody else was quicker.
      if (findBrokenRule(failure) === undefined) refreshBookings(queryClient, bookingId);
      throw failure;
    }
  }

  const setStatus = (address: BookingAddress, status: BOOKING_STATUS, send: () => Promise<Booking>) =>
    write(address.businessId, address.bookingId, () =>
      changeOnce({ address, send, isDone: (stored) => stored.status === status }),
    );

  /** It decides on the deposit that came with the booking, too. */
  async function decide(
    decision: BookingDecision,
    status: BOOKING_STATUS,
    send: typeof callMerchantRejectBooking,
  ) {
    try {
      return await setStatus(decision, status, () => send(decision));
    } finally {
      refreshAfterPayments(queryClient, []);
    }
  }

  async function cancelVisit(visit: BookingCancellation): Promise<Booking> {
    const stored = await callGetBooking(visit);
    if (isMoved(visit, stored)) {
      putSavedBooking(queryClient, visit.businessId, stored);
      refreshBookings(queryClient, visit.bookingId);
      throw new Error(i18next.t("AppointmentChangedMeanwhile"));
    }
    const cancelled = await setStatus(visit, BOOKING_STATUS.CANCELLED, () => callDeleteBooking(visit));
    // The deposit of a request is rejected with it.
    if (cancelled.payments?.length) refreshAfterPayments(queryClient, []);
    return cancelled;
  }

  async function removeBlocker(blocker: BookingCancellation): Promise<Booking> {
    const { businessId, branchId, bookingId, type } = blocker;
    const gone = { businessId, branchId, bookingId, type, status: BOOKING_STATUS.CANCELLED };
    const takeAsGone = (failure: unknown) => (isNotFound(failure) ? gone : Promise.reject(failure));
    try {
      const removed = await settleWrite<Booking>(
        () => callDeleteBooking(blocker).catch(takeAsGone),
        () => callGetBooking(blocker).then(() => undefined, takeAsGone),
      );
      dropBooking(queryClient, businessId, bookingId);
      return removed;
    } finally {
      refreshBookings(queryClient);
    }
  }

  return {
    createBooking(draft: BookingDraft): Promise<Booking> {
      const knownIds = new Set(listCachedBookings(queryClient, draft).map(({ bookingId }) => bookingId));
      return write(draft.businessId, undefined, () =>
        addOnce({ ...draft, knownIds, sentAt: nowInSeconds() }),
      );
    },
    /** Reads the booking at `address`, and may write it to another branch. */
    updateBooking: (address: BookingAddress, edit: EditBooking): Promise<Booking> =>
      write(address.businessId, address.bookingId, () => update(address, edit)),
    confirmBooking: (decision: BookingDecision) =>
      decide(decision, BOOKING_STATUS.CONFIRMED, callMerchantConfirmBooking),
    rejectBooking: (decision: BookingDecision) =>
      decide(decision, BOOKING_STATUS.CANCELLED, callMerchantRejectBooking),
    cancelBooking: (booking: BookingCancellation) =>
      booking.type === EVENT_TYPE.Blocker ? removeBlocker(booking) : cancelVisit(booking),
  };
}

const createAddOnce = (update: (address: BookingAddress, edit: EditBooking) => Promise<Booking>) =>
  createSingleWrite<NewBooking, Booking>({
    isRetry: ({ draftId, input, sentAt }, earlier) =>
      (draftId !== undefined && draftId === earlier.draftId) ||
      (isSameBooking(input.data, earlier.input.data) && sentAt - earlier.sentAt <= CLOCK_TOLERANCE),
    async send({ businessId, branchId, input }, made) {
      if (!made) return callUpsertBooking({ businessId, branchId, input });
      // Written again as it is, it would tell the customer a second time.
      if (isSameBooking(made, input.data)) return made;
      const { bookingId } = made;
      const address = { businessId, branchId: made.branchId ?? branchId, bookingId };
      const options = { ...input.options, operation: BOOKING_OPERATION.UPDATE };
      return update(address, ({ status, payments }) => {
        const data = { ...input.data, bookingId, status, payments };
        return { businessId, branchId, input: { data, options } };
      });
    },
    async findDone({ businessId, branchId, input: { data }, sentAt, knownIds }) {
      const period = { fromDateTime: data.startTime, toDateTime: data.startTime };
      const candidates = await fetchAllBookingPages({ businessId, branchId, ...period });
      return candidates.find(
        (stored) =>
          !knownIds.has(stored.bookingId) &&
          (stored.createdAt ?? 0) >= sentAt - CLOCK_TOLERANCE &&
          isSameBooking(stored, data),
      );
    },
  });

/** Sent twice, a change would stand twice in the history, and the customer would be told twice. */
function createChangeOnce() {
  const unsettledIds = new Set<string>();
  return async ({ address, send, isDone }: BookingChange): Promise<Booking> => {
    async function findDone() {
      const stored = await callGetBooking(address);
      return isDone(stored) ? stored : undefined;
    }
    try {
      const done = unsettledIds.has(address.bookingId) ? await findDone() : undefined;
      const saved = done ?? (await settleWrite(send, findDone));
      unsettledIds.delete(address.bookingId);
      return saved;
    } catch (failure) {
      if (failure instanceof OutcomeUnknown || isAnswerLost(failure)) unsettledIds.add(address.bookingId);
      throw failure;
    }
  };
}

/** A colleague may have found the customer another time or member, and told her. */
const isMoved = (shown: Partial<Booking>, stored: Booking) =>
  shown.startTime !== stored.startTime ||
  shown.branchId !== stored.branchId ||
  String(shown.staffIds ?? []) !== String(stored.staffIds ?? []);

/** Whether time, branch, staff, customers and services are the same. */
export const isSameVisit = (one: Partial<Booking>, other: Partial<Booking>) =>
  describeVisit(one) === describeVisit(other);

const isSameBooking = (one: Partial<Booking>, other: Partial<Booking>) => describe(one) === describe(other);

/** Everything that a form can change. */
function describe(booking: Partial<Booking>): string {
  const { subType, status, attendanceStatus, title, note, rrule, fullDay } = booking;
  const plain = [subType, status, attendanceStatus, title, note, rrule, fullDay].map(
    (value) => value || null,
  );
  const { reminder, customAttributes = {} } = booking;
  return JSON.stringify([describeVisit(booking), plain, reminder?.remindBefore, customAttributes]);
}

function describeVisit({
  startTime,
  endTime,
  branchId,
  staffIds = [],
  customers = [],
  cart,
}: Partial<Booking>) {
  const people = customers.map(({ customerId, name, phoneNo, email }) => [customerId, name, phoneNo, email]);
  const services = cart?.items?.map(({ id, variantId, duration }) => [id, variantId, duration]) ?? [];
  return JSON.stringify([startTime, endTime, branchId, staffIds, people, services]);
}
