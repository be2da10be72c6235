import { useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import type { SearchBoxProps } from "../../search/SearchBox.tsx";
import { EMPTY_FILTER_QUERY } from "../logic/FilterQuery.ts";
import type { GetItemKey } from "../logic/itemKeys.ts";
import { useCollectionStore } from "../store/TableStoreContext.ts";
import { useCollectionActions } from "../store/useCollectionActions.ts";
import type { ColumnDefinition } from "../table/ColumnDefinition.ts";
import type { useListQuery } from "./useListQuery.ts";

interface PageDescription<Item> {
  list: ReturnType<typeof useListQuery<Item>>;
  columns: readonly ColumnDefinition<Item>[];
  getItemKey: GetItemKey<Item>;
  /** The text key of what a record is called. */
  fieldLabelKey: string;
  /** Names the search box. */
  searchLabel: string;
  /** What to say of a failure that is no refusal. */
  describeFailure?(failure: unknown): string | undefined;
}

/** What a list page does with its records, and what its header and its `CollectionPage` need to know. */
export function useCollectionPage<Item extends object>(description: PageDescription<Item>) {
  const { list, columns, getItemKey, fieldLabelKey, searchLabel } = description;
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const store = useCollectionStore();
  const actions = useCollectionActions({
    store,
    items: list.data,
    getItemKey,
    columnsDef: columns,
    fieldLabelKey,
    allCount: list.allCount,
    fetchAllForExport: list.fetchAllForExport,
    describeFailure: description.describeFailure,
  });
  const { notifications } = actions;
  const {
    ec_onFilterTextChange: setFilterText,
    ec_onFilterQueryChange: setFilterQuery,
    onNotificationsDismissed,
  } = store.getState();
  const [searchText, setSearchText] = useState(() => store.getState().ec_filterText);

  const search: SearchBoxProps = {
    "aria-label": searchLabel,
    placeholder: isSmallScreen ? searchLabel : t("TypeToSearch..."),
    value: searchText,
    onChange: setSearchText,
    onDebouncedChange: setFilterText,
    // The box is gone before it would hear of its empty text.
    onResetSearch: () => setFilterText(""),
  };
  return {
    ...actions,
    /** For the page's `PageLayout`. */
    toasts: useMemo(
      () =>
        notifications.map((toast) => ({
          ...toast,
          onToastRemoved: () => onNotificationsDismissed(toast.toastId),
        })),
      [notifications, onNotificationsDismissed],
    ),
    /** For its `PageHeader`. */
    headerProps: {
      // Of a list that could not be read nobody knows how long it is.
      collectionCount:
        list.error && list.loadedCount === 0 ? {} : { loaded: list.loadedCount, total: list.allCount },
      isCollectionCountLoading: list.isLoading,
      searchBoxProps: isSmallScreen ? search : undefined,
    },
    /** What follows is for its `CollectionPage`. */
    list,
    columns,
    getItemKey,
    search,
    selection: {
      selectedCount: actions.selectedItemsCount,
      totalCount: list.allCount,
      onSelectAll: actions.onSelectAll,
      onDeselectAll: actions.onDeselectAll,
    },
    clearFilters() {
      setSearchText("");
      setFilterText("");
      setFilterQuery(EMPTY_FILTER_QUERY);
    },
  };
}
