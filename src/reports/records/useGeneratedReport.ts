import { type QueryKey, useQuery } from "@tanstack/react-query";
import type { REPORT_TYPE, ReportPeriod } from "../../../contracts/reports.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import type { ReportJobPhase, ReportReading } from "./ReportReading.ts";
import { callGetReportJobStatus, callSubmitReportJob, hasJobEnded } from "./reportJobCalls.ts";
import { isLongPeriod, type ReportWindow } from "./reportPeriod.ts";

const POLL_INTERVAL_MS = 3000;

interface Scope {
  businessId: string | undefined;
  branchId: string | undefined;
}

interface GeneratedReportOptions<Answer> {
  reportType: REPORT_TYPE;
  window: ReportWindow;
  /** Asks for the figures of a short period. */
  generate: (request: ReportPeriod & { businessId: string }) => Promise<Answer>;
  /** Under which they are cached. */
  getQueryKey: (scope: Scope, window: ReportWindow) => QueryKey;
}

export interface GeneratedReport<Answer> extends ReportReading {
  /** Undefined until the figures are there. */
  answer: Answer | undefined;
  asyncStatus: ReportJobPhase | null;
  estimatedDurationMs: number | undefined;
  /** The period is long. */
  isAsyncMode: boolean;
  isPolling: boolean;
}

/** The current branch's figures from the reports service: at once, or by a job when the period is long. */
export function useGeneratedReport<Answer extends { data: object; meta?: ReportReading["meta"] }>(
  options: GeneratedReportOptions<Answer>,
): GeneratedReport<Answer> {
  const { reportType, generate, getQueryKey, window } = options;
  const businessId = useAppContext().business?.businessId;
  const branchId = useAppStore((state) => state.currBranch?.branchId);
  const isAsyncMode = isLongPeriod(window);

  const direct = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    queryKey: getQueryKey({ businessId, branchId }, window),
    queryFn: () => generate({ ...window, businessId: demand(businessId), branchId: demand(branchId) }),
    enabled: !isAsyncMode && Boolean(businessId && branchId),
    retry: false,
    meta: { cache: false },
  });
  const job = useReportJob({ reportType, window, businessId, branchId, isWanted: isAsyncMode });

  if (isAsyncMode) {
    // A completed job carries what a direct request answers.
    const answer = job.result as Answer | undefined;
    return { ...job, answer, hasAnswer: answer !== undefined, meta: answer?.meta, isAsyncMode };
  }
  return {
    answer: direct.data,
    hasAnswer: direct.data !== undefined,
    meta: direct.data?.meta,
    loading: direct.isFetching,
    error: direct.error ?? undefined,
    refetch: direct.refetch,
    asyncStatus: null,
    asyncProgress: undefined,
    estimatedDurationMs: undefined,
    isAsyncMode,
    isPolling: false,
  };
}

interface ReportJobOptions extends Scope {
  reportType: REPORT_TYPE;
  window: ReportWindow;
  isWanted: boolean;
}

function useReportJob({ reportType, window, businessId, branchId, isWanted }: ReportJobOptions) {
  const { fromDateTime, toDateTime } = window;
  const submission = useQuery({
    queryKey: QUERY_KEYS.reports.submitJob(businessId, reportType, fromDateTime, toDateTime, branchId),
    async queryFn() {
      const request = { ...window, businessId: demand(businessId), reportType };
      const job = await callSubmitReportJob(branchId ? { ...request, branchId } : request);
      if (!job.jobId) throw new Error("No jobId returned");
      return job;
    },
    enabled: isWanted && Boolean(businessId),
    // One job for as long as the page shows the period, and a new one at the next visit.
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: 0,
    retry: 1,
    meta: { cache: false },
  });
  const jobId = isWanted ? submission.data?.jobId : undefined;
  const state = useQuery({
    queryKey: QUERY_KEYS.reports.jobStatus(businessId, reportType, jobId),
    queryFn: () =>
      callGetReportJobStatus({ businessId: demand(businessId), reportType, jobId: demand(jobId) }),
    enabled: (query) => Boolean(businessId && jobId) && !hasJobEnded(query.state.data),
    refetchInterval: POLL_INTERVAL_MS,
    meta: { cache: false },
  });
  const { status, data, meta, progress, errorMessage } = state.data ?? {};
  const hasFailed = status === "failed" || (status === "completed" && !data);
  const isRunning = jobId !== undefined && !hasJobEnded(state.data);

  function findPhase(): ReportJobPhase {
    if (submission.isFetching) return "submitting";
    if (submission.isError || hasFailed) return "failed";
    return jobId === undefined ? "submitting" : (status ?? "pending");
  }

  return {
    result: status === "completed" && data ? { data, meta } : undefined,
    loading: submission.isFetching || isRunning,
    error:
      submission.error ??
      (hasFailed ? new Error(errorMessage || "The report could not be generated") : state.error) ??
      undefined,
    refetch: submission.refetch,
    asyncStatus: findPhase(),
    asyncProgress: progress,
    estimatedDurationMs: submission.data?.estimatedDurationMs,
    isPolling: jobId !== undefined && state.isFetching,
  };
}

function demand<Value>(value: Value | undefined): Value {
  if (value === undefined) throw new Error("Missing required parameters");
  return value;
}
