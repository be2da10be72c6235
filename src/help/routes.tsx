/*
 * Describes the routes of the help pages, which are children of one layout, and of the customer
 * support page, which stands beside them. Each `load` imports its page only when it is called,
 * which keeps the pages out of the module that lists them, and picks the component by its exported
 * name.
 */
import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";

export const buildRoutes: BuildRoutes = () => [
  {
    path: ROUTES.HELPS_MAIN,
    moduleName: "Help Layout",
    load: async () => (await import("./pages/HelpsLayout.tsx")).HelpsLayout,
    children: [
      {
        moduleName: "Help Main",
        // The one child without a path of its own: it has only that of the layout above it.
        load: async () => (await import("./pages/HelpMainPage.tsx")).HelpMainPage,
      },
      {
        path: ROUTES.HELPS_CHAT,
        moduleName: "Help Chat",
        load: async () => (await import("./pages/HelpChatPage.tsx")).HelpChatPage,
      },
      {
        path: ROUTES.HELPS_COLLECTION,
        moduleName: "Help Collection",
        load: async () => (await import("./pages/HelpCollectionPage.tsx")).HelpCollectionPage,
      },
      {
        path: ROUTES.HELPS_ARTICLE,
        moduleName: "Help Article",
        load: async () => (await import("./pages/HelpArticlePage.tsx")).HelpArticlePage,
      },
    ],
  },
  {
    path: ROUTES.CUSTOMER_SUPPORT,
    moduleName: "Customer Support",
    // By its name it would come along with the pages of the customers.
    moduleCategory: "helps",
    load: async () => (await import("./pages/CustomerSupportPage.tsx")).CustomerSupportPage,
  },
];
