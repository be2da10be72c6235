import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useAppContext } from "../../core/session/AppContext.ts";
import { IconButton } from "../../design-system/buttons/IconButton.tsx";
import { Drawer } from "../../design-system/overlays/Drawer.tsx";
import { MenuButton } from "../../design-system/popovers/MenuButton.tsx";
import { PillTabs } from "../../design-system/tabs/PillTabs.tsx";
import type { ShellOverlayProps } from "../frame/overlays/ShellOverlays.ts";
import { AnnouncementList } from "./announcements/AnnouncementList.tsx";
import { useBroadcasts } from "./announcements/useBroadcasts.ts";
import styles from "./inbox.module.css";
import { NotificationList } from "./NotificationList.tsx";
import { useNotificationCenter } from "./useNotificationCenter.ts";

/** The inbox on phones. */
export function NotificationDrawer(props: ShellOverlayProps) {
  const { t } = useTranslation();
  const [tab, setTab] = useState<"notifications" | "announcements">("notifications");
  const { allAnnouncements } = useBroadcasts({ merchantId: useAppContext().business?.businessId });
  const center = useNotificationCenter();
  return (
    <Drawer
      {...props}
      header={
        <div className={styles.header}>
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
          <div className={styles.tools}>
            <IconButton
              iconName="settings"
              aria-label={t("NotificationsSettings")}
              onPress={center.navigateToSettings}
            />
            <IconButton
              iconName="reload"
              aria-label={t("Refresh")}
              $isLoading={center.isNotificationsFetching}
              onPress={() => void center.refresh()}
            />
            <MenuButton
              items={center.getDropdownItems()}
              minWidth={200}
              placement="bottom left"
              trigger={
                <IconButton
                  iconName="moreHorizontal"
                  aria-label={t("More")}
                  $isLoading={center.isMarkingAllAsRead || center.isAchievingAll}
                />
              }
            />
          </div>
        </div>
      }
    >
      {tab === "notifications" ? (
        <NotificationList
          notifications={center.notifications}
          onNotificationClick={center.handleNotificationClick}
        />
      ) : (
        <AnnouncementList announcements={allAnnouncements} />
      )}
    </Drawer>
  );
}
