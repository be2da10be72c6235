import clsx from "clsx";
import { type ComponentProps, use } from "react";
import { ListBoxItemContext } from "./ListBoxItemContext.ts";
import styles from "./listBox.module.css";

/**
 * The second line of an option. What shows the chosen option outside of the list hides it by its mark. The blank is not
 * seen, but heard: it parts the words of the two lines.
 */
export function ListBoxItemDescription({ className, children, ...attributes }: ComponentProps<"span">) {
  const { descriptionProps } = use(ListBoxItemContext);
  return (
    <span
      data-select-description
      {...descriptionProps}
      className={clsx(styles.description, className)}
      {...attributes}
    >
      {" "}
      {children}
    </span>
  );
}
