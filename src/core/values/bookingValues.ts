// What the dashboard makes of the values that bookings carry.
import { ATTENDANCE_STATUS, type BOOKING_TYPE, EVENT_TYPE } from "../../../contracts/bookings.ts";

/** The time badge of a booking's tile. */
export const BOOKING_RECENCY = { NEW: "NEW", PAST: "PAST", REGULAR: "REGULAR" } as const;
/**
 * Made from the keys, so it fits the values only while each value is spelled like its key.
 */
export type BOOKING_RECENCY = keyof typeof BOOKING_RECENCY;

/**
 * The Record needs an entry for every BOOKING_TYPE: a type added to the contract does not compile
 * until it is given an event type here.
 */
export const BOOKING_TYPE_TO_EVENT_TYPE: Readonly<Record<BOOKING_TYPE, EVENT_TYPE>> = {
  AdminBooking: EVENT_TYPE.Appointment,
  CustomerBooking: EVENT_TYPE.Appointment,
  PersonalBlocker: EVENT_TYPE.Blocker,
  BranchBlocker: EVENT_TYPE.Blocker,
};

/**
 * "as const" keeps each value, colour and icon name as a literal type and makes the list
 * read-only.
 */
export const ATTENDANCE_STATUS_OPTIONS = [
  { value: ATTENDANCE_STATUS.ATTENDED, i18nLabel: "ATTENDED", color: "success", iconName: "attended" },
  { value: ATTENDANCE_STATUS.NO_SHOW, i18nLabel: "NO_SHOW", color: "danger", iconName: "absent" },
  {
    value: ATTENDANCE_STATUS.CONFIRMED_ATTENDING,
    i18nLabel: "CONFIRMED_ATTENDING",
    color: "warning",
    iconName: "confirmAttending",
  },
] as const;
