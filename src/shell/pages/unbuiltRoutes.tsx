// Every address that is to open a page opens this one until an area brings its own. Leaves with the last of them.
import type { RouteObject } from "react-router";
import { ROUTES, type RouteName } from "../../core/addresses/ROUTES.ts";
import { RouteErrorPage } from "../errors/RouteErrorPage.tsx";
import { lazyLoadPage } from "./lazyLoadPage.tsx";

/** These lead nowhere: menus and rights know them, but they have no page. */
const WITHOUT_PAGE: readonly RouteName[] = [
  "MARKETING_OVERVIEW",
  "ATTENDANCE",
  "REPORTS_APPOINTMENTS_PAGE_VIEWS",
  "REPORTS_CUSTOMERS",
  "CHECKOUT_EDIT_MENU",
  "CHECKOUT_PREVIEW",
  "CHECKOUT_SETTINGS",
  "CHECKOUT_RECEIPT",
  "SETTINGS_BUSINESS_EINVOICE",
];

const OUTSIDE_THE_MENUS = ["/integrations/google/opt-out", "/account/delete-request"];

const UnbuiltPage = lazyLoadPage(async () => (await import("./UnbuiltPage.tsx")).UnbuiltPage, {
  moduleName: "Unbuilt Page",
});

export function buildUnbuiltRoutes(): RouteObject[] {
  const routed = (Object.keys(ROUTES) as RouteName[]).filter(
    (name) => !WITHOUT_PAGE.includes(name) && !/^(ORG|BRANCH)_SETTINGS/.test(name),
  );
  return [
    ...routed.map((name) => describe(ROUTES[name], <UnbuiltPage href={ROUTES[name]} />)),
    ...OUTSIDE_THE_MENUS.map((path) => describe(path, <UnbuiltPage />)),
  ];
}

const describe = (path: string, element: RouteObject["element"]): RouteObject => ({
  path,
  element,
  errorElement: <RouteErrorPage navHref={path} />,
  handle: UnbuiltPage,
});
