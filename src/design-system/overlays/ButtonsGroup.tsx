/*
 * Draws a div in the group style, adding the caller's class to it rather than replacing it.
 */
import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./buttonsGroup.module.css";

export function ButtonsGroup({ className, ...attributes }: ComponentProps<"div">) {
  return <div className={clsx(styles.group, className)} {...attributes} />;
}
