/*
 * Starts a report job that zips expense receipts, then polls that job until it ends. A mutation
 * submits the request and its result, the job id, switches on the status query, so nothing is
 * polled before a submission has succeeded. Mutation and query are folded into one status for the
 * caller. The file name never leaves the client: it is kept with the mutation's variables and
 * handed back for the download.
 */
import { useMutation, useQuery } from "@tanstack/react-query";
import { useRef, useState } from "react";
import { REPORT_TYPE, type ReportJobRequest } from "../../../contracts/reports.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { describeFailure } from "../../core/services/describeFailure.ts";
import {
  callGetReportJobStatus,
  callSubmitReportJob,
  hasJobEnded,
} from "../../reports/records/reportJobCalls.ts";
import { useExpenseScope } from "./useExpenseScope.ts";

const BUNDLE_POLL_INTERVAL_MS = 3000;
const reportType = REPORT_TYPE.EXPENSE_RECEIPTS_BUNDLE;

type BundleRequest = ReportJobRequest & { fileName: string };

type BundleStatus = "idle" | "submitting" | "processing" | "completed" | "failed";

/** Has the services pack the receipts of a period into one zip, and follows how far they are. */
export function useExpenseReceiptsBundleExport() {
  const { businessId } = useExpenseScope();
  // Holds the default until a submission answers with an interval of its own.
  const [pollInterval, setPollInterval] = useState(BUNDLE_POLL_INTERVAL_MS);
  // A second press may come before `isPending` is drawn.
  const isSubmitting = useRef(false);
  const submission = useMutation({
    // `fileName` is taken out here so that the rest can be spread into the call.
    async mutationFn({ fileName: _own, ...period }: BundleRequest) {
      if (!businessId) throw new Error("Missing businessId");
      const { jobId, pollIntervalMs } = await callSubmitReportJob({
        businessId,
        reportType,
        ...period,
        outputFormat: "zip",
      });
      if (!jobId) throw new Error("No jobId returned");
      if (pollIntervalMs) setPollInterval(pollIntervalMs);
      return jobId;
    },
    // Runs after success and failure alike, so a failed submission can be tried again.
    onSettled() {
      isSubmitting.current = false;
    },
  });
  const jobId = submission.data ?? "";
  const {
    data: job,
    dataUpdatedAt,
    errorUpdatedAt,
  } = useQuery({
    queryKey: QUERY_KEYS.reports.jobStatus(businessId, reportType, jobId),
    queryFn: () => callGetReportJobStatus({ businessId, reportType, jobId }),
    enabled: jobId !== "",
    // `false` ends the polling once the job has ended.
    refetchInterval: ({ state }) => !hasJobEnded(state.data) && pollInterval,
    // The next poll is the next try, and a missing network is a failure like any other.
    retry: false,
    networkMode: "always",
    meta: { cache: false },
  });

  function startExport(request: BundleRequest) {
    if (isSubmitting.current) return;
    isSubmitting.current = true;
    submission.mutate(request);
  }

  // The order matters: the submission is judged before the job, because there is no job id until
  // it succeeds. A poll that fails leaves the status at "processing", and `isOutOfTouch` tells of
  // it.
  function findStatus(): BundleStatus {
    if (submission.isError) return "failed";
    if (submission.isPending) return "submitting";
    if (jobId === "") return "idle";
    return job?.status === "completed" || job?.status === "failed" ? job.status : "processing";
  }

  const status = findStatus();
  return {
    status,
    /** The last question about the job got no answer. */
    isOutOfTouch: status === "processing" && errorUpdatedAt > dataUpdatedAt,
    progress: job?.progress,
    downloadUrl: status === "completed" ? job?.downloadUrl : undefined,
    fileName: submission.variables?.fileName,
    error: submission.error ? describeFailure(submission.error) : job?.errorMessage,
    startExport,
    reset: submission.reset,
  };
}
