/*
 * Draws the card inside a popover as a `div` that takes the usual attributes.
 */
import clsx from "clsx";
import type { ComponentProps, CSSProperties } from "react";
import styles from "./popover.module.css";

export type PopoverCardProps = ComponentProps<"div"> & { maxWidth?: CSSProperties["maxWidth"] };

/** The surface inside a popover. */
export function PopoverCard({ maxWidth, className, style, ...attributes }: PopoverCardProps) {
  // A `maxWidth` inside `style` wins over the prop.
  return <div className={clsx(styles.card, className)} style={{ maxWidth, ...style }} {...attributes} />;
}
