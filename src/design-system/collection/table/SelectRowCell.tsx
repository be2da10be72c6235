/*
 * Draws the checkbox of one row. It subscribes to a boolean for its own key, so ticking another
 * row does not draw it again.
 */
import { useTableState, useTableStoreContext } from "../store/TableStoreContext.ts";
import type { CellContext } from "./ColumnDefinition.ts";
import { TableCheckbox } from "./TableCheckbox.tsx";

export function SelectRowCell({ rowKey }: CellContext) {
  const isSelected = useTableState((state) => state.t_rowSelection[rowKey] === true);
  const { store } = useTableStoreContext();
  // Unticking removes the key instead of storing false, because `SelectAllHeader` counts keys.
  return (
    <TableCheckbox
      isSelected={isSelected}
      onChange={(isTicked) =>
        store
          .getState()
          .t_onRowSelectionChange(({ [rowKey]: _, ...others }) =>
            isTicked ? { ...others, [rowKey]: true } : others,
          )
      }
    />
  );
}
