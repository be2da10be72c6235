/*
 * Builds translation keys from a notification's type and fills them with values from its data.
 * Types that are not known skip the translation.
 */
import type { TFunction } from "i18next";
import type { AppNotification } from "../../../contracts/records/AppNotification.ts";
import { logger } from "../../core/logging/logger.ts";
import { isKnownNotificationType } from "../../core/notifications/notificationTypes.ts";

/** These say in other words what a member did for a customer. */
const TOLD_OF_MEMBERS = ["NEW_BOOKING", "EDITED_BOOKING", "CANCEL_BOOKING"] as const;

/** The title and the text of a notification. Kinds that this dashboard does not know bring their own. */
export function describeNotification(t: TFunction, notification: AppNotification) {
  const { type, data, messageTitle, messageBody } = notification;
  // An empty title gives way to the type, so that the row still has something to show.
  if (!isKnownNotificationType(type)) return { title: messageTitle || type || "", body: messageBody ?? "" };

  const createdBy = data?.event?.createdBy;
  // NEW_BOOKING by "weiling" gets the _MERCHANT texts; by "customer", or with nobody named, it
  // gets the plain ones.
  const ofMember = TOLD_OF_MEMBERS.find((told) => told === type && createdBy && createdBy !== "customer");
  const values = getNotificationTextParams(data);
  if (ofMember)
    return { title: t(`${ofMember}_MERCHANT_Title`), body: t(`${ofMember}_MERCHANT_Body`, values) };
  return { title: t(`${type}_Title`), body: t(`${type}_Body`, values) };
}

/**
 * Several names are joined, so Cut and Wash become "Cut, Wash". Data of an unexpected shape is
 * logged and yields no values, and the notification is still described.
 */
function getNotificationTextParams(data: AppNotification["data"]) {
  try {
    const items = data?.event?.cart?.items;
    return {
      customerName: data?.customers?.map(({ customerName }) => customerName).join(", "),
      serviceName: Array.isArray(items) ? items.map(({ label }) => label).join(", ") : undefined,
      bookingId: data?.event?.bookingId,
      errorMessage: data?.errorMessage,
    };
  } catch (failure) {
    logger.error("Error extracting notification body parameters:", failure);
    return {};
  }
}
