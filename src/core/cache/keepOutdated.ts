import type { Query, QueryClient } from "@tanstack/react-query";

/** A write changes single records of a cached list. What was outdated before it stays so until it is read anew. */
export function keepOutdated(client: QueryClient): QueryClient {
  const outdated = new WeakSet<Query>();
  client.getQueryCache().subscribe((event) => {
    if (event.type !== "updated") return;
    const { query, action } = event;
    if (action.type === "invalidate") outdated.add(query);
    if (action.type !== "success") return;
    if (!action.manual) outdated.delete(query);
    else if (outdated.has(query)) query.invalidate();
  });
  return client;
}
