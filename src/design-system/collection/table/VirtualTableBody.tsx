import { useVirtualizer } from "@tanstack/react-virtual";
import {
  type CSSProperties,
  memo,
  type RefObject,
  useCallback,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from "react";
import { useTableState } from "../store/TableStoreContext.ts";
import { orderRows, withHeldRows } from "./holdRows.ts";
import type { ShownColumn } from "./layOutColumns.ts";
import { TableRow } from "./TableRow.tsx";
import styles from "./table.module.css";
import { useColumnsInView } from "./useColumnsInView.ts";

export interface VirtualTableBodyProps {
  items: readonly unknown[];
  rowKeys: readonly string[];
  columns: readonly ShownColumn[];
  containerRef: RefObject<HTMLElement | null>;
}

/** In px, until a row is drawn and measured. */
const ROW_HEIGHT = 50;

/** Draws the rows and columns in view. */
export const VirtualTableBody = memo(function VirtualTableBody(props: VirtualTableBodyProps) {
  const { items, rowKeys, columns, containerRef } = props;
  const { widthBefore, widthAfter, ...columnsInView } = useColumnsInView(columns, containerRef);
  const editedKey = useTableState((state) => state.t_editingCellId?.rowKey);
  const [focusedKey, setFocusedKey] = useState<string>();
  const held = useMemo(
    () => [editedKey, focusedKey].map((key) => rowKeys.indexOf(key ?? "")).filter((place) => place >= 0),
    [rowKeys, editedKey, focusedKey],
  );

  const virtualizer = useVirtualizer({
    count: items.length,
    getScrollElement: () => containerRef.current,
    getItemKey: useCallback((index: number) => rowKeys[index] ?? index, [rowKeys]),
    estimateSize: () => ROW_HEIGHT,
    initialRect: { width: 0, height: window.innerHeight },
    overscan: 5,
    rangeExtractor: (range) => withHeldRows(range, held),
  });
  const drawnKeys = useRef<unknown[]>([]);
  const rows = orderRows(virtualizer.getVirtualItems(), drawnKeys.current, focusedKey);
  useLayoutEffect(() => {
    drawnKeys.current = rows.map(({ key }) => key);
  }, [rows]);

  const style = {
    height: virtualizer.getTotalSize(),
    "--width-before": `${widthBefore}px`,
    "--width-after": `${widthAfter}px`,
  } as CSSProperties;
  return (
    <tbody className={styles.body} style={style}>
      {rows.map(({ key, index, start }) => (
        <TableRow
          key={String(key)}
          rowKey={String(key)}
          rowIndex={index}
          item={items[index]}
          top={start}
          columns={columns}
          {...columnsInView}
          measure={virtualizer.measureElement}
          onFocusChange={setFocusedKey}
        />
      ))}
    </tbody>
  );
});
