import type { RouteObject } from "react-router";
import { RouteErrorPage } from "../errors/RouteErrorPage.tsx";
import type { AreaRoute } from "./AreaRoute.ts";
import { lazyLoadPage } from "./lazyLoadPage.tsx";

/** A page with an address of its own has an error page of its own, so that the frame around it stays. */
export function toRouteObject({ path, load, children, ...options }: AreaRoute): RouteObject {
  const Page = lazyLoadPage(load, options);
  const route = {
    element: <Page />,
    handle: Page,
    ...(path !== undefined && { path, errorElement: <RouteErrorPage navHref={path} /> }),
  };
  if (children !== undefined) return { ...route, children: children.map(toRouteObject) };
  return path === undefined ? { ...route, index: true } : route;
}
