import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";

export const buildRoutes: BuildRoutes = () => [
  {
    path: ROUTES.SETTINGS_QUOTATIONS,
    moduleName: "Quotations Settings",
    load: async () => (await import("./pages/quotations/QuotationsSettingsPage.tsx")).QuotationsSettingsPage,
  },
];
