import { useVirtualizer } from "@tanstack/react-virtual";
import { type CSSProperties, memo, useCallback, useLayoutEffect, useMemo, useRef, useState } from "react";
import { useTableState } from "../store/TableStoreContext.ts";
import { orderRows, withHeldRows } from "./holdRows.ts";
import type { ShownColumn } from "./layOutColumns.ts";
import { TableRow } from "./TableRow.tsx";
import styles from "./table.module.css";
import { useCellOpener } from "./useCellOpener.tsx";
import { useColumnsInView } from "./useColumnsInView.ts";

export interface VirtualTableBodyProps {
  items: readonly unknown[];
  rowKeys: readonly string[];
  columns: readonly ShownColumn[];
  container: HTMLElement | null;
}

/** In px, until a row is drawn and measured. */
const ROW_HEIGHT = 50;

/** Draws the rows and columns in view. */
export const VirtualTableBody = memo(function VirtualTableBody(props: VirtualTableBodyProps) {
  const { items, rowKeys, columns, container } = props;
  const { widthBefore, widthAfter, ...columnsInView } = useColumnsInView(columns, container);
  const { pointerProps, editButton } = useCellOpener({ rowKeys, columns });
  const editedKey = useTableState((state) => state.t_editingCellId?.rowKey);
  const [focusedKey, setFocusedKey] = useState<string>();
  const held = useMemo(
    () => [editedKey, focusedKey].map((key) => rowKeys.indexOf(key ?? "")).filter((place) => place >= 0),
    [rowKeys, editedKey, focusedKey],
  );

  const virtualizer = useVirtualizer({
    count: items.length,
    getScrollElement: () => container,
    getItemKey: useCallback((index: number) => rowKeys[index] ?? index, [rowKeys]),
    estimateSize: () => ROW_HEIGHT,
    initialRect: { width: 0, height: window.innerHeight },
    overscan: 5,
    rangeExtractor: (range) => withHeldRows(range, held),
  });
  const drawnKeys = useRef<unknown[]>([]);
  const inView = virtualizer.getVirtualItems();
  const rows = orderRows(inView, drawnKeys.current, focusedKey);
  useLayoutEffect(() => {
    drawnKeys.current = rows.map(({ key }) => key);
  }, [rows]);

  const style = {
    height: virtualizer.getTotalSize(),
    "--width-before": `${widthBefore}px`,
    "--width-after": `${widthAfter}px`,
  } as CSSProperties;
  return (
    <tbody className={styles.body} style={style} {...pointerProps}>
      {editButton}
      {rows.map(({ key, index, start }) => (
        <TableRow
          key={String(key)}
          rowKey={String(key)}
          rowIndex={index}
          item={items[index]}
          // Most rows follow the one above, and rows that look alike are drawn in half the time.
          gap={start - (inView[inView.findIndex((row) => row.index === index) - 1]?.end ?? 0)}
          order={rows === inView ? undefined : index}
          columns={columns}
          {...columnsInView}
          measure={virtualizer.measureElement}
          onFocusChange={setFocusedKey}
        />
      ))}
    </tbody>
  );
});
