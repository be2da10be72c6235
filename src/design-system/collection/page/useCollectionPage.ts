import { useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import type { MenuItem } from "../../popovers/MenuItem.ts";
import type { SearchBoxProps } from "../../search/SearchBox.tsx";
import { EMPTY_FILTER_QUERY } from "../logic/FilterQuery.ts";
import type { GetItemKey } from "../logic/itemKeys.ts";
import { useCollectionStore } from "../store/TableStoreContext.ts";
import { useCollectionActions } from "../store/useCollectionActions.ts";
import type { ColumnDefinition } from "../table/ColumnDefinition.ts";
import type { ListSource } from "./ListSource.ts";

interface PageDescription<Item> {
  list: ListSource<Item>;
  /** For a list that is loaded whole: search and filters work on the device. */
  enableLocalFiltering?: boolean;
  columns: readonly ColumnDefinition<Item>[];
  getItemKey: GetItemKey<Item>;
  /** The text key of what a record is called. */
  fieldLabelKey: string;
  /** Names the search box; without it the page has none. */
  searchLabel?: string;
  /** False disables the downloads. */
  mayExport?: boolean;
  /** What to say of a failure that is no refusal. */
  describeFailure?(failure: unknown): string | undefined;
}

/** What a list page does with its records, and what its header and its `CollectionPage` need to know. */
export function useCollectionPage<Item extends object>(description: PageDescription<Item>) {
  const {
    list,
    enableLocalFiltering = false,
    columns,
    getItemKey,
    searchLabel,
    mayExport = true,
  } = description;
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const store = useCollectionStore();
  const actions = useCollectionActions({
    ...description,
    store,
    items: list.data,
    columnsDef: columns,
    allCount: list.allCount,
    hasNextPage: list.hasNextPage,
    fetchAllForExport: list.fetchAllForExport,
  });
  const { notifications, selectedItemsCount, textFilteredItems } = actions;
  const {
    ec_onFilterTextChange: setFilterText,
    ec_onFilterQueryChange: setFilterQuery,
    onNotificationsDismissed,
  } = store.getState();
  const [searchText, setSearchText] = useState(() => store.getState().ec_filterText);

  const search: SearchBoxProps | undefined =
    searchLabel === undefined
      ? undefined
      : {
          "aria-label": searchLabel,
          placeholder: isSmallScreen ? searchLabel : t("TypeToSearch..."),
          value: searchText,
          onChange: setSearchText,
          onDebouncedChange: setFilterText,
          // The box is gone before it would hear of its empty text.
          onResetSearch: () => setFilterText(""),
        };
  const exportItems: MenuItem[] = [
    {
      id: "downloadSelected",
      i18nLabel: "DownloadSelected",
      iconName: "download",
      disabled: !mayExport || actions.isNoItemSelected,
      onClick: () => void actions.onExportSelectedItems(),
    },
    {
      id: "downloadAll",
      i18nLabel: "DownloadAll",
      iconName: "bulkDownload",
      // While a search loads, the rows are still those of the one before.
      disabled: !mayExport || list.isLoading || textFilteredItems.length === 0,
      onClick: () => void actions.onExportAllItems(),
    },
  ];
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
      collectionCount: countItems(list, selectedItemsCount),
      isCollectionCountLoading: list.isLoading,
      searchBoxProps: isSmallScreen ? search : undefined,
    },
    /** For the menu of a page whose records may leave it as a file. */
    exportItems,
    /** What follows is for its `CollectionPage`. */
    list,
    columns,
    getItemKey,
    search,
    selection: {
      selectedCount: selectedItemsCount,
      totalCount: enableLocalFiltering ? textFilteredItems.length : list.allCount,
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

/** Of a list that could not be read nobody knows how long it is. */
function countItems({ data, allCount, error }: ListSource<unknown>, selected: number) {
  if (error && data.length === 0) return {};
  return { selected, loaded: data.length === allCount ? undefined : data.length, total: allCount };
}
