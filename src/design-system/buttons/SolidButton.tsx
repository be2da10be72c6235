import clsx from "clsx";
import { ButtonBase } from "./ButtonBase.tsx";
import type { ButtonProps } from "./ButtonProps.ts";
import styles from "./button.module.css";

export type SolidButtonProps = ButtonProps & {
  /** "lighter" puts the colour into the text, on a light ground of the same colour. */
  $colorState?: "default" | "lighter";
};

/** For the one thing that a page or a dialog is there to do. */
export function SolidButton({ $colorState, ...props }: SolidButtonProps) {
  const isLighter = $colorState === "lighter";
  return (
    <ButtonBase
      {...props}
      look={clsx(styles.solid, isLighter && styles.lighter)}
      isLoaderInverted={!isLighter}
    />
  );
}
