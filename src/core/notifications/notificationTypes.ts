import { NOTIFICATION_TYPES, type NotificationType } from "../../../contracts/notifications.ts";

/** The others have no texts and no icon of their own. */
export const isKnownNotificationType = (type: string | undefined): type is NotificationType =>
  NOTIFICATION_TYPES.some((known) => known === type);
