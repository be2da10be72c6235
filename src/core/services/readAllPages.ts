// Lists that their service gives page by page.
import type { ListAnswer } from "../../../contracts/lists.ts";

interface ListPage<Item, Key> {
  result?: Item[];
  pagination?: { lastEvaluatedKey?: Key };
  totalCount?: number;
}

/** Asks for page after page, in order, until the service names no further one. Fails as soon as a page does. */
export async function readAllPages<Item, Key>(
  readPage: (lastEvaluatedKey: Key | undefined) => Promise<ListPage<Item, Key>>,
  onPage?: (loadedCount: number, totalCount?: number) => void,
): Promise<Item[]> {
  const items: Item[] = [];
  let key: Key | undefined;
  do {
    const page = await readPage(key);
    items.push(...(page.result ?? []));
    onPage?.(items.length, page.totalCount);
    key = findNextKey(page);
  } while (key !== undefined);
  return items;
}

/** Where the next page begins. An empty text or record stands for no key, as no key does. */
export function findNextKey<Key>({ pagination }: ListPage<unknown, Key>): Key | undefined {
  const key = pagination?.lastEvaluatedKey;
  return Object.keys(key ?? "").length > 0 ? key : undefined;
}

/** A service may leave out what is empty, also in the records. */
export const completePage = <Item>(
  answer: Partial<ListAnswer<Item>>,
  completeItem = (item: Item): Item => item,
): ListAnswer<Item> => ({
  ...answer,
  result: (answer.result ?? []).map((item) => completeItem(item)),
  pagination: answer.pagination ?? {},
  totalCount: answer.totalCount ?? 0,
});
