/*
 * Draws one row of a grid list, with a checkbox in front of its content where rows are chosen by
 * toggling. The row and its checkbox work on the same list state, so a choice made through either
 * ends up in one selection.
 */
import clsx from "clsx";
import { useRef } from "react";
import { useGridListItem, useGridListSelectionCheckbox } from "react-aria/useGridList";
import type { ListState } from "react-stately/useListState";
import { Checkbox } from "../choices/Checkbox.tsx";
import type { OptionNode } from "./OptionCollection.ts";
import styles from "./selectableList.module.css";

export type SelectableListRowProps<Item> = { item: OptionNode<Item>; state: ListState<Item> };

export function SelectableListRow<Item>({ item, state }: SelectableListRowProps<Item>) {
  const ref = useRef<HTMLDivElement>(null);
  const { rowProps, gridCellProps, isPressed, isDisabled } = useGridListItem({ node: item }, state, ref);
  // With the "replace" behaviour a press chooses the row in place of the others, so no checkbox is
  // drawn.
  const { selectionMode, selectionBehavior } = state.selectionManager;
  return (
    <div
      {...rowProps}
      ref={ref}
      className={clsx(styles.row, isDisabled && styles.disabled)}
      data-pressed={isPressed || undefined}
    >
      <div {...gridCellProps} className={styles.cell}>
        {selectionMode !== "none" && selectionBehavior === "toggle" && (
          <RowCheckbox item={item} state={state} />
        )}
        <div className={styles.content}>{item.rendered}</div>
      </div>
    </div>
  );
}

/**
 * A component of its own because hooks may not be called conditionally: its hook runs just for
 * rows that show a checkbox.
 */
function RowCheckbox<Item>({ item, state }: SelectableListRowProps<Item>) {
  const { checkboxProps } = useGridListSelectionCheckbox({ key: item.key }, state);
  return <Checkbox {...checkboxProps} />;
}
