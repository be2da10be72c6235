/*
 * Joins a page's columns with the arrangement kept in the table store. The built-in columns are
 * added first, then order, visibility and pinning from the store are laid out into the columns to
 * show. A move goes the other way, handed to the store together with a full order to start from.
 */
import { useMemo } from "react";
import { useStableCallback } from "../../behaviour/useStableCallback.ts";
import { completeColumnOrder } from "../logic/columnOrder.ts";
import type { ColumnDrag } from "../store/TableState.ts";
import { useTableState } from "../store/TableStoreContext.ts";
import type { ColumnDefinition } from "./ColumnDefinition.ts";
import { layOutColumns } from "./layOutColumns.ts";
import { useEnhancedColumns } from "./useEnhancedColumns.ts";

/** The columns as the person has arranged them, and the way to arrange them anew. */
export function useTableColumns<Item>(
  columns: readonly ColumnDefinition<Item>[],
  enableRowSelection: boolean,
) {
  const { enhancedColumns, calculateColumnPinning } = useEnhancedColumns({
    columns,
    enableRowSelection,
    enableActions: true,
  });
  const order = useTableState((state) => state.t_columnOrder);
  const visibility = useTableState((state) => state.t_columnVisibility);
  const pinning = useTableState((state) => state.t_columnPinning);
  const endDrag = useTableState((state) => state.t_onColumnDragEnd);

  // The default pins are joined with the person's, so the select column stays pinned whatever is
  // stored. Where pinned columns stand among themselves follows from the order, not from this
  // list.
  const shownColumns = useMemo(
    () =>
      layOutColumns({
        columns: enhancedColumns,
        order,
        visibility,
        pinning: { left: [...calculateColumnPinning.left, ...pinning.left], right: pinning.right },
      }),
    [enhancedColumns, calculateColumnPinning, order, visibility, pinning],
  );
  const moveColumn = useStableCallback((drag: ColumnDrag) => {
    // Only the page's own ids: layOutColumns puts the built-in ones at the ends itself, so they
    // have no part in the order.
    const ids = columns.map(({ id }) => id);
    endDrag(drag, completeColumnOrder(order, ids));
  });
  return { shownColumns, moveColumn };
}
