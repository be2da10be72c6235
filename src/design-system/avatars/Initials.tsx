/*
 * Draws a colored circle with the initials of a name, or with the children given instead. The text
 * color follows from the background, and a blank name hides the circle from assistive technology.
 */
import clsx from "clsx";
import type { ReactNode } from "react";
import styles from "./avatar.module.css";
import { AVATAR_SIZES, type AvatarSize } from "./avatarSize.ts";
import { getContrastTextColor } from "./getContrastTextColor.ts";

export type InitialsProps = {
  name: string;
  color: string;
  size: AvatarSize;
  /** Shown in place of the initials. */
  children?: ReactNode;
};

/** The circle behind the avatars that have no picture. */
export function Initials({ name, color, size, children }: InitialsProps) {
  const length = AVATAR_SIZES[size];
  return (
    <span
      role="img"
      aria-label={name.trim() || undefined}
      aria-hidden={name.trim() === ""}
      className={clsx(styles.initials, size === "small" && styles.small)}
      style={{ width: length, height: length, background: color, color: getContrastTextColor(color) }}
    >
      {children ?? <span aria-hidden>{findInitials(name)}</span>}
    </span>
  );
}

/**
 * Spreading each part keeps a surrogate pair whole. Doubled spaces give empty parts that add
 * nothing: "ana  maria lopez" gives "AM".
 */
const findInitials = (name: string) =>
  name
    .split(" ")
    .flatMap((part) => [...part].slice(0, 1))
    .slice(0, 2)
    .join("")
    .toUpperCase();
