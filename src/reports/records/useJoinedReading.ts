import { useMemo } from "react";
import type { ReportReading } from "./ReportReading.ts";

/** Of two answers that a report needs both. The same record for as long as it says the same. */
export function useJoinedReading(one: ReportReading, other: ReportReading): ReportReading {
  const hasAnswer = one.hasAnswer && other.hasAnswer;
  const loading = one.loading || other.loading;
  const error = one.error ?? other.error;
  const { refetch: refetchOne } = one;
  const { refetch: refetchOther } = other;
  return useMemo(
    () => ({ hasAnswer, loading, error, refetch: () => Promise.all([refetchOne(), refetchOther()]) }),
    [hasAnswer, loading, error, refetchOne, refetchOther],
  );
}
