/*
 * Shows the drawer below its main list: the entries of the chosen group, or the settings with one
 * more level under them. A tap on a group changes the selection in the store, which brings the
 * next list; a tap on a page asks the store whether and where to navigate.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { useShallow } from "zustand/react/shallow";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { getSettingsNavItems } from "../getSettingsNavItems.ts";
import { useNavItemFilter } from "../useNavItemFilter.ts";
import styles from "./MobileBottomNav.module.css";
import { MobileNavGrid } from "./MobileNavGrid.tsx";
import { useMobileNavItems } from "./useMobileNavItems.ts";

export interface MobileSubMenuDrawerProps {
  /** The settings in place of the group that was chosen in the main menu. */
  showSettingsSubMenu?: boolean;
}

export function MobileSubMenuDrawer({ showSettingsSubMenu = false }: MobileSubMenuDrawerProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { filterNavItems } = useNavItemFilter();
  const mainItems = useMobileNavItems();
  // The selector builds a new object on each run. useShallow compares its fields and keeps the old
  // object while they are equal; without it each run would look like a change and draw again.
  const { branchId, group, subGroup, ...actions } = useAppStore(
    useShallow((state) => ({
      branchId: state.currBranch?.branchId,
      group: state.selectedBottomNavGroup,
      subGroup: state.selectedBottomNavSubGroup,
      chooseGroup: state.setSelectedBottomNavGroup,
      chooseSubGroup: state.setSelectedBottomNavSubGroup,
      showView: state.onSideNavViewUpdated,
      clickTile: state.onBottomNavTileClicked,
    })),
  );
  // A group that is missing from the member's menu gives an empty list, with Back still above it.
  const items = showSettingsSubMenu
    ? filterNavItems(getSettingsNavItems(branchId, subGroup))
    : (mainItems.find(({ href }) => href === group)?.subItems ?? []);

  function goBack() {
    // Inside Personal the first press ends here and shows all settings; the next one goes on to
    // the main menu.
    if (showSettingsSubMenu && subGroup !== null) return actions.chooseSubGroup(null);
    // Both are needed, because the main list shows when no group is chosen and the view is not the
    // settings.
    actions.chooseGroup(null);
    actions.showView("main");
  }

  function open(tilePath: string, isGroup: boolean) {
    // The router is not asked here, so the page behind the drawer stays.
    if (isGroup) return actions.chooseSubGroup(tilePath);
    const { shouldNavigate, path } = actions.clickTile(tilePath, false);
    if (shouldNavigate) void navigate(path);
  }

  return (
    <>
      <SolidButton $size="small" $color="subtle" iconName="back" className={styles.back} onPress={goBack}>
        {t("Back")}
      </SolidButton>
      <MobileNavGrid items={items} onOpen={open} />
    </>
  );
}
