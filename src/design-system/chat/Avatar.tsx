import clsx from "clsx";
import type { ReactNode } from "react";
import avatar from "../avatars/avatar.module.css";
import { Icon } from "../icons/Icon.tsx";
import styles from "./Avatar.module.css";

export interface AvatarProps {
  type?: "user" | "ai" | "custom";
  name?: string | undefined;
  src?: string | undefined;
  icon?: ReactNode;
  size?: "small" | "medium" | "large";
  ariaLabel?: string | undefined;
}

/** Who says something in a conversation: a person or the assistant. */
export function Avatar({ type = "user", name, src, icon, size = "medium", ariaLabel }: AvatarProps) {
  const look = clsx(avatar.initials, styles[size], type === "ai" && styles.ai);
  if (src) {
    return (
      <img src={src} alt={ariaLabel || name || "Avatar"} className={clsx(avatar.picture, styles[size])} />
    );
  }
  return (
    <span role="img" aria-label={ariaLabel || name || `${type} avatar`} className={look}>
      {icon ??
        (type === "user" && name?.trim() ? (
          findInitials(name)
        ) : (
          <Icon iconName={type === "ai" ? "ai" : "profile"} size={size} downSize />
        ))}
    </span>
  );
}

/** The first letters of the first two words, or the first two letters of the only one. */
function findInitials(name: string): string {
  const words = name.trim().split(/ +/);
  const letters =
    words.length > 1 ? words.slice(0, 2).map((word) => [...word][0]) : [...(words[0] ?? "")].slice(0, 2);
  return letters.join("").toUpperCase();
}
