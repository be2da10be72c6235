/*
 * Narrows a page's records by property filter, then by text search, then by ticks, and hands back
 * each stage with the handlers that work on them. The filter, the text and the ticks live in the
 * collection store; the page passes the records in and gets new ones through its own props.
 * Deleting and changing run through one shared routine, which waits for the page's action and
 * reports the outcome as a toast. Exports share one set of tools and differ in which records they
 * pass on.
 */
import { useEffect, useMemo, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { type StoreApi, useStore } from "zustand";
import { useShallow } from "zustand/react/shallow";
import { logger } from "../../../core/logging/logger.ts";
import { ServiceRefusal } from "../../../core/services/takeAnswer.ts";
import type { ToastColor } from "../../../core/toasts/ToastItem.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { exportTableToCsv } from "../logic/exportTableToCsv.ts";
import { filterCollectionByQuery } from "../logic/filterCollectionByQuery.ts";
import { type GetItemKey, pickSelectedItems, selectItems } from "../logic/itemKeys.ts";
import { prepareSearch, searchItems } from "../logic/searchItems.ts";
import type { TableColumn } from "../logic/TableColumn.ts";
import type { CollectionState } from "./CollectionState.ts";
import { exportAllItems, type FetchAllForExport } from "./exportAllItems.ts";

interface CollectionActions<Item> {
  store: StoreApi<CollectionState>;
  /** What the table shows or, with local filtering, what it is picked from. */
  items: readonly Item[];
  /**
   * Later functions are ignored: the one from the first render stays in use.
   */
  getItemKey: GetItemKey<Item>;
  columnsDef: readonly TableColumn<Item>[];
  /** For lists that are loaded whole. */
  enableLocalFiltering?: boolean;
  /** The text key of what a record is called. */
  fieldLabelKey?: string;
  /** How many records the services hold. */
  allCount?: number;
  hasNextPage?: boolean;
  /**
   * Like `hasNextPage` and `allCount`, it matters to the export of all records alone.
   */
  fetchAllForExport?: FetchAllForExport<Item>;
  /** What to say of a failure that is no refusal; those speak for themselves. */
  describeFailure?(failure: unknown): string | undefined;
}

/**
 * May return a promise or finish at once; both are awaited, so a rejection and a plain throw are
 * handled alike.
 */
type ItemsAction<Item> = (items: Item[]) => unknown;

/** What every list page does with its records: filter, select, delete, change and export them. */
export function useCollectionActions<Item extends object>({
  store,
  items,
  getItemKey,
  columnsDef,
  enableLocalFiltering = false,
  fieldLabelKey,
  allCount,
  hasNextPage,
  fetchAllForExport,
  describeFailure,
}: CollectionActions<Item>) {
  const { t } = useTranslation();
  // The selector builds a new object at each call. Comparing its fields one by one keeps unrelated
  // store changes from redrawing the page.
  const state = useStore(
    store,
    useShallow((current) => ({
      tableId: current.t_tableId,
      selection: current.t_rowSelection,
      filterQuery: current.ec_filterQuery,
      filterText: current.ec_filterText,
      notifications: current.notifications,
    })),
  );
  const { tableId, selection, filterQuery, filterText, notifications } = state;
  const { t_onRowSelectionChange, onNotificationsAdd, onNotificationsDismissed } = store.getState();
  // A ref, because it must hold at once: a second click before the next render would still see an
  // old state value.
  const isExporting = useRef(false);
  // What names a record does not change.
  const [keyOf] = useState(() => getItemKey);

  // Without local filtering the same array goes through untouched, so the steps that depend on it
  // do not run again.
  const propertyFilteredItems = useMemo(
    () => (enableLocalFiltering ? filterCollectionByQuery({ query: filterQuery, collection: items }) : items),
    [enableLocalFiltering, filterQuery, items],
  );
  const textFilteredItems = useMemo(
    () => (enableLocalFiltering ? searchItems(propertyFilteredItems, filterText) : propertyFilteredItems),
    [enableLocalFiltering, filterText, propertyFilteredItems],
  );
  useEffect(() => (enableLocalFiltering ? prepareSearch(items) : undefined), [enableLocalFiltering, items]);

  // Picked from the filtered records: a ticked one that the filter hides keeps its tick but is not
  // acted on.
  const selectedItems = useMemo(
    () => pickSelectedItems(textFilteredItems, keyOf, selection),
    [textFilteredItems, keyOf, selection],
  );

  const say = (color: ToastColor, title: string, children?: string) =>
    onNotificationsAdd({ toastId: createRandomId(), color, title, children });
  const field = fieldLabelKey ? t(fieldLabelKey) : "";
  // Answers true only when the action went through. A failure ends here as a toast, so callers
  // need no catch of their own.
  const tryWithSelected = async (action: ItemsAction<Item>, done: string, failed: string) => {
    // The list may have lost them while a question was open.
    if (selectedItems.length === 0) return false;
    try {
      await action(selectedItems);
      say("success", done);
      return true;
    } catch (failure) {
      // A refusal shows its own words and is not logged. Another failure is logged, then described
      // by the page; if that gives undefined, the general text stands in.
      const isRefused = failure instanceof ServiceRefusal;
      if (!isRefused) logger.error("Action on selected records failed:", failure);
      const reason = isRefused ? failure.words : describeFailure?.(failure);
      say("danger", failed, reason ?? t("PleaseTryAgain"));
      return false;
    }
  };
  const exportTools = {
    writeFile: (exported: readonly Item[]) =>
      exportTableToCsv({ items: exported, columnDefinitions: columnsDef, tableId }),
    addToast: onNotificationsAdd,
    dismissToast: onNotificationsDismissed,
    t,
  };

  // Records without a name are left out, so there may be fewer names than selected records. With
  // nothing selected `isALlCancelledItemSelected` is true, as `every` holds for an empty list.
  return {
    selectedItems,
    selectedItemsCount: selectedItems.length,
    selectedItemNames: selectedItems.flatMap((item) => readText(item, "name") || []),
    isNoItemSelected: selectedItems.length === 0,
    isALlCancelledItemSelected: selectedItems.every((item) => readText(item, "status") === "CANCELLED"),
    filterQuery,
    filterText,
    propertyFilteredItems,
    textFilteredItems,
    notifications,
    onNotificationsAdd,

    onSelectAll: () => t_onRowSelectionChange(selectItems(textFilteredItems, keyOf)),
    onDeselectAll: () => t_onRowSelectionChange({}),

    /** What is ticked while it runs stays ticked. */
    onDeleteSelectedItems: (deleteItems: ItemsAction<Item>) => async () => {
      const isDeleted = await tryWithSelected(
        deleteItems,
        t("FieldDeleted", { field }),
        t("FieldNotDeleted", { field }),
      );
      if (!isDeleted) return;
      const deleted = new Set(selectedItems.map(keyOf));
      // Starts from the ticks of this moment, not of the click: if A and B were deleted and C was
      // ticked meanwhile, C remains.
      t_onRowSelectionChange((current) =>
        Object.fromEntries(Object.entries(current).filter(([key]) => !deleted.has(key))),
      );
    },
    // The ticks stay, so another change can follow on the same records.
    onUpdateSelectedItems: (updateItems: ItemsAction<Item>) => async () => {
      await tryWithSelected(updateItems, t("FieldUpdated", { field }), t("FieldNotUpdated", { field }));
    },

    // Both counts are the same and no way to fetch more is given: these records are the whole
    // export.
    onExportSelectedItems: () =>
      exportAllItems({ ...exportTools, items: selectedItems, loadedCount: selectedItems.length }),
    async onExportAllItems() {
      if (isExporting.current) return;
      isExporting.current = true;
      // `items` is what the filters left, while `loadedCount` counts the records before filtering.
      await exportAllItems({
        ...exportTools,
        items: textFilteredItems,
        loadedCount: items.length,
        allCount,
        hasNextPage,
        fetchAllForExport,
      });
      isExporting.current = false;
    },
  };
}

/**
 * For fields that the item type need not have. Whatever is no string reads as blank, so a missing
 * status never equals "CANCELLED".
 */
function readText(item: object, key: string): string {
  const value: unknown = Reflect.get(item, key);
  return typeof value === "string" ? value : "";
}
