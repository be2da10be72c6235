import { useState } from "react";
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { MonthlyExpenseBundleModal } from "../../../expenses/widgets/MonthlyExpenseBundleModal.tsx";
import type { Report } from "../../widgets/board/Report.ts";
import { ReportPage } from "../../widgets/board/ReportPage.tsx";
import { EXPENSE_REPORT_WIDGETS } from "../../widgets/expenses/EXPENSE_REPORT_WIDGETS.tsx";
import {
  ExpenseReportDataProvider,
  useExpenseReportData,
} from "../../widgets/expenses/ExpenseReportDataProvider.tsx";
import { getExpenseReportDefaultLayout } from "./expenseReportLayout.ts";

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
    hasAddButton
  />
);

const useExpenseReport = (): Report => ({
  reading: useExpenseReportData(),
  widgets: EXPENSE_REPORT_WIDGETS,
  buttons: <ReceiptsOfAMonth />,
});

function ReceiptsOfAMonth() {
  const { t } = useTranslation();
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
