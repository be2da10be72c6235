import { horizontalListSortingStrategy, SortableContext } from "@dnd-kit/sortable";
import clsx from "clsx";
import { memo } from "react";
import type { ColumnDrag } from "../../store/TableState.ts";
import { useTableState } from "../../store/TableStoreContext.ts";
import type { ShownColumn } from "../layOutColumns.ts";
import type { ResizeColumn } from "./ColumnResizer.tsx";
import { DraggableColumnHeader } from "./DraggableColumnHeader.tsx";
import styles from "./header.module.css";
import { StaticColumnHeader } from "./StaticColumnHeader.tsx";
import { isMovable, useHeaderKeys } from "./useHeaderKeys.ts";

export interface DataTableHeaderProps {
  columns: readonly ShownColumn[];
  onMove(drag: ColumnDrag): void;
  borderTop?: boolean;
}

/** Stays at the top of the table, and is not drawn again while a column is resized. */
export const DataTableHeader = memo(function DataTableHeader(props: DataTableHeaderProps) {
  const { columns, onMove, borderTop = true } = props;
  const setSizing = useTableState((state) => state.t_onColumnSizingChange);
  const resize: ResizeColumn = (id, width) =>
    setSizing(({ [id]: _, ...others }) => (width === undefined ? others : { ...others, [id]: width }));
  const keys = useHeaderKeys({ columns, onMove, onResize: resize });
  return (
    <thead className={clsx(styles.header, borderTop && styles.borderTop)}>
      <tr aria-rowindex={1} className={styles.row} {...keys}>
        <SortableContext
          items={columns.filter(isMovable).map(({ id }) => id)}
          strategy={horizontalListSortingStrategy}
        >
          {columns.map((column) => {
            const Header = isMovable(column) ? DraggableColumnHeader : StaticColumnHeader;
            return <Header key={column.id} column={column} onResize={resize} />;
          })}
        </SortableContext>
      </tr>
    </thead>
  );
});
