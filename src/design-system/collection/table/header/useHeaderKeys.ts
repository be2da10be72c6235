/*
 * Turns Shift with an arrow key on a table header into a column move or a change of width. The
 * pressed header is traced to its shown column by its aria-colindex, then the key picks the
 * branch: up and down resize, left and right swap with the neighbour.
 */
import type { KeyboardEvent } from "react";
import type { ColumnDrag } from "../../store/TableState.ts";
import { getColumnWidth } from "../columnWidths.ts";
import type { ShownColumn } from "../layOutColumns.ts";
import type { ResizeColumn } from "./ColumnResizer.tsx";
import { isMovable } from "./isMovable.ts";

interface HeaderKeys {
  columns: readonly ShownColumn[];
  onMove(drag: ColumnDrag): void;
  onResize: ResizeColumn;
}

const MOVES: Partial<Record<string, number>> = { ArrowLeft: -1, ArrowRight: 1 };

/** In px. */
const GROWTHS: Partial<Record<string, number>> = { ArrowUp: 20, ArrowDown: -20 };

/** For the row of headers: Shift and an arrow key do what drawing a header or its edge does. */
export const useHeaderKeys = ({ columns, onMove, onResize }: HeaderKeys) => ({
  onKeyDown(event: KeyboardEvent<HTMLElement>) {
    const { key, shiftKey, target, currentTarget } = event;
    const header = target instanceof HTMLElement ? target.closest<HTMLElement>("th") : null;
    if (!shiftKey || !header || !currentTarget.contains(header)) return;
    const place = Number(header.ariaColIndex) - 1;
    // The attribute counts from 1 and the array from 0; a header without one gives -1, so no
    // column is found.
    const column = columns[place];
    const growth = GROWTHS[key];
    const neighbour = columns[place + (MOVES[key] ?? Number.NaN)];
    if (!column || !isMovable(column) || !(growth || MOVES[key])) return;
    if (growth) {
      onResize(column.id, getColumnWidth(column.definition, { [column.id]: header.offsetWidth + growth }));
    } else if (neighbour && isMovable(neighbour)) {
      onMove({ active: column, over: neighbour });
      // An element that moves in the document loses the focus.
      requestAnimationFrame(() => (target as HTMLElement).focus());
    }
    // Also reached when there is no movable neighbour, so Shift and an arrow at the end of the row
    // still do nothing else.
    event.preventDefault();
  },
});
