import { useEffect, useMemo, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { useShallow } from "zustand/react/shallow";
import { dropUnlisted, type GetItemKey, keepOpenItems } from "../logic/itemKeys.ts";
import { createItemSorter } from "../logic/sortItems.ts";
import type { TableColumn } from "../logic/TableColumn.ts";
import type { TableState } from "./TableState.ts";
import { useTableState, useTableStoreContext } from "./TableStoreContext.ts";

interface Collection<Item> {
  items: readonly Item[];
  /** Taken from the first drawing: what names a record does not change. */
  getItemKey: GetItemKey<Item>;
  columns: readonly TableColumn<Item>[];
  /** A list that is still loading, or could not be read, says nothing about which records there are. */
  isLoading?: boolean;
  error?: unknown;
}

/**
 * The records for a table, cards or a list to draw, and their keys: sorted, and with those in whose row somebody is
 * typing. Records that a loaded list no longer holds leave the selection.
 */
export function useCollectionItems<Item>(collection: Collection<Item>) {
  const { items, getItemKey, columns, isLoading, error } = collection;
  const { store } = useTableStoreContext();
  const { language } = useTranslation().i18n;
  const sorting = useTableState((state) => state.t_sorting);
  const openKeys = useTableState(useShallow(findOpenRowKeys));
  const [{ keyOf, sort }] = useState(() => ({ keyOf: getItemKey, sort: createItemSorter<Item>() }));
  const drawn = useRef(items);

  const shown = useMemo(() => {
    const kept = keepOpenItems({ items, drawn: drawn.current, openKeys, getItemKey: keyOf });
    return sort(kept, { sorting, columns, language });
  }, [items, openKeys, keyOf, sort, sorting, columns, language]);

  useEffect(() => {
    drawn.current = shown;
  }, [shown]);

  const isKnown = !isLoading && !error;
  useEffect(() => {
    if (!isKnown) return;
    const { t_rowSelection, t_onRowSelectionChange } = store.getState();
    const selection = dropUnlisted(t_rowSelection, items, keyOf);
    if (selection !== t_rowSelection) t_onRowSelectionChange(selection);
  }, [store, items, isKnown, keyOf]);

  return { items: shown, rowKeys: useMemo(() => shown.map(keyOf), [shown, keyOf]) };
}

/** A switch goes back by itself when its change fails: nothing typed is lost with its row. */
function findOpenRowKeys({ t_editingCellId, t_cellStates }: TableState): string[] {
  const unsaved = Object.values(t_cellStates).flatMap((cell) =>
    cell?.unsaved && cell.status !== "success" ? cell.unsaved : [],
  );
  const typed = unsaved.filter(({ cellData }) => typeof cellData !== "boolean");
  return [...new Set([...(t_editingCellId ? [t_editingCellId] : []), ...typed].map(({ rowKey }) => rowKey))];
}
