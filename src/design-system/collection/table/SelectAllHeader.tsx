/*
 * Draws the checkbox that selects or clears the whole table. The row keys come from the context
 * and the selection from the store; ticking replaces the selection with exactly those keys, and
 * unticking empties it.
 */
import { use } from "react";
import { useTranslation } from "react-i18next";
import { useTableState } from "../store/TableStoreContext.ts";
import { TableCheckbox } from "./TableCheckbox.tsx";
import { TableContentContext } from "./TableContentContext.ts";

export function SelectAllHeader() {
  const { t } = useTranslation();
  const { rowKeys } = use(TableContentContext);
  const selectedCount = useTableState((state) => Object.keys(state.t_rowSelection).length);
  const selectRows = useTableState((state) => state.t_onRowSelectionChange);
  // A list that could not be read keeps its selection, and has no row to show it.
  const isAnySelected = selectedCount > 0 && rowKeys.length > 0;
  // With 5 rows, 5 selected keys show a tick, 3 show the indeterminate state and 0 show neither.
  const isEverySelected = isAnySelected && selectedCount >= rowKeys.length;
  return (
    <TableCheckbox
      aria-label={t("SelectAll")}
      isSelected={isEverySelected}
      isIndeterminate={isAnySelected && !isEverySelected}
      onChange={(isSelected) =>
        selectRows(isSelected ? Object.fromEntries(rowKeys.map((key) => [key, true])) : {})
      }
    />
  );
}
