/** What every report tells its page about the figures behind it. */
export interface ReportReading {
  /** Without an answer there is nothing to show or to print: a zero would pass for a figure. */
  hasAnswer: boolean;
  loading: boolean;
  error?: Error | undefined;
  refetch: () => unknown;
  /** The right to these figures has ended with their day, and they are read no more. */
  isOver?: boolean;
  /** When they were read, in Unix seconds. */
  readAt?: number;
  /** These come from the reports service alone. */
  meta?: { granularity?: string | undefined; message?: string | undefined } | undefined;
  asyncStatus?: ReportJobPhase | null | undefined;
  /** In per cent. */
  asyncProgress?: number | undefined;
}

export type ReportJobPhase = "submitting" | "pending" | "processing" | "completed" | "failed";

interface Query {
  data: unknown;
  error: Error | null;
  isFetching: boolean;
  refetch: () => unknown;
}

export const toReading = ({ data, error, isFetching, refetch }: Query): ReportReading => ({
  hasAnswer: data !== undefined,
  loading: isFetching,
  error: error ?? undefined,
  refetch,
});
