/*
 * Draws the emoji if there is one and the icon otherwise, never both. An empty emoji counts as
 * none, and `color` reaches only the icon.
 */
import { Icon } from "../../icons/Icon.tsx";
import type { TextColorTheme } from "../../typography/TextColorTheme.ts";
import type { LabelledValueProps } from "./LabelledValueProps.ts";
import styles from "./values.module.css";

export type LabelMarkProps = Pick<LabelledValueProps, "emoji" | "iconName"> & { color?: TextColorTheme };

/** What stands before a label. */
export const LabelMark = ({ emoji, iconName, color }: LabelMarkProps) =>
  emoji ? (
    <span className={styles.emoji}>{emoji}</span>
  ) : (
    <Icon iconName={iconName} size="small" color={color} />
  );
