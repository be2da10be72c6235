/*
 * Registers the device settings page, whose code is fetched only when load runs.
 */
import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";

export const buildRoutes: BuildRoutes = () => [
  {
    path: ROUTES.SETTINGS_DEVICE,
    moduleName: "Devices",
    load: async () => (await import("./pages/DevicesPage.tsx")).DevicesPage,
  },
];
