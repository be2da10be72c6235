/*
 * Renders an empty span with the size classes that icons use.
 */
import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./IconPlaceholder.module.css";
import { type IconSize, sizeClass } from "./iconSize.ts";

export type IconPlaceholderProps = ComponentProps<"span"> & { size?: IconSize; downSize?: boolean };

/** Keeps the room of an icon free. */
export function IconPlaceholder({ size, downSize, className, ...rest }: IconPlaceholderProps) {
  // className is taken out of the rest, so a caller's class joins these instead of replacing them.
  return <span className={clsx(styles.placeholder, sizeClass(size, downSize), className)} {...rest} />;
}
