import { ButtonBase } from "./ButtonBase.tsx";
import type { ButtonProps } from "./ButtonProps.ts";
import styles from "./button.module.css";

/** The button for most things that can be done: an outline. */
export function Button(props: ButtonProps) {
  return <ButtonBase {...props} look={styles.outline} />;
}
