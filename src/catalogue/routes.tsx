import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";
import { PROMOTION_ROUTES } from "./pages/promotions/PROMOTION_ROUTES.ts";

export const buildRoutes: BuildRoutes = () => [...PROMOTION_ROUTES];
