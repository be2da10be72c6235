import type { MouseEvent } from "react";
import { isMeantFor } from "../../behaviour/isMeantFor.ts";

/**
 * For the table's element: a click on a row opens its record. Keys and screen readers have the link in the row, and
 * only that opens a tab of its own.
 */
export const pressRows =
  <Item>(items: readonly Item[], onItemPress: (item: Item) => void) =>
  (event: MouseEvent<HTMLElement>) => {
    const row = event.target instanceof Element ? event.target.closest("tr") : null;
    const item = items[Number(row?.dataset.index)];
    const hasMarkedText = getSelection()?.isCollapsed === false;
    const isModified = event.ctrlKey || event.metaKey || event.shiftKey || event.altKey;
    if (item !== undefined && isMeantFor(event) && !hasMarkedText && !isModified) onItemPress(item);
  };
