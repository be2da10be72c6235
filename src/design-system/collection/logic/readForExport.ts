// Reads a paged list to its end, for a file with all of it.
import { readAllPages } from "../../../core/services/readAllPages.ts";

export interface AllForExport<Item> {
  items: Item[];
  /** False when the list holds more than its pages gave. */
  isComplete: boolean;
}

export type ReportProgress = (loaded: number, total?: number) => void;

export async function readForExport<Item, Key>(
  readPage: Parameters<typeof readAllPages<Item, Key>>[0],
  onProgress: ReportProgress,
): Promise<AllForExport<Item>> {
  let totalCount = 0;
  const items = await readAllPages(readPage, (loaded, total) => {
    totalCount = total ?? 0;
    onProgress(loaded, total);
  });
  return { items, isComplete: items.length >= totalCount };
}
