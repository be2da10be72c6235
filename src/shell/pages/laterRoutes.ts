// The pages that nobody begins with. They are a file of their own, so that the start does not grow with each of them.
import type { RouteObject } from "react-router";
import type { BuildRoutes } from "./AreaRoute.ts";
import { toRouteObject } from "./toRouteObject.tsx";
import { buildUnbuiltRoutes } from "./unbuiltRoutes.tsx";

const LATER_AREAS = import.meta.glob<BuildRoutes>(["../../*/routes.tsx", "!../../{auth,home}/routes.tsx"], {
  eager: true,
  import: "buildRoutes",
});

export function buildLaterRoutes(isMobile: boolean, known: readonly RouteObject[]): RouteObject[] {
  const built = Object.values(LATER_AREAS)
    .flatMap((buildRoutes) => buildRoutes(isMobile))
    .map(toRouteObject);
  const paths = new Set([...known, ...built].map(({ path }) => path));
  return [...built, ...buildUnbuiltRoutes().filter(({ path }) => !paths.has(path))];
}
