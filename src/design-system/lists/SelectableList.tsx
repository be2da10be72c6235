import clsx from "clsx";
import { useRef } from "react";
import { type AriaGridListProps, useGridList } from "react-aria/useGridList";
import { useListState } from "react-stately/useListState";
import { SelectableListRow } from "./SelectableListRow.tsx";
import styles from "./selectableList.module.css";

export type SelectableListProps<Item extends object> = AriaGridListProps<Item> & {
  /** Draws a line between the rows. */
  showDivider?: boolean | undefined;
  isDisabled?: boolean | undefined;
};

/**
 * Rows that can be chosen, or act on a press. The children, or a function of each of the `items`, give an `Item` of
 * the toolkit.
 */
export function SelectableList<Item extends object>(props: SelectableListProps<Item>) {
  const { children, items, showDivider, isDisabled } = props;
  const rows = typeof children === "function" ? Array.from(items ?? [], children) : children;
  const options = { "aria-label": "default-list", ...props, items: undefined, children: rows };
  const ref = useRef<HTMLDivElement>(null);
  const state = useListState(options);
  const { gridProps } = useGridList(options, state, ref);
  return (
    <div
      {...gridProps}
      ref={ref}
      inert={isDisabled}
      className={clsx(styles.list, showDivider && styles.divided, isDisabled && styles.disabled)}
    >
      {Array.from(state.collection, (item) => (
        <SelectableListRow key={item.key} item={item} state={state} />
      ))}
    </div>
  );
}
