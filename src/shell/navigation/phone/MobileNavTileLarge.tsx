/*
 * Draws one entry of the drawer and hands its href back on a click. It keeps no state; selection
 * and entries come in as props, so the same tile serves the main list and the lists below it.
 */
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import type { PageIcon } from "../../../core/addresses/RouteMeta.ts";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { InlineText } from "../../../design-system/typography/InlineText.tsx";
import type { NavItem } from "../NavItem.ts";
import type { NavSelection } from "../resolveSelectedNavItem.ts";
import styles from "./mobileNavTile.module.css";

/**
 * More dots would not say more: they hint at entries and do not count them.
 */
const MOST_DOTS = 4;

export interface MobileNavTileLargeProps extends NavSelection {
  label: string;
  href: string;
  iconKey: PageIcon | undefined;
  newFeature: boolean;
  subItems: readonly NavItem[] | undefined;
  onClick: (href: string) => void;
}

/** An entry of the drawer. The dots at its foot say that there is more behind it. */
export function MobileNavTileLarge(props: MobileNavTileLargeProps) {
  const { label, href, iconKey, newFeature, subItems = [], onClick } = props;
  // At /customers/list the first comparison marks Contacts in the list of its group, the second
  // marks Customers in the main list.
  const isSelected = href === props.selectedSubMenuItem || href === props.selectedMenuItem;
  // The settings are listed by getSettingsNavItems and not by subItems, so their tile gets the
  // full four. Otherwise 2 entries give 2 dots, 7 give 4, and none gives an empty string.
  const dots = href === ROUTES.SETTINGS ? MOST_DOTS : Math.min(subItems.length, MOST_DOTS);
  return (
    <button
      type="button"
      className={styles.large}
      aria-current={isSelected ? "page" : undefined}
      onClick={() => onClick(href)}
    >
      <Icon iconName={iconKey} variant={isSelected ? "solid" : "outline"} />
      <InlineText $preset="subtitle" $clampTextRow={2} className={styles.label}>
        {label}
      </InlineText>
      {newFeature && <span className={styles.newDot} />}
      <span aria-hidden className={styles.dots}>
        {"•".repeat(dots)}
      </span>
    </button>
  );
}
