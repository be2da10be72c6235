/*
 * Turns the stored entries into board items and offers the widgets without an entry for the
 * palette. Changes on the board, and widgets added from the palette, go back through setLayout as
 * a whole new list. Entries whose widget is not in the registry are not shown, but they survive a
 * change.
 */
import { useMemo } from "react";
import type { ItemsChangeEvent } from "./boardContexts.ts";
import type { BoardLayoutEntry, BoardWidget, WidgetRegistry } from "./boardWidgets.ts";

interface BoardLayoutOptions {
  layout: readonly BoardLayoutEntry[];
  setLayout: (layout: BoardLayoutEntry[]) => void;
  widgets: WidgetRegistry;
}

/** Joins a page's stored arrangement with its widgets, and writes every change back. */
export function useBoardLayout({ layout, setLayout, widgets }: BoardLayoutOptions) {
  // Items follow the order of the layout, not that of the registry.
  const { items, paletteItems } = useMemo(() => {
    const all = Object.values(widgets);
    return {
      items: layout.flatMap((entry) =>
        all.filter(({ id }) => id === entry.id).map((widget) => ({ ...widget, ...withSpans(entry, widget) })),
      ),
      paletteItems: all.filter((widget) => !layout.some(({ id }) => id === widget.id)),
    };
  }, [layout, widgets]);
  return {
    items,
    paletteItems,
    handleItemsChange({ detail }: ItemsChangeEvent) {
      const changed: BoardLayoutEntry[] = detail.items.map(({ id, columnSpan, rowSpan, columnOffset }) => ({
        id,
        columnSpan,
        rowSpan,
        columnOffset,
      }));
      // A widget that cannot be shown at the moment keeps its place.
      for (const [place, entry] of layout.entries()) {
        const isOffered = Object.values(widgets).some(({ id }) => id === entry.id);
        // Goes by the old index, from the front, so earlier returns have already shifted the rest.
        // With a, x, b stored and x not offered, a change to b, a is saved as b, x, a.
        if (!isOffered) changed.splice(place, 0, entry);
      }
      setLayout(changed);
    },
    addWidgetToBottom(id: string) {
      // Searches the palette alone, so an id that is already laid out or unknown adds nothing.
      const widget = paletteItems.find((candidate) => candidate.id === id);
      if (widget) setLayout([...layout, withSpans({ id }, widget)]);
    },
  };
}

/**
 * The entry's own spans win over the widget's defaults; 1 is the last resort.
 */
const withSpans = (entry: BoardLayoutEntry, { definition }: BoardWidget): BoardLayoutEntry => ({
  ...entry,
  columnSpan: entry.columnSpan ?? definition?.defaultColumnSpan ?? 1,
  rowSpan: entry.rowSpan ?? definition?.defaultRowSpan ?? 1,
});
