/*
 * Lists the pages of the settings area, each as a path, a module name and a function that loads
 * its component. The pages are imported dynamically inside those functions, so building the list
 * loads none of them. Each loader waits for its module and picks one named export, which is how
 * one module can serve several routes.
 */
import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";

/**
 * A new page needs an entry here and a path in ROUTES. The import path has to stay a literal text,
 * since bundlers find the pages to split off by reading it.
 */
export const buildRoutes: BuildRoutes = () => [
  {
    path: ROUTES.ALL_SETTINGS,
    moduleName: "Settings",
    // The parentheses matter: the import is awaited first and the component is then taken from the
    // module. Renaming the export in the page means renaming it here too.
    load: async () => (await import("./pages/home/SettingsHomePage.tsx")).SettingsHomePage,
  },
  {
    path: ROUTES.SETTINGS_BUSINESS_GENERAL,
    moduleName: "Business General",
    load: async () => (await import("./pages/business/BusinessGeneralPage.tsx")).BusinessGeneralPage,
  },
  {
    path: ROUTES.SETTINGS_BRANCH,
    moduleName: "Settings Branches",
    load: async () => (await import("./pages/branches/SettingsBranchesPage.tsx")).SettingsBranchesPage,
  },
  {
    path: ROUTES.SETTINGS_BRANCH_CREATE,
    moduleName: "Branch Details",
    // Takes BranchCreatePage from the same module as the next route, so a change to that module
    // reaches both creating and editing a branch.
    load: async () => (await import("./pages/branches/BranchDetailsPage.tsx")).BranchCreatePage,
  },
  {
    path: ROUTES.SETTINGS_BRANCH_DETAILS,
    moduleName: "Branch Details",
    // The module is evaluated once, so coming here after creating a branch does not load it again.
    load: async () => (await import("./pages/branches/BranchDetailsPage.tsx")).BranchDetailsPage,
  },
  {
    path: ROUTES.SETTINGS_BOOKINGS,
    moduleName: "Settings Bookings",
    load: async () => (await import("./pages/bookings/SettingsBookingsPage.tsx")).SettingsBookingsPage,
  },
  {
    path: ROUTES.SETTINGS_CHECKOUT_CHARGES,
    moduleName: "Checkout Charges",
    load: async () => (await import("./pages/checkout/CheckoutChargesPage.tsx")).CheckoutChargesPage,
  },
  {
    path: ROUTES.SETTINGS_CHECKOUT_PAYMENT_METHODS,
    moduleName: "Checkout Payment Methods",
    // Same pattern as the others, only broken over two lines.
    load: async () =>
      (await import("./pages/checkout/CheckoutPaymentMethodsPage.tsx")).CheckoutPaymentMethodsPage,
  },
  {
    path: ROUTES.SETTINGS_CHECKOUT_DISPLAY,
    moduleName: "Checkout Display",
    load: async () => (await import("./pages/checkout/CheckoutDisplayPage.tsx")).CheckoutDisplayPage,
  },
  {
    path: ROUTES.SETTINGS_CHECKOUT_RECEIPT,
    moduleName: "Checkout Receipt",
    load: async () => (await import("./pages/checkout/CheckoutReceiptPage.tsx")).CheckoutReceiptPage,
  },
  {
    path: ROUTES.SETTINGS_QUOTATIONS,
    moduleName: "Quotations Settings",
    load: async () => (await import("./pages/quotations/QuotationsSettingsPage.tsx")).QuotationsSettingsPage,
  },
  {
    path: ROUTES.SETTINGS_ACCOUNT_GENERAL,
    moduleName: "Account General",
    load: async () => (await import("./pages/account/AccountGeneralPage.tsx")).AccountGeneralPage,
  },
  {
    path: ROUTES.SETTINGS_ACCOUNT_NOTIFICATIONS,
    moduleName: "Account Notifications",
    load: async () => (await import("./pages/account/NotificationSettingsPage.tsx")).NotificationSettingsPage,
  },
  {
    path: ROUTES.SETTINGS_ACCOUNT_INTEGRATIONS,
    moduleName: "Account Integrations",
    load: async () => (await import("./pages/account/AccountIntegrationsPage.tsx")).AccountIntegrationsPage,
  },
  {
    path: ROUTES.SETTINGS_ACCOUNT_APPEARANCE,
    moduleName: "Account Appearance",
    load: async () => (await import("./pages/account/AppearancePage.tsx")).AppearancePage,
  },
  {
    path: ROUTES.SETTINGS_ACCOUNT_DATE_TIME,
    moduleName: "Account Date Time",
    load: async () => (await import("./pages/account/DateTimeSettingsPage.tsx")).DateTimeSettingsPage,
  },
  {
    path: ROUTES.SETTINGS_BUSINESS_DELETE_ACCOUNT,
    moduleName: "Delete Account",
    // The path constant belongs to the business group while the page lies in the account folder,
    // so look for it under account.
    load: async () => (await import("./pages/account/DeleteAccountPage.tsx")).DeleteAccountPage,
  },
  {
    path: ROUTES.SETTINGS_COMMUNICATIONS_WHATSAPP,
    moduleName: "WhatsApp Settings",
    load: async () => (await import("./pages/messages/WhatsappSettingsPage.tsx")).WhatsappSettingsPage,
  },
  {
    path: ROUTES.SETTINGS_COMMUNICATIONS_MESSAGE_TEMPLATE,
    moduleName: "Message Template Settings",
    // The list of templates; the two routes after it open a single one.
    load: async () => (await import("./pages/messages/MessageTemplateListPage.tsx")).MessageTemplateListPage,
  },
  {
    path: ROUTES.SETTINGS_COMMUNICATIONS_MESSAGE_TEMPLATE_CREATE,
    moduleName: "Message Template Settings Details",
    // Creating and editing a template load the very same component, unlike the branch routes,
    // which have one component each.
    load: async () =>
      (await import("./pages/messages/MessageTemplateDetailsPage.tsx")).MessageTemplateDetailsPage,
  },
  {
    path: ROUTES.SETTINGS_COMMUNICATIONS_MESSAGE_TEMPLATE_DETAILS,
    moduleName: "Message Template Settings Details",
    // Must name the same export as the create route as long as one component serves both. The
    // module name is shared too, so it does not tell the two routes apart; the path does.
    load: async () =>
      (await import("./pages/messages/MessageTemplateDetailsPage.tsx")).MessageTemplateDetailsPage,
  },
  {
    path: ROUTES.SETTINGS_CHECKOUT_MENU_LAYOUT,
    moduleName: "Checkout Menu Layout",
    load: async () => (await import("./pages/menuLayout/CheckoutMenuLayoutPage.tsx")).CheckoutMenuLayoutPage,
  },
  {
    path: ROUTES.SETTINGS_CUSTOMERS_ATTRIBUTES,
    moduleName: "Customer Attributes",
    // Customer and booking attributes are two exports of one module, so opening either page loads
    // the code of both.
    load: async () => (await import("./pages/attributes/attributePages.tsx")).CustomerAttributesPage,
  },
  {
    path: ROUTES.SETTINGS_BOOKING_ATTRIBUTES,
    moduleName: "Booking Attributes",
    // Differs from the route above only in its path, its module name and the export it takes.
    load: async () => (await import("./pages/attributes/attributePages.tsx")).BookingAttributesPage,
  },
  {
    path: ROUTES.SETTINGS_BUSINESS_INTEGRATIONS,
    moduleName: "Business Integrations",
    // The overview of integrations; the pages of single services follow as routes of their own and
    // are loaded separately.
    load: async () =>
      (await import("./pages/integrations/BusinessIntegrationsPage.tsx")).BusinessIntegrationsPage,
  },
  {
    path: ROUTES.SETTINGS_BUSINESS_INTEGRATIONS_BILLPLZ,
    moduleName: "Business Integrations - BillPlz",
    load: async () => (await import("./pages/integrations/BillplzSettingsPage.tsx")).BillplzSettingsPage,
  },
  {
    path: ROUTES.SETTINGS_BUSINESS_INTEGRATIONS_TANGENT,
    moduleName: "Business Integrations - Tangent",
    // Loaded only when this route is opened, so the code for Tangent does not weigh on the other
    // integration pages.
    load: async () =>
      (await import("./pages/integrations/TangentIntegrationPage.tsx")).TangentIntegrationPage,
  },
];
