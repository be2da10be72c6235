// Records that are selected or edited are known by their keys, wherever a list has them now.

import i18next from "i18next";

export type GetItemKey<Item> = (item: Item) => string;

/** Row key to true. */
type RowSelection = Record<string, boolean>;

/** In the order of the list. */
export const pickSelectedItems = <Item>(
  items: readonly Item[],
  getItemKey: GetItemKey<Item>,
  selection: RowSelection,
): Item[] => items.filter((item) => selection[getItemKey(item)]);

export const selectItems = <Item>(items: readonly Item[], getItemKey: GetItemKey<Item>): RowSelection =>
  Object.fromEntries(items.map((item) => [getItemKey(item), true]));

/** Nobody should delete what they no longer see. Gives the same selection back where the list holds all of it. */
export function dropUnlisted<Item>(
  selection: RowSelection,
  items: readonly Item[],
  getItemKey: GetItemKey<Item>,
): RowSelection {
  const selected = Object.keys(selection);
  if (selected.length === 0) return selection;
  const listed = new Set(items.map(getItemKey));
  const kept = selected.filter((key) => listed.has(key));
  return kept.length === selected.length ? selection : Object.fromEntries(kept.map((key) => [key, true]));
}

/** For a page that saves an edit: fails, in the person's words, when the record is gone. */
export function findEditedItem<Item>(
  items: readonly Item[],
  getItemKey: GetItemKey<Item>,
  rowKey: string,
): Item {
  const item = items.find((candidate) => getItemKey(candidate) === rowKey);
  if (item === undefined) throw new Error(i18next.t("RecordNoLongerExists"));
  return item;
}

interface OpenItems<Item> {
  items: readonly Item[];
  /** The list as it was drawn before. */
  drawn: readonly Item[];
  /** Rows in which somebody types, or has typed what could not be saved. */
  openKeys: readonly string[];
  getItemKey: GetItemKey<Item>;
}

/** A record that leaves the list while somebody types in its row stays where it was until they are done. */
export function keepOpenItems<Item>({
  items,
  drawn,
  openKeys,
  getItemKey,
}: OpenItems<Item>): readonly Item[] {
  const missing = openKeys.filter((key) => !items.some((item) => getItemKey(item) === key));
  if (missing.length === 0) return items;
  const kept = [...items];
  for (const [place, item] of drawn.entries()) {
    if (missing.includes(getItemKey(item))) kept.splice(place, 0, item);
  }
  return kept;
}
