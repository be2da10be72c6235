import { useVirtualizer } from "@tanstack/react-virtual";
import { useEffect, useMemo } from "react";
import { useTableState } from "../store/TableStoreContext.ts";
import { getColumnWidth } from "./columnWidths.ts";
import type { ShownColumn } from "./layOutColumns.ts";
import { useFirstSize } from "./useFirstSize.ts";

/**
 * The places of the first and the last column to draw, and how wide those before and behind them are, in px. Of rows
 * that rush by, nobody reads more than the beginning.
 */
export function useColumnsInView(
  columns: readonly ShownColumn[],
  container: HTMLElement | null,
  isRushing: boolean,
) {
  const sizing = useTableState((state) => state.t_columnSizing);
  const editedId = useTableState((state) => state.t_editingCellId?.columnId);
  // The virtualiser measures anew when it is given other functions.
  const { widths, ...measures } = useMemo(() => {
    const widths = columns.map(({ definition }) => getColumnWidth(definition, sizing));
    return {
      widths,
      getItemKey: (index: number) => columns[index]?.id ?? index,
      estimateSize: (index: number) => widths[index] ?? 0,
    };
  }, [columns, sizing]);
  const virtualizer = useVirtualizer({
    ...measures,
    horizontal: true,
    count: columns.length,
    getScrollElement: () => container,
    initialRect: useFirstSize(container),
    overscan: 1,
    useFlushSync: false,
  });

  useEffect(() => {
    if (!container) return;
    const tellStyles = () => container.toggleAttribute("data-scrolled", container.scrollLeft > 0);
    // Before the rows are drawn anew, as in `useIsRushing`.
    container.addEventListener("scroll", tellStyles, { capture: true, passive: true });
    return () => container.removeEventListener("scroll", tellStyles, { capture: true });
  }, [container]);

  const edited = columns.findIndex(({ id }) => id === editedId);
  const drawn = virtualizer.getVirtualItems().map(({ index }) => index);
  if (edited >= 0) drawn.push(edited);
  const firstColumn = isRushing
    ? findBeginning(columns, widths, virtualizer.scrollOffset ?? 0)
    : Math.min(...drawn);
  const lastColumn = Math.max(
    isRushing ? firstColumn + 1 : Math.max(...drawn),
    // The filler for the columns behind takes the place after this one, which must not be a pinned column's.
    columns.findLastIndex(({ side }) => side === "left"),
  );

  const addUp = (isCounted: (index: number) => boolean) =>
    widths.reduce((sum, width, index) => (!columns[index]?.side && isCounted(index) ? sum + width : sum), 0);
  return {
    firstColumn,
    lastColumn,
    widthBefore: addUp((index) => index < firstColumn),
    widthAfter: addUp((index) => index > lastColumn),
  };
}

/** The place behind the last column that is scrolled away by more than half, out of the table or under pinned ones. */
function findBeginning(columns: readonly ShownColumn[], widths: readonly number[], scrolled: number): number {
  let beginning = 0;
  let passed = 0;
  for (const [index, width] of widths.entries()) {
    if (columns[index]?.side) continue;
    if (passed + width / 2 >= scrolled) break;
    passed += width;
    beginning = index + 1;
  }
  return beginning;
}
