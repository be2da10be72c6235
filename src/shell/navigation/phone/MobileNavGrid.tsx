/*
 * Lays out entries as large tiles, for the main list of the drawer as well as for the lists below
 * it. It does not decide what opening means: a tap reports the path and whether the entry is a
 * group, and the caller acts on it. A long press on a group goes past onOpen, since its list
 * navigates by itself.
 */
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { describeNavItem } from "../describeNavItem.ts";
import { isNavGroup, type NavItem } from "../NavItem.ts";
import { resolveSelectedNavItem } from "../resolveSelectedNavItem.ts";
import { LongPressSubMenu } from "./LongPressSubMenu.tsx";
import styles from "./MobileBottomNav.module.css";
import { MobileNavTileLarge } from "./MobileNavTileLarge.tsx";

export interface MobileNavGridProps {
  items: readonly NavItem[];
  onOpen: (path: string, isGroup: boolean) => void;
}

export function MobileNavGrid({ items, onOpen }: MobileNavGridProps) {
  const { t } = useTranslation();
  const { pathname } = useLocation();
  const branchId = useAppStore((state) => state.currBranch?.branchId);
  // Worked out once for the whole grid; each tile compares its own path with the result.
  const selection = resolveSelectedNavItem(pathname, branchId);
  return (
    <div className={styles.grid}>
      {items.map((item) => {
        // The path is taken out because the tile knows it as href; the rest is spread onto the
        // tile as it is.
        const { path, ...looks } = describeNavItem(item, t);
        const tile = (
          <MobileNavTileLarge
            key={path}
            {...looks}
            {...selection}
            href={path}
            subItems={item.subItems}
            onClick={() => onOpen(path, isNavGroup(item))}
          />
        );
        return isNavGroup(item) ? (
          <LongPressSubMenu key={path} subItems={item.subItems ?? []}>
            {tile}
          </LongPressSubMenu>
        ) : (
          tile
        );
      })}
    </div>
  );
}
