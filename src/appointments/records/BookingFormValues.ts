import { BOOKING_TYPE, EVENT_TYPE } from "../../../contracts/bookings.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import type { FormEdit } from "../../design-system/forms/useRecordForm.ts";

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
  /** By the person. Until then it follows the services. */
  isEndSet?: boolean;
}

export interface BookingFormValues extends DeviceBooking {
  /** "yyyy-MM-dd" in the booking's time zone. */
  dateStr?: string;
  slot?: BookingSlot;
  /** The same for every try to save one new booking, so that a lost answer does not make two of it. */
  draftId?: string;
}

/** What was typed, and what it was made on. It goes along from the calendar's editor to a booking's page. */
export type BegunBooking = Pick<FormEdit<BookingFormValues>, "values" | "before">;

export const NEW_BOOKING_ID = "create";

export const isNewBooking = ({ bookingId }: Pick<Booking, "bookingId">): boolean =>
  bookingId === NEW_BOOKING_ID;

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
  type: EVENT_TYPE.Appointment,
  subType: BOOKING_TYPE.AdminBooking,
};
