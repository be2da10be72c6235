import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useStore } from "zustand";
import { useDiscounts } from "../../../catalogue/records/useDiscounts.ts";
import { usePackages } from "../../../catalogue/records/usePackages.ts";
import { useProducts } from "../../../catalogue/records/useProducts.ts";
import { useServices } from "../../../catalogue/records/useServices.ts";
import { useVouchers } from "../../../catalogue/records/useVouchers.ts";
import { DefaultTile } from "../../../checkout/widgets/DefaultTile.tsx";
import { useContainerSize } from "../../../design-system/buttons/useContainerSize.ts";
import { VirtualCardGrid } from "../../../design-system/collection/cards/VirtualCardGrid.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { SearchBox } from "../../../design-system/search/SearchBox.tsx";
import { ButtonTabs } from "../../../design-system/tabs/ButtonTabs.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import { type EditPosMenuStore, selectActiveTab } from "./createEditPosMenuStore.ts";
import styles from "./menuLayout.module.css";
import { LIBRARY_VIEWS, listLibrary, offerTiles } from "./menuLibrary.ts";

export interface CatalogueLibraryProps {
  store: EditPosMenuStore;
  hasHeading?: boolean;
}

/** In px: the least width of a column, and the height of a tile. */
const COLUMN_WIDTH = 150;
const TILE_HEIGHT = 112;

/** What can be added to the active tab, with a press. */
export function CatalogueLibrary({ store, hasHeading }: CatalogueLibraryProps) {
  const { t } = useTranslation();
  const { containerRef, containerSize } = useContainerSize<HTMLElement>();
  const { library, isLoading, failed } = useLibrary();
  const view = useStore(store, (state) => state.selectedPanelView);
  const filterText = useStore(store, (state) => state.filterText);
  const inTab = useStore(store, (state) => selectActiveTab(state)?.items);
  const tiles = useMemo(
    () => offerTiles(library, view, filterText, inTab),
    [library, view, filterText, inTab],
  );
  const { onFilterTextChange, onSelectedPanelViewChange, onCatalogueItemAdd } = store.getState();

  return (
    <section ref={containerRef} className={styles.library} aria-label={t("CatalogueItems")}>
      <div className={styles.libraryHead}>
        {hasHeading && <SectionHeader>{t("CatalogueItems")}</SectionHeader>}
        <SearchBox
          aria-label={t("SearchCatalogues")}
          placeholder={t("findCatalogues")}
          defaultValue={filterText}
          onDebouncedChange={onFilterTextChange}
        />
        <ButtonTabs
          size="small"
          items={LIBRARY_VIEWS}
          selectedItem={view}
          onItemSelected={onSelectedPanelViewChange}
        />
        <ReadingFailure
          failure={failed[0]?.error ?? null}
          onRetry={() => failed.map((list) => list.refetch())}
        />
      </div>
      <VirtualCardGrid
        // Another search begins at the top.
        key={`${view} ${filterText}`}
        items={tiles}
        getItemKey={({ type, id }) => `${type} ${id}`}
        columns={Math.max(2, Math.floor(containerSize.width / COLUMN_WIDTH))}
        gap={12}
        padding={4}
        estimatedCardHeight={TILE_HEIGHT}
        isLoading={isLoading}
        emptyState={<EmptyState>{t("NoResultsFound")}</EmptyState>}
        renderCard={(tile) => (
          <DefaultTile
            title={tile.title}
            color={tile.color}
            footer={t(tile.type)}
            style={{ width: "100%", height: TILE_HEIGHT }}
            onClick={() => onCatalogueItemAdd(tile)}
          />
        )}
      />
    </section>
  );
}

function useLibrary() {
  const lists = [
    useServices(),
    useProducts(),
    usePackages(),
    useDiscounts(),
    useVouchers({ filter: "none" }),
  ] as const;
  const [{ services }, { products }, { packages }, { discounts }, { vouchers }] = lists;
  return {
    library: useMemo(
      () => listLibrary({ services, products, packages, discounts, vouchers }),
      [services, products, packages, discounts, vouchers],
    ),
    isLoading: lists.some((list) => list.isLoading),
    failed: lists.filter((list) => list.error),
  };
}
