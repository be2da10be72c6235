import clsx from "clsx";
import { memo } from "react";
import { useTableState } from "../../store/TableStoreContext.ts";
import { ColumnHeader } from "./ColumnHeader.tsx";
import type { ResizeColumn } from "./ColumnResizer.tsx";
import { type HeaderRow, isMovable } from "./HeaderRow.ts";
import styles from "./header.module.css";
import { StaticColumnHeader } from "./StaticColumnHeader.tsx";
import { useHeaderKeys } from "./useHeaderKeys.ts";
import { useLateDragging } from "./useLateDragging.ts";

export interface DataTableHeaderProps extends Omit<HeaderRow, "onResize"> {
  borderTop?: boolean;
}

/** Stays at the top of the table, and is not drawn again while a column is resized. */
export const DataTableHeader = memo(function DataTableHeader(props: DataTableHeaderProps) {
  const { borderTop = true, ...headerRow } = props;
  const setSizing = useTableState((state) => state.t_onColumnSizingChange);
  const onResize: ResizeColumn = (id, width) =>
    setSizing(({ [id]: _, ...others }) => (width === undefined ? others : { ...others, [id]: width }));
  const { Headers = PlainHeaders, row } = useLateDragging();
  const keys = useHeaderKeys({ ...headerRow, onResize });
  return (
    <thead className={clsx(styles.header, borderTop && styles.borderTop)}>
      <tr {...row} {...keys} aria-rowindex={1} className={styles.row}>
        <Headers {...headerRow} onResize={onResize} />
      </tr>
    </thead>
  );
});

const PlainHeaders = ({ columns, onResize }: HeaderRow) =>
  columns.map((column) => {
    const Header = isMovable(column) ? ColumnHeader : StaticColumnHeader;
    return <Header key={column.id} column={column} onResize={onResize} />;
  });
