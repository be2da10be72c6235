/*
 * Draws records as a virtual list, each through the page's own `renderRow`. The list element gets
 * the height of all rows together, while only the rows the virtualizer names are drawn, each
 * placed by its `start`. The container is held in state so that paging and the virtualizer receive
 * it once it is mounted.
 */
import { useState } from "react";
import { PressArea } from "../../behaviour/PressArea.tsx";
import { Skeleton } from "../../loader/Skeleton.tsx";
import { useCollectionItems } from "../store/useCollectionItems.ts";
import type { CollectionForm, ListConfig } from "./CollectionForm.ts";
import styles from "./ListView.module.css";
import { NextPageStatus } from "./NextPageStatus.tsx";
import { NoItems } from "./NoItems.tsx";
import { useNextPages } from "./useNextPages.ts";
import { useVirtualRows } from "./useVirtualRows.ts";

export interface ListViewProps<Item> extends CollectionForm<Item> {
  listConfig: ListConfig<Item>;
}

/** The records one below the other, as the page draws them. */
export function ListView<Item>(props: ListViewProps<Item>) {
  // The default replaces undefined only, so a page that passes null gets a blank space when there
  // are no records.
  const { listConfig, onItemPress, isLoading, emptyState = <NoItems /> } = props;
  const { items, rowKeys } = useCollectionItems(props);
  const [container, setContainer] = useState<HTMLElement | null>(null);
  useNextPages(container, props);
  // The 72 is a starting height; rows hand their element to `measureElement`, so their content may
  // be taller or shorter.
  const virtualizer = useVirtualRows({ container, rowKeys, rowHeight: 72, overscan: 5 });
  return (
    <div ref={setContainer} className={styles.container}>
      {items.length === 0 && (isLoading ? <Skeleton skeletonMinHeight={200} /> : emptyState)}
      <ul className={styles.rows} style={{ height: virtualizer.getTotalSize() }}>
        {virtualizer.getVirtualItems().map(({ key, index, start }) => {
          const item = items[index];
          // An index that has no item draws nothing, so `renderRow` is not called with undefined.
          if (item === undefined) return null;
          const row = listConfig.renderRow(item);
          return (
            <li
              key={String(key)}
              ref={virtualizer.measureElement}
              data-index={index}
              aria-posinset={index + 1}
              aria-setsize={props.hasNextPage ? -1 : items.length}
              className={styles.row}
              style={{ top: start }}
            >
              {onItemPress ? <PressArea onPress={() => onItemPress(item)}>{row}</PressArea> : row}
            </li>
          );
        })}
      </ul>
      <NextPageStatus {...props} />
    </div>
  );
}
