/*
 * Puts the inbox into a drawer, with InboxHead as its header and InboxList as its body. The tab
 * and the notification center are held here and handed to both, so a tab chosen in the head
 * changes the list, and a refresh acts on the data that the list shows.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../design-system/buttons/IconButton.tsx";
import { Drawer } from "../../design-system/overlays/Drawer.tsx";
import type { ShellOverlayProps } from "../frame/overlays/ShellOverlays.ts";
import { InboxHead, type InboxTab } from "./InboxHead.tsx";
import { InboxList } from "./InboxList.tsx";
import { useNotificationCenter } from "./useNotificationCenter.ts";

/** The inbox on phones. */
export function NotificationDrawer(props: ShellOverlayProps) {
  const { t } = useTranslation();
  const [tab, setTab] = useState<InboxTab>("notifications");
  const center = useNotificationCenter();
  return (
    <Drawer
      {...props}
      header={
        <InboxHead tab={tab} onTabChosen={setTab} center={center}>
          <IconButton
            iconName="settings"
            aria-label={t("NotificationsSettings")}
            onPress={center.navigateToSettings}
          />
        </InboxHead>
      }
    >
      <InboxList tab={tab} center={center} />
    </Drawer>
  );
}
