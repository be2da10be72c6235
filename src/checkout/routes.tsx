import { Navigate } from "react-router";
import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";

const loadHub = async () => (await import("./pages/hub/CheckoutHubPage.tsx")).CheckoutHubPage;

export const buildRoutes: BuildRoutes = (isMobile) => [
  {
    moduleName: "Checkout Layout",
    load: async () => (await import("./pages/CheckoutLayout.tsx")).CheckoutLayout,
    children: [
      {
        // Beside the layout it would take the cart down, and on a phone it is the only way to the hub.
        path: ROUTES.CHECKOUT,
        moduleName: "Checkout Start",
        load: () => loadHub().then(() => () => <Navigate to={ROUTES.CHECKOUT_CARTS} replace />),
      },
      {
        path: ROUTES.CHECKOUT_CARTS,
        moduleName: isMobile ? "Mobile Checkout" : "Checkout",
        load: loadHub,
      },
      {
        path: ROUTES.CHECKOUT_MENU,
        moduleName: isMobile ? "Mobile Checkout Menu" : "Checkout Menu",
        load: async () =>
          isMobile
            ? (await import("./pages/menu/MobileCheckoutMenuPage.tsx")).MobileCheckoutMenuPage
            : (await import("./pages/menu/CheckoutMenuPage.tsx")).CheckoutMenuPage,
      },
      {
        path: ROUTES.CHECKOUT_REVIEW_PAYMENT,
        moduleName: "Checkout Review Payment",
        // A phone has a page for each of the two steps.
        load: async () =>
          isMobile
            ? () => <Navigate to={ROUTES.CHECKOUT_REVIEW} replace />
            : (await import("./pages/review/CheckoutReviewPaymentPage.tsx")).CheckoutReviewPaymentPage,
      },
      {
        path: ROUTES.CHECKOUT_REVIEW,
        moduleName: "Mobile Checkout Review",
        load: async () =>
          (await import("./pages/review/MobileCheckoutReviewPage.tsx")).MobileCheckoutReviewPage,
      },
      {
        path: ROUTES.CHECKOUT_PAYMENT,
        moduleName: "Mobile Checkout Payment",
        load: async () =>
          (await import("./pages/review/MobileCheckoutPaymentPage.tsx")).MobileCheckoutPaymentPage,
      },
      {
        path: ROUTES.CHECKOUT_COMPLETED,
        moduleName: isMobile ? "Mobile Checkout Completed" : "Checkout Completed",
        // It brings the receipts. The payment panel fetches it, once there is a sale to complete.
        preloadOptions: { priority: 3, preloadOnModuleAccess: false },
        load: async () =>
          isMobile
            ? (await import("./pages/completed/MobileCheckoutCompletedPage.tsx")).MobileCheckoutCompletedPage
            : (await import("./pages/completed/CheckoutCompletedPage.tsx")).CheckoutCompletedPage,
      },
    ],
  },
];
