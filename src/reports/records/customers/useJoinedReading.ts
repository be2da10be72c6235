import { useMemo } from "react";
import type { ReportReading } from "../ReportReading.ts";

interface Query {
  data: unknown;
  error: Error | null;
  isFetching: boolean;
  refetch: () => unknown;
}

/** Of two answers that a report needs both. The same record for as long as it says the same. */
export function useJoinedReading(one: Query, other: Query): ReportReading {
  const hasAnswer = one.data !== undefined && other.data !== undefined;
  const loading = one.isFetching || other.isFetching;
  const error = one.error ?? other.error ?? undefined;
  const { refetch: refetchOne } = one;
  const { refetch: refetchOther } = other;
  return useMemo(
    () => ({ hasAnswer, loading, error, refetch: () => Promise.all([refetchOne(), refetchOther()]) }),
    [hasAnswer, loading, error, refetchOne, refetchOther],
  );
}
