/*
 * Sets up the expense report and adds a button that opens the dialog for a month's bundle of
 * receipts. ReportPage gets the period selector, the default board and the data provider;
 * useExpenseReport then supplies the figures, the widgets and the button. The dialog keeps its own
 * open state apart from the report.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { MonthlyExpenseBundleModal } from "../../../expenses/widgets/MonthlyExpenseBundleModal.tsx";
import { createDefaultLayout } from "../../widgets/board/createDefaultLayout.ts";
import type { Report } from "../../widgets/board/Report.ts";
import { ReportPage } from "../../widgets/board/ReportPage.tsx";
import { EXPENSE_REPORT_WIDGETS } from "../../widgets/expenses/EXPENSE_REPORT_WIDGETS.tsx";
import {
  ExpenseReportDataProvider,
  useExpenseReportData,
} from "../../widgets/expenses/ExpenseReportDataProvider.tsx";
import { ReportDateSelector } from "../../widgets/frame/ReportDateSelector.tsx";

export const ExpenseReportsPage = () => (
  <ReportPage
    href={ROUTES.EXPENSES_REPORTS}
    title="ExpenseReports"
    section={{ label: "Expenses", href: ROUTES.EXPENSES_OVERVIEW }}
    collectionId="expenses"
    getDefaultLayout={getExpenseReportDefaultLayout}
    defaultDateRange="this-month"
    provider={ExpenseReportDataProvider}
    useReport={useExpenseReport}
    period={ReportDateSelector}
    hasAddButton
  />
);

/**
 * The large board is eight columns wide, and the spans of each row add up to that: four statistics
 * of 2, then 5 and 3, 4 and 4, 3 and 5, and the list with 8. Whoever widens one widget must narrow
 * its neighbour and move the neighbour's third number, its starting column.
 */
const getExpenseReportDefaultLayout = createDefaultLayout({
  StatTotalExpenses: { small: [1, 2], medium: [1, 2], large: [2, 2, 0] },
  StatTotalCount: { small: [1, 2], medium: [1, 2], large: [2, 2, 2] },
  StatAvgPerExpense: { small: [1, 2], medium: [1, 2], large: [2, 2, 4] },
  StatAvgDailySpend: { small: [1, 2], medium: [1, 2], large: [2, 2, 6] },
  ExpenseTrend: { small: [2, 5], medium: [4, 5], large: [5, 5, 0] },
  CumulativeSpend: { small: [2, 5], medium: [4, 5], large: [3, 5, 5] },
  ExpenseByCategoryPie: { small: [2, 5], medium: [2, 5], large: [4, 5, 0] },
  TopCategories: { small: [2, 5], medium: [2, 5], large: [4, 5, 4] },
  RecurringVsOnetime: { small: [2, 5], medium: [2, 5], large: [3, 5, 0] },
  DailySpendPattern: { small: [2, 5], medium: [2, 5], large: [5, 5, 3] },
  ExpensesList: { small: [2, 6], medium: [4, 6], large: [8, 6, 0] },
});

/**
 * Takes its figures from the context of ExpenseReportDataProvider, so it has to run beneath it.
 */
const useExpenseReport = (): Report => ({
  reading: useExpenseReportData(),
  widgets: EXPENSE_REPORT_WIDGETS,
  buttons: <ReceiptsOfAMonth />,
});

/**
 * A component of its own, so that opening the dialog redraws the button and not the whole report.
 */
function ReceiptsOfAMonth() {
  const { t } = useTranslation();
  // On a small screen the button shows its icon alone. The aria-label stays in both cases, so it
  // can still be found by its name.
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Button
        $size="small"
        iconName="archive"
        aria-label={t("DownloadMonthlyExpenseBundle")}
        onPress={() => setOpen(true)}
      >
        {!isSmallScreen && t("DownloadMonthlyExpenseBundle")}
      </Button>
      <MonthlyExpenseBundleModal isOpen={isOpen} setOpen={setOpen} />
    </>
  );
}
