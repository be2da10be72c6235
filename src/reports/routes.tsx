import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";

export const buildRoutes: BuildRoutes = () => [
  {
    path: ROUTES.REPORTS_SALES,
    moduleName: "Sales Report",
    load: async () => (await import("./pages/sales/SalesReportPage.tsx")).SalesReportPage,
  },
  ...[ROUTES.REPORTS_APPOINTMENTS, ROUTES.REPORTS_APPOINTMENTS_INSIGHTS].map((path) => ({
    path,
    moduleName: "Reports Bookings",
    load: async () =>
      (await import("./pages/appointments/AppointmentsReportPage.tsx")).AppointmentsReportPage,
  })),
  {
    path: ROUTES.EXPENSES_REPORTS,
    moduleName: "Expense Reports",
    load: async () => (await import("./pages/expenses/ExpenseReportsPage.tsx")).ExpenseReportsPage,
  },
];
