import { useVirtualizer } from "@tanstack/react-virtual";
import clsx from "clsx";
import { type ReactNode, useCallback, useRef, useState } from "react";
import styles from "./lists.module.css";

export interface VirtualRowsProps<Row> {
  rows: readonly Row[];
  /** In px, until a row is measured. */
  rowHeight: number;
  className?: string | undefined;
  /** Stays at the top, and says where in the list the first row in view belongs. */
  drawPinned?(firstInView: Row): ReactNode;
  footer?: ReactNode;
  children(row: Row): ReactNode;
}

/** A scrolling list that draws only the rows in view, and a few around them. */
export function VirtualRows<Row extends { key: string }>(props: VirtualRowsProps<Row>) {
  const { rows, rowHeight, className, drawPinned, footer, children } = props;
  const ref = useRef<HTMLDivElement>(null);
  const [isScrolled, setScrolled] = useState(false);
  const virtualizer = useVirtualizer({
    count: rows.length,
    getScrollElement: () => ref.current,
    getItemKey: useCallback((index: number) => rows[index]?.key ?? index, [rows]),
    estimateSize: () => rowHeight,
    overscan: 4,
    // Rows that arrive above those in view do not push them down. The list never sticks to its end, as a chat would.
    anchorTo: isScrolled ? "end" : "start",
    scrollEndThreshold: Number.NEGATIVE_INFINITY,
    useFlushSync: false,
  });
  const drawn = virtualizer.getVirtualItems();
  const firstInView = rows[virtualizer.range?.startIndex ?? 0];
  return (
    <div
      ref={ref}
      className={clsx(styles.scroller, className)}
      data-scroller
      onScroll={({ currentTarget }) => setScrolled(currentTarget.scrollTop > 0)}
    >
      {firstInView && drawPinned && <div className={styles.pinned}>{drawPinned(firstInView)}</div>}
      <div className={styles.rows} style={{ height: virtualizer.getTotalSize() }}>
        {drawn.map(({ key, index, start }) => (
          <div
            key={key}
            ref={virtualizer.measureElement}
            data-index={index}
            className={styles.row}
            style={{ top: start }}
          >
            {rows[index] && children(rows[index])}
          </div>
        ))}
      </div>
      {footer}
    </div>
  );
}
