/** What a member is told. */
export interface AppNotification {
  notificationId?: string;
  /** Unix seconds; no two notifications of a member have the same. */
  createdAt?: number;
  /** One of NOTIFICATION_TYPES, or a kind that this dashboard does not know yet. */
  type?: string;
  read?: boolean;
  /** The page that a click opens. */
  deepLink?: string;
  /** Shown for kinds without texts of their own. */
  messageTitle?: string;
  messageBody?: string;
  data?: {
    customers?: { customerName?: string }[];
    /** `createdBy` is "customer" or the id of a member. */
    event?: { bookingId?: string; createdBy?: string; cart?: { items?: { label?: string }[] } };
    errorMessage?: string;
  };
}
