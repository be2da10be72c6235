// Edits in the cells of a table: which cell is open, what was typed, and how its saving went.
import i18next from "i18next";
import type {
  CellDataSubmit,
  CellEditSlice,
  CellPlace,
  CellValidationSchema,
  TableCellState,
  TableSliceTools,
} from "./TableState.ts";

/**
 * One shared object for all idle cells. A fresh one on each read would look like a changed state
 * to whoever selects it.
 */
export const IDLE_CELL_STATE: TableCellState = { status: "idle" };

/** How long a cell shows that it was saved. */
const SUCCESS_MS = 1500;

export const cellStateKey = (rowKey: string, columnId: string): string => `${rowKey}-${columnId}`;

/**
 * With no open cell, `a?.rowKey` is undefined and never equals a key, so the answer is false and
 * `a.columnId` is not read.
 */
export const isSameCell = (a: CellPlace | null, b: CellPlace): boolean =>
  a?.rowKey === b.rowKey && a.columnId === b.columnId;

export function createCellEditSlice({ set, get, initProps }: TableSliceTools): CellEditSlice {
  // The recipes write to their state directly, which relies on a `set` that runs them through
  // immer, as the store of a list page does. `false` merges the result into the state instead of
  // replacing it.
  const change = (label: keyof CellEditSlice, recipe: (state: CellEditSlice) => void) =>
    set(recipe, false, label);

  return {
    t_cellValidationSchema: initProps.t_cellValidationSchema,
    t_editingCellId: null,
    t_isCellSubmitting: null,
    t_isRowDeleting: null,
    t_cellStates: {},

    t_onEditingCellIdChange: (cell) =>
      change("t_onEditingCellIdChange", (state) => {
        state.t_editingCellId = cell;
      }),
    t_onCellEditCancel: (cell) =>
      change("t_onCellEditCancel", (state) => {
        // A cancel that arrives late must not close another cell that was opened in the meantime.
        if (isSameCell(state.t_editingCellId, cell)) state.t_editingCellId = null;
        const key = cellStateKey(cell.rowKey, cell.columnId);
        // A save that is running goes on, and tells how it went.
        if (state.t_cellStates[key]?.status !== "submitting") delete state.t_cellStates[key];
      }),
    t_setCellState: (rowKey, columnId, cellState) =>
      change("t_setCellState", (state) => {
        state.t_cellStates[cellStateKey(rowKey, columnId)] = cellState;
      }),
    t_getCellState: (rowKey, columnId) =>
      get().t_cellStates[cellStateKey(rowKey, columnId)] ?? IDLE_CELL_STATE,
    t_clearCellState: (rowKey, columnId) =>
      change("t_clearCellState", (state) => {
        delete state.t_cellStates[cellStateKey(rowKey, columnId)];
      }),

    async t_onCellDataSubmit(submit) {
      const { rowKey, columnId } = submit;
      const key = cellStateKey(rowKey, columnId);
      const problem = findProblem(submit, get().t_cellValidationSchema);
      if (problem !== undefined) {
        // `t_editingCellId` is left alone, so an open cell stays open with its message, and the
        // callback is not called.
        get().t_setCellState(rowKey, columnId, {
          status: "invalid",
          errorMessage: problem,
          unsaved: submit,
        });
        return;
      }

      // This very object marks the run. If the cell is submitted again before the answer comes,
      // its entry holds another object, and the comparison after the wait drops this outcome.
      const submitting: TableCellState = { status: "submitting", unsaved: submit };
      change("t_onCellDataSubmit", (state) => {
        if (isSameCell(state.t_editingCellId, submit)) state.t_editingCellId = null;
        state.t_isCellSubmitting = { rowKey, columnId };
        state.t_cellStates[key] = submitting;
      });
      // `save` turns a failure into a state instead of throwing, so the steps after it run either
      // way.
      const outcome = await save(submit, get().t_onCellDataSubmitCallback);

      // Where the cell was edited again meanwhile, the newer edit has the say.
      const isLatest = get().t_cellStates[key] === submitting;
      change("t_onCellDataSubmit", (state) => {
        state.t_isCellSubmitting = null;
        if (isLatest) state.t_cellStates[key] = outcome;
      });
      if (outcome.status !== "success") return;
      setTimeout(() => {
        // Within the delay a newer edit may have replaced the entry; only the success shown by
        // this save is removed.
        if (get().t_cellStates[key] === outcome) get().t_clearCellState(rowKey, columnId);
      }, SUCCESS_MS);
    },

    // A failure of the callback passes on to the caller, unlike in `t_onCellDataSubmit`; the mark
    // is taken away in both cases.
    async t_onRowDelete(row) {
      const setDeleting = (deleting: CellEditSlice["t_isRowDeleting"]) =>
        change("t_onRowDelete", (state) => {
          state.t_isRowDeleting = deleting;
        });
      setDeleting({ rowKey: row.rowKey });
      try {
        await get().t_onRowDeleteCallback?.(row);
      } finally {
        setDeleting(null);
      }
    },
  };
}

function findProblem(
  { columnId, cellData }: CellDataSubmit,
  schema: CellValidationSchema | undefined,
): string | undefined {
  // Without a schema, or without an entry for the column, the value passes. Of several issues only
  // the first is told, and an empty message gives way to the general text.
  const validation = schema?.shape[columnId]?.safeParse(cellData);
  if (!validation || validation.success) return undefined;
  return validation.error.issues[0]?.message || i18next.t("InvalidValue");
}

/**
 * Without a callback the edit counts as saved. The typed data stays in the state on success too,
 * so the cell can show it until the entry is cleared.
 */
async function save(
  submit: CellDataSubmit,
  saveCellData: ((submit: CellDataSubmit) => Promise<unknown>) | undefined,
): Promise<TableCellState> {
  try {
    await saveCellData?.(submit);
    return { status: "success", unsaved: submit };
  } catch (failure) {
    // Something thrown that is not an Error, or has an empty message, ends up as the general text.
    const reason = failure instanceof Error ? failure.message : "";
    return { status: "error", errorMessage: reason || i18next.t("FailedToSave"), unsaved: submit };
  }
}
