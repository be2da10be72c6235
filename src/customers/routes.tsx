import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";

export const buildRoutes: BuildRoutes = () => [
  {
    path: ROUTES.CUSTOMER_CREATE,
    moduleName: "Create Customer",
    load: async () => (await import("./pages/create/CreateCustomerPage.tsx")).CreateCustomerPage,
  },
];
