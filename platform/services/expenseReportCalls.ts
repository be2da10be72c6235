import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { ExpenseReportCalls } from "../../contracts/services/ExpenseReportCalls.ts";
import type { ServiceHandlers } from "../defineService.ts";
import { buildExpenseReport } from "../reports/buildExpenseReport.ts";
import { requireInBranch } from "./branchRights.ts";
import { requireMember } from "./rights.ts";

export const expenseReportCalls: ServiceHandlers<ExpenseReportCalls> = {
  "/business/{businessId}/reports/expenses/generate": {
    post({ params: { businessId }, body, caller, ...tools }) {
      const member = requireMember(caller, businessId);
      requireInBranch(tools.store, member, "expenses", PERMISSION_LEVEL.VIEW, body.branchId);
      return buildExpenseReport(tools, businessId, body);
    },
  },
};
