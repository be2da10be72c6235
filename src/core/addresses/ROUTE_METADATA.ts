// One row for every screen. It belongs to the signed-in shell: nothing that the sign-in page loads may import it.
import { PERMISSION_KEY } from "../../../contracts/permissions.ts";
import { NAV_VISIBILITY_LEVEL } from "./NAV_VISIBILITY_LEVEL.ts";
import { ROUTES } from "./ROUTES.ts";
import type { RouteMeta } from "./RouteMeta.ts";

/**
 * Levels are set row by row, on the main page of a settings area, and are not passed down by
 * address: SETTINGS_BUSINESS carries ORG_ADMIN_ONLY, while the entry of SETTINGS_BUSINESS_GENERAL
 * has no `visibilityLevel`. Nor is a missing level filled in with ALL, so code that reads this
 * table has to cope with undefined. Branch settings are the one area open from the branch admin's
 * level.
 */
const { ORG_ADMIN_ONLY, BRANCH_ADMIN_AND_ABOVE } = NAV_VISIBILITY_LEVEL;

/**
 * `as const` keeps the value the literal "hide"; without it the type would widen to string.
 * Personal and device settings share this alone, with no permission beside it, whereas the
 * catalogue group uses "disabled" as its demo behavior.
 */
const HIDDEN_IN_DEMO = { demoModeBehavior: "hide" } as const;
/**
 * For settings that concern the whole business: they need the org_settings permission and are
 * hidden in demo mode. The checkout group with the menu layout and the preview needs the same
 * permission but spells it out itself, because it is not hidden in demo mode. Adding a field here
 * changes both groups that use it, the settings pages and the addresses without a page.
 */
const ORG_SETTINGS = { resourceType: PERMISSION_KEY.org_settings, ...HIDDEN_IN_DEMO };

/**
 * Built from groups of rows that have a permission or another field in common. The Record type
 * asks for an entry for every address in ROUTES, so a new address without a row here does not
 * compile. A new row belongs in the group whose permission it needs, not necessarily beside
 * similar addresses: SETTINGS_EXPENSES stands with the expenses and so takes their permission. The
 * first group shares nothing, and its rows carry no `resourceType`. Keep an address in one group
 * only, since a later spread replaces an earlier entry whole instead of merging the two.
 */
export const ROUTE_METADATA: Readonly<Record<ROUTES, RouteMeta>> = {
  ...sharing(
    {},
    {
      [ROUTES.JOIN]: { labelKey: "Join" },
      [ROUTES.SIGNUP]: { labelKey: "SignUp" },
      [ROUTES.AUTH]: { labelKey: "Login" },
      [ROUTES.AUTH_SIGN_IN]: { labelKey: "Login" },
      [ROUTES.AUTH_SIGN_UP]: { labelKey: "SignUp" },
      [ROUTES.AUTH_FORGET_PASSWORD]: { labelKey: "Forget Password" },
      [ROUTES.AUTH_FORGET_PASSWORD_CONFIRM]: { labelKey: "Forget Password" },
      [ROUTES.AUTH_OTP]: { labelKey: "Verification Code" },
      [ROUTES.AUTH_CONFIRM_PASSWORD_RESET]: { labelKey: "Forget Password" },
      [ROUTES.AUTH_CONFIRM_EMAIL]: { labelKey: "Confirm Email" },
      [ROUTES.AUTH_JOIN]: { labelKey: "Join" },
      [ROUTES.AUTH_JOIN_CONFIRM]: { labelKey: "Join" },
      [ROUTES.BROCHURE]: { labelKey: "Brochure" },
      [ROUTES.DEBUG_FUNNEL]: { labelKey: "Debug Funnel" },

      [ROUTES.DASHBOARD]: { labelKey: "Home", iconKey: "home", isTopLevel: true },
      [ROUTES.DASHBOARD_LEGACY]: { href: ROUTES.DASHBOARD, labelKey: "Home", iconKey: "home" },
      [ROUTES.ATTENDANCE]: { labelKey: "Attendance", iconKey: "attendance", isTopLevel: true },
      [ROUTES.CUSTOMER_SUPPORT]: { labelKey: "CustomerSupport", iconKey: "chatHistory", isTopLevel: true },

      [ROUTES.MARKETING]: { labelKey: "Marketing", iconKey: "marketting", isTopLevel: true },
      [ROUTES.MARKETING_OVERVIEW]: { labelKey: "Overview", iconKey: "summary" },
      [ROUTES.MARKETING_CAMPAIGN]: { labelKey: "Campaign", iconKey: "campaign", isTopLevel: true },
      [ROUTES.MARKETING_CAMPAIGN_CREATE]: { labelKey: "Create Campaign", iconKey: "campaign" },
      [ROUTES.MARKETING_CAMPAIGN_DETAILS]: { labelKey: "Campaign Details", iconKey: "campaign" },
      [ROUTES.MARKETING_CAMPAIGN_ATTRIBUTION]: {
        labelKey: "Attribution",
        iconKey: "campaignAttribution",
        isTopLevel: true,
        newFeature: true,
      },
    },
  ),

  ...sharing(
    { resourceType: PERMISSION_KEY.booking_all, isTopLevel: true },
    {
      [ROUTES.APPOINTMENTS]: { labelKey: "Appointments", shortLabelKey: "Appt", iconKey: "appointment" },
      [ROUTES.APPOINTMENTS_CALENDAR]: { labelKey: "Calendar", iconKey: "calendar" },
      [ROUTES.APPOINTMENTS_TABLE]: { labelKey: "All", iconKey: "table" },
      [ROUTES.APPOINTMENTS_SUMMARY]: { labelKey: "Overview", iconKey: "summary" },
    },
  ),
  ...sharing(
    { resourceType: PERMISSION_KEY.booking_self, iconKey: "appointment" },
    {
      [ROUTES.APPOINTMENTS_DETAILS]: { labelKey: "Details" },
      [ROUTES.APPOINTMENTS_CREATE]: { labelKey: "Create" },
    },
  ),

  ...sharing(
    { resourceType: PERMISSION_KEY.pos },
    {
      [ROUTES.CHECKOUT]: { labelKey: "Checkout", iconKey: "checkout", isTopLevel: true },
      [ROUTES.CHECKOUT_CARTS]: { labelKey: "Carts", iconKey: "carts", isTopLevel: true },
      [ROUTES.CHECKOUT_MENU]: { labelKey: "Menu", iconKey: "checkout", isTopLevel: true },
      [ROUTES.CHECKOUT_COMPLETED]: { labelKey: "Checkout Completed", iconKey: "checkout" },
      [ROUTES.CHECKOUT_REVIEW_PAYMENT]: { labelKey: "Review Payment", iconKey: "checkout" },
      [ROUTES.CHECKOUT_REVIEW]: { labelKey: "Review Cart", iconKey: "checkout" },
      [ROUTES.CHECKOUT_PAYMENT]: { labelKey: "Payment", iconKey: "payment" },
      [ROUTES.CHECKOUT_RECEIPT]: { labelKey: "Receipt", iconKey: "receipt" },
    },
  ),
  ...sharing(
    { resourceType: PERMISSION_KEY.org_settings, iconKey: "checkout" },
    {
      [ROUTES.CHECKOUT_EDIT_MENU]: { labelKey: "MenuLayout" },
      [ROUTES.CHECKOUT_PREVIEW]: { labelKey: "Preview" },
      [ROUTES.CHECKOUT_SETTINGS]: { labelKey: "CheckoutSettings" },
    },
  ),

  ...sharing(
    { resourceType: PERMISSION_KEY.customers },
    {
      [ROUTES.CUSTOMERS]: { labelKey: "Customers", iconKey: "customers", isTopLevel: true },
      [ROUTES.CUSTOMERS_OVERVIEW]: { labelKey: "Overview", iconKey: "summary", isTopLevel: true },
      [ROUTES.CUSTOMERS_LIST]: { labelKey: "Contacts", iconKey: "customerRegistry", isTopLevel: true },
      [ROUTES.CUSTOMERS_REDEEMABLES_PACKAGES]: { labelKey: "Packages", iconKey: "package", isTopLevel: true },
      [ROUTES.CUSTOMERS_REDEEMABLES_VOUCHERS]: { labelKey: "Vouchers", iconKey: "voucher", isTopLevel: true },
      [ROUTES.CUSTOMER_CREATE]: { labelKey: "Create Customer", iconKey: "addUser" },
      [ROUTES.CUSTOMER_DETAILS]: { labelKey: "Customer Details", iconKey: "customer" },
      [ROUTES.CUSTOMER_DETAILS_REDEEMABLES_CREDITS]: { labelKey: "credits", iconKey: "credit" },
      [ROUTES.CUSTOMER_DETAILS_REDEEMABLES_CREDITS_DETAILS]: {
        labelKey: "Credit Details",
        iconKey: "credit",
      },
      [ROUTES.CUSTOMER_DETAILS_REDEEMABLES_CREDITS_CREATE]: { labelKey: "Create Credits", iconKey: "credit" },
      [ROUTES.CUSTOMER_DETAILS_REDEEMABLES_VOUCHERS]: { labelKey: "vouchers", iconKey: "voucher" },
      [ROUTES.CUSTOMER_DETAILS_REDEEMABLES_VOUCHERS_DETAILS]: {
        labelKey: "Voucher Details",
        iconKey: "voucher",
      },
      [ROUTES.CUSTOMER_DETAILS_REDEEMABLES_VOUCHERS_CREATE]: {
        labelKey: "Create Voucher",
        iconKey: "voucher",
      },
    },
  ),

  ...sharing(
    { resourceType: PERMISSION_KEY.catalogues, demoModeBehavior: "disabled" },
    {
      [ROUTES.CATALOGUES]: { labelKey: "Catalogues", iconKey: "catalogue", isTopLevel: true },
      [ROUTES.CATALOGUES_PRODUCTS]: { labelKey: "Products", iconKey: "product", isTopLevel: true },
      [ROUTES.CATALOGUES_PRODUCTS_CREATE]: { labelKey: "Create Product", iconKey: "product" },
      [ROUTES.CATALOGUES_PRODUCTS_DETAILS]: { labelKey: "Product Details", iconKey: "product" },
      [ROUTES.CATALOGUES_SERVICES]: { labelKey: "Services", iconKey: "service", isTopLevel: true },
      [ROUTES.CATALOGUES_SERVICES_CREATE]: { labelKey: "Create Service", iconKey: "service" },
      [ROUTES.CATALOGUES_SERVICES_DETAILS]: { labelKey: "Service Details", iconKey: "service" },
      [ROUTES.CATALOGUES_PACKAGES]: { labelKey: "Packages", iconKey: "package", isTopLevel: true },
      [ROUTES.CATALOGUES_PACKAGES_CREATE]: { labelKey: "Create Package", iconKey: "package" },
      [ROUTES.CATALOGUES_PACKAGES_DETAILS]: { labelKey: "Package Details", iconKey: "package" },
      [ROUTES.CATALOGUES_DISCOUNTS]: { labelKey: "Discounts", iconKey: "discount", isTopLevel: true },
      [ROUTES.CATALOGUES_DISCOUNTS_CREATE]: { labelKey: "Create Discount", iconKey: "discount" },
      [ROUTES.CATALOGUES_DISCOUNTS_DETAILS]: { labelKey: "Discount Details", iconKey: "discount" },
      [ROUTES.CATALOGUES_VOUCHERS]: { labelKey: "Vouchers", iconKey: "discount", isTopLevel: true },
      [ROUTES.CATALOGUES_VOUCHERS_CREATE]: { labelKey: "Create Voucher", iconKey: "discount" },
      [ROUTES.CATALOGUES_VOUCHERS_DETAILS]: { labelKey: "Voucher Details", iconKey: "discount" },
      [ROUTES.CATALOGUES_COMMISSION_PATTERNS]: {
        labelKey: "Commissions",
        iconKey: "commission",
        isTopLevel: true,
      },
      [ROUTES.CATALOGUES_COMMISSION_PATTERNS_CREATE]: {
        labelKey: "Create Commission",
        iconKey: "commission",
      },
      [ROUTES.CATALOGUES_COMMISSION_PATTERNS_DETAILS]: {
        labelKey: "Commission Details",
        iconKey: "commission",
      },
      [ROUTES.CATALOGUES_REWARD_PROGRAM]: {
        labelKey: "RewardProgram",
        iconKey: "rewardPts",
        isTopLevel: true,
      },
      [ROUTES.CATALOGUES_REWARD_PROGRAM_CREATE]: { labelKey: "Create Reward Program", iconKey: "rewardPts" },
      [ROUTES.CATALOGUES_REWARD_PROGRAM_DETAILS]: {
        labelKey: "Reward Program Details",
        iconKey: "rewardPts",
      },
    },
  ),

  ...sharing(
    { resourceType: PERMISSION_KEY.members },
    {
      [ROUTES.TEAM]: { labelKey: "Team", iconKey: "team", isTopLevel: true },
      [ROUTES.TEAM_DETAILS]: { labelKey: "Team Details", iconKey: "team" },
      [ROUTES.TEAM_INVITE]: { labelKey: "Invite Team", iconKey: "addUser" },
    },
  ),

  ...sharing(
    { resourceType: PERMISSION_KEY.payment },
    {
      [ROUTES.TRANSACTIONS]: { labelKey: "Transactions", iconKey: "payment", isTopLevel: true },
      [ROUTES.PAYMENTS_OVERVIEW]: { labelKey: "Overview", iconKey: "summary", isTopLevel: true },
      [ROUTES.PAYMENTS]: { labelKey: "Payments", iconKey: "payments", isTopLevel: true },
      [ROUTES.PAYMENTS_DETAILS]: { labelKey: "Payment Details", iconKey: "payment" },
      [ROUTES.PAYMENTS_DETAILS_VIEW_RECEIPT]: { labelKey: "View Receipt", iconKey: "receipt" },
      [ROUTES.QUOTATIONS]: { labelKey: "Quotations", iconKey: "quotation" },
      [ROUTES.QUOTATIONS_DETAILS]: { labelKey: "Quotation Details", iconKey: "quotation" },
      [ROUTES.INVOICE]: { labelKey: "E-Invoice", iconKey: "invoice", isTopLevel: true },
      [ROUTES.CREATE_INVOICE]: { labelKey: "Create Invoice", iconKey: "invoice" },
      [ROUTES.INVOICE_DETAILS]: { labelKey: "Invoice Details", iconKey: "invoice" },
    },
  ),

  ...sharing(
    { resourceType: PERMISSION_KEY.expenses },
    {
      [ROUTES.EXPENSES]: { labelKey: "Expenses", iconKey: "receipt", isTopLevel: true, newFeature: true },
      [ROUTES.EXPENSES_LIST]: { labelKey: "AllExpenses", iconKey: "receipt", isTopLevel: true },
      [ROUTES.EXPENSES_CREATE]: { labelKey: "CreateExpense", iconKey: "receipt" },
      [ROUTES.EXPENSES_OVERVIEW]: { labelKey: "Expenses", iconKey: "receipt", isTopLevel: true },
      [ROUTES.EXPENSES_TEMPLATES]: { labelKey: "RecurringExpenses", iconKey: "receipt", isTopLevel: true },
      [ROUTES.EXPENSES_CATEGORY]: { labelKey: "ExpenseCategory", iconKey: "receipt" },
      [ROUTES.EXPENSES_TEMPLATE_DETAILS]: { labelKey: "RecurringExpenseDetails", iconKey: "receipt" },
      [ROUTES.EXPENSES_TEMPLATE_EDIT]: { labelKey: "EditRecurringExpense", iconKey: "receipt" },
      [ROUTES.EXPENSES_DETAILS]: { labelKey: "Expense Details", iconKey: "receipt" },
      [ROUTES.EXPENSES_EDIT]: { labelKey: "Expense Details", iconKey: "receipt" },
      [ROUTES.EXPENSES_REPORTS]: { labelKey: "ExpenseReports", iconKey: "report", isTopLevel: true },
      [ROUTES.SETTINGS_EXPENSES]: {
        labelKey: "Expenses",
        iconKey: "receipt",
        newFeature: true,
        pageTitle: "ExpensesSettings",
        pageDescription: "ExpensesSettingsDesc",
        pageIllustration: "/illustrations/settings/Accountant.svg",
        settingsId: "expensesSettings",
      },
      [ROUTES.SETTINGS_EXPENSES_GENERAL]: { labelKey: "General", iconKey: "settings" },
      [ROUTES.SETTINGS_EXPENSES_CATEGORIES]: { labelKey: "ExpenseCategories", iconKey: "receipt" },
    },
  ),

  ...sharing(
    { resourceType: PERMISSION_KEY.reporting },
    {
      [ROUTES.REPORTS]: { labelKey: "Reports", iconKey: "analytics", isTopLevel: true },
      [ROUTES.REPORTS_ALL]: { labelKey: "All", iconKey: "report", isTopLevel: true },
      [ROUTES.REPORTS_SALES]: { labelKey: "Sales", iconKey: "sales", isTopLevel: true },
      [ROUTES.REPORTS_DAY]: {
        resourceType: PERMISSION_KEY.report_daily_view,
        labelKey: "EndOfDay",
        iconKey: "complete",
      },
      [ROUTES.REPORTS_APPOINTMENTS]: { labelKey: "Booking", iconKey: "bookings" },
      [ROUTES.REPORTS_APPOINTMENTS_INSIGHTS]: {
        labelKey: "Appointments",
        iconKey: "bookings",
        isTopLevel: true,
      },
      [ROUTES.REPORTS_APPOINTMENTS_PAGE_VIEWS]: { labelKey: "PageViewAnalytics", iconKey: "analytics" },
      [ROUTES.REPORTS_MEMBER_COMMISSION]: {
        resourceType: PERMISSION_KEY.reporting_self,
        labelKey: "Members",
        iconKey: "team",
        isTopLevel: true,
      },
      [ROUTES.REPORTS_PACKAGES]: { labelKey: "Packages", iconKey: "package" },
      [ROUTES.REPORTS_PACKAGES_ID]: { labelKey: "Package Report", iconKey: "package" },
      [ROUTES.REPORTS_CUSTOMERS]: { labelKey: "Customers", iconKey: "customers" },
      [ROUTES.REPORTS_CUSTOMERS_SIGNUP]: { labelKey: "CustomerSignup", iconKey: "addUser" },
      [ROUTES.REPORTS_CUSTOMERS_VISITS]: { labelKey: "CustomerVisit", iconKey: "branch" },
      [ROUTES.REPORTS_CUSTOMERS_FINANCIAL_SNAPSHOTS]: {
        labelKey: "Financial Snapshots",
        iconKey: "snapshot",
      },
      [ROUTES.REPORTS_PRODUCTS_STOCK]: { labelKey: "Products", iconKey: "product" },
    },
  ),

  ...sharing(
    { resourceType: PERMISSION_KEY.help, iconKey: "help" },
    {
      [ROUTES.HELPS_MAIN]: { labelKey: "Helps", isTopLevel: true },
      [ROUTES.HELPS_CHAT]: { labelKey: "Help Chat" },
      [ROUTES.HELPS_COLLECTION]: { labelKey: "Help Collection" },
      [ROUTES.HELPS_ARTICLE]: { labelKey: "Help Article" },
    },
  ),

  ...sharing(
    { resourceType: PERMISSION_KEY.tools },
    {
      [ROUTES.TOOLS]: { labelKey: "Tools", iconKey: "tools", isTopLevel: true },
      [ROUTES.TOOLS_MEDIA]: { labelKey: "MediaManagement", iconKey: "image", isTopLevel: true },
      [ROUTES.TOOLS_AUDIT]: { labelKey: "AuditLog", iconKey: "analytics", isTopLevel: true },
      [ROUTES.TOOLS_DATA_MIGRATION]: { labelKey: "DataMigration", iconKey: "upload", isTopLevel: true },
      [ROUTES.TOOLS_DATA_MIGRATION_COMPETITOR]: { labelKey: "DataMigration", iconKey: "upload" },
      [ROUTES.TOOLS_DATA_MIGRATION_UPLOAD]: { labelKey: "DataMigration", iconKey: "upload" },
    },
  ),

  ...sharing(HIDDEN_IN_DEMO, {
    [ROUTES.SETTINGS]: { labelKey: "Settings", iconKey: "settings", isTopLevel: true },
    [ROUTES.ALL_SETTINGS]: { labelKey: "All", iconKey: "settings", isTopLevel: true },
    [ROUTES.SETTINGS_ACCOUNT]: {
      labelKey: "Personal",
      iconKey: "profile",
      pageTitle: "PersonalSettings",
      pageDescription: "PersonalSettingsDesc",
      pageIllustration: "/illustrations/settings/Profile pic.svg",
      settingsId: "accountSettings",
    },
    [ROUTES.SETTINGS_ACCOUNT_GENERAL]: {
      labelKey: "General",
      iconKey: "profile",
      pageTitle: "General",
      pageDescription: "GeneralDesc",
    },
    [ROUTES.SETTINGS_ACCOUNT_CREDENTIALS]: {
      labelKey: "Credentials",
      iconKey: "credentials",
      pageTitle: "Credentials",
      pageDescription: "CredentialsDesc",
    },
    [ROUTES.SETTINGS_ACCOUNT_DATE_TIME]: {
      labelKey: "DateTime",
      iconKey: "date",
      pageTitle: "DateTimeSettings",
      pageDescription: "DateTimeSettingsDesc",
    },
    [ROUTES.SETTINGS_ACCOUNT_NOTIFICATIONS]: {
      labelKey: "Notifications",
      iconKey: "notification",
      pageTitle: "NotificationsSettings",
      pageDescription: "NotificationsSettingsDesc",
    },
    [ROUTES.SETTINGS_ACCOUNT_APPEARANCE]: {
      labelKey: "Appearance",
      iconKey: "customisation",
      pageTitle: "AppearanceSettings",
      pageDescription: "AppearanceSettingsDesc",
    },
    [ROUTES.SETTINGS_ACCOUNT_INTEGRATIONS]: {
      labelKey: "Integrations",
      iconKey: "link",
      pageTitle: "Integrations",
      pageDescription: "IntegrationsDesc",
    },
    [ROUTES.SETTINGS_DEVICE]: {
      labelKey: "Device",
      iconKey: "device",
      pageTitle: "Devices",
      pageDescription: "DeviceSettingsDesc",
      pageIllustration: "/illustrations/settings/Printer.svg",
      settingsId: "deviceSettings",
    },
  }),

  ...sharing(ORG_SETTINGS, {
    [ROUTES.SETTINGS_BUSINESS]: {
      labelKey: "Business",
      iconKey: "business",
      visibilityLevel: ORG_ADMIN_ONLY,
      pageTitle: "GeneralSettings",
      pageDescription: "GeneralSettingsDesc",
      pageIllustration: "/illustrations/settings/Business decisions.svg",
      settingsId: "businessSettings",
    },
    [ROUTES.SETTINGS_BUSINESS_GENERAL]: {
      labelKey: "BusinessSettings",
      iconKey: "business",
      pageTitle: "BusinessSettings",
      pageDescription: "BusinessGeneralDesc",
    },
    [ROUTES.SETTINGS_BUSINESS_INTEGRATIONS]: {
      labelKey: "Integrations",
      iconKey: "link",
      pageTitle: "Integrations",
      pageDescription: "IntegrationsDesc",
    },
    [ROUTES.SETTINGS_BUSINESS_INTEGRATIONS_TANGENT]: {
      labelKey: "TangentIntegrationName",
      iconKey: "link",
      pageTitle: "TangentIntegrationName",
      pageDescription: "TangentIntegrationDesc",
    },
    [ROUTES.SETTINGS_BUSINESS_INTEGRATIONS_BILLPLZ]: {
      labelKey: "BillPlz",
      iconKey: "link",
      pageTitle: "BillPlz",
      pageDescription: "BillPlzIntegrationDesc",
    },
    [ROUTES.SETTINGS_BUSINESS_DELETE_ACCOUNT]: { labelKey: "DeleteAccount" },
    [ROUTES.SETTINGS_BUSINESS_EINVOICE]: {
      labelKey: "E-Invoice",
      iconKey: "invoice",
      pageTitle: "E-Invoice",
      pageDescription: "E-InvoiceDesc",
    },
    [ROUTES.SETTINGS_BUSINESS_AUDIT]: {
      labelKey: "AuditLog",
      iconKey: "analytics",
      pageTitle: "AuditLog",
      pageDescription: "AuditLogDesc",
    },

    [ROUTES.SETTINGS_BRANCH]: {
      labelKey: "Branch",
      iconKey: "branch",
      visibilityLevel: BRANCH_ADMIN_AND_ABOVE,
      pageTitle: "BranchesSettings",
      pageDescription: "BranchesSettingsDesc",
      pageIllustration: "/illustrations/settings/Beauty salon.svg",
      settingsId: "branchesSettings",
    },
    [ROUTES.SETTINGS_BRANCH_CREATE]: { labelKey: "Create Branch", iconKey: "branch" },
    [ROUTES.SETTINGS_BRANCH_DETAILS]: {
      labelKey: "Branch Details",
      iconKey: "branch",
      relatedSettings: [
        ROUTES.SETTINGS_BOOKINGS,
        ROUTES.SETTINGS_COMMUNICATIONS_MESSAGE_TEMPLATE,
        ROUTES.SETTINGS_COMMUNICATIONS_WHATSAPP,
      ],
    },

    [ROUTES.SETTINGS_BOOKINGS]: {
      labelKey: "Bookings",
      iconKey: "bookings",
      visibilityLevel: ORG_ADMIN_ONLY,
      pageTitle: "BookingsSettings",
      pageDescription: "BookingsSettingsDesc",
      pageIllustration: "/illustrations/settings/Calendar.svg",
      settingsId: "bookingsSettings",
      relatedSettings: [ROUTES.SETTINGS_WEBSITE_BOOKING_EXPERIENCE, ROUTES.SETTINGS_BRANCH_DETAILS],
    },
    [ROUTES.SETTINGS_BOOKING]: {
      labelKey: "Booking",
      iconKey: "bookings",
      pageTitle: "BookingSettings",
      pageDescription: "BookingSettingsDesc",
    },
    [ROUTES.SETTINGS_BOOKING_ATTRIBUTES]: {
      labelKey: "BookingAttributes",
      iconKey: "customAttribute",
      newFeature: true,
      pageTitle: "BookingAttributes",
      pageDescription: "BookingAttributesDescription",
      relatedSettings: [ROUTES.SETTINGS_WEBSITE_BOOKING_EXPERIENCE],
    },

    [ROUTES.SETTINGS_COMMUNICATIONS]: {
      labelKey: "Communications",
      iconKey: "chatHistory",
      visibilityLevel: ORG_ADMIN_ONLY,
      pageTitle: "CommunicationsSettings",
      pageDescription: "CommunicationsSettingsDesc",
      pageIllustration: "/illustrations/settings/Mailbox.svg",
      settingsId: "communicationsSettings",
    },
    [ROUTES.SETTINGS_COMMUNICATIONS_WHATSAPP]: {
      labelKey: "WhatsAppTemplate",
      iconKey: "whatsapp",
      pageTitle: "WhatsApp",
      pageDescription: "WhatsAppDesc",
    },
    [ROUTES.SETTINGS_COMMUNICATIONS_MESSAGE_TEMPLATE]: {
      labelKey: "MessageTemplate",
      iconKey: "template",
      pageTitle: "MessageTemplate",
      pageDescription: "MessageTemplateDesc",
    },
    [ROUTES.SETTINGS_COMMUNICATIONS_MESSAGE_TEMPLATE_CREATE]: {
      labelKey: "Create Message Template",
      iconKey: "template",
    },
    [ROUTES.SETTINGS_COMMUNICATIONS_MESSAGE_TEMPLATE_DETAILS]: {
      labelKey: "Message Template Details",
      iconKey: "template",
    },

    [ROUTES.SETTINGS_QUOTATIONS]: {
      labelKey: "Quotations",
      iconKey: "quotation",
      visibilityLevel: ORG_ADMIN_ONLY,
      pageTitle: "QuotationsSettings",
      pageDescription: "QuotationsSettingsDesc",
      settingsId: "quotationsSettings",
    },

    [ROUTES.SETTINGS_CHECKOUT]: {
      labelKey: "Checkout",
      iconKey: "pos",
      visibilityLevel: ORG_ADMIN_ONLY,
      pageTitle: "CheckoutSettings",
      pageDescription: "CheckoutSettingsDesc",
      pageIllustration: "/illustrations/settings/Ecommerce checkout laptop.svg",
      settingsId: "checkoutSettings",
    },
    [ROUTES.SETTINGS_CHECKOUT_RECEIPT]: {
      labelKey: "Receipt",
      iconKey: "receipt",
      pageTitle: "ReceiptSettings",
      pageDescription: "ReceiptSettingsDesc",
    },
    [ROUTES.SETTINGS_CHECKOUT_CHARGES]: {
      labelKey: "Charges",
      iconKey: "charges",
      pageTitle: "ChargesSettings",
      pageDescription: "ChargesSettingsDesc",
    },
    [ROUTES.SETTINGS_CHECKOUT_PAYMENT_METHODS]: {
      labelKey: "PaymentMethods",
      iconKey: "payment",
      pageTitle: "PaymentMethodsSettings",
      pageDescription: "PaymentMethodsSettingsDesc",
    },
    [ROUTES.SETTINGS_CHECKOUT_MENU_LAYOUT]: {
      labelKey: "MenuLayout",
      iconKey: "customisation",
      pageTitle: "MenuLayout",
      pageDescription: "MenuLayoutSettingsDesc",
    },
    [ROUTES.SETTINGS_CHECKOUT_DISPLAY]: {
      labelKey: "Display",
      iconKey: "eye",
      pageTitle: "DisplaySettings",
      pageDescription: "DisplaySettingsDesc",
    },

    [ROUTES.SETTINGS_CUSTOMERS]: {
      labelKey: "Customers",
      iconKey: "customers",
      pageTitle: "CustomerSettings",
      pageDescription: "CustomerSettingsDesc",
      pageIllustration: "/illustrations/settings/Shopping bag.svg",
    },
    [ROUTES.SETTINGS_CUSTOMERS_ATTRIBUTES]: {
      labelKey: "CustomerAttributes",
      iconKey: "customAttribute",
      newFeature: true,
      pageTitle: "CustomerAttributes",
      pageDescription: "CustomerAttributesSettingsDesc",
    },

    [ROUTES.SETTINGS_WEBSITE]: {
      labelKey: "Website",
      iconKey: "website",
      visibilityLevel: ORG_ADMIN_ONLY,
      pageTitle: "WebsiteSettings",
      pageDescription: "WebsiteSettingsDesc",
      pageIllustration: "/illustrations/settings/Setup.svg",
      settingsId: "websiteSettings",
    },
    [ROUTES.SETTINGS_WEBSITE_BOOKING_EXPERIENCE]: {
      labelKey: "BookingExperience",
      iconKey: "bookings",
      pageTitle: "BookingExperience",
      pageDescription: "BookingExperienceDesc",
      relatedSettings: [
        ROUTES.SETTINGS_BOOKINGS,
        ROUTES.SETTINGS_BRANCH_DETAILS,
        ROUTES.SETTINGS_BOOKING_ATTRIBUTES,
      ],
    },
    [ROUTES.SETTINGS_WEBSITE_APPEARANCE]: {
      labelKey: "Appearance",
      iconKey: "profile",
      pageTitle: "WebsiteAppearance",
      pageDescription: "WebsiteAppearanceDesc",
    },
    [ROUTES.SETTINGS_WEBSITE_DATA_PRIVACY]: {
      labelKey: "DataPrivacy",
      iconKey: "privacyNotice",
      pageTitle: "DataPrivacyNotice",
      pageDescription: "DataPrivacyDesc",
    },
    [ROUTES.SETTINGS_WEBSITE_BOOKING_POLICY]: {
      labelKey: "BookingPolicy",
      iconKey: "bookingPolicy",
      pageTitle: "BookingPolicy",
      pageDescription: "BookingPolicyDesc",
    },
    [ROUTES.SETTINGS_WEBSITE_PAYMENT]: {
      labelKey: "Payment",
      iconKey: "payment",
      pageTitle: "PaymentSettings",
      pageDescription: "PaymentSettingsDesc",
    },
    [ROUTES.SETTINGS_WEBSITE_SOCIAL_MEDIA_ICON]: {
      labelKey: "SocialMediaIcon",
      iconKey: "socialMedia",
      pageTitle: "SocialMediaIcon",
      pageDescription: "SocialMediaIconDesc",
    },

    [ROUTES.SETTINGS_MINIPROGRAM]: {
      labelKey: "Miniprogram",
      iconKey: "website",
      visibilityLevel: ORG_ADMIN_ONLY,
      pageTitle: "Miniprogram",
      pageDescription: "MiniProgramDesc",
      pageIllustration: "/illustrations/settings/Setup.svg",
      settingsId: "miniprogramSettings",
    },
    [ROUTES.SETTINGS_MINIPROGRAM_CUSTOMISATION]: {
      labelKey: "Customisation",
      iconKey: "website",
      pageTitle: "MiniProgram",
      pageDescription: "CustomiseMiniprogram",
    },
  }),

  // No page stands behind these addresses.
  ...sharing(ORG_SETTINGS, {
    [ROUTES.ORG_SETTINGS]: { labelKey: "Settings", iconKey: "settings" },
    [ROUTES.ORG_SETTINGS_BUSINESS]: { labelKey: "Business", iconKey: "business" },
    [ROUTES.ORG_SETTINGS_BRANCHES]: { labelKey: "Branch", iconKey: "branch" },
    [ROUTES.ORG_SETTINGS_TEAM]: { labelKey: "Team", iconKey: "team" },
    [ROUTES.ORG_SETTINGS_PAYMENT]: { labelKey: "Payment", iconKey: "payment" },
    [ROUTES.ORG_SETTINGS_COMMISSION]: { labelKey: "Commissions", iconKey: "commission" },
    [ROUTES.ORG_SETTINGS_COMMISSION_PATTERN_CREATE]: { labelKey: "Create Commission", iconKey: "commission" },
    [ROUTES.ORG_SETTINGS_COMMISSION_PATTERN_DETAILS]: {
      labelKey: "Commission Details",
      iconKey: "commission",
    },
    [ROUTES.ORG_SETTINGS_WEBSITE]: { labelKey: "Website", iconKey: "website" },
    [ROUTES.ORG_SETTINGS_ACCOUNT]: { labelKey: "Personal", iconKey: "profile" },
    [ROUTES.BRANCH_SETTINGS_BRANCH_DETAILS_CREATE]: { labelKey: "Create Branch", iconKey: "branch" },
    [ROUTES.BRANCH_SETTINGS_TEAM]: { labelKey: "Team", iconKey: "team" },
    [ROUTES.BRANCH_SETTINGS_WHATSAPP]: { labelKey: "WhatsAppTemplate", iconKey: "whatsapp" },
    [ROUTES.BRANCH_SETTINGS_MESSAGE_TEMPLATE]: { labelKey: "MessageTemplate", iconKey: "template" },
    [ROUTES.BRANCH_SETTINGS_MESSAGE_TEMPLATE_CREATE]: {
      labelKey: "Create Message Template",
      iconKey: "template",
    },
    [ROUTES.BRANCH_SETTINGS_BOOKINGS]: { labelKey: "Bookings", iconKey: "bookings" },
    [ROUTES.BRANCH_SETTINGS_QUOTATIONS]: { labelKey: "Quotations", iconKey: "quotation" },
  }),
};

/**
 * The label is the one field that each row must give itself. Anything else may come from the
 * group, as the icon does for the help pages, or be absent from both, as the icon of
 * SETTINGS_BUSINESS_DELETE_ACCOUNT is. Because the rest is optional here, the compiler does not
 * report a row that forgets a field such as `resourceType`.
 */
type Row = Partial<RouteMeta> & Pick<RouteMeta, "labelKey">;

/** What a row says itself beats what its group shares. */
function sharing<Path extends ROUTES>(
  shared: Partial<RouteMeta>,
  rows: Record<Path, Row>,
): Record<Path, RouteMeta> {
  // The order of the spreads decides: the address as `href`, then the group, then the row.
  // REPORTS_DAY gets `reporting` from its group and replaces it with its own `report_daily_view`,
  // while REPORTS_SALES keeps the group's. DASHBOARD_LEGACY replaces even the `href`: it is still
  // looked up by its old address, but its entry points at DASHBOARD. The merge is shallow, so a
  // list such as `relatedSettings` is replaced whole, and a field that a row sets to undefined
  // would wipe out the group's value.
  const complete = Object.entries<Row>(rows).map(([path, row]) => [path, { href: path, ...shared, ...row }]);
  // Object.fromEntries forgets which keys it was given, so the cast restores them. It holds
  // because each row yields exactly one entry under its own key; a filter added above would make
  // it untrue without an error. `Path` is inferred from the rows, and that is how the compiler can
  // tell whether all groups together cover ROUTES.
  return Object.fromEntries(complete) as Record<Path, RouteMeta>;
}
