/*
 * Draws the bar with up to four entries and a button that opens and closes the drawer. A tap on a
 * tile goes straight to the entry's own address, also for a group, while a long press on a group
 * offers what is in it. The tiles take their mark from the address, not from the last tap.
 */
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate } from "react-router";
import { ROUTE_METADATA } from "../../../core/addresses/ROUTE_METADATA.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { isNavGroup } from "../NavItem.ts";
import { resolveSelectedNavItem } from "../resolveSelectedNavItem.ts";
import { LongPressSubMenu } from "./LongPressSubMenu.tsx";
import styles from "./MobileBottomNav.module.css";
import { MobileNavTileSmall } from "./MobileNavTileSmall.tsx";
import { useMobileNavItems } from "./useMobileNavItems.ts";

const PLACES = 4;

/** The first entries of the menu, at the thumb; the rest is in the drawer. */
export function MobileBottomNavBar() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { pathname } = useLocation();
  const isDrawerOpen = useAppStore((state) => state.isBottomNavOpen);
  const setDrawerOpen = useAppStore((state) => state.onIsBottomNavOpenUpdated);
  // An entry inside a group marks the group: at /appointments/table the result is the tile of
  // /appointments.
  const { selectedMenuItem } = resolveSelectedNavItem(pathname);
  // The cut comes after the filter, so an entry that the member may not see gives its place to the
  // next one.
  const items = useMobileNavItems().slice(0, PLACES);
  return (
    <nav aria-label={t("Menu")} className={styles.bar}>
      {items.map((item) => {
        // The short label is for the narrow tiles; a route without one shows its full label.
        const { labelKey, shortLabelKey = labelKey, iconKey } = ROUTE_METADATA[item.href];
        const tile = (
          <MobileNavTileSmall
            key={item.href}
            label={t(shortLabelKey)}
            href={item.href}
            iconKey={iconKey}
            selectedMenuItem={selectedMenuItem}
            onClick={(path) => void navigate(path)}
          />
        );
        // The key stands on the tile and on the wrapper, because either can be the outermost
        // element of the list.
        return isNavGroup(item) ? (
          <LongPressSubMenu key={item.href} subItems={item.subItems ?? []}>
            {tile}
          </LongPressSubMenu>
        ) : (
          tile
        );
      })}
      <IconButton
        iconName="moreHorizontal"
        aria-label={t("More")}
        className={styles.more}
        onPress={() => setDrawerOpen(!isDrawerOpen)}
      />
    </nav>
  );
}
