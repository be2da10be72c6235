import { cellStateKey, isSameCell } from "./createCellEditSlice.ts";
import type { CellPlace } from "./TableState.ts";
import { useTableState, useTableStoreContext } from "./TableStoreContext.ts";

/** Whether a cell is open, how its last edit went, and the way into it and out. */
export function useTableCellEditing({ rowKey, columnId }: CellPlace) {
  const isEditing = useTableState((state) => isSameCell(state.t_editingCellId, { rowKey, columnId }));
  const cellState = useTableState((state) => state.t_cellStates[cellStateKey(rowKey, columnId)]);
  const { store } = useTableStoreContext();

  return {
    isEditing,
    /** Opens or leaves the cell; without a word it does what the cell is not doing. */
    onEditingCellIdToggled(isWanted = !isEditing) {
      if (isWanted === isEditing) return;
      store.getState().t_onEditingCellIdChange(isWanted ? { rowKey, columnId } : null);
    },
    cellStatus: cellState?.status,
    cellErrorMessage: cellState?.errorMessage,
    /** Shown in place of the record's value until it is saved. */
    unsavedCellData: cellState?.unsaved?.cellData,
  };
}
