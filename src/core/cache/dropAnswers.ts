import type { QueryClient, QueryFilters } from "@tanstack/react-query";

/** For answers that a change has made wrong. Others that leave the memory stay in this device's copy; these do not. */
export function dropAnswers(queryClient: QueryClient, filters: QueryFilters): void {
  const cache = queryClient.getQueryCache();
  for (const query of cache.findAll(filters)) {
    query.reset();
    cache.remove(query);
  }
}
