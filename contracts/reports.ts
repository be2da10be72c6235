// Reports that take too long for one request are jobs: submitted once, then asked about until they have ended.

export const REPORT_TYPE = {
  SALES: "sales",
  EXPENSES: "expenses",
  EXPENSE_RECEIPTS_BUNDLE: "expense-receipts-bundle",
} as const;
export type REPORT_TYPE = (typeof REPORT_TYPE)[keyof typeof REPORT_TYPE];

export interface ReportPeriod {
  /** Unix seconds; both ends belong to the range. */
  fromDateTime: number;
  toDateTime: number;
  /** All branches without it. */
  branchId?: string;
}

export interface ReportJobRequest extends ReportPeriod {
  /** For a report that is a file. */
  outputFormat?: string;
}

export interface ReportJob {
  jobId: string;
  estimatedDurationMs: number;
  pollIntervalMs?: number;
}

/** What a completed job has made: figures, or a file. */
export interface ReportResult {
  data?: unknown;
  meta?: unknown;
  downloadUrl?: string;
}

export interface ReportJobState extends ReportResult {
  status: "pending" | "processing" | "completed" | "failed";
  /** In per cent. */
  progress?: number;
  errorMessage?: string;
}
