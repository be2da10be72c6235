import type { QueryClient, QueryFilters } from "@tanstack/react-query";

/** For answers that a change has made wrong: unlike others that leave the memory, they do not stay in this device's copy. */
export function dropAnswers(queryClient: QueryClient, filters: QueryFilters): void {
  const cache = queryClient.getQueryCache();
  for (const query of cache.findAll(filters)) {
    query.reset();
    cache.remove(query);
  }
}
