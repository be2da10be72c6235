/*
 * Has the service generate the expense report of a business for a period. The business goes into
 * the path and is split off first, so that the body holds only the rest of the period.
 */
import type { ExpenseReport } from "../../../../contracts/records/ExpenseReport.ts";
import type { ReportPeriod } from "../../../../contracts/reports.ts";
import { getAuthHeaders } from "../../../core/identity/getAuthHeaders.ts";
import { reportsApi } from "../../../core/services/serviceClients.ts";
import { takeBody } from "../../../core/services/takeAnswer.ts";

export const callGenerateExpenseReport = async ({
  businessId,
  ...body
}: ReportPeriod & { businessId: string }): Promise<ExpenseReport> =>
  takeBody(
    reportsApi.POST("/business/{businessId}/reports/expenses/generate", {
      params: { path: { businessId } },
      body,
      headers: await getAuthHeaders(),
    }),
  );
