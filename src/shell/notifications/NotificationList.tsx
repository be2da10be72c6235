/*
 * Lists the notifications, or says that there are none, and opens the page behind the one that is
 * pressed. The createdAt value serves as identity throughout: it makes the row's key, finds the
 * pressed notification again and is what the caller is told.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { Item } from "react-stately/Item";
import type { AppNotification } from "../../../contracts/records/AppNotification.ts";
import { buildAppointmentDetailsLink } from "../../core/addresses/appointmentLinks.ts";
import { EmptyState } from "../../design-system/display/EmptyState.tsx";
import { SelectableList } from "../../design-system/lists/SelectableList.tsx";
import { describeNotification } from "./describeNotification.ts";
import { NotificationItem } from "./NotificationItem.tsx";
import { useReadLink } from "./useReadLink.ts";

export interface NotificationListProps {
  notifications: AppNotification[];
  /** Called with the `createdAt` of a notification, before the page opens that it is about. */
  onNotificationClick: (id: number | undefined) => void;
}

export function NotificationList({ notifications, onNotificationClick }: NotificationListProps) {
  const { t } = useTranslation();
  const openNotification = useOpenNotification();
  if (notifications.length === 0) {
    return <EmptyState>{t("NoFieldd", { field: t("Notifications") })}</EmptyState>;
  }
  return (
    <SelectableList
      aria-label={t("Notifications")}
      showDivider
      items={notifications}
      onAction={(key) => {
        // The key comes back as the text given to Item below, so createdAt is turned into text
        // here too: the number 1700000000 is not strictly equal to "1700000000".
        const notification = notifications.find(({ createdAt }) => String(createdAt) === key);
        if (notification === undefined) return;
        onNotificationClick(notification.createdAt);
        openNotification(notification);
      }}
    >
      {(notification) => {
        // The label puts the unread state into words: "Unread: title. body" for an unread row,
        // "title. body" for a read one.
        const { title, body } = describeNotification(t, notification);
        return (
          <Item
            key={String(notification.createdAt)}
            textValue={title}
            aria-label={`${notification.read ? "" : `${t("Unread")}: `}${title}. ${body}`}
          >
            <NotificationItem notification={notification} />
          </Item>
        );
      }}
    </SelectableList>
  );
}

/** Leads to what a notification is about, if the member may see it. A link out of the dashboard counts as none. */
function useOpenNotification(): (notification: AppNotification) => void {
  const navigate = useNavigate();
  const readLink = useReadLink();
  return ({ deepLink, data }) => {
    const bookingId = data?.event?.bookingId;
    // The order is the preference: the notification's own link first, then the details of its
    // appointment if it names a booking.
    const links = [deepLink, bookingId && buildAppointmentDetailsLink({ id: bookingId })];
    // The first link that leads inside wins. If deepLink leads elsewhere, the appointment is tried
    // next; if neither fits, the press opens no page, though the caller has been told of it.
    const page = links.map(readLink).find((link) => link?.isInside);
    if (page) void navigate(page.address);
  };
}
