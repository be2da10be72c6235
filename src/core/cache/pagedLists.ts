// Records in cached lists that come page by page, or as one page. A key reaches every list that begins with it.
import type { InfiniteData, QueryClient, QueryKey } from "@tanstack/react-query";
import type { ListAnswer } from "../../../contracts/lists.ts";

type Cached<Item> = ListAnswer<Item> | InfiniteData<ListAnswer<Item>> | undefined;
type IsMeant<Item> = (item: Item) => boolean;

export const findInPages = <Item>(
  queryClient: QueryClient,
  keys: readonly QueryKey[],
  isMeant: IsMeant<Item>,
): Item | undefined =>
  keys
    .flatMap((queryKey) => queryClient.getQueriesData<Cached<Item>>({ queryKey }))
    .flatMap(([, cached]) => itemsOf(cached))
    .find(isMeant);

export function changeInPages<Item>(
  queryClient: QueryClient,
  keys: readonly QueryKey[],
  isMeant: IsMeant<Item>,
  change: (item: Item) => Item,
): void {
  mapPagesWith(queryClient, keys, isMeant, (page) => ({
    ...page,
    result: page.result.map((item) => (isMeant(item) ? change(item) : item)),
  }));
}

export function dropFromPages<Item>(
  queryClient: QueryClient,
  keys: readonly QueryKey[],
  isMeant: IsMeant<Item>,
): void {
  // Every page of a list says how many there are in all of them.
  mapPagesWith(queryClient, keys, isMeant, (page, dropped) => ({
    ...page,
    result: page.result.filter((item) => !isMeant(item)),
    totalCount: Math.max(0, page.totalCount - dropped),
  }));
}

/** Lists without a record that is meant are left alone, and keep their age. */
function mapPagesWith<Item>(
  queryClient: QueryClient,
  keys: readonly QueryKey[],
  isMeant: IsMeant<Item>,
  change: (page: ListAnswer<Item>, meantCount: number) => ListAnswer<Item>,
): void {
  for (const queryKey of keys) {
    queryClient.setQueriesData<Cached<Item>>({ queryKey }, (cached) => {
      const count = itemsOf(cached).filter(isMeant).length;
      if (cached === undefined || count === 0) return undefined;
      return "pages" in cached
        ? { ...cached, pages: cached.pages.map((page) => change(page, count)) }
        : change(cached, count);
    });
  }
}

const itemsOf = <Item>(cached: Cached<Item>): Item[] =>
  cached === undefined
    ? []
    : "pages" in cached
      ? cached.pages.flatMap(({ result }) => result)
      : cached.result;
