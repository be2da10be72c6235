/*
 * Draws the searchable grid of catalogue entries from which the active tab of the menu is filled.
 * The view, the filter text and the tab's items come from the shared store, the entries from the
 * library that the parent has read. offerTiles turns these four into tiles, and a press hands the
 * tile to the store. That changes the tab's items, and with them what is offered here.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useStore } from "zustand";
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
import { LIBRARY_VIEWS, offerTiles, TILE_SIZE } from "./menuLibrary.ts";
import type { MenuLibrary } from "./useMenuLibrary.ts";

/**
 * The parent owns both the store and the library, so this panel can be taken away and drawn again
 * without losing the edit. The heading is for the wide layout; the phone's overlay has a header of
 * its own.
 */
export interface CatalogueLibraryProps {
  store: EditPosMenuStore;
  library: MenuLibrary;
  hasHeading?: boolean;
}

/** The least, in px. */
const COLUMN_WIDTH = 150;

/** What can be added to the active tab, with a press. */
export function CatalogueLibrary({ store, library, hasHeading }: CatalogueLibraryProps) {
  const { t } = useTranslation();
  // The width of the section decides the number of columns, with two as the least: 700 px give 4
  // columns, 200 px still give 2.
  const { containerRef, containerSize } = useContainerSize<HTMLElement>();
  // Several lists are read, and more than one can fail. Only the first failure is shown, but the
  // retry reads all the failed ones again.
  const { entries, isLoading, failed } = library;
  const view = useStore(store, (state) => state.selectedPanelView);
  const filterText = useStore(store, (state) => state.filterText);
  // Undefined without an active tab. Only the items are picked, so a change in the store that
  // leaves this array as it is does not compute the tiles anew.
  const inTab = useStore(store, (state) => selectActiveTab(state)?.items);
  const tiles = useMemo(
    () => offerTiles(entries, view, filterText, inTab),
    [entries, view, filterText, inTab],
  );
  // Taken without subscribing, as these are actions and not values to be drawn.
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
        estimatedCardHeight={TILE_SIZE.height}
        isLoading={isLoading}
        emptyState={<EmptyState>{t("NoResultsFound")}</EmptyState>}
        renderCard={(tile) => (
          <DefaultTile
            title={tile.title}
            color={tile.color}
            footer={t(tile.type)}
            style={TILE_SIZE}
            onClick={() => onCatalogueItemAdd(tile)}
          />
        )}
      />
    </section>
  );
}
