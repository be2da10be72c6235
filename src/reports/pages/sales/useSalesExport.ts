/*
 * Takes the business, the branch and the period from shared state, asks for the file and passes
 * the answer on to be shared or downloaded. The busy flag spans both steps.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { shareOrDownloadUrl } from "../../../core/device/shareOrDownloadFile.ts";
import { logger } from "../../../core/logging/logger.ts";
import { describeFailure } from "../../../core/services/describeFailure.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { callExportSalesReport } from "../../records/sales/salesReportCalls.ts";
import { useSalesData } from "../../widgets/sales/SalesDataContext.ts";

/** Has the services make a spreadsheet of the report's period. It never rejects: a failure is told in a toast. */
export function useSalesExport() {
  const { t } = useTranslation();
  const businessId = useAppContext().business?.businessId;
  const branchId = useAppStore((state) => state.currBranch?.branchId);
  const addToast = useAppStore((state) => state.addGlobalToast);
  const { fromDateTime, toDateTime } = useSalesData();
  const [isExporting, setExporting] = useState(false);

  async function exportSales(): Promise<void> {
    // Without a business or either end of the period it returns quietly, with no flag and no
    // toast. The times are compared with undefined, so a 0 would count as given.
    if (!businessId || fromDateTime === undefined || toDateTime === undefined) return;
    setExporting(true);
    try {
      // With no branch chosen the key is left out of the request rather than sent as undefined.
      const period = { fromDateTime, toDateTime, ...(branchId && { branchId }) };
      const file = await callExportSalesReport({ businessId, ...period });
      await shareOrDownloadUrl({ ...file, dialogTitle: t("SalesReport") });
    } catch (failure) {
      logger.error("Failed to export sales report:", failure);
      addToast({
        toastId: "sales-export-failed",
        color: "danger",
        title: t("SpreadsheetNotMade"),
        children: describeFailure(failure),
      });
    } finally {
      // Runs after success and failure alike, so the menu item cannot stay busy.
      setExporting(false);
    }
  }

  return { exportSales, isExporting };
}
