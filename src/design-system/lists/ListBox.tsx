import type { RefObject } from "react";
import type { AriaListBoxProps } from "react-aria/useListBox";
import { useListState } from "react-stately/useListState";
import { SelectListBox } from "./SelectListBox.tsx";

export type ListBoxProps<Item extends object> = AriaListBoxProps<Item> & {
  listBoxRef?: RefObject<HTMLDivElement | null> | undefined;
  /** Reports a press on the option that is chosen already, too. */
  allowDuplicateSelectionEvents?: boolean;
};

/** A list of options in the page. The children, or a function of each of the `items`, give an `Item` of the toolkit. */
export function ListBox<Item extends object>({ children, items, ...props }: ListBoxProps<Item>) {
  const options = typeof children === "function" ? Array.from(items ?? [], children) : children;
  const list = { ...props, children: options };
  return <SelectListBox {...props} state={useListState(list)} />;
}
