/*
 * Leads the dashboard's address to the home page, whose code is imported only on load.
 */
import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";

export const buildRoutes: BuildRoutes = () => [
  {
    path: ROUTES.DASHBOARD,
    moduleName: "Dashboard",
    load: async () => (await import("./pages/HomePage.tsx")).HomePage,
  },
];
