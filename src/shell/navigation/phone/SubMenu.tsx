/*
 * Draws the entries of a group as a list that floats by its tile during a long press. It has no
 * handlers of its own: LongPressSubMenu follows the finger from the tile, measures the rows
 * through rowsRef and hands back the one to highlight.
 */
import clsx from "clsx";
import type { RefObject } from "react";
import { useOverlayPosition } from "react-aria/useOverlayPosition";
import { createPortal } from "react-dom";
import { useTranslation } from "react-i18next";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { findAppLayout } from "../../../design-system/overlays/appLayout.ts";
import { OVERLAY_Z_INDEX } from "../../../design-system/tokens/OVERLAY_Z_INDEX.ts";
import { InlineText } from "../../../design-system/typography/InlineText.tsx";
import { describeNavItem } from "../describeNavItem.ts";
import type { NavItem } from "../NavItem.ts";
import styles from "./SubMenu.module.css";

export interface SubMenuProps {
  subItems: readonly NavItem[];
  /** The row under the finger, or -1. */
  highlighted: number;
  tileRef: RefObject<HTMLElement | null>;
  /**
   * Filled here and read by LongPressSubMenu, which uses the index of a child as the index in
   * subItems. The list therefore needs exactly one child for each entry, in the same order.
   */
  rowsRef: RefObject<HTMLUListElement | null>;
}

/** Lies above the tile, or below it where there is no room. */
export function SubMenu({ subItems, highlighted, tileRef, rowsRef }: SubMenuProps) {
  const { t } = useTranslation();
  const { overlayProps } = useOverlayPosition({
    targetRef: tileRef,
    overlayRef: rowsRef,
    placement: "top",
    offset: 8,
  });
  // The portal takes the list out of the tile's own boxes, which could clip it. The hook's style
  // holds the position, so the z-index is merged into it and does not replace it.
  return createPortal(
    <ul
      ref={rowsRef}
      {...overlayProps}
      className={styles.menu}
      style={{ ...overlayProps.style, zIndex: OVERLAY_Z_INDEX.appPopover }}
    >
      {subItems.map((item, row) => {
        const { path, label, iconKey } = describeNavItem(item, t);
        return (
          <li key={path} className={clsx(styles.row, row === highlighted && styles.highlighted)}>
            <Icon iconName={iconKey} size="small" />
            <InlineText>{label}</InlineText>
          </li>
        );
      })}
    </ul>,
    findAppLayout(),
  );
}
