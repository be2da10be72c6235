// Where in the dashboard somebody asks the assistant: a sentence for the service, and what is often asked there.

export const DEFAULT_AI_PROMPT_KEYS = [
  "HowToSetupServices",
  "HowToManageBookings",
  "ExplainMyReports",
] as const;

/**
 * The order of entries has no effect, since findAiRouteContext takes the longest matching prefix.
 * Short prefixes catch what has no entry of its own: "/reports/other" falls to "/reports". Write a
 * prefix without a slash at its end, because the path must end there or go on with "/", "?" or
 * "#"; hence "/settings/booking" does not cover "/settings/bookings", and both are listed. The
 * context is English text for the service, the promptKeys are translation keys. Chat suggestions
 * take two by default, so the first two count. A test fixes the number of entries at 60.
 */
export const AI_ROUTE_CONTEXTS = [
  {
    prefix: "/appointments/create",
    context: "User is creating a new appointment",
    promptKeys: ["HowToManageBookings", "AiPromptHowToHandleNoShow"],
  },
  {
    prefix: "/appointments/calendar",
    context: "User is viewing the appointments calendar",
    promptKeys: ["HowToManageBookings", "AiPromptHowToHandleNoShow"],
  },
  {
    prefix: "/appointments/table",
    context: "User is viewing the appointments table",
    promptKeys: ["AiPromptHowToExportReport", "HowToManageBookings"],
  },
  {
    prefix: "/appointments/summary",
    context: "User is viewing the appointments summary",
    promptKeys: ["ExplainMyReports", "HowToManageBookings"],
  },
  {
    prefix: "/appointments",
    context: "User is managing appointments and bookings",
    promptKeys: ["HowToManageBookings", "AiPromptHowToHandleNoShow"],
  },
  {
    prefix: "/customers/redeemables",
    context: "User is managing customer redeemables (packages, vouchers)",
    promptKeys: ["AiPromptHowToManagePackages", "AiPromptHowToManageVouchers"],
  },
  {
    prefix: "/customers/details",
    context: "User is viewing or editing a specific customer",
    promptKeys: ["AiPromptHowToTagCustomer", "AiPromptHowToManagePackages"],
  },
  {
    prefix: "/customers/overview",
    context: "User is viewing the customer overview",
    promptKeys: ["ExplainMyReports", "AiPromptHowToImportCustomers"],
  },
  {
    prefix: "/customers",
    context: "User is managing customers",
    promptKeys: ["AiPromptHowToImportCustomers", "AiPromptHowToTagCustomer"],
  },
  {
    prefix: "/catalogues/services",
    context: "User is managing services",
    promptKeys: ["HowToSetupServices", "AiPromptHowToSetCommission"],
  },
  {
    prefix: "/catalogues/products",
    context: "User is managing products",
    promptKeys: ["HowToSetupServices", "AiPromptHowToSetCommission"],
  },
  {
    prefix: "/catalogues/packages",
    context: "User is managing packages",
    promptKeys: ["AiPromptHowToManagePackages", "HowToSetupServices"],
  },
  {
    prefix: "/catalogues/discounts",
    context: "User is managing discounts",
    promptKeys: ["AiPromptHowToApplyDiscount", "HowToSetupServices"],
  },
  {
    prefix: "/catalogues/vouchers",
    context: "User is managing vouchers",
    promptKeys: ["AiPromptHowToManageVouchers", "AiPromptHowToApplyDiscount"],
  },
  {
    prefix: "/catalogues/commissionPattern",
    context: "User is managing commission patterns",
    promptKeys: ["AiPromptHowToSetCommission", "AiPromptHowToTrackCommissions"],
  },
  {
    prefix: "/catalogues/rewardProgram",
    context: "User is managing reward programs",
    promptKeys: ["AiPromptHowToManageVouchers", "AiPromptHowToTagCustomer"],
  },
  {
    prefix: "/catalogues",
    context: "User is managing the services and products catalogue",
    promptKeys: ["HowToSetupServices", "AiPromptHowToSetCommission"],
  },
  {
    prefix: "/reports/sales",
    context: "User is viewing sales reports",
    promptKeys: ["ExplainMyReports", "AiPromptHowToExportReport"],
  },
  {
    prefix: "/reports/memberCommission",
    context: "User is viewing member commission reports",
    promptKeys: ["AiPromptHowToTrackCommissions", "AiPromptHowToSetCommission"],
  },
  {
    prefix: "/reports/customers",
    context: "User is viewing customer reports",
    promptKeys: ["ExplainMyReports", "AiPromptHowToExportReport"],
  },
  {
    prefix: "/reports/appointments",
    context: "User is viewing appointment reports",
    promptKeys: ["ExplainMyReports", "HowToManageBookings"],
  },
  {
    prefix: "/reports/packages",
    context: "User is viewing package reports",
    promptKeys: ["AiPromptHowToManagePackages", "ExplainMyReports"],
  },
  {
    prefix: "/reports/products",
    context: "User is viewing product / stock reports",
    promptKeys: ["ExplainMyReports", "AiPromptHowToExportReport"],
  },
  {
    prefix: "/reports",
    context: "User is viewing reports and analytics",
    promptKeys: ["ExplainMyReports", "AiPromptHowToExportReport"],
  },
  {
    prefix: "/settings/checkout",
    context: "User is configuring checkout settings",
    promptKeys: ["AiPromptHowToCustomizeReceipt", "AiPromptHowToSetupPayments"],
  },
  {
    prefix: "/settings/website",
    context: "User is configuring the booking website / mini-site",
    promptKeys: ["AiPromptHowToConfigureMiniWebsite", "AiPromptHowToSetupPayments"],
  },
  {
    prefix: "/settings/miniprogram",
    context: "User is configuring the mini-program",
    promptKeys: ["AiPromptHowToConfigureMiniWebsite", "HowToSetupServices"],
  },
  {
    prefix: "/settings/branch",
    context: "User is managing branch settings",
    promptKeys: ["AiPromptHowToUpdateBranchHours", "AiPromptHowToInviteTeam"],
  },
  {
    prefix: "/settings/communications",
    context: "User is configuring customer communications",
    promptKeys: ["AiPromptHowToConfigureMiniWebsite", "HowToManageBookings"],
  },
  {
    prefix: "/settings/account",
    context: "User is managing account settings",
    promptKeys: ["AiPromptHowToInviteTeam", "AiPromptHowToUpdateBranchHours"],
  },
  {
    prefix: "/settings/business",
    context: "User is managing business settings",
    promptKeys: ["AiPromptHowToInviteTeam", "AiPromptHowToUpdateBranchHours"],
  },
  {
    prefix: "/settings/expenses",
    context: "User is configuring expense settings",
    promptKeys: ["AiPromptHowToAddExpense", "AiPromptHowToCategorizeExpense"],
  },
  {
    prefix: "/settings/customers",
    context: "User is configuring customer settings",
    promptKeys: ["AiPromptHowToTagCustomer", "AiPromptHowToImportCustomers"],
  },
  {
    prefix: "/settings/booking",
    context: "User is configuring booking settings",
    promptKeys: ["HowToManageBookings", "AiPromptHowToHandleNoShow"],
  },
  {
    prefix: "/settings/bookings",
    context: "User is configuring booking settings",
    promptKeys: ["HowToManageBookings", "AiPromptHowToHandleNoShow"],
  },
  {
    prefix: "/settings/org",
    context: "User is managing organization settings",
    promptKeys: ["AiPromptHowToInviteTeam", "AiPromptHowToSetCommission"],
  },
  {
    prefix: "/settings",
    context: "User is in settings",
    promptKeys: ["AiPromptHowToInviteTeam", "AiPromptHowToUpdateBranchHours"],
  },
  {
    prefix: "/team/invite",
    context: "User is inviting team members",
    promptKeys: ["AiPromptHowToInviteTeam", "AiPromptHowToTrackCommissions"],
  },
  {
    prefix: "/team/details",
    context: "User is viewing or editing a team member",
    promptKeys: ["AiPromptHowToTrackCommissions", "AiPromptHowToSetCommission"],
  },
  {
    prefix: "/team",
    context: "User is managing team members",
    promptKeys: ["AiPromptHowToInviteTeam", "AiPromptHowToTrackCommissions"],
  },
  {
    prefix: "/expenses/templates",
    context: "User is managing expense templates",
    promptKeys: ["AiPromptHowToAddExpense", "AiPromptHowToCategorizeExpense"],
  },
  {
    prefix: "/expenses/category",
    context: "User is browsing an expense category",
    promptKeys: ["AiPromptHowToCategorizeExpense", "AiPromptHowToAddExpense"],
  },
  {
    prefix: "/expenses/reports",
    context: "User is viewing expense reports",
    promptKeys: ["ExplainMyReports", "AiPromptHowToExportReport"],
  },
  {
    prefix: "/expenses/overview",
    context: "User is viewing the expense overview",
    promptKeys: ["ExplainMyReports", "AiPromptHowToAddExpense"],
  },
  {
    prefix: "/expenses",
    context: "User is managing expenses",
    promptKeys: ["AiPromptHowToAddExpense", "AiPromptHowToCategorizeExpense"],
  },
  {
    prefix: "/marketing/attribution",
    context: "User is viewing marketing attribution",
    promptKeys: ["AiPromptHowToTrackCampaigns", "ExplainMyReports"],
  },
  {
    prefix: "/marketing/campaign",
    context: "User is managing marketing campaigns",
    promptKeys: ["AiPromptHowToCreateCampaign", "AiPromptHowToTrackCampaigns"],
  },
  {
    prefix: "/marketing",
    context: "User is in the marketing section",
    promptKeys: ["AiPromptHowToCreateCampaign", "AiPromptHowToTrackCampaigns"],
  },
  {
    prefix: "/invoice",
    context: "User is managing invoices",
    promptKeys: ["AiPromptHowToCreateInvoice", "AiPromptHowToCreateQuotation"],
  },
  {
    prefix: "/transactions/quotations",
    context: "User is managing quotations",
    promptKeys: ["AiPromptHowToCreateQuotation", "AiPromptHowToViewPayments"],
  },
  {
    prefix: "/transactions/payments",
    context: "User is viewing payment transactions",
    promptKeys: ["AiPromptHowToViewPayments", "AiPromptHowToRefundOrder"],
  },
  {
    prefix: "/transactions",
    context: "User is viewing transactions",
    promptKeys: ["AiPromptHowToViewPayments", "AiPromptHowToCreateQuotation"],
  },
  {
    prefix: "/tools/upload",
    context: "User is migrating data from another system",
    promptKeys: ["AiPromptHowToImportData", "AiPromptHowToImportCustomers"],
  },
  {
    prefix: "/tools/audit",
    context: "User is using the audit tool",
    promptKeys: ["ExplainMyReports", "AiPromptHowToExportReport"],
  },
  {
    prefix: "/tools",
    context: "User is in the tools section",
    promptKeys: ["AiPromptHowToImportData", "ExplainMyReports"],
  },
  {
    prefix: "/attendance",
    context: "User is managing team attendance",
    promptKeys: ["AiPromptHowToTrackAttendance", "AiPromptHowToInviteTeam"],
  },
  {
    prefix: "/customer-support",
    context: "User is in the customer support / AI help center",
    promptKeys: DEFAULT_AI_PROMPT_KEYS,
  },
  { prefix: "/helps", context: "User is browsing the help center", promptKeys: DEFAULT_AI_PROMPT_KEYS },
  { prefix: "/home", context: "User is on the home dashboard", promptKeys: DEFAULT_AI_PROMPT_KEYS },
  { prefix: "/dashboard", context: "User is on the dashboard", promptKeys: DEFAULT_AI_PROMPT_KEYS },
] as const;
