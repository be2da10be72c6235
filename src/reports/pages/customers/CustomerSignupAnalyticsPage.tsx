/*
 * Sets up the report on customer signups by handing its route, texts, default board and data
 * provider to ReportPage. The hook useCustomerSignupReport reads the provider's context, so it has
 * to run beneath CustomerSignupReportProvider.
 */
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { createDefaultLayout } from "../../widgets/board/createDefaultLayout.ts";
import { ReportPage } from "../../widgets/board/ReportPage.tsx";
import { CUSTOMER_SIGNUP_WIDGETS } from "../../widgets/customers/CUSTOMER_SIGNUP_WIDGETS.tsx";
import {
  CustomerSignupReportProvider,
  useCustomerSignupReportContext,
} from "../../widgets/customers/CustomerSignupReportProvider.tsx";
import { UngroupedDateSelector } from "../../widgets/frame/ReportDateSelector.tsx";

export const CustomerSignupAnalyticsPage = () => (
  <ReportPage
    href={ROUTES.REPORTS_CUSTOMERS_SIGNUP}
    title="CustomerSignup"
    description="CustomerSignupAnalyticsDesc"
    collectionId="customer-signup"
    layoutId="analytics-customer-signup-report"
    getDefaultLayout={getCustomerSignupDefaultLayout}
    defaultDateRange="past-month"
    provider={CustomerSignupReportProvider}
    useReport={useCustomerSignupReport}
    period={UngroupedDateSelector}
    hasAddButton
  />
);

/**
 * In the large arrangement the third number is the column where a widget starts: age takes four
 * columns from 0, gender four from 4, and tags fill all eight below them.
 */
const getCustomerSignupDefaultLayout = createDefaultLayout({
  CustomersAgeChart: { small: [2, 4], medium: [2, 4], large: [4, 4, 0] },
  CustomersGenderChart: { small: [2, 4], medium: [2, 4], large: [4, 4, 4] },
  CustomersTagsChart: { small: [2, 4], medium: [4, 4], large: [8, 4, 0] },
});

const useCustomerSignupReport = () => ({
  reading: useCustomerSignupReportContext().reading,
  widgets: CUSTOMER_SIGNUP_WIDGETS,
});
