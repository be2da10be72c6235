/*
 * Gives the shell the routes of the reports area, pairing addresses with the pages that show them.
 * Each load imports its page when called, so that a page's code need not be fetched before it is
 * wanted. The import yields a module, from which load picks the page by its exported name;
 * renaming a page's export therefore means changing it here too.
 */
import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";

/**
 * A function, so the list is built when the shell asks for it and not on import.
 */
export const buildRoutes: BuildRoutes = () => [
  {
    path: ROUTES.REPORTS_ALL,
    moduleName: "Reports",
    load: async () => (await import("./pages/landing/ReportsPage.tsx")).ReportsPage,
  },
  {
    path: ROUTES.REPORTS_SALES,
    moduleName: "Sales Report",
    load: async () => (await import("./pages/sales/SalesReportPage.tsx")).SalesReportPage,
  },
  {
    path: ROUTES.REPORTS_DAY,
    moduleName: "End of Day Report",
    load: async () => (await import("./pages/day/EndOfDayReportPage.tsx")).EndOfDayReportPage,
  },
  ...[ROUTES.REPORTS_APPOINTMENTS, ROUTES.REPORTS_APPOINTMENTS_INSIGHTS].map((path) => ({
    path,
    moduleName: "Reports Bookings",
    // Two addresses open the same page. The map makes one route for each, alike except for the
    // path, and the spread puts both into the flat list.
    load: async () =>
      (await import("./pages/appointments/AppointmentsReportPage.tsx")).AppointmentsReportPage,
  })),
  {
    path: ROUTES.EXPENSES_REPORTS,
    moduleName: "Expense Reports",
    load: async () => (await import("./pages/expenses/ExpenseReportsPage.tsx")).ExpenseReportsPage,
  },
  {
    path: ROUTES.REPORTS_CUSTOMERS_SIGNUP,
    moduleName: "Customer Signup Analytics Report",
    load: async () =>
      (await import("./pages/customers/CustomerSignupAnalyticsPage.tsx")).CustomerSignupAnalyticsPage,
  },
  {
    path: ROUTES.REPORTS_CUSTOMERS_VISITS,
    moduleName: "Customer Visit Analytics Report",
    load: async () =>
      (await import("./pages/customers/CustomerVisitAnalyticsPage.tsx")).CustomerVisitAnalyticsPage,
  },
  {
    path: ROUTES.REPORTS_MEMBER_COMMISSION,
    moduleName: "Member Commissions",
    load: async () => (await import("./pages/commissions/MemberCommissionsPage.tsx")).MemberCommissionsPage,
  },
  {
    path: ROUTES.REPORTS_CUSTOMERS_FINANCIAL_SNAPSHOTS,
    moduleName: "Customers Financial Snapshots",
    load: async () =>
      (await import("./pages/snapshots/customers/CustomersFinancialSnapshotsPage.tsx"))
        .CustomersFinancialSnapshotsPage,
  },
  {
    path: ROUTES.REPORTS_PACKAGES,
    moduleName: "Packages Report Layout",
    // The layout is the parent of the two package pages below, so what they share belongs there.
    load: async () =>
      (await import("./pages/snapshots/packages/PackagesReportLayout.tsx")).PackagesReportLayout,
    children: [
      {
        moduleName: "Packages Summary Report",
        // Has no path of its own, unlike its neighbour: it goes with the address of the layout.
        load: async () =>
          (await import("./pages/snapshots/packages/PackagesSummaryReportPage.tsx"))
            .PackagesSummaryReportPage,
      },
      {
        path: ROUTES.REPORTS_PACKAGES_ID,
        moduleName: "Package Details Report",
        // This child names its full path from ROUTES, not a part relative to the layout.
        load: async () =>
          (await import("./pages/snapshots/packages/PackageDetailsReportPage.tsx")).PackageDetailsReportPage,
      },
    ],
  },
  {
    path: ROUTES.REPORTS_PRODUCTS_STOCK,
    moduleName: "Product Stocks Report",
    load: async () =>
      (await import("./pages/snapshots/products/ProductStocksReportPage.tsx")).ProductStocksReportPage,
  },
];
