/*
 * Draws one menu entry: an icon tile while the bar is closed, a labelled tile while it is open,
 * and below that the sub-entries if this is the unfolded group. Clicks on the tile and on a
 * sub-entry both go up through onOpen, and the caller decides where they lead.
 */
import { memo } from "react";
import { useTranslation } from "react-i18next";
import { describeNavItem } from "../describeNavItem.ts";
import { isNavGroup, type NavItem } from "../NavItem.ts";
import type { NavSelection } from "../resolveSelectedNavItem.ts";
import { SideNavIconTile } from "./SideNavIconTile.tsx";
import { SideNavSubTile } from "./SideNavSubTile.tsx";
import { SideNavTile } from "./SideNavTile.tsx";
import styles from "./sideNav.module.css";

export interface SideNavItemProps extends NavSelection {
  item: NavItem;
  isNavBarExpanded: boolean;
  /**
   * Path of the unfolded group, or null. It is one value, so groups with different paths cannot be
   * unfolded together.
   */
  expandedMenuItem: string | null;
  onOpen: (item: NavItem, path: string) => void;
  onExpandToggle: (path: string) => void;
}

/** An entry of the bar, with what is in it while it is the unfolded group. */
export const SideNavItem = memo(function SideNavItem(props: SideNavItemProps) {
  const { item, isNavBarExpanded, expandedMenuItem, onOpen, onExpandToggle, ...selection } = props;
  const { t } = useTranslation();
  const { path, ...looks } = describeNavItem(item, t);
  // The sub-entries use this handler too: the caller then gets the group as item but the
  // sub-entry's path, and can tell the two kinds of click apart by comparing them.
  const onClick = (clickedPath: string) => onOpen(item, clickedPath);
  const tile = { ...looks, href: path, selectedMenuItem: selection.selectedMenuItem, onClick };
  if (!isNavBarExpanded) return <SideNavIconTile {...tile} />;

  // An entry that is no group stays flat even if its path equals the stored one.
  const isExpanded = isNavGroup(item) && expandedMenuItem === path;
  return (
    <>
      <SideNavTile
        {...tile}
        isExpanded={isExpanded}
        onExpandToggle={isNavGroup(item) ? () => onExpandToggle(path) : undefined}
      />
      {isExpanded && (
        <ul className={styles.subItems}>
          {item.subItems?.map((subItem) => {
            const { path: subPath, label, newFeature } = describeNavItem(subItem, t);
            return (
              <li key={subPath}>
                <SideNavSubTile
                  href={subPath}
                  label={label}
                  newFeature={newFeature}
                  selectedSubMenuItem={selection.selectedSubMenuItem}
                  onClick={onClick}
                />
              </li>
            );
          })}
        </ul>
      )}
    </>
  );
});
