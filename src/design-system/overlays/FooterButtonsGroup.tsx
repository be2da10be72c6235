import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./buttonsGroup.module.css";

/** The buttons at the foot of a dialog or a drawer. */
export function FooterButtonsGroup({ className, ...attributes }: ComponentProps<"div">) {
  return <div className={clsx(styles.group, styles.footer, className)} {...attributes} />;
}
