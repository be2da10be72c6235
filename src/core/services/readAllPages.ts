interface ListPage<Item, Key> {
  result?: Item[];
  pagination?: { lastEvaluatedKey?: Key };
}

/** Asks for page after page, in order, until the service names no further one. */
export async function readAllPages<Item, Key>(
  readPage: (lastEvaluatedKey: Key | undefined) => Promise<ListPage<Item, Key>>,
): Promise<Item[]> {
  const items: Item[] = [];
  let key: Key | undefined;
  do {
    const page = await readPage(key);
    items.push(...(page.result ?? []));
    key = page.pagination?.lastEvaluatedKey;
  } while (isNamed(key));
  return items;
}

/** An empty text or record stands for no key. */
const isNamed = (key: unknown) => Object.keys(key ?? "").length > 0;
