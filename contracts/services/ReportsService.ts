import type { ReportJob, ReportJobRequest, ReportJobState } from "../reports.ts";

export interface ReportsService {
  "/business/{businessId}/reports/{reportType}/jobs": { post: { body: ReportJobRequest; answer: ReportJob } };
  "/business/{businessId}/reports/{reportType}/jobs/{jobId}": { get: { answer: ReportJobState } };
}
