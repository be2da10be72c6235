/*
 * Wraps the shared popover with the styling for table cells, a width in px and no gap unless an
 * offset is given.
 */
import { Popover, type PopoverProps } from "../popovers/Popover.tsx";
import styles from "./tableCellPopover.module.css";

export type TableCellPopoverProps = PopoverProps & {
  /** In px. */
  popoverWidth?: number | undefined;
};

/** Opens beside the cell of a table. */
export function TableCellPopover({ popoverWidth, offset = 0, style, ...popover }: TableCellPopoverProps) {
  // A `width` inside `style` wins over `popoverWidth`, because it is spread later.
  return (
    <Popover
      {...popover}
      offset={offset}
      className={styles.popover}
      style={{ width: popoverWidth, ...style }}
    />
  );
}
