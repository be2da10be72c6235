/*
 * Lists the entries of the current menu and settles what a click on one does. The entries come
 * from useSideNavItems, the selection is worked out from the address, branch and view, and the
 * remaining state and actions come from the app store. A click either switches to the settings or
 * goes to the store, whose answer says whether and where to navigate.
 */
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate } from "react-router";
import { useShallow } from "zustand/react/shallow";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { useStableCallback } from "../../../design-system/behaviour/useStableCallback.ts";
import { getNavPath, isNavGroup, type NavItem } from "../NavItem.ts";
import { resolveSelectedNavItem } from "../resolveSelectedNavItem.ts";
import { SideNavItem } from "./SideNavItem.tsx";
import styles from "./sideNav.module.css";
import { useSideNavItems } from "./useSideNavItems.ts";

/** What the other entries are told, so that they are not drawn anew with every page. */
const NOT_SELECTED = { selectedMenuItem: null, selectedSubMenuItem: null };

export function SideNavMenu() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { pathname } = useLocation();
  const items = useSideNavItems();
  // The selector builds a new object at each call. useShallow compares its fields instead, so that
  // only a changed field counts as a change.
  const { view, branchId, isOpen, expandedMenuItem, ...actions } = useAppStore(
    useShallow((state) => ({
      view: state.sideNavView,
      branchId: state.currBranch?.branchId,
      isOpen: state.isSideNavOpen,
      expandedMenuItem: state.expandedMenuItem,
      showView: state.onSideNavViewUpdated,
      toggleGroup: state.onExpandedMenuItemToggle,
      clickTile: state.onSideNavTileClicked,
    })),
  );
  const selection = resolveSelectedNavItem(pathname, branchId, view);

  // SideNavItem is memoized, and a handler that was new at each render would defeat that.
  const open = useStableCallback((item: NavItem, path: string) => {
    if (path === ROUTES.SETTINGS) {
      actions.showView("settings");
      void navigate(ROUTES.ALL_SETTINGS);
      return;
    }
    const isGroup = isNavGroup(item);
    // Only a click on the group's own tile unfolds it. With "/a" unfolded, a click on group "/a"
    // toggles nothing, one on group "/b" toggles "/b", and one on "/b/c" inside it toggles
    // nothing.
    if (isGroup && path === getNavPath(item) && path !== expandedMenuItem) actions.toggleGroup(path);
    const answer = actions.clickTile({ navItem: path, isNavGroup: isGroup });
    // The address comes from the answer, which need not be the path that was clicked.
    if (answer.shouldNavigate) void navigate(answer.path);
  });

  return (
    <nav aria-label={t("Menu")}>
      <ul className={styles.items}>
        {items.map((item) => (
          <li key={item.href}>
            <SideNavItem
              {...(selection.selectedMenuItem === getNavPath(item) ? selection : NOT_SELECTED)}
              item={item}
              isNavBarExpanded={isOpen}
              expandedMenuItem={expandedMenuItem}
              onOpen={open}
              onExpandToggle={actions.toggleGroup}
            />
          </li>
        ))}
      </ul>
    </nav>
  );
}
