/*
 * Puts its children behind an optional mark that screen readers skip, so the children must carry
 * the meaning by themselves.
 */
import clsx from "clsx";
import type { ReactNode } from "react";
import { Icon, type IconProps } from "../../../design-system/icons/Icon.tsx";
import styles from "./display.module.css";

/**
 * An emoji wins over the icon; with neither, the mark's span is left out.
 */
export interface MarkedRowProps extends Pick<IconProps, "iconName"> {
  /** Goes before the icon. */
  emoji?: string | undefined;
  className?: string | undefined;
  children: ReactNode;
}

/** One fact of a booking behind its icon. */
export const MarkedRow = ({ iconName, emoji, className, children }: MarkedRowProps) => (
  <div className={clsx(styles.row, className)}>
    {(emoji || iconName) && (
      <span aria-hidden className={styles.mark}>
        {emoji || <Icon iconName={iconName} size="small" color="subtle" />}
      </span>
    )}
    {children}
  </div>
);
