/*
 * Lists the quick actions that `useQuickAddActions` leaves for the member, and opens the page of
 * the one chosen. The phone's menu and the drawer are separate pieces of state, so a choice has to
 * close both, or one would stay above the new page.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { useAppStore } from "../../core/session/AppContext.ts";
import { ActionItem } from "../../design-system/display/actions/ActionItem.tsx";
import { Drawer } from "../../design-system/overlays/Drawer.tsx";
import { DrawerMobileContent } from "../../design-system/overlays/DrawerMobileContent.tsx";
import type { ShellOverlayProps } from "../frame/overlays/ShellOverlays.ts";
import { useQuickAddActions } from "./useQuickAddActions.ts";

export function QuickAddDrawer(props: ShellOverlayProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const setMenuOpen = useAppStore((state) => state.onIsBottomNavOpenUpdated);
  return (
    <Drawer {...props} header={t("QuickActions")} drawerHeight={0.7}>
      <DrawerMobileContent>
        {useQuickAddActions().map(({ href, i18nLabel, iconName }) => (
          <ActionItem
            key={href}
            iconName={iconName}
            title={t(i18nLabel)}
            onClick={() => {
              // The navigation is not awaited, so the menu and the drawer begin to close without
              // waiting for the page.
              void navigate(href);
              setMenuOpen(false);
              props.setOpen(false);
            }}
          />
        ))}
      </DrawerMobileContent>
    </Drawer>
  );
}
