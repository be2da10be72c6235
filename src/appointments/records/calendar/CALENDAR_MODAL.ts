/** The overlays of the calendar page; each has a flag in its store. */
export const CALENDAR_MODAL = {
  EDIT_EVENT: "edit-event",
  CREATE_CUSTOMER: "create-customer",
  MOBILE_FILTER: "mobile-filter",
  MONTH_EVENTS: "month-events",
  CALENDAR_SETTINGS: "calendar-settings",
  PROMPT_NOTIFY_CUSTOMER: "prompt-notify-customer",
  DELETE_BOOKING: "delete-booking",
  CHECKOUT_BOOKING: "checkout-booking",
  HISTORY_BOOKING: "history-booking",
  SHARE_BOOKING: "share-booking",
  CONTACT: "contact",
  EVENT_CREATION_WARNING: "event-creation-warning",
  MERCHANT_APPROVE: "merchant-approve",
  MERCHANT_REJECT: "merchant-reject",
  DEBUG_SLOT_AVAILABILITY: "debug-slot-availability",
} as const;
/**
 * The union of the values, such as "edit-event", not of the keys. CalendarState keys
 * displayedModals by it, so a new entry above also needs a flag wherever that record is built in
 * full.
 */
export type CALENDAR_MODAL = (typeof CALENDAR_MODAL)[keyof typeof CALENDAR_MODAL];
