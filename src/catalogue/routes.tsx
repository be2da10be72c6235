/*
 * Builds the routes of the catalogue: one for each list page, the editors, and the promotion
 * routes at the end. An editor is given a path for creating and one for details, and both lead to
 * the same page. Each page shown here is imported inside a function.
 */
import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";
import { editorAt } from "./pages/details/editorAt.ts";
import { PROMOTION_ROUTES } from "./pages/promotions/PROMOTION_ROUTES.ts";

export const buildRoutes: BuildRoutes = () => [
  {
    path: ROUTES.CATALOGUES_SERVICES,
    moduleName: "Catalogues Services",
    // The import has to stay inside the function: a static one would load the page along with the
    // routes. The page is a named export, so it is picked from the module before it is returned.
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
  ...editorAt(
    [ROUTES.CATALOGUES_SERVICES_CREATE, ROUTES.CATALOGUES_SERVICES_DETAILS],
    "Service Details",
    async () => (await import("./pages/items/service/ServiceDetailsPage.tsx")).ServiceDetailsPage,
  ),
  ...editorAt(
    [ROUTES.CATALOGUES_PRODUCTS_CREATE, ROUTES.CATALOGUES_PRODUCTS_DETAILS],
    "Product Details",
    async () => (await import("./pages/items/product/ProductDetailsPage.tsx")).ProductDetailsPage,
  ),
  ...editorAt(
    [ROUTES.CATALOGUES_PACKAGES_CREATE, ROUTES.CATALOGUES_PACKAGES_DETAILS],
    "Package Details",
    async () => (await import("./pages/items/package/PackageDetailsPage.tsx")).PackageDetailsPage,
  ),
  ...PROMOTION_ROUTES,
];
