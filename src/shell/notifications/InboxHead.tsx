/*
 * Draws the top of the inbox: the tabs, any extra buttons of the caller, a refresh button and a
 * menu of further actions. It keeps no state: the chosen tab belongs to the caller, and the
 * actions and their progress come from center.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { IconButton, type IconButtonProps } from "../../design-system/buttons/IconButton.tsx";
import { MoreMenu } from "../../design-system/popovers/MoreMenu.tsx";
import { PillTabs } from "../../design-system/tabs/PillTabs.tsx";
import styles from "./inbox.module.css";
import type { useNotificationCenter } from "./useNotificationCenter.ts";

export type InboxTab = "notifications" | "announcements";

export interface InboxHeadProps {
  tab: InboxTab;
  onTabChosen: (tab: InboxTab) => void;
  /**
   * Passed in instead of calling the hook here, so that the head and the list below it can share
   * one result, as they do in NotificationDrawer.
   */
  center: ReturnType<typeof useNotificationCenter>;
  buttonSize?: IconButtonProps["$size"];
  /** More buttons. */
  children?: ReactNode;
}

export function InboxHead({ tab, onTabChosen, center, buttonSize, children }: InboxHeadProps) {
  const { t } = useTranslation();
  // Either of the two bulk actions shows both the refresh button and the menu as loading. A plain
  // fetch shows only on the refresh button.
  const isWriting = center.isMarkingAllAsRead || center.isAchievingAll;
  return (
    <div className={styles.header}>
      <PillTabs
        size="small"
        aria-label={t("Notifications")}
        items={[
          { id: "notifications", i18nLabel: "Notifications" },
          { id: "announcements", i18nLabel: "Announcements" },
        ]}
        selectedItem={tab}
        onItemSelected={onTabChosen}
      />
      <div className={styles.tools}>
        {children}
        <IconButton
          $size={buttonSize}
          iconName="reload"
          aria-label={t("Refresh")}
          $isLoading={center.isNotificationsFetching || isWriting}
          onPress={() => void center.refresh()}
        />
        <MoreMenu items={center.getDropdownItems()} $size={buttonSize} $isLoading={isWriting} />
      </div>
    </div>
  );
}
