/*
 * Draws the tiles of the tab being edited, lets them be dragged to another place and puts a remove
 * button on each. The tile list is read from the store by subscription, and a drop or a removal
 * goes back to the store as an action, so the change returns here as a new list. Titles are filled
 * in by the library while drawing; the store keeps the tiles as they were.
 */
import clsx from "clsx";
import { mergeRefs } from "react-aria/mergeRefs";
import { useTranslation } from "react-i18next";
import { useStore } from "zustand";
import type { MenuLayoutItem } from "../../../../contracts/records/PosSettings.ts";
import { DefaultTile } from "../../../checkout/widgets/DefaultTile.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { SortArea } from "../../../design-system/lists/SortArea.tsx";
import { useSortEntry } from "../../../design-system/lists/useSortEntry.ts";
import { type EditPosMenuStore, selectActiveTab } from "./createEditPosMenuStore.ts";
import styles from "./menuLayout.module.css";
import { TILE_SIZE } from "./menuLibrary.ts";
import type { MenuLibrary } from "./useMenuLibrary.ts";

const DRAG_START = { mouseDistance: 5, touchDelay: 250 };

/** The tiles of the active tab. */
export function MenuTabTiles({ store, library }: { store: EditPosMenuStore; library: MenuLibrary }) {
  const { t } = useTranslation();
  // Undefined means that no tab is active, an empty list that the active tab holds nothing; the
  // message below tells the two apart.
  const tiles = useStore(store, (state) => selectActiveTab(state)?.items);
  // Read without subscribing: the state changes merge other fields and leave these actions in
  // place.
  const { onMoveCatalogueItem, onCatalogueItemRemoved } = store.getState();
  if (!tiles?.length) return <EmptyState>{t(tiles ? "MenuTabIsEmpty" : "MenuHasNoActiveTab")}</EmptyState>;
  // The ids follow the order of the drawn tiles, because onMoveCatalogueItem counts places in that
  // same list.
  return (
    <SortArea
      ids={tiles.map(({ id }) => id)}
      sorting="move"
      startAfter={DRAG_START}
      onDrop={onMoveCatalogueItem}
    >
      <section className={styles.tiles} aria-label={t("MenuLayout")}>
        {tiles.map((tile) => (
          <SortableTile
            key={tile.id}
            tile={library.withTitle(tile)}
            onRemove={() => onCatalogueItemRemoved(tile.id)}
          />
        ))}
      </section>
    </SortArea>
  );
}

function SortableTile({
  tile: { id, title, color },
  onRemove,
}: {
  tile: MenuLayoutItem;
  onRemove: () => void;
}) {
  const { t } = useTranslation();
  const { isDragging, boxProps, handleProps } = useSortEntry(id);
  // A button could not hold the one that removes it.
  const tileProps = {
    ...handleProps,
    ...boxProps,
    role: "group",
    "aria-label": title,
    "aria-pressed": undefined,
  };
  // Both sets of props bring a ref and a spread would keep just the last one, so the two are
  // merged after it.
  return (
    <div
      {...tileProps}
      ref={mergeRefs<HTMLDivElement>(boxProps.ref, handleProps.ref)}
      className={clsx(styles.tile, isDragging && styles.dragged)}
    >
      <DefaultTile
        title={title}
        color={color}
        iconName="delete"
        quickActionName={t("RemoveNamed", { name: title })}
        onQuickActionClicked={onRemove}
        style={TILE_SIZE}
      />
    </div>
  );
}
