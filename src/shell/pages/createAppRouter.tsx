/*
 * Builds the router and decides in which frame each page stands. The pages of the first areas are
 * there from the start, while all others are fetched and grafted on at the first address that
 * needs them, or when `laterPages.add` is called. Both sets are sorted by the beginning of their
 * path, and the resulting place is also the id of the route that takes them in. Pages that stand
 * alone are the exception and go to the top level.
 */
import { createBrowserRouter, type RouteObject } from "react-router";
import { registerPageModule } from "../../core/pages/modulePreloading.ts";
import { RouteErrorPage } from "../errors/RouteErrorPage.tsx";
import { GuestOnlyRoute } from "../frame/GuestOnlyRoute.tsx";
import { HelpsLayoutGate } from "../frame/HelpsLayoutGate.tsx";
import { LazyAppShell } from "../frame/LazyAppShell.tsx";
import { RequireAuth } from "../frame/RequireAuth.tsx";
import { AppRoot } from "../start/AppRoot.tsx";
import type { BuildRoutes } from "./AreaRoute.ts";
import { laterPages } from "./laterPages.ts";
import { lazyLoadPage } from "./lazyLoadPage.tsx";
import { helpRedirectRoutes, openRedirectRoutes, signedInRedirectRoutes } from "./redirectRoutes.tsx";
import { toRouteObject } from "./toRouteObject.tsx";

/** What people begin with. All other areas come with laterRoutes.ts. */
const FIRST_AREAS = import.meta.glob<BuildRoutes>("../../{auth,home}/routes.tsx", {
  eager: true,
  import: "buildRoutes",
});

/** The beginnings of the addresses that need no sign-in. Whatever else there is stands in the signed-in shell. */
const ADDRESSES = {
  /** Outside everything that AppRoot gives: these pages bring what they need. */
  alone: ["/integrations/google/opt-out", "/account/delete-request"],
  /** For the signed-out only. */
  guest: ["/auth", "/brochure"],
  /** With the shell around them for whoever is signed in. */
  help: ["/helps"],
} as const;

type Place = keyof typeof ADDRESSES | "shell";

/**
 * The slash keeps whole segments apart: "/auth/join" belongs to "/auth" and is for guests, while
 * "/authors" would fall through to the shell. So does a route without a path.
 */
function findPlace({ path = "" }: RouteObject): Place {
  const isHere = (address: string) => path === address || path.startsWith(`${address}/`);
  return (["alone", "guest", "help"] as const).find((place) => ADDRESSES[place].some(isHere)) ?? "shell";
}

const takeAt = (place: Place, pages: RouteObject[]) => pages.filter((page) => findPlace(page) === place);

export function createAppRouter({
  isMobile,
  firstAreas = Object.values(FIRST_AREAS),
  createRouter = createBrowserRouter,
}: {
  /**
   * Read when the routes are built, the later ones included. A change after that needs a new
   * router.
   */
  isMobile: boolean;
  firstAreas?: BuildRoutes[];
  createRouter?: typeof createBrowserRouter;
}) {
  const firstPages = firstAreas.flatMap((buildRoutes) => buildRoutes(isMobile)).map(toRouteObject);
  let areAllKnown = false;

  async function addLaterRoutes(): Promise<void> {
    // The router may ask for routes while it is still being created. This wait lets `createRouter`
    // return first, so `router` is set when it is used below.
    const { buildLaterRoutes } = await import("./laterRoutes.ts");
    // Checked after the wait, because two callers can wait for the same import, and the second
    // would graft every page again. A failed import leaves the flag as it was, so the next call
    // tries anew.
    if (areAllKnown) return;
    areAllKnown = true;
    const pages = buildLaterRoutes(isMobile);
    // With null the pages go to the top level, beside "/" and so outside `AppRoot`.
    router.patchRoutes(null, takeAt("alone", pages));
    for (const place of ["guest", "help", "shell"] as const) router.patchRoutes(place, takeAt(place, pages));
  }

  const router = createRouter(buildRouteTree(firstPages), {
    // An address that the router does not know yet waits for them.
    patchRoutesOnNavigation: () => (areAllKnown ? undefined : addLaterRoutes()),
  });
  // There is one such object for the whole program, so it serves the router that was created last.
  laterPages.add = addLaterRoutes;
  return router;
}

/**
 * Uses `notFound`, which is declared further down, so no router can be created before this module
 * has run to its end.
 */
function buildRouteTree(pages: RouteObject[]): RouteObject[] {
  return [
    ...takeAt("alone", pages),
    {
      path: "/",
      element: <AppRoot />,
      errorElement: <RouteErrorPage navHref="app-layout" />,
      children: [
        ...openRedirectRoutes,
        {
          id: "guest",
          element: <GuestOnlyRoute />,
          errorElement: <RouteErrorPage navHref="auth" />,
          children: takeAt("guest", pages),
        },
        {
          id: "help",
          element: <HelpsLayoutGate />,
          children: [...helpRedirectRoutes, ...takeAt("help", pages)],
        },
        {
          element: <RequireAuth />,
          children: [
            {
              id: "shell",
              element: <LazyAppShell />,
              handle: LazyAppShell,
              children: [...signedInRedirectRoutes, ...takeAt("shell", pages), notFound],
            },
          ],
        },
      ],
    },
  ];
}

// Whoever signs in needs the shell next.
registerPageModule(LazyAppShell.load, { moduleName: "Dashboard Shell" });

const NotFoundPage = lazyLoadPage(async () => (await import("./NotFoundPage.tsx")).NotFoundPage, {
  moduleName: "404 Page",
});
/**
 * Pages grafted on after this entry still win, because the router ranks "*" below more exact
 * paths, whatever their order. `loadFirstPage` takes `isUnknown` as the sign to fetch the later
 * routes and match once more.
 */
const notFound = {
  path: "*",
  handle: { isUnknown: true },
  element: <NotFoundPage />,
  errorElement: <RouteErrorPage navHref="*" />,
};
