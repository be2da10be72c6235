/*
 * Draws a small icon with subdued text beside it, for use in the row of cells that
 * CatalogueCardContent puts at its foot.
 */
import type { ReactNode } from "react";
import { Icon, type IconProps } from "../../design-system/icons/Icon.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import styles from "./CatalogueCard.module.css";

export interface CatalogueCardCellProps {
  /**
   * Taken from the icon's own props, so names and colours follow whatever Icon accepts.
   */
  iconName: IconProps["iconName"];
  iconColor?: IconProps["color"];
  children: ReactNode;
}

/** One fact at the foot of a catalogue card. */
export const CatalogueCardCell = ({ iconName, iconColor = "default", children }: CatalogueCardCellProps) => (
  <div className={styles.cell}>
    <Icon iconName={iconName} size="small" color={iconColor} />
    <Text $colorTheme="subtle">{children}</Text>
  </div>
);
