/*
 * Fills the shared report page with what belongs to sales: the address, the titles, the data
 * provider, the report hook and the date selector.
 */
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { createDefaultLayout } from "../../widgets/board/createDefaultLayout.ts";
import { ReportPage } from "../../widgets/board/ReportPage.tsx";
import { ReportDateSelector } from "../../widgets/frame/ReportDateSelector.tsx";
import { SALES_LAYOUT } from "../../widgets/sales/SALES_LAYOUT.ts";
import { SalesDataProvider } from "../../widgets/sales/SalesDataProvider.tsx";
import { useSalesReport } from "./useSalesReport.ts";

export const SalesReportPage = () => (
  <ReportPage
    href={ROUTES.REPORTS_SALES}
    title="SalesAnalytics"
    crumb="Sales"
    collectionId="sales"
    getDefaultLayout={getSalesReportDefaultLayout}
    provider={SalesDataProvider}
    useReport={useSalesReport}
    period={ReportDateSelector}
  />
);

/**
 * Made once as the module loads, so each render hands over the same function.
 */
const getSalesReportDefaultLayout = createDefaultLayout(SALES_LAYOUT);
