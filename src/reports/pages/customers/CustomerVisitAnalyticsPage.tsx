/*
 * Sets up the report on customer visits: ReportPage receives the route, texts, default board,
 * starting period and data provider. The figures reach the board through useCustomerVisitReport,
 * which takes them from the context of CustomerVisitReportProvider and joins them with the visit
 * widgets.
 */
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { createDefaultLayout } from "../../widgets/board/createDefaultLayout.ts";
import { ReportPage } from "../../widgets/board/ReportPage.tsx";
import { CUSTOMER_VISIT_WIDGETS } from "../../widgets/customers/CUSTOMER_VISIT_WIDGETS.tsx";
import {
  CustomerVisitReportProvider,
  useCustomerVisitReportContext,
} from "../../widgets/customers/CustomerVisitReportProvider.tsx";
import { UngroupedDateSelector } from "../../widgets/frame/ReportDateSelector.tsx";

export const CustomerVisitAnalyticsPage = () => (
  <ReportPage
    href={ROUTES.REPORTS_CUSTOMERS_VISITS}
    title="CustomerVisit"
    description="CustomerVisitAnalyticsDesc"
    collectionId="customer-visits"
    layoutId="analytics-customer-visit-report"
    getDefaultLayout={getCustomerVisitDefaultLayout}
    defaultDateRange="past-month"
    provider={CustomerVisitReportProvider}
    useReport={useCustomerVisitReport}
    period={UngroupedDateSelector}
    hasAddButton
  />
);

/**
 * The keys name the widgets to place. On a large board the highlights span eight columns, and the
 * charts below stand in pairs, four columns from 0 and four from 4, which makes three rows of
 * widgets.
 */
const getCustomerVisitDefaultLayout = createDefaultLayout({
  CustomersVisitsHighlights: { small: [2, 3], medium: [4, 2], large: [8, 2, 0] },
  CustomersVisitsOverTimeChart: { small: [2, 4], medium: [2, 4], large: [4, 4, 0] },
  CustomersVisitsPatternChart: { small: [2, 4], medium: [2, 4], large: [4, 4, 4] },
  CustomersRewardsChart: { small: [2, 4], medium: [2, 4], large: [4, 4, 0] },
  CustomersBalanceChart: { small: [2, 4], medium: [2, 4], large: [4, 4, 4] },
});

const useCustomerVisitReport = () => ({
  reading: useCustomerVisitReportContext().reading,
  widgets: CUSTOMER_VISIT_WIDGETS,
});
