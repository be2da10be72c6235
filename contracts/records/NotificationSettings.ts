/** What a member can choose to hear of, in the order in which it is offered. The misspelling is on the wire. */
export const NOTIFICATION_EVENT_TYPE = [
  "NEW_BOOKING",
  "EDITED_BOOKING",
  "CANCEL_BOOKING",
  "CONFIRM_ATTENDANCE",
  "BOOKING_PENDING_APPROVAL",
  "BOOKING_CONFIRMED",
  "BOOKING_CONFIRMED_WITH_PAYMENT",
  "BOOKINT_PAYMENT_FAILED",
  "BOOKING_REJECTED",
] as const;
export type NOTIFICATION_EVENT_TYPE = (typeof NOTIFICATION_EVENT_TYPE)[number];

/** How one member hears about bookings. Empty before the first save. */
export interface NotificationSettings {
  businessId?: string;
  userId?: string;
  /** The device that sent the last write. */
  deviceId?: string;
  emailNotification?: boolean;
  emailNotificationAddress?: string;
  enableNotificationSound?: boolean;
  /** A missing event or channel is wanted. */
  preferences?: Partial<Record<NOTIFICATION_EVENT_TYPE, { push?: boolean; email?: boolean }>>;
  oneSignalSubscriptions?: PushRegistration[];
  /** Registrations of the earlier web-push system. */
  subscriptions?: Record<string, unknown>;
  migratedToOneSignal?: boolean;
  /** A registration sends the push user id here, a removal the subscription id. */
  oneSignalUserId?: string;
  oneSignalEnabled?: boolean;
  enableNotification?: boolean;
}

export interface PushRegistration {
  subscriptionId?: string;
  isSubscribed?: boolean;
  /** Such as "ios", "android", "web" or "macos". */
  deviceType?: string;
  deviceName?: string;
  deviceModel?: string;
  deviceOs?: string;
  platform?: "native" | "web";
  /** Unix seconds. */
  lastActive?: number;
}
