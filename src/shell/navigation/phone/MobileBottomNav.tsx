/*
 * Puts the bar and the drawer together and picks what the drawer shows. Whether it is open, which
 * group was chosen and whether the settings are shown come from the app store, so the bar's
 * button, the long-press lists and the tiles steer one drawer without handing props to each other.
 * The props go through to the footer.
 */
import { useTranslation } from "react-i18next";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { Drawer } from "../../../design-system/overlays/Drawer.tsx";
import { DrawerMobileContent } from "../../../design-system/overlays/DrawerMobileContent.tsx";
import styles from "./MobileBottomNav.module.css";
import { MobileBottomNavBar } from "./MobileBottomNavBar.tsx";
import { MobileDrawerFooter, type MobileDrawerFooterProps } from "./MobileDrawerFooter.tsx";
import { MobileDrawerNavList } from "./MobileDrawerNavList.tsx";
import { MobileSubMenuDrawer } from "./MobileSubMenuDrawer.tsx";

export type MobileBottomNavProps = MobileDrawerFooterProps;

/** The way through the dashboard on small screens: a bar at the foot of every page, and a drawer with the rest. */
export function MobileBottomNav(props: MobileBottomNavProps) {
  const { t } = useTranslation();
  const isOpen = useAppStore((state) => state.isBottomNavOpen);
  const setOpen = useAppStore((state) => state.onIsBottomNavOpenUpdated);
  // The main list needs both: no chosen group and no settings. If a group is chosen while the
  // settings are on, the settings win.
  const group = useAppStore((state) => state.selectedBottomNavGroup);
  // The side bar of larger screens reads the same view.
  const isInSettings = useAppStore((state) => state.sideNavView === "settings");
  return (
    <div className={styles.layer}>
      <MobileBottomNavBar />
      <Drawer
        isOpen={isOpen}
        setOpen={setOpen}
        aria-label={t("Menu")}
        footer={<MobileDrawerFooter {...props} />}
      >
        <DrawerMobileContent>
          {group === null && !isInSettings ? (
            <MobileDrawerNavList />
          ) : (
            <MobileSubMenuDrawer showSettingsSubMenu={isInSettings} />
          )}
        </DrawerMobileContent>
      </Drawer>
    </div>
  );
}
