/*
 * Turns the report's date into a window of time, asks for the expense report of that window and
 * shares the outcome in one flat record. The window is there before the answer is, so consumers
 * must give the figures defaults but can already use the bounds.
 */
import { createContext, type ReactNode, useContext, useMemo } from "react";
import type { ExpenseReport, ExpenseReportData } from "../../../../contracts/records/ExpenseReport.ts";
import { REPORT_TYPE } from "../../../../contracts/reports.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { callGenerateExpenseReport } from "../../records/expenses/callGenerateExpenseReport.ts";
import { getReportWindow, type ReportWindow } from "../../records/reportPeriod.ts";
import { type GeneratedReport, useGeneratedReport } from "../../records/useGeneratedReport.ts";
import { useAnalytics } from "../frame/AnalyticsContext.ts";

/** The figures are absent until there is an answer. */
type ExpenseReportValue = Partial<ExpenseReportData> &
  ReportWindow &
  Omit<GeneratedReport<ExpenseReport>, "answer">;

const ExpenseReportContext = createContext({} as ExpenseReportValue);

/** Outside of the report it is an empty record. */
export const useExpenseReportData = () => useContext(ExpenseReportContext);

/** What the current branch has spent in the report's period. */
export function ExpenseReportDataProvider({ children }: { children: ReactNode }) {
  const { date } = useAnalytics();
  // Kept while the date stays the same, since the shared value below depends on its identity.
  const window = useMemo(() => getReportWindow(date), [date]);
  const report = useGeneratedReport({
    reportType: REPORT_TYPE.EXPENSES,
    window,
    generate: callGenerateExpenseReport,
    // Both bounds are part of the key, so another period or branch has its own cache entry.
    getQueryKey: ({ businessId, branchId }, { fromDateTime, toDateTime }) =>
      QUERY_KEYS.analytics.expenseReport(businessId, branchId, fromDateTime, toDateTime),
  });
  const value = useMemo(() => {
    const { answer, ...reading } = report;
    // Later spreads win: the window and the reading's state replace fields of the same name in the
    // data. Without an answer the first spread adds nothing.
    return { ...answer?.data, ...window, ...reading };
  }, [report, window]);
  return <ExpenseReportContext value={value}>{children}</ExpenseReportContext>;
}
