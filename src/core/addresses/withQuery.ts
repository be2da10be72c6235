/** Adds the values that are there to an address; without any it stays as it is. */
export function withQuery(address: string, values: Record<string, string | undefined>): string {
  const query = new URLSearchParams(
    Object.entries(values).flatMap(([name, value]) => (value ? [[name, value]] : [])),
  );
  return query.size > 0 ? `${address}?${query}` : address;
}
