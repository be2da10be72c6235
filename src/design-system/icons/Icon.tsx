/*
 * Draws an icon by pointing into a shared sprite, where each name has an outline and a solid form
 * with "-fill" at its end. Size and colour come from classes, and the drawing is hidden from
 * screen readers.
 */
import { ICON_NAMES, ICON_SPRITE } from "virtual:icon-sprite";
import clsx from "clsx";
import type { CSSProperties } from "react";
import colors from "../typography/colorTheme.module.css";
import type { TextColorTheme } from "../typography/TextColorTheme.ts";
import type { IconName } from "./ICON_REGISTRY.ts";
import styles from "./Icon.module.css";
import { type IconSize, sizeClass } from "./iconSize.ts";

export type IconProps = {
  iconName?: IconName;
  size?: IconSize;
  downSize?: boolean;
  variant?: "outline" | "solid";
  color?: TextColorTheme;
  style?: CSSProperties;
};

const REGISTERED: ReadonlySet<string | undefined> = new Set(ICON_NAMES);

export function Icon({ iconName, size, downSize, variant, color, style }: IconProps) {
  // A missing name is not in the set either, so both cases draw nothing and leave no gap.
  if (!REGISTERED.has(iconName)) return null;
  return (
    <svg
      aria-hidden
      className={clsx(
        styles.icon,
        sizeClass(size, downSize),
        color && colors[color],
        iconName === "dockToRight" && styles.turned,
      )}
      style={style}
      viewBox="0 0 256 256"
    >
      <use href={`${ICON_SPRITE}#${iconName}${variant === "solid" ? "-fill" : ""}`} />
    </svg>
  );
}
