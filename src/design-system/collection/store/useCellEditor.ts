import { useEffect, useRef, useState } from "react";
import { isSameCell } from "./createCellEditSlice.ts";
import type { CellData, CellPlace } from "./TableState.ts";
import { useTableStoreContext } from "./TableStoreContext.ts";

interface EditedCell extends CellPlace {
  /** What the record holds. */
  value: CellData;
}

/**
 * The manners of every editor in a cell. It begins with what was typed and not saved, if there is any. Leaving it in
 * any way but `cancel` saves what was changed, also when another cell is opened or the list closes.
 */
export function useCellEditor({ rowKey, columnId, value }: EditedCell) {
  const { store } = useTableStoreContext();
  const [opened] = useState(() => {
    const { status, unsaved } = store.getState().t_getCellState(rowKey, columnId);
    const start = unsaved?.cellData ?? value;
    // The record lags behind a save that runs or has just ended.
    const saved = status === "submitting" || status === "success" ? start : value;
    return { cell: { rowKey, columnId }, saved, start };
  });
  const [cellData, setCellData] = useState(opened.start);
  /** The latest that was typed, and the latest that was sent or given up. */
  const latest = useRef({ typed: opened.start, settled: opened.start });

  const leaveWith = (next: CellData, leave: () => void) => {
    // Closing takes the focus away, and the blur would save once more.
    if (!isSameCell(store.getState().t_editingCellId, opened.cell)) return;
    latest.current = { typed: next, settled: next };
    leave();
  };
  const cancel = () =>
    leaveWith(latest.current.typed, () => store.getState().t_onCellEditCancel(opened.cell));

  useEffect(
    () => () => {
      const { typed, settled } = latest.current;
      if (typed !== settled) void store.getState().t_onCellDataSubmit({ ...opened.cell, cellData: typed });
    },
    [store, opened],
  );

  return {
    cellData,
    setCellData(next: CellData) {
      latest.current.typed = next;
      setCellData(next);
    },
    /** Saves, unless the record holds the same already. A value that fails its schema keeps the editor open. */
    submit(next: CellData = latest.current.typed) {
      const { status, unsaved } = store.getState().t_getCellState(opened.cell.rowKey, opened.cell.columnId);
      const hasFailed = status === "error" && unsaved?.cellData === next;
      if (next === opened.saved && !hasFailed) cancel();
      else
        leaveWith(next, () => void store.getState().t_onCellDataSubmit({ ...opened.cell, cellData: next }));
    },
    cancel,
  };
}
