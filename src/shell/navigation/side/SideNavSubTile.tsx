/*
 * Draws one sub-entry as a link with a marker, its label and, for a new feature, a badge.
 */
import clsx from "clsx";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { InlineText } from "../../../design-system/typography/InlineText.tsx";
import { NavLink } from "./NavLink.tsx";
import styles from "./sideNav.module.css";

export interface SideNavSubTileProps {
  label: string;
  href: string;
  newFeature: boolean;
  selectedSubMenuItem: string | null;
  onClick: (href: string) => void;
}

/** An entry of the unfolded group. */
export function SideNavSubTile(props: SideNavSubTileProps) {
  const { label, href, newFeature, selectedSubMenuItem, onClick } = props;
  // The paths must be equal in full: with "/a/b" selected, a tile for "/a" is not marked. Null,
  // which entries outside the selection are given, marks no tile. The result sets both the look
  // and isCurrent, so they agree.
  const isSelected = selectedSubMenuItem === href;
  return (
    <NavLink
      href={href}
      onClick={onClick}
      isCurrent={isSelected}
      className={clsx(styles.subTile, isSelected && styles.selectedSub)}
    >
      <span className={styles.marker} />
      <InlineText $preset="pLarge" className={styles.label}>
        {label}
      </InlineText>
      {newFeature && <Badge preset="new" i18nLabel="New" iconName={undefined} size="xsmall" />}
    </NavLink>
  );
}
