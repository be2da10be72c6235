/*
 * Types the call that answers an expense report for a period directly, without a job.
 */
import type { ExpenseReport } from "../records/ExpenseReport.ts";
import type { ReportPeriod } from "../reports.ts";

export interface ExpenseReportCalls {
  "/business/{businessId}/reports/expenses/generate": { post: { body: ReportPeriod; answer: ExpenseReport } };
}
