// Reads a paged list to its end, for a file with all of it.

export interface AllForExport<Item> {
  items: Item[];
  /** False when the list went on behind the last page that was read, or holds more than its pages gave. */
  isComplete: boolean;
}

export type ReportProgress = (loaded: number, total?: number) => void;

interface ListPage<Item, Key> {
  result: Item[];
  totalCount?: number;
  pagination?: { lastEvaluatedKey?: Key };
}

interface ExportReading<Item, Key> {
  readPage(lastEvaluatedKey: Key | undefined): Promise<ListPage<Item, Key>>;
  onProgress?: ReportProgress;
  /** Without one the list is read to its end. */
  pageLimit?: number;
}

/** Fails as soon as a page does. */
export async function readForExport<Item, Key>({
  readPage,
  onProgress,
  pageLimit = Number.POSITIVE_INFINITY,
}: ExportReading<Item, Key>): Promise<AllForExport<Item>> {
  const items: Item[] = [];
  let key: Key | undefined;
  for (let page = 0; page < pageLimit; page++) {
    const { result, totalCount, pagination } = await readPage(key);
    items.push(...result);
    onProgress?.(items.length, totalCount);
    key = pagination?.lastEvaluatedKey;
    // An empty text or record stands for no key.
    if (Object.keys(key ?? "").length === 0) return { items, isComplete: items.length >= (totalCount ?? 0) };
  }
  return { items, isComplete: false };
}
