import { defaultRangeExtractor, type Range } from "@tanstack/react-virtual";
import { type CSSProperties, memo, useState } from "react";
import { useTableState } from "../store/TableStoreContext.ts";
import type { ShownColumn } from "./layOutColumns.ts";
import { TableRow } from "./TableRow.tsx";
import styles from "./table.module.css";
import { useCellOpener } from "./useCellOpener.tsx";
import { useColumnsInView } from "./useColumnsInView.ts";
import { useIsRushing } from "./useIsRushing.ts";
import { useVirtualRows } from "./useVirtualRows.ts";

export interface VirtualTableBodyProps {
  items: readonly unknown[];
  rowKeys: readonly string[];
  columns: readonly ShownColumn[];
  container: HTMLElement | null;
}

/** In rows. Eight new ones in one frame take about twice as long as one in every frame. */
const BLOCK = 8;

/** Draws the rows and columns in view. */
export const VirtualTableBody = memo(function VirtualTableBody(props: VirtualTableBodyProps) {
  const { items, rowKeys, columns, container } = props;
  const isRushing = useIsRushing(container);
  const { firstColumn, lastColumn, widthBefore, widthAfter } = useColumnsInView(
    columns,
    container,
    isRushing,
  );
  const { pointerProps, editButton } = useCellOpener({ rowKeys, columns });
  const editedKey = useTableState((state) => state.t_editingCellId?.rowKey);
  const [focusedKey, setFocusedKey] = useState<string>();
  // The row in which somebody works stays whole, wherever it is: with it, the focus and what is typed would go. So do
  // its neighbours, to which the arrow keys lead.
  const held = [editedKey, focusedKey].flatMap((key) => {
    const place = key === undefined ? -1 : rowKeys.indexOf(key);
    return place < 0 ? [] : [place - 1, place, place + 1];
  });

  const virtualizer = useVirtualRows({
    container,
    rowKeys,
    rowHeight: 50,
    overscan: 2,
    // Whenever a list is flung, and before it is scrolled at all, more would be drawn in vain.
    rangeExtractor(range) {
      const inView = defaultRangeExtractor(isRushing || range.startIndex === 0 ? range : fillBlocks(range));
      return [...new Set([...inView, ...held])]
        .filter((place) => place >= 0 && place < rowKeys.length)
        .sort((a, b) => a - b);
    },
  });
  const rows = virtualizer.getVirtualItems();

  const style = {
    height: virtualizer.getTotalSize(),
    "--width-before": `${widthBefore}px`,
    "--width-after": `${widthAfter}px`,
  } as CSSProperties;
  return (
    <tbody className={styles.body} style={style} {...pointerProps}>
      {editButton}
      {rows.map(({ key, index, start }, place) => (
        <TableRow
          key={String(key)}
          rowKey={String(key)}
          rowIndex={index}
          item={items[index]}
          // Most rows follow the one above, and rows that look alike are drawn in half the time.
          gap={start - (rows[place - 1]?.end ?? 0)}
          columns={columns}
          firstColumn={held.includes(index) ? 0 : firstColumn}
          lastColumn={held.includes(index) ? columns.length - 1 : lastColumn}
          measure={virtualizer.measureElement}
          onFocusChange={setFocusedKey}
        />
      ))}
    </tbody>
  );
});

const fillBlocks = (range: Range): Range => ({
  ...range,
  overscan: 0,
  startIndex: Math.floor(range.startIndex / BLOCK) * BLOCK,
  endIndex: Math.min(range.count, Math.ceil((range.endIndex + range.overscan + 1) / BLOCK) * BLOCK) - 1,
});
