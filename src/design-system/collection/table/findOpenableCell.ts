import type { CellPlace } from "../store/TableState.ts";
import type { ShownColumn } from "./layOutColumns.ts";

/** The records and columns by which the places in a table's document are read. */
export interface TablePlaces {
  rowKeys: readonly string[];
  columns: readonly ShownColumn[];
}

/** What takes the focus for its cell. */
export const CELL_CONTROLS = "a, button:not([tabindex='-1']), input";

/** The closed cell around an element, if it opens for editing. A switch is turned where it stands. */
export function findOpenableCell(target: EventTarget | null, { rowKeys, columns }: TablePlaces) {
  const element = target instanceof Element ? target.closest<HTMLElement>("td") : null;
  if (!element || element.querySelector(`${CELL_CONTROLS}, textarea`)) return undefined;
  const column = columns[Number(element.ariaColIndex) - 1];
  const rowKey = rowKeys[Number(element.parentElement?.ariaRowIndex) - 2];
  if (!column?.definition.meta?.isEditable || rowKey === undefined) return undefined;
  const place: CellPlace = { rowKey, columnId: column.id };
  return { element, place };
}
