import { useRef } from "react";
import { useCellEditor } from "../store/useCellEditor.ts";
import type { CellContext } from "../table/ColumnDefinition.ts";
import { nameColumn } from "../table/nameColumn.ts";

/** For the select that edits a cell: a choice is saved at once, and a list closed without one changes nothing. */
export function useCellChoice({ rowKey, column, value }: CellContext) {
  const current = typeof value === "string" || typeof value === "number" ? value : null;
  const cell = useCellEditor({ rowKey, columnId: column.id, value: current });
  const isChosen = useRef(false);
  return {
    variant: "cell" as const,
    "aria-label": nameColumn(column),
    placeholder: "-",
    defaultOpen: true,
    selectedKey: typeof cell.cellData === "boolean" ? null : cell.cellData,
    onSelectionChange(key: string | number) {
      isChosen.current = true;
      cell.setCellData(key);
      cell.submit(key);
    },
    onOpenChange(isOpen: boolean) {
      if (!isOpen && !isChosen.current) cell.cancel();
      isChosen.current = false;
    },
  };
}
