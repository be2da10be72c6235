/*
 * Adds the built-in select and action columns around a page's own and says which are pinned by
 * default. The result is memoised as a whole, so its parts keep their identity until an input or
 * the screen size class changes. Callers that memoise on those parts rely on this, and must
 * themselves pass a stable columns array.
 */
import { useMemo } from "react";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { BUILT_IN_COLUMN } from "./BUILT_IN_COLUMN.ts";
import type { ColumnDefinition } from "./ColumnDefinition.ts";
import { HiddenColumnsMenu } from "./header/HiddenColumnsMenu.tsx";
import { SelectAllHeader } from "./SelectAllHeader.tsx";
import { SelectRowCell } from "./SelectRowCell.tsx";

interface EnhancedColumns<Item> {
  columns: readonly ColumnDefinition<Item>[];
  enableRowSelection?: boolean;
  enableActions?: boolean;
}

/**
 * Shared by both built-in columns, so that they have the same width.
 */
const FIXED_COLUMN = { size: 56, meta: { centeredHeader: true, customisableHeader: false } };
const SELECT_COLUMN = {
  ...FIXED_COLUMN,
  id: BUILT_IN_COLUMN.SELECT,
  header: SelectAllHeader,
  cell: SelectRowCell,
};
const ACTION_COLUMN = { ...FIXED_COLUMN, id: BUILT_IN_COLUMN.ACTION, header: HiddenColumnsMenu };

/** The page's columns between the one that selects rows and the one that brings hidden columns back. */
export function useEnhancedColumns<Item>(choice: EnhancedColumns<Item>) {
  // Left out, selection is on and actions are off.
  const { columns, enableRowSelection = true, enableActions = false } = choice;
  const { isSmallScreen } = useTessaroScreenBreakpoint();

  return useMemo(() => {
    // Being in this list is what lets a built-in column show: layOutColumns asks for both ids and
    // skips those without a definition.
    const enhancedColumns: ColumnDefinition<Item>[] = [
      ...(enableRowSelection ? [SELECT_COLUMN] : []),
      ...columns,
      ...(enableActions ? [ACTION_COLUMN] : []),
    ];
    return {
      enhancedColumns,
      defaultColumnOrder: enhancedColumns.map(({ id }) => id),
      /** On a phone the ticks scroll away and leave their room to the records. */
      calculateColumnPinning: {
        left: enableRowSelection && !isSmallScreen ? [BUILT_IN_COLUMN.SELECT] : [],
        right: [],
      },
    };
  }, [columns, enableRowSelection, enableActions, isSmallScreen]);
}
