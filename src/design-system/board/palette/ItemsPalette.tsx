/*
 * Renders one palette entry for each widget, inside an ItemContainer whose flag turns the entry
 * into a preview. A given press handler is bound to the widget's id; a missing one stays
 * undefined, which is what makes PaletteItem draggable.
 */
import type { BoardWidget } from "../boardWidgets.ts";
import { ItemContainer } from "../ItemContainer.tsx";
import { PaletteItem } from "./PaletteItem.tsx";
import styles from "./palette.module.css";

export interface ItemsPaletteProps {
  items: readonly BoardWidget[];
  /** With it the items are pressed, without it dragged. */
  onPress?: ((id: string) => void) | undefined;
}

export function ItemsPalette({ items, onPress }: ItemsPaletteProps) {
  return (
    <div className={styles.items}>
      {items.map((item) => (
        <ItemContainer key={item.id} item={item}>
          {(hasDropTarget) => (
            <PaletteItem
              data={item.data}
              showPreview={hasDropTarget}
              onPress={onPress && (() => onPress(item.id))}
            />
          )}
        </ItemContainer>
      ))}
    </div>
  );
}
