// What the forms of a collection have in common: its table, its cards and its list.
import type { ReactNode } from "react";
import type { CARD_GRID_SIZE } from "../logic/CARD_GRID_SIZE.ts";
import type { GetItemKey } from "../logic/itemKeys.ts";
import type { ColumnDefinition } from "./ColumnDefinition.ts";
import type { NextPages } from "./useNextPages.ts";

export interface CollectionForm<Item> extends NextPages {
  /** As the page has them: each form sorts them with `useCollectionItems`. */
  items: readonly Item[];
  getItemKey: GetItemKey<Item>;
  /** Those of the table, which say what is sorted by. */
  columns: readonly ColumnDefinition<Item>[];
  onItemPress?(item: Item): void;
  isLoading?: boolean;
  /** Why the records could not be read, or not anew. */
  error?: unknown;
  emptyState?: ReactNode;
}

export interface CardConfig<Item> {
  renderCard(item: Item, options: CardOptions): ReactNode;
  gridLayout?: CardGridLayouts;
}

export interface CardOptions {
  /** False for a field that is hidden in the table. */
  columnVisibility: Record<string, boolean> | null;
  compact: boolean;
  displayMode: CARD_GRID_SIZE;
}

/** What a page wants otherwise than the kit's own layout, for each density. */
export type CardGridLayouts = Partial<Record<CARD_GRID_SIZE, WantedLayout>>;

type WantedLayout = Partial<Omit<CardGridLayout, "columns">> & {
  columns?: Partial<CardGridLayout["columns"]>;
};

export interface CardGridLayout {
  columns: { large: number; medium: number; small: number };
  /** In px, like the other two. */
  gap: number;
  padding: number;
  contentHeight: number;
}

export interface ListConfig<Item> {
  renderRow(item: Item): ReactNode;
}
