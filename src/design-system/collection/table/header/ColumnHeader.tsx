import type { ComponentProps } from "react";
import { useTableState } from "../../store/TableStoreContext.ts";
import { ColumnMenuButton } from "./ColumnMenuButton.tsx";
import { ColumnResizer, type ColumnResizerProps } from "./ColumnResizer.tsx";
import styles from "./header.module.css";
import { TableHeaderCell, type TableHeaderCellProps } from "./TableHeaderCell.tsx";

export interface ColumnHeaderProps
  extends ColumnResizerProps,
    Pick<TableHeaderCellProps, "ref" | "className" | "style" | "aria-describedby"> {
  /** What draws the header to another place. */
  drag?: ComponentProps<"div">;
}

/** A header that opens its column's menu when pressed. */
export function ColumnHeader(props: ColumnHeaderProps) {
  const { column, onResize, drag, "aria-describedby": description, ...cell } = props;
  const sort = useTableState((state) => state.t_sorting.find((sorted) => sorted.id === column.id));
  return (
    <TableHeaderCell {...cell} column={column} aria-sort={sort && (sort.desc ? "descending" : "ascending")}>
      <div className={styles.handle} {...drag}>
        <ColumnMenuButton column={column} aria-describedby={description} />
      </div>
      <ColumnResizer column={column} onResize={onResize} />
    </TableHeaderCell>
  );
}
