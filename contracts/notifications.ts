// The values that notifications carry on the wire.

export const NOTIFICATION_TYPES = [
  "TEST",
  "NEW_BOOKING",
  "EDITED_BOOKING",
  "CANCEL_BOOKING",
  "BOOKING_PENDING_APPROVAL",
  "BOOKING_APPROVED",
  "BOOKING_REJECTED",
  "BOOKING_PAYMENT_FAILED",
  "ERROR_WHATSAPP",
  "ERROR_GENERIC",
] as const;
export type NotificationType = (typeof NOTIFICATION_TYPES)[number];

/** A change of the marks that notifications carry. Notifications are named by their `createdAt`. */
export type NotificationAction =
  | { operationId: "markAllAsRead" }
  /** Archived ones are listed no more. */
  | { operationId: "archivedAll" }
  | { operationId: "setRead"; notificationTimestamp: number[] };
