/*
 * Adds report jobs to the sales, expense and snapshot calls. A POST for a report type answers a
 * job, and a GET with the job's id answers its state.
 */
import type { ReportJob, ReportJobRequest, ReportJobState } from "../reports.ts";
import type { ExpenseReportCalls } from "./ExpenseReportCalls.ts";
import type { SalesReportCalls } from "./SalesReportCalls.ts";
import type { SnapshotCalls } from "./SnapshotCalls.ts";

export interface ReportsService extends SalesReportCalls, ExpenseReportCalls, SnapshotCalls {
  "/business/{businessId}/reports/{reportType}/jobs": { post: { body: ReportJobRequest; answer: ReportJob } };
  "/business/{businessId}/reports/{reportType}/jobs/{jobId}": { get: { answer: ReportJobState } };
}
