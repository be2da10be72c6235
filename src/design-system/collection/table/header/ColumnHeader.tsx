import { useTableState } from "../../store/TableStoreContext.ts";
import { ColumnMenuButton } from "./ColumnMenuButton.tsx";
import { ColumnResizer, type ColumnResizerProps } from "./ColumnResizer.tsx";
import { TableHeaderCell } from "./TableHeaderCell.tsx";

/** A header that opens its column's menu when pressed, and takes the column along when drawn to a side. */
export function ColumnHeader({ column, onResize }: ColumnResizerProps) {
  const sort = useTableState((state) => state.t_sorting.find((sorted) => sorted.id === column.id));
  return (
    <TableHeaderCell column={column} aria-sort={sort && (sort.desc ? "descending" : "ascending")}>
      <ColumnMenuButton column={column} />
      <ColumnResizer column={column} onResize={onResize} />
    </TableHeaderCell>
  );
}
