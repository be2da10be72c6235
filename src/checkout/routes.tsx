import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";

export const buildRoutes: BuildRoutes = (isMobile) => [
  {
    moduleName: "Checkout Layout",
    load: async () => (await import("./pages/CheckoutLayout.tsx")).CheckoutLayout,
    children: [
      {
        path: ROUTES.CHECKOUT_CARTS,
        moduleName: isMobile ? "Mobile Checkout" : "Checkout",
        load: async () => (await import("./pages/hub/CheckoutHubPage.tsx")).CheckoutHubPage,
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
        load: async () =>
          (await import("./pages/review/CheckoutReviewPaymentPage.tsx")).CheckoutReviewPaymentPage,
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
        load: async () =>
          isMobile
            ? (await import("./pages/completed/MobileCheckoutCompletedPage.tsx")).MobileCheckoutCompletedPage
            : (await import("./pages/completed/CheckoutCompletedPage.tsx")).CheckoutCompletedPage,
      },
    ],
  },
];
