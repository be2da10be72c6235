/*
 * Sends booking reads and writes to the bookings service and hands back plain answers. Each
 * request goes through `bookingsApi` with headers awaited from `getAuthHeaders`, and `takeBody`
 * turns the response into its body. Upserts, decisions and cancellations all end in `putBooking`,
 * a single PUT address where `options.operation` says what is meant. A single booking, read or
 * written, also passes `takeBooking`, so its caller gets a record with an id or an exception.
 */
import { BOOKING_OPERATION, EVENT_TYPE } from "../../../contracts/bookings.ts";
import type { ListAnswer, ListKey, ListRequest } from "../../../contracts/lists.ts";
import type { Booking, BookingWriteEnvelope } from "../../../contracts/records/Booking.ts";
import type {
  AvailableSlots,
  AvailableSlotsRequest,
  BookingWithPayments,
  SlotAvailabilityCheckRequest,
  SlotAvailabilityCheckResult,
} from "../../../contracts/services/BookingsService.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { readAllPages } from "../../core/services/readAllPages.ts";
import { bookingsApi } from "../../core/services/serviceClients.ts";
import { MissingAnswer, takeBody } from "../../core/services/takeAnswer.ts";

export interface BranchAddress {
  businessId: string;
  branchId: string;
}

export interface BookingAddress extends BranchAddress {
  bookingId: string;
}

export interface BookingUpsert extends BranchAddress {
  input: BookingWriteEnvelope;
}

export interface BookingDecision extends BookingAddress {
  notifyCustomer?: boolean;
}

/** The place and time are those that the screen shows. */
export type BookingCancellation = BookingDecision &
  Pick<Booking, "rrule" | "type" | "startTime" | "staffIds">;

/**
 * The address is part of the request itself, so it also travels in the body of the list reads.
 */
type BookingsRequest = ListRequest & BranchAddress;

export const BOOKINGS_PAGE_SIZE = 500;

/** For `toDateTime`: beyond any booking. */
export const NO_END = 1_111_111_111_111;

/** In seconds: the length of a checked slot without an end. */
export const DEBUG_SLOT_DEFAULT_DURATION = 3600;

/**
 * Reads one page. The ids stand both in the path and in the body, because the whole request is
 * sent as the body.
 */
export const callGetBookings = async (request: BookingsRequest): Promise<ListAnswer<Booking>> =>
  takeBody(
    bookingsApi.POST("/b/{businessId}/branch/{branchId}/bookings", {
      params: { path: { businessId: request.businessId, branchId: request.branchId } },
      body: request,
      headers: await getAuthHeaders(),
    }),
  );

/**
 * `pagination` is left out of the parameter because it is set here anew for each page: the size
 * stays 500 and only the key of the last record read moves on.
 */
export const fetchAllBookingPages = (request: Omit<BookingsRequest, "pagination">): Promise<Booking[]> =>
  readAllPages<Booking, ListKey>((lastEvaluatedKey) =>
    callGetBookings({ ...request, pagination: { pageSize: BOOKINGS_PAGE_SIZE, lastEvaluatedKey } }),
  );

/**
 * Unlike the other list read, this path names neither business nor branch; the service learns them
 * from the body alone.
 */
export const callListRecurringEvents = async (request: BookingsRequest): Promise<{ result: Booking[] }> =>
  takeBody(bookingsApi.POST("/recurringEvents", { body: request, headers: await getAuthHeaders() }));

type BookingRead = BookingAddress & { recurring?: boolean };

export const callGetBooking = async (request: BookingRead): Promise<Booking> =>
  (await callGetBookingWithPayments(request)).booking;

/**
 * `recurring` goes out as the text "true" or "false", and leaving it out means "false".
 */
export async function callGetBookingWithPayments(request: BookingRead): Promise<BookingWithPayments> {
  const { businessId, branchId, bookingId, recurring } = request;
  const call = bookingsApi.GET("/b/{businessId}/branch/{branchId}/bookings/{bookingId}", {
    params: { path: { businessId, branchId, bookingId }, query: { recurring: recurring ? "true" : "false" } },
    headers: await getAuthHeaders(),
  });
  const answer = await takeBody(call);
  // The order matters: the checked record overrides the one from the spread, and the rest of the
  // answer stays as it came.
  return { ...answer, booking: takeBooking(answer) };
}

/**
 * What remains beside `input` is the address for the path.
 */
export function callUpsertBooking({ input: { data, options }, ...place }: BookingUpsert): Promise<Booking> {
  const isBlocker = data.type === EVENT_TYPE.Blocker;
  // The flag stands after the spread, so it wins over the caller's: `{ operation: "ADD",
  // notifyCustomer: true }` leaves as `{ operation: "ADD", notifyCustomer: false }` for a blocker.
  // Other types keep their options untouched.
  return putBooking(place, { data, options: isBlocker ? { ...options, notifyCustomer: false } : options });
}

export const callMerchantConfirmBooking = (decision: BookingDecision): Promise<Booking> =>
  putOperation(BOOKING_OPERATION.MERCHANT_CONFIRM, decision, { type: EVENT_TYPE.Appointment });

export const callMerchantRejectBooking = (decision: BookingDecision): Promise<Booking> =>
  putOperation(BOOKING_OPERATION.MERCHAT_REJECT, decision, { type: EVENT_TYPE.Appointment });

/** An appointment stays, as a cancelled one; a blocker is gone for good. */
export const callDeleteBooking = ({ type, rrule, ...decision }: BookingCancellation): Promise<Booking> =>
  putOperation(BOOKING_OPERATION.CANCEL, decision, { type, rrule });

/**
 * Asks by business only in the path; anything narrower has to be in the request.
 */
export const callGetAvailableSlots = async (
  businessId: string,
  request: AvailableSlotsRequest,
): Promise<AvailableSlots> =>
  takeBody(
    bookingsApi.POST("/business/{businessId}/book/slots", {
      params: { path: { businessId } },
      body: request,
      headers: await getAuthHeaders(),
    }),
  );

export const callDebugSlotAvailability = async (check: {
  businessId: string;
  input: SlotAvailabilityCheckRequest;
}): Promise<SlotAvailabilityCheckResult> =>
  takeBody(
    bookingsApi.POST("/business/{businessId}/book/debug-slot-availability", {
      params: { path: { businessId: check.businessId } },
      body: check.input,
      headers: await getAuthHeaders(),
    }),
  );

/**
 * Picks just the ids and the flag out of the decision, so the start time and staff of a
 * cancellation are not sent. What the service should know beyond the ids must come in `fields`. A
 * missing `notifyCustomer` counts as false: nobody is notified unless the caller says so.
 */
const putOperation = (
  operation: BOOKING_OPERATION,
  { businessId, branchId, bookingId, notifyCustomer = false }: BookingDecision,
  fields: Partial<Booking>,
) =>
  putBooking(
    { businessId, branchId },
    { data: { businessId, bookingId, ...fields }, options: { notifyCustomer, operation } },
  );

async function putBooking({ businessId, branchId }: BranchAddress, body: BookingWriteEnvelope) {
  const call = bookingsApi.PUT("/b/{businessId}/branch/{branchId}/bookings", {
    params: { path: { businessId, branchId } },
    body,
    headers: await getAuthHeaders(),
  });
  return takeBooking(await takeBody(call));
}

/**
 * An answer can arrive without the record, or with one that lacks an id. Both throw here, before a
 * caller could put such a record into a cache under no id.
 */
function takeBooking({ booking }: { booking?: Booking }): Booking {
  if (!booking?.bookingId) throw new MissingAnswer("The service has answered without the booking");
  return booking;
}
