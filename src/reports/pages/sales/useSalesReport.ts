/*
 * Puts together what the report board needs to show sales: the reading, the widgets, the PDF and
 * the menu. The figures come from the sales context, the date and the layout from the analytics
 * context.
 */
import { useTranslation } from "react-i18next";
import { writePeriod } from "../../records/writePeriod.ts";
import type { Report } from "../../widgets/board/Report.ts";
import { useAnalytics } from "../../widgets/frame/AnalyticsContext.ts";
import { SALES_WIDGETS } from "../../widgets/sales/SALES_WIDGETS.tsx";
import { useSalesData } from "../../widgets/sales/SalesDataContext.ts";
import { useDescribeSalesPdf } from "../../widgets/sales/useDescribeSalesPdf.ts";
import { usePaymentCheckItem } from "../../widgets/sales/usePaymentCheckItem.ts";
import { useSalesExport } from "./useSalesExport.ts";

/** A long period lists no payments. The stored layout keeps their place. */
const { paymentList: _, ...LONG_PERIOD_WIDGETS } = SALES_WIDGETS;

export function useSalesReport(): Report {
  const { t } = useTranslation();
  const sales = useSalesData();
  const { date, dateMode, layout } = useAnalytics();
  const describePdf = useDescribeSalesPdf();
  const { exportSales, isExporting } = useSalesExport();
  const checkItem = usePaymentCheckItem();
  // The meta key stands after the spread and so replaces the one in sales. It is an object even
  // while sales has no meta; its granularity is then undefined.
  return {
    // What else the service says about the period is not for the person.
    reading: { ...sales, meta: { granularity: sales.meta?.granularity } },
    widgets: sales.isLongPeriod ? LONG_PERIOD_WIDGETS : SALES_WIDGETS,
    pdf: {
      fileName: "SalesReport-A4.pdf",
      dialogTitle: t("SalesReport"),
      // The visible ids are taken from the layout, in its order, and not from the widgets above.
      describe: () =>
        describePdf({ period: writePeriod(date, dateMode, t), visibleWidgets: layout.map(({ id }) => id) }),
    },
    menuItems: [
      {
        id: "export",
        i18nLabel: "ExportXLSX",
        iconName: "download",
        loading: isExporting,
        // The promise can be dropped, since exportSales tells of its failures itself.
        onClick: () => void exportSales(),
      },
      checkItem,
    ],
    failureAdvice: "ReportGenerationFailedDesc",
  };
}
