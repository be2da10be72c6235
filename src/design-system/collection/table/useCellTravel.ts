import { type KeyboardEvent, useEffect, useRef } from "react";
import { useTableState } from "../store/TableStoreContext.ts";
import { CELL_CONTROLS, findOpenableCell, type TablePlaces } from "./findOpenableCell.ts";

/** Rows down and columns to the right. */
const STEPS: Partial<Record<string, readonly [rows: number, columns: number]>> = {
  ArrowUp: [-1, 0],
  ArrowDown: [1, 0],
  ArrowLeft: [0, -1],
  ArrowRight: [0, 1],
};

/**
 * For the table's element: arrow keys travel from cell to cell, Enter opens one that can be edited, and Tab leaves the
 * records altogether.
 */
export function useCellTravel(places: TablePlaces) {
  const { rowKeys, columns } = places;
  const tableRef = useRef<HTMLTableElement>(null);
  const edited = useTableState((state) => state.t_editingCellId);
  const editCell = useTableState((state) => state.t_onEditingCellIdChange);
  const lastEdited = useRef(edited);

  const findCell = (row: number, column: number) =>
    tableRef.current?.querySelector<HTMLElement>(`[aria-rowindex="${row}"] > [aria-colindex="${column}"]`);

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
      const next = findCell(row + step[0], column + step[1]);
      (next?.querySelector<HTMLElement>(CELL_CONTROLS) ?? next)?.focus();
      event.preventDefault();
    } else if (key === "Tab" && row > 1) {
      // The browser goes on from there.
      const controls = [...table.querySelectorAll<HTMLElement>(`tbody :is(${CELL_CONTROLS})`)];
      controls.at(event.shiftKey ? 0 : -1)?.focus({ preventScroll: true });
    } else if ((key === "Enter" || key === "F2") && target === cell) {
      const openable = findOpenableCell(cell, places);
      if (openable) editCell(openable.place);
      event.preventDefault();
    }
  };
  return { role: "grid", onKeyDown, ref: tableRef };
}

const isTyping = (element: HTMLElement) =>
  element.matches("textarea, input:not([type='checkbox']), [contenteditable]");
