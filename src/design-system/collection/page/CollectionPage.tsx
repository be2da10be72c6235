import { useEffect } from "react";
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
  const isFilterOpen = useCollectionState((state) => state.ec_isFilterOpen);
  const setFilterOpen = useCollectionState((state) => state.ec_setIsFilterOpen);
  const filterProps = useFilterProps(columns, props);
  useEffect(prepareFilterParts, []);
  // Larger screens have room for the table.
  const listConfig = isSmallScreen ? props.listConfig : undefined;
  return (
    <>
      <PageToolbar {...props} listConfig={listConfig} filterProps={filterProps} />
      <StaleListBanner list={list} />
      <CollectionView
        {...list}
        data={page.textFilteredItems}
        columns={columns}
        getItemKey={getItemKey}
        cardConfig={cardConfig}
        listConfig={listConfig}
        onItemPress={onItemPress}
        enableRowSelection={props.enableRowSelection}
        emptyState={<EmptyCollection {...props} />}
      />
      {isSmallScreen && (
        <MobileFilterModal
          isOpen={isFilterOpen}
          setOpen={setFilterOpen}
          filterProps={filterProps}
          onReset={() => filterProps.onChange(EMPTY_FILTER_QUERY)}
          onCompleted={() => setFilterOpen(false)}
        />
      )}
    </>
  );
}
