/*
 * Ties the receipt page to its address and imports the page's code only when load is called.
 */
import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";

export const buildRoutes: BuildRoutes = () => [
  {
    path: ROUTES.PAYMENTS_DETAILS_VIEW_RECEIPT,
    moduleName: "View Receipt",
    load: async () => (await import("./pages/ViewReceiptPage.tsx")).ViewReceiptPage,
  },
];
