// A job advances each time it is asked about, and its report is made at the last step.
import { randomUUID } from "node:crypto";
import type { ReportJob, ReportJobRequest, ReportJobState, ReportResult } from "../../contracts/reports.ts";
import type { PlatformTools } from "../defineService.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";

export interface ReportKind {
  /** The caller has to hold it in the job's branch. */
  right: "reporting" | "expenses";
  /** A refusal ends the job as failed, with its message as the reason. */
  make(tools: PlatformTools, businessId: string, request: ReportJobRequest): ReportResult;
}

interface StoredJob {
  businessId: string;
  jobId: string;
  reportType: string;
  request: ReportJobRequest;
  state: ReportJobState;
}

const STEPS = 3;
const POLL_INTERVAL_MS = 500;

export const reportJobsOf = (store: RecordStore) => store.shelf<StoredJob>("reportJobs");

/**
 * Only stores the job as pending; the report is made later, by advanceJob. A range with a missing,
 * infinite or reversed bound is refused before anything is stored, while equal bounds pass.
 */
export function submitJob(store: RecordStore, job: Omit<StoredJob, "jobId" | "state">): ReportJob {
  const { fromDateTime, toDateTime } = job.request;
  if (!(Number.isFinite(fromDateTime) && Number.isFinite(toDateTime) && fromDateTime <= toDateTime)) {
    throw new Refusal(400, "Invalid date range");
  }
  const jobId = randomUUID();
  reportJobsOf(store).put(job.businessId, jobId, { ...job, jobId, state: { status: "pending" } });
  // Three steps have two waits between them, so the estimate is 2 * 500 = 1000 ms.
  return { jobId, estimatedDurationMs: (STEPS - 1) * POLL_INTERVAL_MS, pollIntervalMs: POLL_INTERVAL_MS };
}

/**
 * A job that has ended gives back its stored state, so its report is not made a second time.
 */
export function advanceJob(tools: PlatformTools, job: StoredJob, kind: ReportKind): ReportJobState {
  if (job.state.status === "completed" || job.state.status === "failed") return job.state;
  // Rounded up, a step is 34: the calls reach 34, 68 and 102, and the third one finishes. Rounded
  // down to 33, the third would stop at 99 and a fourth would be needed.
  const progress = (job.state.progress ?? 0) + Math.ceil(100 / STEPS);
  const state: ReportJobState =
    progress < 100 ? { status: "processing", progress } : finish(tools, job, kind);
  // When finish throws, this line stores nothing: the job stays at its last progress, and the next
  // call tries the report again.
  return reportJobsOf(tools.store).put(job.businessId, job.jobId, { ...job, state }).state;
}

function finish(tools: PlatformTools, { businessId, request }: StoredJob, kind: ReportKind): ReportJobState {
  try {
    return { status: "completed", progress: 100, ...kind.make(tools, businessId, request) };
  } catch (failure) {
    // A Refusal is an outcome to be stored and told to the caller. Any other failure goes on up
    // and leaves the job unfinished.
    if (failure instanceof Refusal) return { status: "failed", errorMessage: failure.message };
    throw failure;
  }
}
