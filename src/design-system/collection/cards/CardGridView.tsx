/*
 * Lays out a collection's records as a grid of cards. The screen size and the display mode settle
 * the columns and distances, the hook delivers the records, and the virtual grid asks for a card
 * for each one it draws. Selection does not pass through here: each card reads it from the table
 * store, so ticking one leaves the grid alone.
 */
import { useMemo } from "react";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { CARD_GRID_SIZE } from "../logic/CARD_GRID_SIZE.ts";
import { useTableState } from "../store/TableStoreContext.ts";
import { useCollectionItems } from "../store/useCollectionItems.ts";
import type { CardConfig, CardGridLayouts, CollectionForm } from "../table/CollectionForm.ts";
import { NoItems } from "../table/NoItems.tsx";
import { CollectionCard } from "./CollectionCard.tsx";
import { getCardGridLayout } from "./cardGridLayout.ts";
import { VirtualCardGrid } from "./VirtualCardGrid.tsx";

export interface CardGridViewProps<Item> extends CollectionForm<Item> {
  cardConfig: CardConfig<Item>;
  /** How much of a record its card shows. */
  displayMode?: CARD_GRID_SIZE;
  /** Counts before that of the cards. */
  gridLayout?: CardGridLayouts;
}

/** The records of the nearest table store's collection as cards. */
export function CardGridView<Item>(props: CardGridViewProps<Item>) {
  const { cardConfig, onItemPress, displayMode = CARD_GRID_SIZE.DEFAULT, gridLayout, ...grid } = props;
  const { screenSize } = useTessaroScreenBreakpoint();
  // `grid` still carries the caller's own `items`; these are passed after it and replace them.
  const { items } = useCollectionItems(props);
  const columnVisibility = useTableState((state) => state.t_columnVisibility);
  // Keeps one object until a value in it changes. The cards are memoised, and a new object in each
  // render would draw them all again.
  const options = useMemo(
    () => ({ columnVisibility, compact: displayMode === CARD_GRID_SIZE.COMPACT, displayMode }),
    [columnVisibility, displayMode],
  );
  // `gridLayout` replaces that of `cardConfig` as a whole, without merging the two; gaps are then
  // filled from the kit's layout. In the default mode with no wishes, the content is 200 px high
  // and the estimate below is 202.
  const layout = getCardGridLayout(displayMode, screenSize, gridLayout ?? cardConfig.gridLayout);
  return (
    <VirtualCardGrid
      {...grid}
      {...layout}
      items={items}
      emptyState={props.emptyState ?? <NoItems />}
      // The border of the card.
      estimatedCardHeight={layout.contentHeight + 2}
      renderCard={(item) => (
        <CollectionCard
          item={item}
          itemKey={props.getItemKey(item)}
          renderCard={cardConfig.renderCard}
          options={options}
          onItemPress={onItemPress}
        />
      )}
    />
  );
}
