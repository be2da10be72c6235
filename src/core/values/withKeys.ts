/** Pairs each item with a key to draw it by, for lists in which one id may come several times. */
export function withKeys<Item>(items: readonly Item[], idOf: (item: Item) => unknown): [string, Item][] {
  const seen = new Map<string, number>();
  return items.map((item) => {
    const id = String(idOf(item));
    const count = (seen.get(id) ?? 0) + 1;
    seen.set(id, count);
    return [`${id} ${count}`, item];
  });
}
