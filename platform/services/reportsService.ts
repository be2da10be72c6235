/*
 * Puts the report calls together into one service and adds the two calls that run a report as a
 * job. Submitting stores the request with its business and report type, and reading a job hands it
 * to advanceJob with the kind that makes it. Both look up the kind in REPORT_KINDS, which also
 * names the right to check.
 */
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import { REPORT_TYPE } from "../../contracts/reports.ts";
import type { ReportsService } from "../../contracts/services/ReportsService.ts";
import { defineService } from "../defineService.ts";
import { bundleReceipts } from "../expenses/bundleReceipts.ts";
import { buildExpenseReport } from "../reports/buildExpenseReport.ts";
import { advanceJob, type ReportKind, reportJobsOf, submitJob } from "../reports/reportJobs.ts";
import { reportSales } from "../reports/reportSales.ts";
import { requireInBranch } from "./branchRights.ts";
import { expenseReportCalls } from "./expenseReportCalls.ts";
import { found } from "./found.ts";
import { requireMember } from "./rights.ts";
import { salesReportCalls } from "./salesReportCalls.ts";
import { snapshotCalls } from "./snapshotCalls.ts";

/** What can be asked for as a job. */
const REPORT_KINDS = new Map<string, ReportKind>([
  [REPORT_TYPE.SALES, { right: "reporting", make: reportSales }],
  [REPORT_TYPE.EXPENSES, { right: "expenses", make: buildExpenseReport }],
  [REPORT_TYPE.EXPENSE_RECEIPTS_BUNDLE, { right: "expenses", make: bundleReceipts }],
]);

export const reportsService = defineService<ReportsService>({
  ...salesReportCalls,
  ...expenseReportCalls,
  ...snapshotCalls,
  "/business/{businessId}/reports/{reportType}/jobs": {
    post({ params: { businessId, reportType }, body, caller, store }) {
      // A type without an entry in the map ends here, before any job is stored.
      const { right } = found(REPORT_KINDS.get(reportType));
      requireInBranch(store, requireMember(caller, businessId), right, PERMISSION_LEVEL.VIEW, body.branchId);
      return submitJob(store, { businessId, reportType, request: body });
    },
  },
  "/business/{businessId}/reports/{reportType}/jobs/{jobId}": {
    get({ params: { businessId, jobId }, caller, ...tools }) {
      const member = requireMember(caller, businessId);
      const job = found(reportJobsOf(tools.store).get(businessId, jobId));
      // Kind and branch come from the stored job, not from this request's address. A job submitted
      // for expenses is thus checked against "expenses", in the branch it was asked for.
      const kind = found(REPORT_KINDS.get(job.reportType));
      requireInBranch(tools.store, member, kind.right, PERMISSION_LEVEL.VIEW, job.request.branchId);
      return advanceJob(tools, job, kind);
    },
  },
});
