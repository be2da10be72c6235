import { type KeyboardEvent, useEffect, useRef } from "react";
import { flushSync } from "react-dom";
import { useTableState } from "../store/TableStoreContext.ts";
import { isBuiltInColumn } from "./BUILT_IN_COLUMN.ts";
import { CELL_CONTROLS, findOpenableCell, type TablePlaces } from "./findOpenableCell.ts";

/** Rows down and columns to the right. */
const STEPS: Partial<Record<string, readonly [rows: number, columns: number]>> = {
  ArrowUp: [-1, 0],
  ArrowDown: [1, 0],
  ArrowLeft: [0, -1],
  ArrowRight: [0, 1],
};

/** Of the headers. */
const FIRST_ROW = 1;

/**
 * For the table's element: arrow keys travel from cell to cell, Enter opens one that can be edited, and Tab stops once
 * at the headers and once at the records.
 */
export function useCellTravel(places: TablePlaces) {
  const { rowKeys, columns } = places;
  const tableRef = useRef<HTMLTableElement>(null);
  const edited = useTableState((state) => state.t_editingCellId);
  const editCell = useTableState((state) => state.t_onEditingCellIdChange);
  const lastEdited = useRef(edited);

  const findCell = (row: number, column: number) =>
    tableRef.current?.querySelector<HTMLElement>(`[aria-rowindex="${row}"] > [aria-colindex="${column}"]`);

  /** In the first record that the headers do not cover. */
  const findFirstCell = (column: number) => {
    const top = tableRef.current?.tHead?.getBoundingClientRect().bottom ?? 0;
    const rows = [...(tableRef.current?.querySelectorAll("tbody > tr") ?? [])];
    const row = rows.find((candidate) => candidate.getBoundingClientRect().bottom > top);
    // With the focus in it, a row is drawn whole.
    flushSync(() => row?.querySelector<HTMLElement>("[aria-colindex]")?.focus({ preventScroll: true }));
    return findCell(Number(row?.ariaRowIndex), column);
  };

  useEffect(() => {
    const left = lastEdited.current;
    lastEdited.current = edited;
    if (!left || edited || document.activeElement !== document.body) return;
    const column = columns.findIndex(({ id }) => id === left.columnId);
    findCell(rowKeys.indexOf(left.rowKey) + 2, column + 1)?.focus({ preventScroll: true });
  });

  const onKeyDown = (event: KeyboardEvent<HTMLElement>) => {
    const { key, target, currentTarget: table } = event;
    const cell = target instanceof HTMLElement && !isTyping(target) ? target.closest("th, td") : null;
    if (!cell || !table.contains(cell)) return;
    const row = Number(cell.parentElement?.ariaRowIndex);
    const column = Number(cell.ariaColIndex);
    const step = STEPS[key];
    if (step && !event.shiftKey) {
      const isEntering = row === FIRST_ROW && key === "ArrowDown";
      focusCell(isEntering ? findFirstCell(column) : findCell(row + step[0], column + step[1]));
      event.preventDefault();
    } else if (key === "Tab") {
      const isLeaving = (row === FIRST_ROW) === event.shiftKey;
      // The name, mostly.
      const firstColumn = columns.findIndex(({ id }) => !isBuiltInColumn(id)) + 1;
      const findNext = () => (event.shiftKey ? findCell(FIRST_ROW, column) : findFirstCell(firstColumn));
      const next = isLeaving ? undefined : findNext();
      focusCell(next);
      const part = cell.closest<HTMLElement>("thead, tbody");
      if (next?.contains(document.activeElement)) event.preventDefault();
      else if (part) {
        // The browser looks for its next stop outside.
        part.inert = true;
        setTimeout(() => {
          part.inert = false;
        });
      }
    } else if ((key === "Enter" || key === "F2") && target === cell) {
      const openable = findOpenableCell(cell, places);
      if (openable) editCell(openable.place);
      event.preventDefault();
    }
  };
  return { role: "grid", onKeyDown, ref: tableRef };
}

function focusCell(cell: HTMLElement | null | undefined) {
  // The focus alone leaves a cell half out of view where it is.
  cell?.scrollIntoView({ block: "nearest", inline: "nearest" });
  const control = cell?.querySelector<HTMLElement>(`:is(${CELL_CONTROLS}):not(:disabled)`);
  (control ?? cell)?.focus({ preventScroll: true });
}

const isTyping = (element: HTMLElement) =>
  element.matches("textarea, input:not([type='checkbox']), [contenteditable]");
