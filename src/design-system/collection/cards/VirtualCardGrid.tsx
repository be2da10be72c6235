import { useVirtualizer } from "@tanstack/react-virtual";
import clsx from "clsx";
import { type CSSProperties, type ReactNode, useCallback, useLayoutEffect, useMemo, useState } from "react";
import { findScrollArea } from "../../behaviour/findScrollArea.ts";
import { useStableCallback } from "../../behaviour/useStableCallback.ts";
import { Skeleton } from "../../loader/Skeleton.tsx";
import { NextPageStatus } from "../table/NextPageStatus.tsx";
import { type NextPages, useNextPages } from "../table/useNextPages.ts";
import styles from "./VirtualCardGrid.module.css";

export interface VirtualCardGridProps<Item> extends NextPages {
  items: readonly Item[];
  renderCard(item: Item, index: number): ReactNode;
  getItemKey?(item: Item): string;
  /** How many cards stand in a row. */
  columns: number;
  /** Between the cards, in px. */
  gap?: number;
  /** Before the first row, in px. */
  padding?: number;
  /** In px; rows grow with their tallest card. */
  estimatedCardHeight?: number;
  isLoading?: boolean;
  skeletonCount?: number;
  emptyState?: ReactNode;
  className?: string;
  /** Scrolls with the page around it, and not by itself. */
  isInPage?: boolean;
}

/** Cards in rows, of which those in view are drawn. */
export function VirtualCardGrid<Item>(props: VirtualCardGridProps<Item>) {
  const { items, renderCard, columns, gap = 16, padding = 16, estimatedCardHeight = 280 } = props;
  const { isLoading, skeletonCount = 9, emptyState, className, isInPage } = props;
  const [grid, setGrid] = useState<HTMLElement | null>(null);
  const container = useMemo(() => (isInPage && grid ? findScrollArea(grid) : grid), [isInPage, grid]);
  const offset = useOffset(isInPage ? grid : null, container);
  useNextPages(container, props);
  const keyOf = useStableCallback(props.getItemKey);
  const virtualizer = useVirtualizer({
    count: Math.ceil(items.length / columns),
    getScrollElement: () => container,
    // The height of a row goes with its first card, for as long as the cards are arranged like this.
    getItemKey: useCallback(
      (row: number) => {
        const first = items[row * columns];
        return `${columns} ${estimatedCardHeight} ${(first && keyOf(first)) ?? row}`;
      },
      [items, columns, estimatedCardHeight, keyOf],
    ),
    estimateSize: () => estimatedCardHeight,
    initialRect: { width: 0, height: window.innerHeight },
    overscan: 3,
    gap,
    paddingStart: padding,
    scrollMargin: offset,
  });
  const rows = virtualizer.getVirtualItems();
  const firstDrawn = (rows[0]?.index ?? 0) * columns;
  const drawn = items.slice(firstDrawn, firstDrawn + rows.length * columns);

  const style = {
    "--card-grid-columns": columns,
    "--card-grid-gap": `${gap}px`,
    "--card-grid-padding": `${padding}px`,
    "--card-skeleton-height": `${estimatedCardHeight}px`,
  } as CSSProperties;
  return (
    <div ref={setGrid} className={clsx(isInPage ? styles.inPage : styles.container, className)} style={style}>
      {items.length === 0 && (isLoading ? <Placeholders count={skeletonCount} /> : emptyState)}
      {items.length > 0 && (
        <div style={{ height: virtualizer.getTotalSize() }}>
          {/* A card that was measured for its row would go on being so where it no longer is the first. */}
          <ul
            key={columns}
            className={clsx(styles.cards, columns === 1 && styles.ownHeight)}
            style={{ top: (rows[0]?.start ?? 0) - offset }}
          >
            {drawn.map((item, place) => {
              const index = firstDrawn + place;
              return (
                <li
                  key={props.getItemKey?.(item) ?? index}
                  ref={index % columns === 0 ? virtualizer.measureElement : undefined}
                  data-index={Math.floor(index / columns)}
                  aria-posinset={index + 1}
                  aria-setsize={props.hasNextPage ? -1 : items.length}
                >
                  {renderCard(item, index)}
                </li>
              );
            })}
          </ul>
        </div>
      )}
      <NextPageStatus {...props} />
    </div>
  );
}

/** How far below the beginning of what scrolls the grid lies, in px. It moves with whatever grows above it. */
function useOffset(grid: HTMLElement | null, container: HTMLElement | null): number {
  const [offset, setOffset] = useState(0);
  useLayoutEffect(() => {
    if (!grid || !container) return;
    const distance = grid.getBoundingClientRect().top - container.getBoundingClientRect().top;
    setOffset(Math.round(distance + container.scrollTop));
  });
  return offset;
}

const Placeholders = ({ count }: { count: number }) => (
  <div className={clsx(styles.cards, styles.placeholders)}>
    {[...Array(count).keys()].map((card) => (
      <Skeleton key={card} style={{ height: "var(--card-skeleton-height)" }} />
    ))}
  </div>
);
