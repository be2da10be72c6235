/*
 * Draws one entry of the bar and hands its href back on a click; what then happens is up to the
 * bar.
 */
import type { PageIcon } from "../../../core/addresses/RouteMeta.ts";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { InlineText } from "../../../design-system/typography/InlineText.tsx";
import styles from "./mobileNavTile.module.css";

export interface MobileNavTileSmallProps {
  label: string;
  href: string;
  iconKey: PageIcon | undefined;
  selectedMenuItem: string | null;
  onClick: (href: string) => void;
}

/** An entry of the bar. */
export function MobileNavTileSmall(props: MobileNavTileSmallProps) {
  const { label, href, iconKey, selectedMenuItem, onClick } = props;
  // One comparison is enough, as the bar has no tiles for entries inside groups. A null, when no
  // entry holds the address, leaves each tile unmarked.
  const isSelected = selectedMenuItem === href;
  return (
    <button
      type="button"
      className={styles.small}
      aria-current={isSelected ? "page" : undefined}
      onClick={() => onClick(href)}
    >
      <Icon
        iconName={iconKey}
        variant={isSelected ? "solid" : "outline"}
        color={isSelected ? "brand" : "default"}
      />
      <InlineText $preset="subtitle" $clampTextRow={2} className={styles.label}>
        {label}
      </InlineText>
    </button>
  );
}
