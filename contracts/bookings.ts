// The values that bookings carry on the wire.

export const BOOKING_STATUS = {
  CONFIRMED: "CONFIRMED",
  CANCELLED: "CANCELLED",
  PENDING_BILLPLZ_PAYMENT: "PENDING_BILLPLZ_PAYMENT",
  PENDING_CUSTOM_PAYMENT: "PENDING_CUSTOM_PAYMENT",
} as const;
export type BOOKING_STATUS = keyof typeof BOOKING_STATUS;

export const ATTENDANCE_STATUS = {
  ATTENDED: "ATTENDED",
  NO_SHOW: "NO_SHOW",
  CONFIRMED_ATTENDING: "CONFIRMED_ATTENDING",
} as const;
export type ATTENDANCE_STATUS = keyof typeof ATTENDANCE_STATUS;

export const EVENT_TYPE = { Blocker: "Blocker", Appointment: "Appointment", Class: "Class" } as const;
export type EVENT_TYPE = keyof typeof EVENT_TYPE;

export const BOOKING_TYPE = {
  AdminBooking: "AdminBooking",
  CustomerBooking: "CustomerBooking",
  PersonalBlocker: "PersonalBlocker",
  BranchBlocker: "BranchBlocker",
} as const;
export type BOOKING_TYPE = keyof typeof BOOKING_TYPE;

export const BOOKING_OPERATION = {
  CONFIRM_ATTENDANCE: "CONFIRM_ATTENDANCE",
  CANCEL: "CANCEL",
  UPDATE: "UPDATE",
  ADD: "ADD",
  MERCHANT_CONFIRM: "MERCHANT_CONFIRM",
  /** Spelled this way on the wire. */
  MERCHAT_REJECT: "MERCHAT_REJECT",
} as const;
export type BOOKING_OPERATION = keyof typeof BOOKING_OPERATION;

/** The codes with which the bookings service refuses a write, by the rule that it breaks. */
export const BOOKING_RULE = {
  INVALID: 1000,
  INVALID_BRANCH: 1001,
  INVALID_SERVICE: 1002,
  INVALID_STARTTIME: 1003,
  INVALID_ENDTIME: 1004,
  INVALID_DURATION: 1005,
  PAST_BOOKING_DATE: 1011,
  NEXT_AVAILABLE_BOOKING_GAP: 1012,
  SERVICE_SLOT_FULL: 1013,
  BRANCH_SLOT_FULL: 1014,
  BRANCH_SLOT_FULL_BLOCKER: 1015,
  MEMBER_NOT_AVAILABLE: 1016,
  SERVICE_QUALIFIED_MEMBER_NOT_AVAILABLE: 1017,
  BRANCH_OUT_OF_HOURS: 1018,
} as const;
export type BOOKING_RULE = keyof typeof BOOKING_RULE;
