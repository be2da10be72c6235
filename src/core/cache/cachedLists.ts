// How an accessor keeps a cached list in step with what it writes.
import type { QueryClient, QueryKey } from "@tanstack/react-query";

/**
 * Puts a saved or deleted record into the list. A list that is not there yet, or that is being read at this
 * moment, is read once more: what is under way may be older than the change. One record never passes for the list.
 */
export function changeCachedList<Item>(
  queryClient: QueryClient,
  queryKey: QueryKey,
  change: (items: Item[]) => Item[],
): void {
  const before = queryClient.getQueryState(queryKey);
  queryClient.setQueryData<Item[]>(queryKey, (items) => items && change(items));
  if (before?.data !== undefined && before.fetchStatus === "idle") return;
  // A first reading would be joined otherwise, and not begun anew.
  if (before?.data === undefined) void queryClient.cancelQueries({ queryKey });
  void queryClient.invalidateQueries({ queryKey });
}
