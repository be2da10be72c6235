/*
 * Ties one card to the table store: it reads whether its key is ticked and writes ticks back.
 * `memo` compares props by identity, so `renderCard`, `options` and `onItemPress` should stay the
 * same between renders for it to save any work.
 */
import { memo } from "react";
import { useTableState } from "../store/TableStoreContext.ts";
import type { CardConfig, CardOptions, CollectionForm } from "../table/CollectionForm.ts";
import { SelectableCard } from "./SelectableCard.tsx";

export interface CollectionCardProps
  extends Pick<CardConfig<unknown>, "renderCard">,
    Pick<CollectionForm<unknown>, "onItemPress"> {
  item: unknown;
  itemKey: string;
  options: CardOptions;
}

/** The card of one record, which is drawn again when the record changes and when it is ticked. */
export const CollectionCard = memo(function CollectionCard(props: CollectionCardProps) {
  const { item, itemKey, renderCard, options, onItemPress } = props;
  const isSelected = useTableState((state) => state.t_rowSelection[itemKey] === true);
  // A boolean, which changes with the first tick and the last one but not with those between.
  const isSelectionMode = useTableState((state) => Object.keys(state.t_rowSelection).length > 0);
  // Unticking takes the key out and does not set it to false: the line above counts keys, so a
  // false one would keep the selection mode on.
  const select = useTableState((state) => state.t_onRowSelectionChange);
  return (
    <SelectableCard
      isSelected={isSelected}
      isSelectionMode={isSelectionMode}
      onSelectionChange={() =>
        select(({ [itemKey]: wasSelected, ...others }) =>
          wasSelected ? others : { ...others, [itemKey]: true },
        )
      }
      onPress={onItemPress && (() => onItemPress(item))}
    >
      {renderCard(item, options)}
    </SelectableCard>
  );
});
