import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import type { FilteringOption, FilteringProperty } from "../../filter/FilteringProperty.ts";
import type { MenuItem } from "../../popovers/MenuItem.ts";
import { EMPTY_FILTER_QUERY } from "../logic/FilterQuery.ts";
import { useCollectionState } from "../store/TableStoreContext.ts";
import { CollectionView, type CollectionViewProps } from "../table/CollectionView.tsx";
import { MobileFilterModal } from "../toolbar/MobileFilterModal.tsx";
import { EmptyCollection } from "./EmptyCollection.tsx";
import { PageToolbar } from "./PageToolbar.tsx";
import { StaleListBanner } from "./StaleListBanner.tsx";
import type { useCollectionPage } from "./useCollectionPage.ts";
import { useFilterProps } from "./useFilterProps.ts";

export interface CollectionPageProps<Item extends object>
  extends Pick<CollectionViewProps<Item>, "cardConfig" | "listConfig" | "onItemPress"> {
  page: ReturnType<typeof useCollectionPage<Item>>;
  /** What one record and several are called within a sentence. */
  names: { one: string; many: string };
  filteringProperties: readonly FilteringProperty[];
  filteringOptions?: readonly FilteringOption[];
  /** For those who may. */
  create?: { label: string; onPress(): void } | undefined;
  /** Follow the settings. */
  menuItems: MenuItem[];
}

/** A list page below its header: what can be done with the records, and the records. */
export function CollectionPage<Item extends object>(props: CollectionPageProps<Item>) {
  const { page, cardConfig, listConfig, onItemPress } = props;
  const { list, columns, getItemKey } = page;
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const isFilterOpen = useCollectionState((state) => state.ec_isFilterOpen);
  const setFilterOpen = useCollectionState((state) => state.ec_setIsFilterOpen);
  const filterProps = useFilterProps(columns, props);
  return (
    <>
      <PageToolbar {...props} filterProps={filterProps} />
      <StaleListBanner list={list} />
      <CollectionView
        {...list}
        columns={columns}
        getItemKey={getItemKey}
        cardConfig={cardConfig}
        // Larger screens have room for the table.
        listConfig={isSmallScreen ? listConfig : undefined}
        onItemPress={onItemPress}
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
