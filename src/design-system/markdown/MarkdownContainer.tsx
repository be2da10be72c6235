/*
 * Draws the `div` around an article, joining the caller's class to its own and passing other
 * attributes on.
 */
import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./MarkdownContainer.module.css";

export type MarkdownContainerProps = ComponentProps<"div">;

/** The frame of an article. */
export function MarkdownContainer({ className, ...attributes }: MarkdownContainerProps) {
  return <div className={clsx(styles.container, className)} {...attributes} />;
}
