import type {
  ATTENDANCE_STATUS,
  BOOKING_OPERATION,
  BOOKING_STATUS,
  BOOKING_TYPE,
  EVENT_TYPE,
} from "../bookings.ts";
import type { CATALOGUE_TYPE } from "../catalogue.ts";
import type { PAYMENT_PURPOSE } from "../payments.ts";
import type { CustomAttributes } from "./CustomAttributeValue.ts";
import type { CustomerMessage } from "./CustomerMessage.ts";
import type { Price } from "./Price.ts";

/** An appointment, or time that a member or a branch cannot be booked. */
export interface Booking {
  /** "create" on a record that is not saved yet. */
  bookingId: string;
  businessId?: string;
  branchId?: string;
  type?: EVENT_TYPE;
  subType?: BOOKING_TYPE;
  status?: BOOKING_STATUS;
  attendanceStatus?: ATTENDANCE_STATUS;
  startTime?: number;
  endTime?: number;
  /** ISO 8601. */
  totalDuration?: string;
  timeZone?: string;
  title?: string;
  note?: string;
  fullDay?: boolean;
  /** RFC 5545 rule of a repeating blocker; an empty text or "none" repeats nothing. */
  rrule?: string;
  reminder?: {
    /** "none" or the ISO 8601 duration before the start. */
    remindBefore?: string;
    /** Worked out by the service. */
    remindAt?: number;
  };
  customers?: BookingCustomer[];
  customerIds?: string[];
  staffs?: BookingStaff[];
  staffIds?: string[];
  /** The members that the customer asked for. */
  requestedStaffIds?: string[];
  cart?: BookingCart;
  customAttributes?: CustomAttributes;
  payments?: BookingPaymentRef[];
  audit?: BookingAuditEntry[];
  messages?: CustomerMessage[];
  /** "old" marks a booking of the older format. */
  source?: string;
  createdAt?: number;
  createdBy?: string;
  updatedAt?: number;
  /** A member's user id, or "customer". */
  updatedBy?: string;
}

export interface BookingCustomer {
  customerId?: string;
  name?: string;
  email?: string;
  phoneNo?: string;
  /** Where some stored records keep the number. */
  phone?: string;
  isGuest?: boolean;
  birthday?: number | null;
  birthdayMonthDay?: string;
  tags?: string[];
}

export interface BookingStaff {
  staffId: string;
  name?: string;
  assignedAt?: number;
  /** A member's user id, "customer" or "bot". */
  assignedBy?: string;
}

interface BookingCart {
  items?: BookingCartItem[];
  itemIds?: string[];
}

export interface BookingCartItem {
  /** The service's id. */
  id: string;
  label?: string;
  variantId?: string;
  variantName?: string;
  price?: Price;
  /** ISO 8601. */
  duration?: string;
  type?: CATALOGUE_TYPE;
  slotCount?: number;
  quantity?: number;
  colorCode?: string;
  note?: string;
}

export interface BookingPaymentRef {
  id: string;
  purpose?: PAYMENT_PURPOSE;
  createdAt?: number;
  /** For how many of its guests it has paid. One if missing. */
  places?: number;
  /** What it paid for, whatever is booked later. If missing, it is older: its items say what it sold. */
  covers?: CoveredService[];
}

/** A service that was sold. Without an id, one was left out at the till, and is settled as well. */
export interface CoveredService extends Partial<ServiceChoice> {
  /** The booked service that this settles, if it is another one. */
  insteadOf?: ServiceChoice;
  /** The guest of a class who paid for herself alone, by her customer's id, or by her number if she has no record. */
  guestId?: string;
}

export type ServiceChoice = Pick<BookingCartItem, "id" | "variantId">;

export interface BookingAuditEntry {
  action: BOOKING_OPERATION;
  /** A member's user id, or "customer". */
  updatedBy?: string;
  updatedAt?: number;
  changes?: { attr: string; old?: unknown; new?: unknown }[];
}

/** The body of every booking write. */
export interface BookingWriteEnvelope {
  /** Whole for "ADD" and "UPDATE", else only what names the booking. */
  data: Partial<Booking>;
  options: {
    notifyCustomer?: boolean;
    operation: BOOKING_OPERATION;
    /** Save although a scheduling rule is broken. */
    bypassWarning?: boolean;
  };
}
