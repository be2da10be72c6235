import clsx from "clsx";
import type { ButtonColor } from "../buttons/ButtonProps.ts";
import colors from "../buttons/buttonColor.module.css";
import styles from "./CountBadge.module.css";

export type CountBadgeProps = {
  count: number;
  /** "absolute" lies over the corner of the element around it, which has to be positioned. */
  variant?: "absolute" | "inline";
  color?: ButtonColor;
};

export function CountBadge({ count, variant = "absolute", color = "danger" }: CountBadgeProps) {
  if (count === 0) return null;
  return (
    <span className={clsx(styles.badge, colors[color], variant === "absolute" && styles.corner)}>
      {count > 99 ? "99+" : count}
    </span>
  );
}
