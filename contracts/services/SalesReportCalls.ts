/*
 * Types two calls that take the same period: one answers the sales report as data, the other a
 * report file.
 */
import type { ReportFile, SalesReport } from "../records/SalesReport.ts";
import type { ReportPeriod } from "../reports.ts";

export interface SalesReportCalls {
  "/business/{businessId}/reports/sales/generate": { post: { body: ReportPeriod; answer: SalesReport } };
  "/business/{businessId}/reports/sales/export": { post: { body: ReportPeriod; answer: ReportFile } };
}
