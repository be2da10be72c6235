/*
 * Shows the list for the chosen tab: all announcements, or the notifications that center already
 * holds.
 */
import { useAppContext } from "../../core/session/AppContext.ts";
import { AnnouncementList } from "./announcements/AnnouncementList.tsx";
import { useBroadcasts } from "./announcements/useBroadcasts.ts";
import type { InboxHeadProps } from "./InboxHead.tsx";
import { NotificationList } from "./NotificationList.tsx";

export type InboxListProps = Pick<InboxHeadProps, "tab" | "center">;

export function InboxList({ tab, center }: InboxListProps) {
  // This runs on both tabs, because a hook may not stand behind the condition below. The id is
  // undefined as long as there is no business.
  const { allAnnouncements } = useBroadcasts({ merchantId: useAppContext().business?.businessId });
  if (tab === "announcements") return <AnnouncementList announcements={allAnnouncements} />;
  return (
    <NotificationList
      notifications={center.notifications}
      onNotificationClick={center.handleNotificationClick}
    />
  );
}
