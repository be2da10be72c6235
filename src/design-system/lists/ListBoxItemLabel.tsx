/*
 * Wraps the name of an option in a `span` with the label attributes that `ListBoxOption` hands
 * down by context.
 */
import clsx from "clsx";
import { type ComponentProps, use } from "react";
import { ListBoxItemContext } from "./ListBoxItemContext.ts";
import styles from "./listBox.module.css";

/** Names an option, on one line. */
export function ListBoxItemLabel({ className, ...attributes }: ComponentProps<"span">) {
  const { labelProps } = use(ListBoxItemContext);
  // The caller's attributes come last, so an `id` among them would replace the one the option's
  // `aria-labelledby` points to.
  return <span {...labelProps} className={clsx(styles.label, className)} {...attributes} />;
}
