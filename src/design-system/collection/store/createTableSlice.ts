// Sorting, selection and columns of a table, and, from its own file, the edits of its cells.
import { moveColumn } from "../logic/columnOrder.ts";
import { createCellEditSlice } from "./createCellEditSlice.ts";
import type { TableLayoutSlice, TableSliceTools, TableState, Updater } from "./TableState.ts";

/**
 * A table that gives no id gets this one, and in createTableStore its storage key is then
 * `tessaro-table-tessaro-table`, so two such tables would share one record.
 */
export const DEFAULT_TABLE_STORE_PROPS = { t_tableId: "tessaro-table" } as const;

/**
 * The recipes below assign to the state they are given, so `set` has to run them through Immer's
 * `produce`, as createTableStore does.
 */
export function createTableSlice({ set, get, initProps }: TableSliceTools): TableState {
  // `false` asks for a merge, and the label names the action for a `set` that takes one. The `set`
  // from createTableStore takes the recipe alone.
  const change = (label: keyof TableLayoutSlice, recipe: (state: TableState) => void) =>
    set(recipe, false, label);

  // An empty id falls back like a missing one, while the other props fall back only on null or
  // undefined, so an empty order stays empty.
  return {
    ...createCellEditSlice({ set, get, initProps }),
    t_tableId: initProps.t_tableId || DEFAULT_TABLE_STORE_PROPS.t_tableId,
    t_sorting: initProps.t_initColumnSorting ?? [],
    t_rowSelection: {},
    t_columnSizing: initProps.t_initColumnSizing ?? null,
    t_columnOrder: initProps.t_initColumnOrder ?? null,
    t_columnVisibility: initProps.t_initColumnVisibility ?? null,
    t_columnPinning: initProps.t_initColumnPinning ?? { left: [], right: [] },
    t_focusedHeaderId: null,
    t_draggingColumnId: null,

    t_onSortingChange(sorting) {
      // An updater function runs here, on the stored value, and so never holds a draft, which
      // Immer revokes when the recipe ends.
      const next = update(get().t_sorting, sorting);
      change("t_onSortingChange", (state) => {
        state.t_sorting = next;
      });
    },
    t_onRowSelectionChange(selection) {
      const next = update(get().t_rowSelection, selection);
      change("t_onRowSelectionChange", (state) => {
        state.t_rowSelection = next;
      });
    },
    t_onColumnSizingChange(sizing) {
      // With no widths set yet, an updater gets `{}` instead of null.
      const next = update(get().t_columnSizing ?? {}, sizing);
      change("t_onColumnSizingChange", (state) => {
        state.t_columnSizing = next;
      });
    },
    t_onColumnOrderChange: (order) =>
      change("t_onColumnOrderChange", (state) => {
        state.t_columnOrder = order;
      }),
    t_onColumnVisibilityChange: (columnId, isVisible) =>
      change("t_onColumnVisibilityChange", (state) => {
        state.t_columnVisibility = { ...state.t_columnVisibility, [columnId]: isVisible };
      }),
    t_onColumnPinningChange: (columnId, side) =>
      change("t_onColumnPinningChange", ({ t_columnPinning: pinning }) => {
        // Leaving both sides first keeps a column from being pinned twice. Pinned again, it goes
        // to the end of its side, and without a side it is unpinned.
        pinning.left = pinning.left.filter((id) => id !== columnId);
        pinning.right = pinning.right.filter((id) => id !== columnId);
        if (side) pinning[side].push(columnId);
      }),
    t_onFocusedHeaderIdChange: (headerId) =>
      change("t_onFocusedHeaderIdChange", (state) => {
        state.t_focusedHeaderId = headerId;
      }),
    t_onColumnDragStart: (columnId) =>
      change("t_onColumnDragStart", (state) => {
        state.t_draggingColumnId = columnId;
      }),
    // The caller can pass the order on screen when that holds columns the stored order lacks.
    // Without it, the order stored at the time of the call counts.
    t_onColumnDragEnd({ active, over }, shownOrder = get().t_columnOrder) {
      const isMoved = active && over && active.id !== over.id;
      change("t_onColumnDragEnd", (state) => {
        if (isMoved && shownOrder) {
          state.t_columnOrder = moveColumn(shownOrder, String(active.id), String(over.id));
        }
        // A drop outside or on the column itself changes no order, but it still ends the drag.
        state.t_draggingColumnId = null;
      });
      return get().t_columnOrder ?? [];
    },
  };
}

const update = <Value>(previous: Value, next: Updater<Value>): Value =>
  next instanceof Function ? next(previous) : next;
