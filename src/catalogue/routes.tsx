import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";
import { PROMOTION_ROUTES } from "./pages/promotions/PROMOTION_ROUTES.ts";

export const buildRoutes: BuildRoutes = () => [
  {
    path: ROUTES.CATALOGUES_SERVICES,
    moduleName: "Catalogues Services",
    load: async () => (await import("./pages/list/CataloguesServicesPage.tsx")).CataloguesServicesPage,
  },
  {
    path: ROUTES.CATALOGUES_PRODUCTS,
    moduleName: "Catalogues Products",
    load: async () => (await import("./pages/list/CataloguesProductsPage.tsx")).CataloguesProductsPage,
  },
  {
    path: ROUTES.CATALOGUES_PACKAGES,
    moduleName: "Catalogues Packages",
    load: async () => (await import("./pages/list/CataloguesPackagesPage.tsx")).CataloguesPackagesPage,
  },
  ...PROMOTION_ROUTES,
];
