/*
 * Answers the sales report either as figures or as a workbook to download. Both calls demand the
 * same reporting right in the branch that the body names, then read the sales by the same body.
 * The export writes the workbook first, since the download is offered with its finished content.
 */
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { SalesReportCalls } from "../../contracts/services/SalesReportCalls.ts";
import { offerDownload } from "../assets.ts";
import type { ServiceHandlers } from "../defineService.ts";
import { listPaid, reportSales } from "../reports/reportSales.ts";
import { nameSalesWorkbook, writeSalesWorkbook } from "../reports/writeSalesWorkbook.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { requireInBranch } from "./branchRights.ts";
import { requireMember } from "./rights.ts";

export const salesReportCalls: ServiceHandlers<SalesReportCalls> = {
  "/business/{businessId}/reports/sales/generate": {
    post({ params: { businessId }, body, caller, ...tools }) {
      const member = requireMember(caller, businessId);
      // A body without a branch passes undefined on, so requireInBranch decides what a report
      // without a branch takes.
      requireInBranch(tools.store, member, "reporting", PERMISSION_LEVEL.VIEW, body.branchId);
      return reportSales(tools, businessId, body);
    },
  },
  "/business/{businessId}/reports/sales/export": {
    async post({ params: { businessId }, body, caller, ...tools }) {
      const member = requireMember(caller, businessId);
      requireInBranch(tools.store, member, "reporting", PERMISSION_LEVEL.VIEW, body.branchId);
      // The range arrives as points in time, and the file's name needs the business's time zone to
      // turn them into dates.
      const timeZone = timeZoneOf(tools.store, businessId);
      const content = await writeSalesWorkbook(
        tools.store,
        businessId,
        listPaid(tools.store, businessId, body),
      );
      return {
        fileName: nameSalesWorkbook(body.fromDateTime, body.toDateTime, timeZone),
        downloadUrl: offerDownload(tools, businessId, {
          content,
          fileExtension: "xlsx",
          fileType: "application/vnd.openxmlformats-officedocument.spreadsheetml.sheet",
        }),
      };
    },
  },
};
