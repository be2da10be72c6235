import { createBrowserRouter, type RouteObject } from "react-router";
import { registerPageModule } from "../../core/pages/modulePreloading.ts";
import { RouteErrorPage } from "../errors/RouteErrorPage.tsx";
import { GuestOnlyRoute } from "../frame/GuestOnlyRoute.tsx";
import { HelpsLayoutGate } from "../frame/HelpsLayoutGate.tsx";
import { LazyAppShell } from "../frame/LazyAppShell.tsx";
import { RequireAuth } from "../frame/RequireAuth.tsx";
import { AppRoot } from "../start/AppRoot.tsx";
import type { AreaRoute, BuildRoutes } from "./AreaRoute.ts";
import { lazyLoadPage } from "./lazyLoadPage.tsx";
import { helpRedirectRoutes, openRedirectRoutes, signedInRedirectRoutes } from "./redirectRoutes.tsx";
import { buildUnbuiltRoutes } from "./unbuiltRoutes.tsx";

const AREAS = import.meta.glob<BuildRoutes>("../../*/routes.tsx", { eager: true, import: "buildRoutes" });

/** The beginnings of the addresses that need no sign-in. Whatever else there is stands in the signed-in shell. */
const ADDRESSES = {
  /** Outside everything that AppRoot gives: these pages bring what they need. */
  alone: ["/integrations/google/opt-out", "/account/delete-request"],
  /** For the signed-out only. */
  guest: ["/auth", "/brochure"],
  /** With the shell around them for whoever is signed in. */
  help: ["/helps"],
} as const;

export const createAppRouter = ({ isMobile }: { isMobile: boolean }) =>
  createBrowserRouter(buildRouteTree(isMobile));

export function buildRouteTree(isMobile: boolean, areas = Object.values(AREAS)): RouteObject[] {
  const built = areas.flatMap((buildRoutes) => buildRoutes(isMobile)).map(toRouteObject);
  const paths = new Set(built.map(({ path }) => path));
  const pages = [...built, ...buildUnbuiltRoutes().filter(({ path }) => !paths.has(path))];
  const isAt =
    (addresses: readonly string[]) =>
    ({ path = "" }: RouteObject) =>
      addresses.some((address) => path === address || path.startsWith(`${address}/`));
  const isOpen = isAt(Object.values(ADDRESSES).flat());

  return [
    ...pages.filter(isAt(ADDRESSES.alone)),
    {
      path: "/",
      element: <AppRoot />,
      errorElement: <RouteErrorPage navHref="app-layout" />,
      children: [
        ...openRedirectRoutes,
        {
          element: <GuestOnlyRoute />,
          errorElement: <RouteErrorPage navHref="auth" />,
          children: pages.filter(isAt(ADDRESSES.guest)),
        },
        {
          element: <HelpsLayoutGate />,
          children: [...helpRedirectRoutes, ...pages.filter(isAt(ADDRESSES.help))],
        },
        {
          element: <RequireAuth />,
          children: [
            {
              element: <LazyAppShell />,
              handle: LazyAppShell,
              children: [...signedInRedirectRoutes, ...pages.filter((page) => !isOpen(page)), notFound],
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
const notFound = { path: "*", element: <NotFoundPage />, errorElement: <RouteErrorPage navHref="*" /> };

/** A page with an address of its own has an error page of its own, so that the frame around it stays. */
function toRouteObject({ path, load, children, ...options }: AreaRoute): RouteObject {
  const Page = lazyLoadPage(load, options);
  const route = {
    element: <Page />,
    handle: Page,
    ...(path !== undefined && { path, errorElement: <RouteErrorPage navHref={path} /> }),
  };
  if (children !== undefined) return { ...route, children: children.map(toRouteObject) };
  return path === undefined ? { ...route, index: true } : route;
}
