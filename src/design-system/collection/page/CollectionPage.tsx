/*
 * Lays out a list page from the page object it is given: toolbar, banner, records and, on small
 * screens, a filter dialog. The toolbar and the dialog share one set of filter props, so a change
 * in either reaches the same query. Whether the filter bar is open lives in the collection's
 * store, while the dialog's state is local and starts closed.
 */
import { useEffect, useState } from "react";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { prepareFilterParts } from "../../filter/lateFilterParts.tsx";
import { EMPTY_FILTER_QUERY } from "../logic/FilterQuery.ts";
import { useCollectionState } from "../store/TableStoreContext.ts";
import { CollectionView } from "../table/CollectionView.tsx";
import { MobileFilterModal } from "../toolbar/MobileFilterModal.tsx";
import type { CollectionPageProps } from "./CollectionPageProps.ts";
import { EmptyCollection } from "./EmptyCollection.tsx";
import { PageToolbar } from "./PageToolbar.tsx";
import { StaleListBanner } from "./StaleListBanner.tsx";
import { useFilterProps } from "./useFilterProps.ts";

/** A list page below its header: what can be done with the records, and the records. */
export function CollectionPage<Item extends object>(props: CollectionPageProps<Item>) {
  const { page, cardConfig, onItemPress } = props;
  const { list, columns, getItemKey } = page;
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const isBarOpen = useCollectionState((state) => state.ec_isFilterOpen);
  const setBarOpen = useCollectionState((state) => state.ec_setIsFilterOpen);
  // The bar stays as it was left. On phones the filters are a dialog, which would lie over the list.
  const [isDialogOpen, setDialogOpen] = useState(false);
  const filterProps = useFilterProps(columns, props);
  // Runs once after the first drawing. React takes whatever the function returns as the cleanup,
  // so it may return only a function or nothing.
  useEffect(prepareFilterParts, []);
  // Larger screens have room for the table.
  const listConfig = isSmallScreen ? props.listConfig : undefined;
  // Props written after a spread win, so the order matters: the toolbar must get the listConfig
  // narrowed by screen size, and the view the records left by the text search. Resetting the
  // filters leaves the dialog open; only completing or dismissing it goes through setDialogOpen.
  return (
    <>
      <PageToolbar
        {...props}
        listConfig={listConfig}
        filterProps={filterProps}
        isFilterOpen={isSmallScreen ? isDialogOpen : isBarOpen}
        setFilterOpen={isSmallScreen ? setDialogOpen : setBarOpen}
      />
      <StaleListBanner list={list} />
      <CollectionView
        {...list}
        data={page.textFilteredItems}
        columns={columns}
        getItemKey={getItemKey}
        cardConfig={cardConfig}
        listConfig={listConfig}
        onItemPress={onItemPress}
        opensRows={props.opensRows}
        enableRowSelection={props.enableRowSelection}
        emptyState={<EmptyCollection {...props} />}
      />
      {isSmallScreen && (
        <MobileFilterModal
          isOpen={isDialogOpen}
          setOpen={setDialogOpen}
          filterProps={filterProps}
          onReset={() => filterProps.onChange(EMPTY_FILTER_QUERY)}
          onCompleted={() => setDialogOpen(false)}
        />
      )}
    </>
  );
}
