import type { ReportJob, ReportJobRequest, ReportJobState } from "../reports.ts";
import type { SalesReportCalls } from "./SalesReportCalls.ts";

export interface ReportsService extends SalesReportCalls {
  "/business/{businessId}/reports/{reportType}/jobs": { post: { body: ReportJobRequest; answer: ReportJob } };
  "/business/{businessId}/reports/{reportType}/jobs/{jobId}": { get: { answer: ReportJobState } };
}
