/*
 * Describes the pages of the customers area as routes, each pairing an address with a function
 * that imports its page. A page's code is therefore fetched when its load is called, not when the
 * routes are built. The pages about one customer are children of the details layout, and two of
 * them share one list page through heldListRoute.
 */
import type { RedeemablesType } from "../core/addresses/customerLinks.ts";
import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { AreaRoute, BuildRoutes } from "../shell/pages/AreaRoute.ts";

/**
 * The routes are built by a function because heldListRoute is a const declared further down.
 * Calling this before the module has run to its end would throw a ReferenceError.
 */
export const buildRoutes: BuildRoutes = () => [
  {
    path: ROUTES.CUSTOMERS_OVERVIEW,
    moduleName: "Customers Overview",
    // The import resolves to the whole module, so the named component is picked from it. The path
    // is a plain literal, which lets a bundler find the page and split it off.
    load: async () => (await import("./pages/overview/CustomersOverviewPage.tsx")).CustomersOverviewPage,
  },
  {
    path: ROUTES.CUSTOMERS_LIST,
    moduleName: "Customers",
    load: async () => (await import("./pages/list/CustomersPage.tsx")).CustomersPage,
  },
  {
    path: ROUTES.CUSTOMER_CREATE,
    moduleName: "Create Customer",
    load: async () => (await import("./pages/create/CreateCustomerPage.tsx")).CreateCustomerPage,
  },
  {
    path: ROUTES.CUSTOMERS_REDEEMABLES_PACKAGES,
    moduleName: "Redeemables Packages",
    load: async () =>
      (await import("./pages/redeemables/registers/RedeemablesPackagesPage.tsx")).RedeemablesPackagesPage,
  },
  {
    path: ROUTES.CUSTOMERS_REDEEMABLES_VOUCHERS,
    moduleName: "Redeemables Vouchers",
    load: async () =>
      (await import("./pages/redeemables/registers/RedeemablesVouchersPage.tsx")).RedeemablesVouchersPage,
  },
  {
    path: ROUTES.CUSTOMER_DETAILS,
    moduleName: "Customer Details Layout",
    load: async () => (await import("./pages/details/CustomerDetailsLayout.tsx")).CustomerDetailsLayout,
    children: [
      {
        moduleName: "Customer Details",
        load: async () => (await import("./pages/details/CustomerDetailsPage.tsx")).CustomerDetailsPage,
      },
      heldListRoute(ROUTES.CUSTOMER_DETAILS_REDEEMABLES_CREDITS, "credits"),
      heldListRoute(ROUTES.CUSTOMER_DETAILS_REDEEMABLES_VOUCHERS, "vouchers"),
      {
        path: ROUTES.CUSTOMER_DETAILS_REDEEMABLES_CREDITS_CREATE,
        moduleName: "Create Customer Credits",
        load: async () =>
          (await import("./pages/redeemables/grant/CreateCustomerCreditsPage.tsx")).CreateCustomerCreditsPage,
      },
      {
        path: ROUTES.CUSTOMER_DETAILS_REDEEMABLES_VOUCHERS_CREATE,
        moduleName: "Create Customer Vouchers",
        load: async () =>
          (await import("./pages/redeemables/grant/CreateCustomerVouchersPage.tsx"))
            .CreateCustomerVouchersPage,
      },
      {
        path: ROUTES.CUSTOMER_DETAILS_REDEEMABLES_CREDITS_DETAILS,
        moduleName: "Customer Credit Details",
        load: async () =>
          (await import("./pages/redeemables/details/CustomerCreditDetailsPage.tsx"))
            .CustomerCreditDetailsPage,
      },
      {
        path: ROUTES.CUSTOMER_DETAILS_REDEEMABLES_VOUCHERS_DETAILS,
        moduleName: "Customer Voucher Details",
        load: async () =>
          (await import("./pages/redeemables/details/CustomerVoucherDetailsPage.tsx"))
            .CustomerVoucherDetailsPage,
      },
    ],
  },
];

/**
 * Credits and vouchers use the same list page and differ only in the address and the type passed
 * on.
 */
const heldListRoute = (path: string, redeemablesType: RedeemablesType): AreaRoute => ({
  path,
  moduleName: "Customer Credits",
  async load() {
    const { CustomerCreditsPage } = await import("./pages/redeemables/list/CustomerCreditsPage.tsx");
    // A route's load yields a component without props, so the type is bound in a closure. Each
    // call of load makes a new component, and React would mount the page afresh if one replaced
    // another.
    return () => <CustomerCreditsPage redeemablesType={redeemablesType} />;
  },
});
