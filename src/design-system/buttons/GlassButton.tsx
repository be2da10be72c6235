import clsx from "clsx";
import { ButtonBase } from "./ButtonBase.tsx";
import type { ButtonProps } from "./ButtonProps.ts";
import styles from "./button.module.css";

export type GlassButtonProps = Omit<ButtonProps, "$color"> & {
  $showShadow?: boolean;
  /** How small it gets while it is pressed, and in how many seconds. */
  whileTap?: { scale: number };
  transition?: { duration: number };
};

/** Translucent, for what lies over a picture. */
export function GlassButton({ $showShadow, whileTap, transition, ...props }: GlassButtonProps) {
  const press = {
    "--button-pressed": whileTap?.scale,
    "--button-press-time": transition && `${transition.duration}s`,
  };
  return (
    <ButtonBase
      {...props}
      style={{ ...press, ...props.style }}
      look={clsx(styles.glass, $showShadow && styles.shadow)}
    />
  );
}
