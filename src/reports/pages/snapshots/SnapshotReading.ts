/*
 * Folds two queries, the list of snapshots and the data of the chosen one, into a single reading.
 */
import type { ReportReading } from "../../records/ReportReading.ts";
import type { useSnapshots } from "../../records/snapshots/useSnapshots.ts";

export interface SnapshotReading extends ReportReading {
  state: "unchosen" | "awaited" | "missing" | "known";
}

type Snapshots = Pick<ReturnType<typeof useSnapshots>, "data" | "listing" | "reading">;

/** A stored snapshot never changes, so what has been read once stays good. */
export function describeReading({ data, listing, reading }: Snapshots): SnapshotReading {
  // An error counts only while its query has no data, so a failed refresh does not hide an earlier
  // answer.
  const listFailure = listing.data ? null : listing.error;
  const dataFailure = data ? null : reading.error;
  const error = dataFailure ?? listFailure ?? undefined;
  const isAwaited = reading.isFetching || listing.isLoading;
  return {
    state: data ? "known" : isAwaited ? "awaited" : error ? "missing" : "unchosen",
    hasAnswer: data !== null,
    loading: listing.isFetching || reading.isFetching,
    error: isAwaited ? undefined : error,
    // Asks again only where something failed; for the other query the array holds an empty value,
    // which Promise.all lets through.
    refetch: () => Promise.all([listFailure && listing.refetch(), dataFailure && reading.refetch()]),
  };
}
