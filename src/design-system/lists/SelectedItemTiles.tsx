/*
 * Shows the chosen items of a field as tiles that can be pressed and removed, or an empty state
 * when there are none. The component holds no list of its own: taking a tile out hands a shortened
 * copy to `onChange`, and the tile goes once the caller passes new `items`. Whether tiles can be
 * pressed or removed depends on which callbacks are given.
 */
import clsx from "clsx";
import { type ComponentType, type ReactNode, useId } from "react";
import { useTranslation } from "react-i18next";
import { withKeys } from "../../core/values/withKeys.ts";
import { PressArea } from "../behaviour/PressArea.tsx";
import { EmptyState } from "../display/EmptyState.tsx";
import { Icon } from "../icons/Icon.tsx";
import styles from "./selectedItemTiles.module.css";

export type SelectedItemTilesProps<Item> = {
  /** Draws what is chosen. */
  tile: ComponentType<{ item: Item; href?: string | undefined }>;
  items: readonly Item[];
  /** The field that tells one item from the next. */
  idBy: keyof Item;
  /** Called with the items that are left. Without it none can be taken out. */
  onChange?: ((items: Item[]) => void) | undefined;
  /** Rows that wrap, unless it is "column". */
  displayStyle?: "column" | "row" | undefined;
  /**
   * Without it the tile is drawn plain, with no press area around it.
   */
  onItemClicked?: ((item: Item) => void) | undefined;
  /** Where a tile leads. */
  linkLabelHref?: string | ((item: Item) => string) | undefined;
  isInvalid?: boolean | undefined;
  /**
   * Shown when there are no items and `isInvalid` is set. An empty string counts as missing, and
   * the general text stands in.
   */
  errorText?: string | undefined;
  hideEmptyState?: boolean | undefined;
  /**
   * Has no fallback: without it a valid empty state has no text.
   */
  emptyText?: string | undefined;
  /** Mostly opens what items are chosen from. */
  emptyAction?: (() => void) | undefined;
};

/** The things that a form field holds, each of which can be taken out again. */
export function SelectedItemTiles<Item>(props: SelectedItemTilesProps<Item>) {
  const { tile: Tile, items, idBy, onChange, displayStyle, onItemClicked, linkLabelHref } = props;
  if (items.length === 0) return props.hideEmptyState ? null : <NoItems {...props} />;
  // Removal goes by position, not by id, so of two equal items just the one pressed is taken out:
  // index 1 of [a, b, a] leaves [a, a]. `toSpliced` copies, so the caller's array stays as it was.
  return (
    <div className={clsx(styles.tiles, displayStyle === "column" && styles.column)}>
      {withKeys(items, (item) => item[idBy]).map(([key, item], index) => (
        <RemovableTile
          key={key}
          onPress={onItemClicked && (() => onItemClicked(item))}
          onRemove={onChange && (() => onChange(items.toSpliced(index, 1)))}
        >
          <Tile
            item={item}
            href={typeof linkLabelHref === "function" ? linkLabelHref(item) : linkLabelHref}
          />
        </RemovableTile>
      ))}
    </div>
  );
}

function NoItems<Item>({ isInvalid, errorText, emptyText, emptyAction }: SelectedItemTilesProps<Item>) {
  const { t } = useTranslation();
  return (
    <EmptyState
      variant="selected-items"
      isInvalid={isInvalid}
      onPress={emptyAction}
      actions={<Icon iconName="plus" size="small" color={isInvalid ? "danger" : "subtle"} />}
    >
      {isInvalid ? errorText || t("NoItemsSelected") : emptyText}
    </EmptyState>
  );
}

type RemovableTileProps = {
  onPress: (() => void) | undefined;
  onRemove: (() => void) | undefined;
  children: ReactNode;
};

function RemovableTile({ onPress, onRemove, children }: RemovableTileProps) {
  const { t } = useTranslation();
  // Ties the labels to the tile's content. The press area is named by that content, and the remove
  // button by itself and then the content, so a screen reader hears "Remove" followed by what
  // would be removed. The button's own `aria-label` supplies the first part.
  const id = useId();
  const content = (
    <div id={id} className={styles.content}>
      {children}
    </div>
  );
  // The remove button stands beside the press area, not inside it, so that removing a tile does
  // not also press it.
  return (
    <div className={styles.tile}>
      {onPress ? (
        <PressArea onPress={onPress} aria-labelledby={id}>
          {content}
        </PressArea>
      ) : (
        content
      )}
      {onRemove && (
        <button
          type="button"
          id={`${id}-remove`}
          className={styles.remove}
          aria-label={t("Remove")}
          aria-labelledby={`${id}-remove ${id}`}
          onClick={onRemove}
        >
          <Icon iconName="close" size="xxsmall" />
        </button>
      )}
    </div>
  );
}
