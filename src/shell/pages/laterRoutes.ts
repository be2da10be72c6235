// The pages that nobody begins with. They are a file of their own, so that the start does not grow with each of them.
import type { RouteObject } from "react-router";
import type { BuildRoutes } from "./AreaRoute.ts";
import { toRouteObject } from "./toRouteObject.tsx";

const LATER_AREAS = import.meta.glob<BuildRoutes>(["../../*/routes.tsx", "!../../{auth,home}/routes.tsx"], {
  eager: true,
  import: "buildRoutes",
});

export const buildLaterRoutes = (isMobile: boolean): RouteObject[] =>
  Object.values(LATER_AREAS)
    .flatMap((buildRoutes) => buildRoutes(isMobile))
    .map(toRouteObject);
