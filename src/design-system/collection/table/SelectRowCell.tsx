import { useTableState } from "../store/TableStoreContext.ts";
import type { CellContext } from "./ColumnDefinition.ts";
import { TableCheckbox } from "./TableCheckbox.tsx";

export function SelectRowCell({ rowKey }: CellContext) {
  const isSelected = useTableState((state) => state.t_rowSelection[rowKey] === true);
  const selectRows = useTableState((state) => state.t_onRowSelectionChange);
  return (
    <TableCheckbox
      isSelected={isSelected}
      onChange={(isTicked) =>
        selectRows(({ [rowKey]: _, ...others }) => (isTicked ? { ...others, [rowKey]: true } : others))
      }
    />
  );
}
