/*
 * Shows the member's inbox in a card with two parts chosen by a tab, and offers marking all as
 * read and the way to the settings. The chosen tab lives here, and the head and the list both
 * follow it. A single notification center is handed to both and also serves the two buttons below.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { LinkButton } from "../../../design-system/buttons/LinkButton.tsx";
import { PopoverCard } from "../../../design-system/popovers/PopoverCard.tsx";
import { InboxHead, type InboxTab } from "../../notifications/InboxHead.tsx";
import { InboxList } from "../../notifications/InboxList.tsx";
import { useNotificationCenter } from "../../notifications/useNotificationCenter.ts";
import styles from "./inbox.module.css";

/** What the member was told, and what the maker announces. */
export function NotificationInboxPopover() {
  const { t } = useTranslation();
  // Kept only while the popover is mounted, so a freshly mounted one starts on the notifications.
  const [tab, setTab] = useState<InboxTab>("notifications");
  const center = useNotificationCenter();
  return (
    <PopoverCard className={styles.inbox}>
      <InboxHead tab={tab} onTabChosen={setTab} center={center} buttonSize="small" />
      <div className={styles.list}>
        <InboxList tab={tab} center={center} />
      </div>
      {tab === "notifications" && (
        <div className={styles.foot}>
          <LinkButton $size="small" onPress={center.handleMarkAllAsRead}>
            {t("MarkAllAsRead")}
          </LinkButton>
          <LinkButton $size="small" onPress={center.navigateToSettings}>
            {t("ViewAll")}
          </LinkButton>
        </div>
      )}
    </PopoverCard>
  );
}
