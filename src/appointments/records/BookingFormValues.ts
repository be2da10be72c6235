import { BOOKING_OPERATION, BOOKING_TYPE, EVENT_TYPE } from "../../../contracts/bookings.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";

/** A booking with what only this device knows of it. None of that is ever sent. */
export interface DeviceBooking extends Booking {
  /** Tells the occurrences of a repeating blocker apart. */
  displayId?: string;
  stackOrder?: number;
  /** "hydrated" once it is open in the editor. */
  hydrationState?: "dehydrated" | "hydrated";
  columnIndex?: number;
  totalColumns?: number;
}

/** Unix seconds. Once there is a date, only their times of day count, and how many days lie between them. */
export interface BookingSlot {
  startTime: number | null;
  endTime: number | null;
}

export interface BookingFormValues extends DeviceBooking {
  /** "yyyy-MM-dd" in the booking's time zone. */
  dateStr?: string;
  slot?: BookingSlot;
  operation?: BOOKING_OPERATION;
  /** Null or missing until the person has been asked. */
  notifyCustomer?: boolean | null;
  bypassWarning?: boolean;
  /** The same for every try to save one new booking, so that a lost answer does not make two of it. */
  draftId?: string;
}

export const NEW_BOOKING_ID = "create";

export const EMPTY_EVENT_FORM_VALUES: BookingFormValues = {
  hydrationState: "dehydrated",
  customerIds: [],
  customers: [],
  cart: { items: [], itemIds: [] },
  staffIds: [],
  staffs: [],
  slot: { startTime: null, endTime: null },
  fullDay: false,
  bookingId: NEW_BOOKING_ID,
  operation: BOOKING_OPERATION.ADD,
  type: EVENT_TYPE.Appointment,
  subType: BOOKING_TYPE.AdminBooking,
};
