/*
 * Draws a top-level entry with icon, label and, where they apply, a badge and a chevron button.
 * The link and the chevron are siblings, so a press on one is not a press on the other: the link
 * reports through onClick, the chevron through onExpandToggle.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { InlineText } from "../../../design-system/typography/InlineText.tsx";
import { NavLink } from "./NavLink.tsx";
import type { SideNavTileProps } from "./SideNavTileProps.ts";
import styles from "./sideNav.module.css";

export interface SideNavGroupTileProps extends SideNavTileProps {
  /** Only groups have one. */
  onExpandToggle: (() => void) | undefined;
  /**
   * Chooses the chevron's direction and its spoken label, no more: the sub-entries themselves are
   * drawn by SideNavItem, below this tile.
   */
  isExpanded: boolean;
}

/** An entry of the open bar. */
export function SideNavTile(props: SideNavGroupTileProps) {
  const { label, href, iconKey, newFeature, selectedMenuItem, onClick, onExpandToggle, isExpanded } = props;
  const { t } = useTranslation();
  // One comparison drives the tile's class, the link's isCurrent and the icon's variant and
  // colour, so they change together. A group is marked when selectedMenuItem is its own path.
  const isSelected = selectedMenuItem === href;
  return (
    <div className={clsx(styles.tile, isSelected && styles.selected)}>
      <NavLink href={href} onClick={onClick} isCurrent={isSelected} className={styles.open}>
        <Icon
          iconName={iconKey}
          variant={isSelected ? "solid" : "outline"}
          color={isSelected ? "brand" : "default"}
        />
        <InlineText $preset="pLarge" className={styles.label}>
          {label}
        </InlineText>
      </NavLink>
      {newFeature && <Badge preset="new" i18nLabel="New" iconName={undefined} size="xsmall" />}
      {onExpandToggle && (
        <IconButton
          $size="small"
          iconName={isExpanded ? "chevronUp" : "chevronDown"}
          aria-label={`${t(isExpanded ? "Collapse" : "Expand")} ${label}`}
          className={styles.expand}
          onPress={onExpandToggle}
        />
      )}
    </div>
  );
}
