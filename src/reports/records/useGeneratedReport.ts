/*
 * Gets a report's figures for the current branch in one of two ways, chosen by the length of the
 * period. A short period is asked for directly through useBranchReading. A long one is submitted
 * as a job, whose id then starts a second query that polls until the job has ended. Both ways end
 * in the same record, so a page need not know which was taken, except to show a job's progress.
 */
import { type QueryKey, useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import type { REPORT_TYPE, ReportPeriod } from "../../../contracts/reports.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { isNotFound } from "../../core/services/takeAnswer.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import type { ReportJobPhase, ReportReading } from "./ReportReading.ts";
import { callGetReportJobStatus, callSubmitReportJob, hasJobEnded } from "./reportJobCalls.ts";
import { isLongPeriod, type ReportWindow } from "./reportPeriod.ts";
import { useBranchReading } from "./useBranchReading.ts";

/**
 * The pause between two questions about a running job.
 */
const POLL_INTERVAL_MS = 3000;

/**
 * Either id may be undefined while no business or branch is chosen, so a getQueryKey must cope
 * with that.
 */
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
  /**
   * Null for a direct request, which has no phases.
   */
  asyncStatus: ReportJobPhase | null;
  estimatedDurationMs: number | undefined;
  /** The period is long. */
  isAsyncMode: boolean;
  isPolling: boolean;
}

/**
 * The current branch's figures from the reports service: at once, or by a job when the period is long. The same record
 * for as long as it says the same.
 */
export function useGeneratedReport<Answer extends { data: object; meta?: ReportReading["meta"] }>(
  options: GeneratedReportOptions<Answer>,
): GeneratedReport<Answer> {
  const { reportType, generate, getQueryKey, window } = options;
  const businessId = useAppContext().business?.businessId;
  const branchId = useAppStore((state) => state.currBranch?.branchId);
  // Hooks may not be called conditionally, so both ways are set up at each render and isWanted
  // lets just one of them ask.
  const isAsyncMode = isLongPeriod(window);

  const direct = useBranchReading({
    getQueryKey: (scope) => getQueryKey(scope, window),
    read: (scope) => generate({ ...window, ...scope }),
    isWanted: !isAsyncMode,
    retry: false,
  });
  const job = useReportJob({ reportType, window, businessId, branchId, isWanted: isAsyncMode });

  return useMemo(() => {
    // The figures count as there only once the job has completed with data, so hasAnswer stays
    // false during polling.
    if (isAsyncMode) {
      // A completed job carries what a direct request answers.
      const made = job.result as Answer | undefined;
      return { ...job, answer: made, hasAnswer: made !== undefined, meta: made?.meta, isAsyncMode };
    }
    // Takes data out, so that the figures appear under answer alone.
    const { data: answer, ...reading } = direct;
    return {
      ...reading,
      answer,
      meta: answer?.meta,
      asyncStatus: null,
      asyncProgress: undefined,
      estimatedDurationMs: undefined,
      isAsyncMode,
      isPolling: false,
    };
  }, [isAsyncMode, job, direct]);
}

/**
 * isWanted is false for a short period, and then neither of the job's queries starts by itself.
 */
interface ReportJobOptions extends Scope {
  reportType: REPORT_TYPE;
  window: ReportWindow;
  isWanted: boolean;
}

function useReportJob({ reportType, window, businessId, branchId, isWanted }: ReportJobOptions) {
  const { fromDateTime, toDateTime } = window;
  // The key holds the period, the report type and the branch, so changing one of them submits
  // another job.
  const submission = useQuery({
    queryKey: QUERY_KEYS.reports.submitJob(businessId, reportType, fromDateTime, toDateTime, branchId),
    async queryFn() {
      const request = { ...window, businessId: demand(businessId), reportType };
      // Without a branch the field is left out of the request altogether.
      const submitted = await callSubmitReportJob(branchId ? { ...request, branchId } : request);
      // Polling cannot start without an id, so such an answer counts as a failed submission
      // instead of leaving the page waiting.
      if (!submitted.jobId) throw new Error("No jobId returned");
      return submitted;
    },
    enabled: isWanted && Boolean(businessId),
    // One job for as long as the page shows the period, and a new one at the next visit.
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: 0,
    retry: 1,
    meta: { cache: false },
  });
  // Dropping the id when the job is not wanted stops the polling, even if a submission is still in
  // the cache.
  const jobId = isWanted ? submission.data?.jobId : undefined;
  const polling = useQuery({
    queryKey: QUERY_KEYS.reports.jobStatus(businessId, reportType, jobId),
    queryFn: () =>
      callGetReportJobStatus({ businessId: demand(businessId), reportType, jobId: demand(jobId) }),
    // Evaluated on the latest status: once the job has ended the query is disabled, and its
    // interval stops with it.
    enabled: ({ state }) => Boolean(businessId && jobId) && !hasJobEnded(state.data),
    refetchInterval: POLL_INTERVAL_MS,
    meta: { cache: false },
  });

  const { data: submitted, isFetching: isSubmitting, error: submissionError, refetch } = submission;
  const { data: job, isFetching: isPolling, error: pollingError } = polling;
  return useMemo(() => {
    // Before the first status there is no job, and the empty object makes all five values
    // undefined.
    const { status, data, meta, progress, errorMessage } = job ?? {};
    // Another try makes a new job in place of one that is gone.
    const hasFailed = status === "failed" || (status === "completed" && !data) || isNotFound(pollingError);
    // Another polling error is passed on as it is and does not turn the phase to failed, since the
    // job may still be running.
    const failure = hasFailed ? new Error(errorMessage || "The report could not be generated") : pollingError;
    // With no status yet, a submitted job is pending. Without a submission the phase is
    // submitting.
    const phase = hasFailed ? "failed" : (status ?? (submitted ? "pending" : "submitting"));
    // A submission under way comes first, so a retry shows submitting and not the failure before
    // it.
    const asyncStatus: ReportJobPhase = isSubmitting ? "submitting" : submissionError ? "failed" : phase;
    // refetch is that of the submission: it makes a new job, whose id gives the polling a fresh
    // key without the old status.
    return {
      result: status === "completed" && data ? { data, meta } : undefined,
      loading: isSubmitting || (submitted !== undefined && !hasJobEnded(job)),
      error: submissionError ?? failure ?? undefined,
      refetch,
      asyncStatus,
      asyncProgress: progress,
      estimatedDurationMs: submitted?.estimatedDurationMs,
      isPolling,
    };
  }, [submitted, isSubmitting, submissionError, refetch, job, isPolling, pollingError]);
}

/**
 * Narrows the type for the query functions. enabled already holds these queries back, but a
 * refetch by hand does not heed it.
 */
function demand<Value>(value: Value | undefined): Value {
  if (value === undefined) throw new Error("Missing required parameters");
  return value;
}
