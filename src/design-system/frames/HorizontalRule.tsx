import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./HorizontalRule.module.css";

export type HorizontalRuleProps = ComponentProps<"hr"> & { withPadding?: boolean };

export function HorizontalRule({ withPadding, className, ...attributes }: HorizontalRuleProps) {
  return <hr className={clsx(styles.rule, withPadding && styles.padded, className)} {...attributes} />;
}
