import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { LinkButton } from "../../../design-system/buttons/LinkButton.tsx";
import { MenuButton } from "../../../design-system/popovers/MenuButton.tsx";
import { PopoverCard } from "../../../design-system/popovers/PopoverCard.tsx";
import { PillTabs } from "../../../design-system/tabs/PillTabs.tsx";
import { AnnouncementList } from "../../notifications/announcements/AnnouncementList.tsx";
import { useBroadcasts } from "../../notifications/announcements/useBroadcasts.ts";
import { NotificationList } from "../../notifications/NotificationList.tsx";
import { useNotificationCenter } from "../../notifications/useNotificationCenter.ts";
import styles from "./inbox.module.css";

/** What the member was told, and what the maker announces. */
export function NotificationInboxPopover() {
  const { t } = useTranslation();
  const [tab, setTab] = useState<"notifications" | "announcements">("notifications");
  const { allAnnouncements } = useBroadcasts({ merchantId: useAppContext().business?.businessId });
  const center = useNotificationCenter();
  const isWriting = center.isMarkingAllAsRead || center.isAchievingAll;
  return (
    <PopoverCard className={styles.inbox}>
      <div className={styles.head}>
        <PillTabs
          size="small"
          aria-label={t("Notifications")}
          items={[
            { id: "notifications", i18nLabel: "Notifications" },
            { id: "announcements", i18nLabel: "Announcements" },
          ]}
          selectedItem={tab}
          onItemSelected={setTab}
        />
        <IconButton
          $size="small"
          iconName="reload"
          aria-label={t("Refresh")}
          $isLoading={center.isNotificationsFetching || isWriting}
          onPress={() => void center.refresh()}
        />
        <MenuButton
          items={center.getDropdownItems()}
          minWidth={200}
          placement="bottom left"
          trigger={
            <IconButton
              $size="small"
              iconName="moreHorizontal"
              aria-label={t("More")}
              $isLoading={isWriting}
            />
          }
        />
      </div>
      {tab === "announcements" ? (
        <div className={styles.list}>
          <AnnouncementList announcements={allAnnouncements} />
        </div>
      ) : (
        <>
          <div className={styles.list}>
            <NotificationList
              notifications={center.notifications}
              onNotificationClick={center.handleNotificationClick}
            />
          </div>
          <div className={styles.foot}>
            <LinkButton $size="small" onPress={center.handleMarkAllAsRead}>
              {t("MarkAllAsRead")}
            </LinkButton>
            <LinkButton $size="small" onPress={center.navigateToSettings}>
              {t("ViewAll")}
            </LinkButton>
          </div>
        </>
      )}
    </PopoverCard>
  );
}
