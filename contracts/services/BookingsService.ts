import type { ListAnswer, ListRequest } from "../lists.ts";
import type { Booking, BookingWriteEnvelope } from "../records/Booking.ts";
import type { Payment } from "../records/Payment.ts";
import type { CapacityCalls } from "./HomeCalls.ts";

export interface BookingWithPayments {
  booking: Booking;
  /** Its deposits and sales. */
  payments?: Payment[];
}

export interface AvailableSlotsRequest {
  /** The booking that is being moved, which does not stand in its own way; "create" for a new one. */
  bookingId?: string;
  businessId: string;
  serviceIds?: string[];
  /** How many places the booking needs. */
  slotRequested?: number;
  branchId: string;
  membersRequested?: string[];
  timeZone: string;
  /** 00:00 of the day in that zone. */
  fromDate: number;
  /** ISO 8601. */
  duration: string;
}

export interface AvailableSlots {
  slots?: { slots?: { start?: number; end?: number }[] }[];
}

export interface SlotAvailabilityCheckRequest {
  branchId: string;
  startTime: number;
  endTime: number;
  serviceIds?: string[];
  memberIds?: string[];
}

export interface SlotAvailabilityCheckResult {
  available: boolean;
  reasons?: { code: string; message: string; details?: { blockerBookingIds?: string[] } }[];
  recommendations?: string[];
  debugInfo?: unknown;
}

export interface BookingsService extends CapacityCalls {
  "/b/{businessId}/branch/{branchId}/bookings": {
    post: { body: ListRequest; answer: ListAnswer<Booking> };
    put: { body: BookingWriteEnvelope; answer: { booking: Booking } };
  };
  "/b/{businessId}/branch/{branchId}/bookings/{bookingId}": {
    get: { query: { recurring: "true" | "false" }; answer: BookingWithPayments };
  };
  /** The repeating blockers that may occur in the period, each once, with its rule. */
  "/recurringEvents": { post: { body: ListRequest; answer: { result: Booking[] } } };
  "/business/{businessId}/book/slots": { post: { body: AvailableSlotsRequest; answer: AvailableSlots } };
  "/business/{businessId}/book/debug-slot-availability": {
    post: { body: SlotAvailabilityCheckRequest; answer: SlotAvailabilityCheckResult };
  };
}
