import type { QueryClient, QueryFilters } from "@tanstack/react-query";

/** For answers that a change has made wrong: they go from the memory and from this device's copy. */
export function dropAnswers(queryClient: QueryClient, filters: QueryFilters): void {
  const cache = queryClient.getQueryCache();
  for (const query of cache.findAll(filters)) {
    query.reset();
    cache.remove(query);
  }
}
