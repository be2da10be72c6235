/*
 * Turns plain items into the `collection` and `disabledKeys` that a list state takes. An item's
 * `value` becomes its key, and its translated label becomes the text beside the rendered content.
 */
import { type ReactNode, useMemo } from "react";
import { useTranslation } from "react-i18next";
import { OptionCollection } from "../lists/OptionCollection.ts";
import { readLabel, type SelectItem } from "./SelectItem.ts";
import { SelectItemContent } from "./SelectItemContent.tsx";

type OptionLooks<Item> = {
  items: readonly Item[];
  isSmall: boolean;
  hasDescription: boolean | undefined;
  /**
   * Its result is passed as children of `SelectItemContent`; undefined passes none.
   */
  renderItem: ((item: Item) => ReactNode) | undefined;
};

/** Gives options to a list state. Typing finds them by the label that is shown. */
export function useOptions<Item extends SelectItem>(looks: OptionLooks<Item>) {
  const { items, isSmall, hasDescription, renderItem } = looks;
  const { t } = useTranslation();
  // Rebuilt when a dependency changes identity, so callers should keep `items` and `renderItem`
  // stable: a new array or inline function on each render builds the whole collection anew.
  return useMemo(
    () => ({
      collection: OptionCollection.of(
        items.map((item) => ({
          key: item.value,
          item,
          text: readLabel(t, item),
          content: (
            <SelectItemContent item={item} isSmall={isSmall} hasDescription={hasDescription}>
              {renderItem?.(item)}
            </SelectItemContent>
          ),
        })),
      ),
      disabledKeys: items.filter(({ isDisabled }) => isDisabled).map(({ value }) => value),
    }),
    [items, isSmall, hasDescription, renderItem, t],
  );
}
