import clsx from "clsx";
import { type ComponentProps, use } from "react";
import { ListBoxItemContext } from "./ListBoxItemContext.ts";
import styles from "./listBox.module.css";

/** The second line of an option. What shows the chosen option outside of the list hides it by its mark. */
export function ListBoxItemDescription({ className, ...attributes }: ComponentProps<"span">) {
  const { descriptionProps } = use(ListBoxItemContext);
  return (
    <span
      data-select-description
      {...descriptionProps}
      className={clsx(styles.description, className)}
      {...attributes}
    />
  );
}
