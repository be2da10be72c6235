import clsx from "clsx";
import { ButtonBase } from "./ButtonBase.tsx";
import type { ButtonProps } from "./ButtonProps.ts";
import styles from "./button.module.css";

/** Fills the cell of a table or a form, and shows what is chosen there. */
export function PlainButton(props: ButtonProps) {
  return <ButtonBase {...props} look={clsx(styles.plain, props.isActive && styles.chosen)} />;
}
