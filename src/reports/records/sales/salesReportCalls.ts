/*
 * Sends a business's period to the reports service, either for the sales figures themselves or for
 * a spreadsheet of them. Both calls take businessId out of the request for the path, so that the
 * rest of the request forms the body.
 */
import type { ReportPeriod } from "../../../../contracts/reports.ts";
import { getAuthHeaders } from "../../../core/identity/getAuthHeaders.ts";
import { reportsApi } from "../../../core/services/serviceClients.ts";
import { takeBody } from "../../../core/services/takeAnswer.ts";

type SalesReportRequest = ReportPeriod & { businessId: string };

export const callGenerateSalesReport = async ({ businessId, ...body }: SalesReportRequest) =>
  takeBody(
    reportsApi.POST("/business/{businessId}/reports/sales/generate", {
      params: { path: { businessId } },
      body,
      headers: await getAuthHeaders(),
    }),
  );

/** Has a spreadsheet made, and answers where it lies. */
export async function callExportSalesReport({ businessId, ...body }: SalesReportRequest) {
  const { downloadUrl, fileName } = await takeBody(
    reportsApi.POST("/business/{businessId}/reports/sales/export", {
      params: { path: { businessId } },
      body,
      headers: await getAuthHeaders(),
    }),
  );
  // An empty downloadUrl counts as a missing one, so a caller that gets an answer has an address
  // to open.
  if (!downloadUrl) throw new Error("The answer names no file");
  // The || gives an empty fileName the default too, which ?? would let through.
  return { url: downloadUrl, fileName: fileName || "sales-report.xlsx" };
}
