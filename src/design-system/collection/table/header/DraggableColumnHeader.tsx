import { useSortable } from "@dnd-kit/sortable";
import { CSS } from "@dnd-kit/utilities";
import clsx from "clsx";
import { useTableState } from "../../store/TableStoreContext.ts";
import { ColumnMenuButton } from "./ColumnMenuButton.tsx";
import { ColumnResizer, type ColumnResizerProps } from "./ColumnResizer.tsx";
import styles from "./header.module.css";
import { TableHeaderCell } from "./TableHeaderCell.tsx";

/** A header that opens its column's menu when pressed, and takes the column along when drawn to a side. */
export function DraggableColumnHeader({ column, onResize }: ColumnResizerProps) {
  const { id } = column;
  const { setNodeRef, attributes, listeners, transform, transition, isDragging } = useSortable({ id });
  const sort = useTableState((state) => state.t_sorting.find((sorted) => sorted.id === id));
  // Before the button sees them, which keeps presses to itself.
  const drag = {
    onMouseDownCapture: (event: unknown) => listeners?.onMouseDown?.(event),
    onTouchStartCapture: (event: unknown) => listeners?.onTouchStart?.(event),
  };
  return (
    <TableHeaderCell
      column={column}
      ref={setNodeRef}
      aria-sort={sort && (sort.desc ? "descending" : "ascending")}
      className={clsx(isDragging && styles.dragged)}
      style={{ transform: CSS.Translate.toString(transform), transition }}
    >
      <div className={styles.handle} {...drag}>
        <ColumnMenuButton column={column} aria-describedby={attributes["aria-describedby"]} />
      </div>
      <ColumnResizer column={column} onResize={onResize} />
    </TableHeaderCell>
  );
}
