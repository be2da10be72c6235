import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";

export const buildRoutes: BuildRoutes = () => [
  {
    path: ROUTES.CUSTOMERS_OVERVIEW,
    moduleName: "Customers Overview",
    load: async () => (await import("./pages/overview/CustomersOverviewPage.tsx")).CustomersOverviewPage,
  },
  {
    path: ROUTES.CUSTOMERS_LIST,
    moduleName: "Customers",
    load: async () => (await import("./pages/list/CustomersPage.tsx")).CustomersPage,
  },
  {
    path: ROUTES.CUSTOMER_CREATE,
    moduleName: "Create Customer",
    load: async () => (await import("./pages/create/CreateCustomerPage.tsx")).CreateCustomerPage,
  },
  {
    path: ROUTES.CUSTOMER_DETAILS,
    moduleName: "Customer Details Layout",
    load: async () => (await import("./pages/details/CustomerDetailsLayout.tsx")).CustomerDetailsLayout,
    children: [
      {
        moduleName: "Customer Details",
        load: async () => (await import("./pages/details/CustomerDetailsPage.tsx")).CustomerDetailsPage,
      },
    ],
  },
];
