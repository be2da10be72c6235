import type { ListState } from "react-stately/useListState";

/** The key of the first option that can be chosen. */
export function findFirstOption<Item>({ collection, selectionManager }: ListState<Item>) {
  return Array.from(collection).find(({ key }) => !selectionManager.isDisabled(key))?.key;
}
