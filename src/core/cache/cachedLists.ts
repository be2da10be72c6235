// How an accessor keeps a cached list in step with what it writes.
import type { QueryClient, QueryKey } from "@tanstack/react-query";
import { MissingAnswer } from "../services/takeAnswer.ts";

/**
 * Puts a saved or deleted record into the list. A list that is not there yet, or that is being read at this
 * moment, is read once more: what is under way may be older than the change.
 */
export function changeCachedList<Item>(
  queryClient: QueryClient,
  queryKey: QueryKey,
  change: (items: Item[]) => Item[],
): void {
  const before = queryClient.getQueryState(queryKey);
  queryClient.setQueryData<Item[]>(queryKey, (items = []) => change(items));
  if (before?.data === undefined || before.fetchStatus !== "idle") {
    void queryClient.invalidateQueries({ queryKey });
  }
}

/** A write that was taken, though its answer is empty, shows only when the list is read again. */
export function rereadIfUnanswered(queryClient: QueryClient, queryKey: QueryKey, failure: unknown): void {
  if (failure instanceof MissingAnswer) void queryClient.invalidateQueries({ queryKey });
}

/** Deletes all at once. When only some could be deleted, the list is read again, and the failure is the caller's. */
export async function deleteListed(
  queryClient: QueryClient,
  queryKey: QueryKey,
  ids: readonly string[],
  deleteOne: (id: string) => Promise<void>,
): Promise<void> {
  const results = await Promise.allSettled(ids.map(deleteOne));
  const failure = results.find((result) => result.status === "rejected");
  if (failure === undefined) return;
  if (results.some((result) => result.status === "fulfilled")) {
    void queryClient.invalidateQueries({ queryKey });
  }
  throw failure.reason;
}
