/*
 * An empty span drawn by its style class; a caller's class is joined to that one and does not
 * replace it.
 */
import clsx from "clsx";
import type { CSSProperties } from "react";
import styles from "./DotIndicator.module.css";

export type DotIndicatorProps = {
  id?: string | undefined;
  className?: string | undefined;
  style?: CSSProperties | undefined;
};

export function DotIndicator({ className, ...attributes }: DotIndicatorProps) {
  return <span className={clsx(styles.dot, className)} {...attributes} />;
}
