import type { KeyboardEvent } from "react";
import type { Key } from "react-aria-components/ListBox";
import type { ListState } from "react-stately/useListState";

/** For the search above a list: Enter takes the first option that a text has found. True if it did. */
export function takeFirstOption<Item>(
  event: KeyboardEvent,
  text: string,
  state: ListState<Item>,
  take = (key: Key) => state.selectionManager.select(key),
): boolean {
  if (event.key !== "Enter" || text === "") return false;
  const { collection, selectionManager } = state;
  const first = Array.from(collection).find(({ key }) => !selectionManager.isDisabled(key));
  if (first === undefined) return false;
  event.preventDefault();
  take(first.key);
  return true;
}
