/*
 * Fills an InboxRow from a notification, with the title and body that describeNotification words
 * for it.
 */
import { useTranslation } from "react-i18next";
import type { AppNotification } from "../../../contracts/records/AppNotification.ts";
import { Text } from "../../design-system/typography/Text.tsx";
import { describeNotification } from "./describeNotification.ts";
import { InboxRow } from "./InboxRow.tsx";
import { NotificationTypeIcon } from "./NotificationTypeIcon.tsx";

export interface NotificationItemProps {
  notification: AppNotification;
}

export function NotificationItem({ notification }: NotificationItemProps) {
  const { t } = useTranslation();
  const { title, body } = describeNotification(t, notification);
  // A notification without a read flag counts as unread. The createdAt value is handed on
  // unconverted, so it has to be in Unix seconds, as InboxRow expects.
  return (
    <InboxRow
      isUnread={!notification.read}
      icon={<NotificationTypeIcon type={notification.type} size="small" />}
      title={title}
      since={notification.createdAt}
    >
      <Text>{body}</Text>
    </InboxRow>
  );
}
