import clsx from "clsx";
import { ButtonBase } from "./ButtonBase.tsx";
import type { ButtonProps } from "./ButtonProps.ts";
import styles from "./button.module.css";

export type GlassButtonProps = Omit<ButtonProps, "$color"> & { $showShadow?: boolean };

/** Translucent, for what lies over a picture. */
export function GlassButton({ $showShadow, ...props }: GlassButtonProps) {
  return <ButtonBase {...props} look={clsx(styles.glass, $showShadow && styles.shadow)} />;
}
