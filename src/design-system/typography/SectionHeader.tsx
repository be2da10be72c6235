/*
 * Draws the head of a section: icon, title and hotspot in a row, actions beside them and a
 * description below. The preset of the title decides three things at once: its looks, the size of
 * the icon and the heading level told to assistive technology. An iconSlot that is null or
 * undefined gives way to the icon.
 */
import type { CSSProperties, ReactNode } from "react";
import type { IconName } from "../icons/ICON_REGISTRY.ts";
import { Icon } from "../icons/Icon.tsx";
import type { IconSize } from "../icons/iconSize.ts";
import styles from "./SectionHeader.module.css";
import { Text } from "./Text.tsx";
import type { TextColorTheme } from "./TextColorTheme.ts";
import type { TextPreset } from "./textAttributes.ts";

export type SectionHeaderProps = {
  children?: ReactNode;
  $preset?: TextPreset;
  $colorTheme?: TextColorTheme;
  iconName?: IconName;
  /** Any element in place of the icon. */
  iconSlot?: ReactNode;
  /** Stands right after the title. */
  hotspot?: ReactNode;
  actions?: ReactNode;
  description?: ReactNode;
  padding?: CSSProperties["paddingInline"];
};

/**
 * Presets not listed, such as the usual h3, give undefined and leave the size to Icon.
 */
const ICON_SIZE: Partial<Record<TextPreset, IconSize>> = {
  h0: "large",
  h1: "large",
  "receipt-big": "large",
  h4: "small",
  h5: "small",
  subtitle: "small",
  pLarge: "small",
  "receipt-small": "small",
  p: "xsmall",
  pSmall: "xsmall",
};

export function SectionHeader({
  children,
  $preset = "h3",
  $colorTheme = "neutral",
  iconName,
  iconSlot,
  hotspot,
  actions,
  description,
  padding,
}: SectionHeaderProps) {
  return (
    <div className={styles.header}>
      <div className={styles.row} style={{ paddingInline: padding }}>
        <div className={styles.title}>
          {iconSlot ?? <Icon iconName={iconName} size={ICON_SIZE[$preset]} color="default" />}
          <Text $preset={$preset} $colorTheme={$colorTheme} role="heading" aria-level={headingLevel($preset)}>
            {children}
          </Text>
          {hotspot}
        </div>
        {actions && <div className={styles.actions}>{actions}</div>}
      </div>
      {description && <Text>{description}</Text>}
    </div>
  );
}

/** A section of usual size comes right below the page's title. */
function headingLevel(preset: TextPreset): number {
  // Presets that are not h and a digit, such as subtitle, count as 3.
  const size = Number(/^h(\d)$/.exec(preset)?.[1] ?? 3);
  // h0 and h1 are level 1 and h2 is level 2. From h3 on the level is one less than the digit, so
  // h3 is also level 2 and h5 is level 4.
  return size < 3 ? Math.max(1, size) : size - 1;
}
