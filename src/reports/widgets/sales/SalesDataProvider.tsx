/*
 * Turns the date picked on the analytics page into a report window, asks for the sales report of
 * that window, and gives the reshaped answer to the widgets below through context. The window goes
 * into the request and also into the shared value, so a widget can read the figures beside the
 * bounds they were asked for.
 */
import { type ReactNode, useMemo } from "react";
import { REPORT_TYPE } from "../../../../contracts/reports.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { getReportWindow } from "../../records/reportPeriod.ts";
import { callGenerateSalesReport } from "../../records/sales/salesReportCalls.ts";
import { useGeneratedReport } from "../../records/useGeneratedReport.ts";
import { useAnalytics } from "../frame/AnalyticsContext.ts";
import { SalesDataContextProvider } from "./SalesDataContextProvider.tsx";

/** The sales figures of the report's period, from the reports service. */
export function SalesDataProvider({ children }: { children: ReactNode }) {
  const { date } = useAnalytics();
  // Kept for as long as the date is the same, because the memo below depends on this object: a
  // fresh one on each render could make it rebuild the shared value.
  const window = useMemo(() => getReportWindow(date), [date]);
  const report = useGeneratedReport({
    reportType: REPORT_TYPE.SALES,
    window,
    generate: callGenerateSalesReport,
    getQueryKey: ({ businessId, branchId }, { fromDateTime, toDateTime }) =>
      QUERY_KEYS.analytics.salesReport(businessId, branchId, fromDateTime, toDateTime),
  });
  // Before there is an answer the figures are undefined, not zero. The granularity then follows
  // the mode: "monthly" when asynchronous, otherwise "daily". Spreads that come later win, so the
  // window and the reading state replace figures of the same name.
  const sales = useMemo(() => {
    const { answer, isAsyncMode, ...reading } = report;
    const { salesTimeSeries, collectionTimeSeries, recentPayments, ...figures } = answer?.data ?? {};
    return {
      ...figures,
      dailySalesAggregation: salesTimeSeries,
      dailyCollectionAggregation: collectionTimeSeries,
      payments: recentPayments,
      ...window,
      ...reading,
      meta: answer?.meta,
      isAsyncMode,
      isLongPeriod: isAsyncMode,
      effectiveGranularity: answer?.meta?.granularity ?? (isAsyncMode ? "monthly" : "daily"),
    };
  }, [report, window]);
  return <SalesDataContextProvider sales={sales}>{children}</SalesDataContextProvider>;
}
