import clsx from "clsx";
import { Icon } from "../icons/Icon.tsx";
import type { IconSize } from "../icons/iconSize.ts";
import styles from "./Chevron.module.css";

export type ChevronProps = { isOpen: boolean; $size?: IconSize };

/** Points up while what it belongs to is open, and down while it is closed. */
export function Chevron({ isOpen, $size }: ChevronProps) {
  return (
    <span className={clsx(styles.chevron, !isOpen && styles.closed)}>
      <Icon iconName="chevronUp" size={$size} downSize />
    </span>
  );
}
