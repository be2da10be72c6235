/*
 * Builds the card settings of a collection whose cards show a single text, which the caller's
 * `readNumber` takes from the item. Each grid size has its own content height.
 */
import { CARD_GRID_SIZE } from "../../design-system/collection/logic/CARD_GRID_SIZE.ts";
import type { CardConfig } from "../../design-system/collection/table/CollectionForm.ts";
import { Text } from "../../design-system/typography/Text.tsx";
import styles from "./describeNumberCards.module.css";

/** Cards that show a document's number. */
export const describeNumberCards = <Item,>(readNumber: (item: Item) => string): CardConfig<Item> => ({
  // An empty number is shown as "-", so no card is left blank.
  renderCard: (item) => (
    <div className={styles.card}>
      <Text $preset="h5" $clampTextRow={1}>
        {readNumber(item) || "-"}
      </Text>
    </div>
  ),
  gridLayout: {
    [CARD_GRID_SIZE.COMPACT]: { contentHeight: 56 },
    [CARD_GRID_SIZE.DEFAULT]: { contentHeight: 72 },
    [CARD_GRID_SIZE.COMFORTABLE]: { contentHeight: 96 },
  },
});
