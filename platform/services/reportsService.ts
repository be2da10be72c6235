import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import { REPORT_TYPE } from "../../contracts/reports.ts";
import type { ReportsService } from "../../contracts/services/ReportsService.ts";
import { defineService } from "../defineService.ts";
import { bundleReceipts } from "../expenses/bundleReceipts.ts";
import { buildExpenseReport } from "../reports/buildExpenseReport.ts";
import { advanceJob, type ReportKind, reportJobsOf, submitJob } from "../reports/reportJobs.ts";
import { reportSales } from "../reports/reportSales.ts";
import { expenseReportCalls } from "./expenseReportCalls.ts";
import { found } from "./found.ts";
import { requireLevel, requireMember } from "./rights.ts";
import { salesReportCalls } from "./salesReportCalls.ts";
import { snapshotCalls } from "./snapshotCalls.ts";

/** What can be asked for as a job. */
const REPORT_KINDS = new Map<string, ReportKind>([
  [REPORT_TYPE.SALES, { rights: ["reporting"], make: reportSales }],
  [REPORT_TYPE.EXPENSES, { rights: ["expenses"], make: buildExpenseReport }],
  [REPORT_TYPE.EXPENSE_RECEIPTS_BUNDLE, { rights: ["expenses"], make: bundleReceipts }],
]);

export const reportsService = defineService<ReportsService>({
  ...salesReportCalls,
  ...expenseReportCalls,
  ...snapshotCalls,
  "/business/{businessId}/reports/{reportType}/jobs": {
    post({ params: { businessId, reportType }, body, caller, store }) {
      const { rights } = found(REPORT_KINDS.get(reportType));
      requireLevel(requireMember(caller, businessId), rights, PERMISSION_LEVEL.VIEW, body.branchId);
      return submitJob(store, { businessId, reportType, request: body });
    },
  },
  "/business/{businessId}/reports/{reportType}/jobs/{jobId}": {
    get({ params: { businessId, jobId }, caller, ...tools }) {
      const member = requireMember(caller, businessId);
      const job = found(reportJobsOf(tools.store).get(businessId, jobId));
      const kind = found(REPORT_KINDS.get(job.reportType));
      requireLevel(member, kind.rights, PERMISSION_LEVEL.VIEW, job.request.branchId);
      return advanceJob(tools, job, kind);
    },
  },
});
