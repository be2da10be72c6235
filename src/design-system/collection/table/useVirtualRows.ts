import { useVirtualizer, type VirtualizerOptions } from "@tanstack/react-virtual";
import { useCallback } from "react";
import { useFirstSize } from "./useFirstSize.ts";

interface VirtualRows
  extends Pick<Partial<VirtualizerOptions<HTMLElement, HTMLElement>>, "overscan" | "rangeExtractor"> {
  container: HTMLElement | null;
  rowKeys: readonly string[];
  /** In px, until a row is drawn and measured. */
  rowHeight: number;
}

/** Says which records of a list to draw, and where. */
export const useVirtualRows = ({ container, rowKeys, rowHeight, ...options }: VirtualRows) =>
  useVirtualizer({
    ...options,
    count: rowKeys.length,
    getScrollElement: () => container,
    getItemKey: useCallback((index: number) => rowKeys[index] ?? index, [rowKeys]),
    estimateSize: () => rowHeight,
    initialRect: useFirstSize(container),
  });
