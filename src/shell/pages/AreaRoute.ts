// What an area's routes.tsx says about its pages:
//
//   export const buildRoutes: BuildRoutes = () => [
//     {
//       path: ROUTES.CUSTOMERS_LIST,
//       moduleName: "Customers",
//       load: async () => (await import("./pages/CustomersPage.tsx")).CustomersPage,
//     },
//   ];
//
// The router finds the file by itself, and the address decides who sees the page (see createAppRouter.tsx).
import type { ComponentType } from "react";
import type { PageModuleOptions } from "../../core/pages/modulePreloading.ts";

export interface AreaRoute extends PageModuleOptions {
  /** Without one the page shows at its parent's own address or, with children, around them at theirs. */
  path?: string;
  /** Fetches the page's code, and answers what draws it. */
  load: () => Promise<ComponentType>;
  /** Shown in this page's `<Outlet>`, so that it can hold their store. Their paths begin with its own. */
  children?: readonly AreaRoute[];
}

/** Asked once, at the start: the form that a page has on a small screen then stays for the whole run. */
export type BuildRoutes = (isMobile: boolean) => readonly AreaRoute[];
