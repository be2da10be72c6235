/*
 * Lists the payment area's pages as routes, each with a name and a loader. A loader imports its
 * page's module only when it is called, so building the list fetches no page code.
 */
import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";

export const buildRoutes: BuildRoutes = () => [
  {
    path: ROUTES.PAYMENTS_OVERVIEW,
    moduleName: "Payments Overview",
    // Pages are named exports, so the loader picks the component out of the imported module;
    // renaming an export means changing its loader too.
    load: async () => (await import("./pages/overview/PaymentsOverviewPage.tsx")).PaymentsOverviewPage,
  },
  {
    path: ROUTES.PAYMENTS_DETAILS,
    moduleName: "Payment Details Layout",
    // The layout is the parent of the two routes below and loads separately from them.
    load: async () => (await import("./pages/details/PaymentDetailsLayout.tsx")).PaymentDetailsLayout,
    children: [
      {
        moduleName: "Payment Details",
        // Has no `path`, unlike its sibling: it goes with the layout's own address, while the
        // receipt has one of its own.
        load: async () => (await import("./pages/details/PaymentDetailsPage.tsx")).PaymentDetailsPage,
      },
      {
        path: ROUTES.PAYMENTS_DETAILS_VIEW_RECEIPT,
        moduleName: "View Receipt",
        load: async () => (await import("./pages/details/receipt/ViewReceiptPage.tsx")).ViewReceiptPage,
      },
    ],
  },
  {
    path: ROUTES.PAYMENTS,
    moduleName: "Payments",
    load: async () => (await import("./pages/list/PaymentsPage.tsx")).PaymentsPage,
  },
  {
    path: ROUTES.INVOICE,
    moduleName: "E-Invoices",
    load: async () => (await import("./pages/einvoices/EInvoicesPage.tsx")).EInvoicesPage,
  },
  {
    path: ROUTES.CREATE_INVOICE,
    moduleName: "Create Invoice",
    load: async () => (await import("./pages/einvoices/CreateInvoicePage.tsx")).CreateInvoicePage,
  },
  {
    path: ROUTES.INVOICE_DETAILS,
    moduleName: "Invoice Details",
    load: async () => (await import("./pages/einvoices/EInvoiceDetailsPage.tsx")).EInvoiceDetailsPage,
  },
  {
    path: ROUTES.QUOTATIONS,
    moduleName: "Quotations",
    load: async () => (await import("./pages/quotations/QuotationsPage.tsx")).QuotationsPage,
  },
  {
    path: ROUTES.QUOTATIONS_DETAILS,
    moduleName: "Quotation Details",
    load: async () => (await import("./pages/quotations/QuotationDetailsPage.tsx")).QuotationDetailsPage,
  },
];
