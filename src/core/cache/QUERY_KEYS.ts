// The name of every data set in the cache, and what selects a copy of it. A key reaches all the keys that
// begin with it, so the order of the values is part of the name: readers and writers build it here alike.

/** A reader whose ids are not known yet still has a key; it waits until they are. */
type Id = string | null | undefined;

/**
 * Undefined is missing because JSON turns it into null inside an array; `key` takes it and does
 * the same beforehand.
 */
type KeyValue = string | number | boolean | readonly string[] | null;

/** An absent value is null, as in the keys that come back from this device's storage, or they would not match. */
const key = (...values: readonly (KeyValue | undefined)[]): readonly KeyValue[] =>
  values.map((value) => value ?? null);

/**
 * An entry is either a finished key or a function that builds one. Keys are compared value by
 * value, never by part of a string: `bookings.all` reaches ["bookings", "b1", "kl", 5] but not
 * ["bookings-reports", "kl", "b1", null, null]. The group an entry stands in plays no part. An
 * unknown id is no wildcard either: its null matches only a stored null, so a wider reach needs a
 * shorter key.
 */
export const QUERY_KEYS = {
  bookings: {
    all: key("bookings"),
    /** One month of the calendar, named by the Unix seconds of its start. */
    list: (businessId: Id, branchId: Id, visibleMonth: number) =>
      key("bookings", businessId, branchId, visibleMonth),
    /** Every month of the branch. */
    listByBranch: (businessId: Id, branchId: Id) => key("bookings", businessId, branchId),
    // The word "table" stands where `list` has its business, so `listByBranch` does not reach
    // these copies, while `bookings.all` does.
    table: (businessId: Id, filterHash: string) => key("bookings", "table", businessId, filterHash),
    details: (bookingId: Id, businessId: Id, branchId: Id) =>
      key("bookings", "details", bookingId, businessId, branchId),
    // Branch before business, the reverse of `list`. Both have the same type, so swapped arguments
    // compile and name another copy. A first word of its own puts this entry, like the rest of the
    // group below it, out of reach of `bookings.all`.
    comingThisWeek: (branchId: Id, businessId: Id) => key("bookings-coming-this-week", branchId, businessId),
    recentlyUpdated: (branchId: Id, businessId: Id) => key("bookings-recently-updated", branchId, businessId),
    withSpecialStatus: (branchId: Id, businessId: Id) => key("bookings-special-status", branchId, businessId),
    /** The free slots of a day; the request is everything that was asked, as JSON. */
    availableSlots: (businessId: Id, request: string) => key("available-slots", businessId, request),
    // An open end of the range is stored as null: from 100 with no end gives ["bookings-reports",
    // "kl", "b1", 100, null]. That is a copy of its own and does not stand for ranges with another
    // end.
    reports: (branchId: Id, businessId: Id, from: number | undefined, to: number | undefined) =>
      key("bookings-reports", branchId, businessId, from, to),
    attributeConfig: (businessId: Id) => key("booking-attribute-config", businessId),
  },
  calendar: {
    events: key("calendar", "events"),
  },
  customers: {
    all: key("customers"),
    list: (businessId: Id, branchId: Id) => key("customers", businessId, branchId),
    // As long as a `list` key with its business and branch; only the word "recent" in the place of
    // the business keeps the two apart.
    recent: (businessId: Id) => key("customers", "recent", businessId),
    table: (businessId: Id, filterHash: string) => key("customers", "table", businessId, filterHash),
    // The first word is the singular "customer", so `customers.all` passes it by. Whoever changes
    // a customer has to name this key and `details` as well to have those copies read again.
    byId: (customerId: Id, businessId: Id) => key("customer", customerId, businessId),
    details: (customerId: Id, businessId: Id) => key("customer-details", customerId, businessId),
    // The customer's id alone selects the notes, so whichever business asks with this id gets the
    // same copy.
    notes: (customerId: Id) => key("customer-notes", customerId),
    /** What one branch has had with the customer. */
    payments: (businessId: Id, branchId: Id, customerId: Id) =>
      key("customer-payments", businessId, branchId, customerId),
    bookings: (businessId: Id, branchId: Id, customerId: Id) =>
      key("customer-bookings", businessId, branchId, customerId),
    messages: (businessId: Id, customerId: Id) => key("customer-messages", businessId, customerId),
    settings: (businessId: Id) => key("customer-settings", businessId),
    relations: (customerId: Id, businessId: Id) => key("customer-relations", customerId, businessId),
    singleRelation: (relationId: Id, customerId: Id, businessId: Id) =>
      key("customer-relation-single", relationId, customerId, businessId),
    tags: (businessId: Id) => key("customers", "tags", businessId),
    financialSnapshots: (businessId: Id) => key("customer-financial-snapshots", businessId),
    financialSnapshotSingle: (businessId: Id, snapshotId: Id) =>
      key("customer-financial-snapshot-single", businessId, snapshotId),
    attributeConfig: (businessId: Id) => key("customer-attribute-config", businessId),
    combineJobStatus: (businessId: Id, jobId: Id) =>
      key("customers", "combine-job-status", businessId, jobId),
  },
  search: {
    // The text is compared as it stands, so "Ann" and "ann" have a copy each. A caller that wants
    // them to share one has to even them out before.
    customers: (businessId: Id, text: string) => key("customer-search", businessId, text),
  },
  services: {
    all: key("services"),
    // No branch is part of the name, so the branches of a business share one copy. `services.all`
    // reaches the lists of every business, this key the list of one.
    list: (businessId: Id) => key("services", businessId),
  },
  products: {
    all: key("products"),
    list: (businessId: Id) => key("products", businessId),
    details: (productId: Id, businessId: Id) => key("product-details", productId, businessId),
    stockSnapshots: (businessId: Id) => key("product-stock-snapshots", businessId),
    stockSnapshotSingle: (businessId: Id, snapshotId: Id) =>
      key("product-stock-snapshot-single", businessId, snapshotId),
  },
  packages: {
    all: key("packages"),
    list: (businessId: Id) => key("packages", businessId),
  },
  discounts: {
    all: key("discounts"),
    list: (businessId: Id) => key("discounts", businessId),
  },
  vouchers: {
    all: key("vouchers"),
    list: (businessId: Id) => key("vouchers", businessId),
  },
  redeemables: {
    credits: {
      all: key("redeemables-credits"),
      // The hash is compared as plain text: equal filters find the same copy only if the caller
      // turns them into the same string.
      table: (businessId: Id, filterHash: string) =>
        key("redeemables-credits", "table", businessId, filterHash),
    },
    vouchers: {
      all: key("redeemables-vouchers"),
      table: (businessId: Id, filterHash: string) =>
        key("redeemables-vouchers", "table", businessId, filterHash),
    },
  },
  business: {
    details: (businessId: Id) => key("business", businessId),
    settings: (businessId: Id) => key("business-settings", businessId),
    shortcode: (businessId: Id, shortcode: string) => key("business-shortcode", businessId, shortcode),
  },
  branches: {
    bookingSettings: (businessId: Id, branchId: Id) => key("booking-settings", businessId, branchId),
    list: (businessId: Id) => key("branches", businessId),
  },
  checkout: {
    posSettings: (businessId: Id) => key("pos-settings", businessId),
    carts: (businessId: Id, branchId: Id) => key("checkout-carts", businessId, branchId),
    /** The day is named by the Unix seconds of its start. */
    todaysVisits: (businessId: Id, branchId: Id, customerId: Id, today: number) =>
      key("todays-visits", businessId, branchId, customerId, today),
  },
  commission: {
    // The spelling of a first word ties the copies stored on a device to this table. After a
    // change of it they stay under the old name, where no key built here finds them.
    patterns: (businessId: Id) => key("commissionPatterns", businessId),
    settings: (businessId: Id) => key("commissionSettings", businessId),
  },
  campaigns: {
    list: (businessId: Id) => key("campaigns", businessId),
  },
  website: {
    bookingSettings: (businessId: Id) => key("booking-website-settings", businessId),
    policySettings: (businessId: Id, purpose: string) =>
      key("booking-website-policy-settings", businessId, purpose),
    appearance: (businessId: Id) => key("booking-website-appearance-settings", businessId),
    paymentSettings: (businessId: Id) => key("website-payment-settings", businessId),
  },
  communications: {
    whatsappSettings: (businessId: Id, branchId: Id) => key("whatsapp-settings", businessId, branchId),
    templateSettings: (businessId: Id) => key("communications-template-settings", businessId),
  },
  members: {
    list: (businessId: Id) => key("members", businessId),
  },
  analytics: {
    /** Dates as "yyyy-MM-dd", the later one first. */
    demography: (businessId: Id, endDate: string, startDate: string) =>
      key("analytics", "demography", businessId, endDate, startDate),
    // The later date comes first, as in `demography`. Both are strings, so the compiler accepts
    // them the other way round, and the key then names a different copy.
    customersVisits: (businessId: Id, branchId: Id, endDate: string, startDate: string) =>
      key("analytics-customers-visits", businessId, branchId, endDate, startDate),
    customersRewards: (businessId: Id, endDate: string, startDate: string) =>
      key("analytics-customers-rewards", businessId, endDate, startDate),
    // Takes the same arguments as `commissionPayments`; only the first word keeps the two from
    // overwriting each other. A missing end of the range becomes null.
    payments: (businessId: Id, branchId: Id, from: number | undefined, to: number | undefined) =>
      key("analytics-payments", businessId, branchId, from, to),
    /** Of every status, for the commissions. */
    commissionPayments: (businessId: Id, branchId: Id, from: number | undefined, to: number | undefined) =>
      key("commission-report-payments", businessId, branchId, from, to),
    salesReport: (businessId: Id, branchId: Id, from: number, to: number) =>
      key("analytics-sales-report", businessId, branchId, from, to),
    expenseReport: (businessId: Id, branchId: Id, from: number | undefined, to: number | undefined) =>
      key("analytics-expense-report", businessId, branchId, from, to),
  },
  dashboard: {
    stats: key("dashboard", "stats"),
    paymentsThisMonth: (branchId: Id, businessId: Id) => key("payments-this-month", branchId, businessId),
    /** The period is its name, granularity, start and end joined by "-". */
    branchCapacity: (branchId: Id, businessId: Id, period: string) =>
      key("branch-capacity", branchId, businessId, period),
  },
  expenses: {
    all: key("expenses"),
    // The whole group begins with "expenses", so `expenses.all` reaches tables, details, settings,
    // summaries and recurring ones at once.
    table: (businessId: Id, filterHash: string) => key("expenses", "table", businessId, filterHash),
    details: (businessId: Id, expenseId: Id) => key("expenses", "details", businessId, expenseId),
    // Readers of the next three append the branch, and the last one its search.
    settings: (businessId: Id) => key("expenses", "settings", businessId),
    // The earlier month comes first, unlike in the analytics. As readers append the branch, the
    // key as it stands is good for outdating, where it reaches the copies of every branch; finding
    // one copy by its exact key takes the branch too.
    monthlySummaries: (businessId: Id, fromMonth: string, toMonth: string) =>
      key("expenses", "monthly-summaries", businessId, fromMonth, toMonth),
    recurring: (businessId: Id) => key("expenses", "recurring", businessId),
  },
  payments: {
    relatedToAppointment: (bookingId: Id) => key("payments", "related-to-appointment", bookingId),
    invoiceDetails: (businessId: Id, documentId: Id) =>
      key("payments", "invoice-details", businessId, documentId),
  },
  paymentsTable: {
    table: (businessId: Id, filterHash: string) => key("tessaro-payments-table", businessId, filterHash),
  },
  paymentDetails: {
    payment: (paymentId: Id, businessId: Id, userId: Id) =>
      key("payment-details", paymentId, businessId, userId),
    booking: (bookingId: Id, businessId: Id) => key("payment-details-booking", bookingId, businessId),
  },
  invoices: {
    all: key("invoices"),
    // ["invoices", "b1"] is not the beginning of ["invoices", "table", "b1", "h1"], so outdating
    // the list leaves the tables as they are. `invoices.all` covers both.
    list: (businessId: Id) => key("invoices", businessId),
    table: (businessId: Id, filterHash: string) => key("invoices", "table", businessId, filterHash),
    settings: (businessId: Id) => key("invoice-settings", businessId),
    industryCodes: (address: string) => key("industry-codes", address),
  },
  quotations: {
    all: key("quotations"),
    settings: (businessId: Id, branchId: Id) => key("quotations-settings", businessId, branchId),
    table: (businessId: Id, filterHash: string) => key("quotations", "table", businessId, filterHash),
    details: (quotationId: Id, businessId: Id) => key("quotations", "details", quotationId, businessId),
  },
  integrations: {
    googleCalendar: (businessId: Id, userId: Id) => key("gcal-settings", businessId, userId),
    googleReserve: (businessId: Id) => key("googleReserveSettings", businessId),
    billplz: (businessId: Id) => key("billplzSettings", businessId),
    oneSignal: (businessId: Id) => key("oneSignalSettings", businessId),
    tangentConfigs: (businessId: Id) => key("tangentConfigs", businessId),
    // One letter apart from `tangentConfigs`, yet a separate data set: words are compared whole,
    // so neither key reaches the other.
    tangentConfig: (businessId: Id, branchId: Id) => key("tangentConfig", businessId, branchId),
  },
  audits: {
    all: key("audits"),
    table: (businessId: Id, filterHash: string) => key("tessaro-audits-table", businessId, filterHash),
  },
  appointments: {
    table: (businessId: Id, filterHash: string) => key("tessaro-appointments-table", businessId, filterHash),
  },
  rewardPrograms: {
    list: (businessId: Id, branchId: Id) => key("rewardPrograms", businessId, branchId),
    settings: (businessId: Id) => key("rewardProgramSettings", businessId),
  },
  cms: {
    // None of the cms keys names a business or a user, so one copy serves them all. A text read in
    // two languages has two copies.
    singleHelp: (slug: Id, language: string) => key("cms-single-help", slug, language),
    collectionsList: () => key("help-collections-list"),
    collectionById: (collectionId: Id) => key("help-collection-by-id", collectionId),
    contentById: (contentId: Id, contentType: string, seriesId: Id, language: string) =>
      key("cms-content-by-id", contentId, contentType, seriesId, language),
    pageTopic: (topic: string, language: string) => key("cms-page-topic-data", topic, language),
    search: (text: string, language: string) => key("cms-help-search", text, language),
    // The two undefined values become null, so the key has six values: ["cms-content-search",
    // "tax", "en", "guide", null, null]. Without them it would still reach these copies as a
    // beginning, but no longer find one by its exact key.
    contentSearch: (text: string, language: string, contentType: string) =>
      key("cms-content-search", text, language, contentType, undefined, undefined),
  },
  tags: {
    list: (businessId: Id) => key("tags", businessId),
    single: (tagId: Id, businessId: Id) => key("tag", tagId, businessId),
  },
  templates: {
    manual: (businessId: Id, branchId: Id) => key("manual-templates", businessId, branchId),
  },
  userState: {
    data: (businessId: Id, userId: Id) => key("user-state", businessId, userId),
    onboarding: (businessId: Id, userId: Id) => key("user-onboarding-state", businessId, userId),
  },
  reports: {
    packagesSummary: (businessId: Id) => key("packages-summary", businessId),
    packageSnapshotsMetadata: (businessId: Id) => key("package-snapshots-metadata", businessId),
    packageSnapshotData: (businessId: Id, snapshotId: Id) =>
      key("package-snapshot-data", businessId, snapshotId),
    // The branch comes last, after the range. Equal arguments meet in the same entry, such as
    // ["report-submit-job", "b1", "sales", null, null, "kl"] for a range open at both ends, so a
    // second reader shares the first one's result.
    submitJob: (
      businessId: Id,
      reportType: string,
      from: number | undefined,
      to: number | undefined,
      branchId: Id,
    ) => key("report-submit-job", businessId, reportType, from, to, branchId),
    jobStatus: (businessId: Id, reportType: string, jobId: Id) =>
      key("report-job-status", businessId, reportType, jobId),
  },
  personalSettings: {
    timeDate: (businessId: Id, userId: Id) => key("time-date-settings", businessId, userId),
    devicePrefs: (businessId: Id, userId: Id) => key("device-prefs", businessId, userId),
  },
  imageCache: {
    // One address can have two entries, with and without the preference. `key` replaces only null
    // and undefined, so false stays false and is not confused with an absent value.
    url: (address: Id, prefersThumbnail: boolean) => key("image-cache", address, prefersThumbnail),
  },
  notifications: {
    all: key("session-notifications-data"),
    list: (userId: Id, businessId: Id) => key("session-notifications-data", userId, businessId),
    settings: (businessId: Id, userId: Id) => key("notification-settings", businessId, userId),
    pushSubscriptionId: () => key("onesignal-push-subscription-id"),
  },
  session: {
    all: key("session-data"),
    // Without an overwriting business the key is ["session-data", "u1", null]. It does not reach
    // the copy under ["session-data", "u1", "b2"]; `session.all` reaches both.
    data: (userId: Id, overwritingBusinessId: Id) => key("session-data", userId, overwritingBusinessId),
  },
  broadcasts: {
    all: key("broadcasts"),
    list: (merchantId: Id) => key("broadcasts", merchantId),
  },
  media: {
    all: key("media"),
    storageUsage: (businessId: Id) => key("media", "storage-usage", businessId),
    // No purpose is a choice of its own: ["media", "list", "b1", null] does not reach the lists of
    // a named purpose.
    list: (businessId: Id, purpose: string | undefined) => key("media", "list", businessId, purpose),
    byCustomer: (businessId: Id, customerId: Id) => key("media", "by-customer", businessId, customerId),
    sessionCookie: (businessId: Id) => key("media", "session-cookie", businessId),
    signedUrl: (businessId: Id, assetId: Id) => key("media", "signed-url", businessId, assetId),
    // The ids go in as one nested value and their order counts: ["a1", "a2"] and ["a2", "a1"] are
    // two entries for the same assets.
    batchSignedUrls: (businessId: Id, assetIds: readonly string[]) =>
      key("media", "batch-signed-urls", businessId, assetIds),
  },
  smartForms: {
    // The number 2 and the string "2" make different keys, so readers and writers have to agree on
    // the kind. A missing version is stored as null.
    template: (businessId: Id, templateId: Id, version: string | number | undefined) =>
      key("smart-form-template", businessId, templateId, version),
    filled: (businessId: Id, customerId: Id, attributeId: Id) =>
      key("smart-form-filled", businessId, customerId, attributeId),
  },
  forms: {
    templates: {
      all: key("form-templates"),
      list: (businessId: Id) => key("form-templates", businessId),
      detail: (businessId: Id, templateId: Id) => key("form-templates", "detail", businessId, templateId),
    },
    responses: {
      all: key("form-responses"),
      list: (businessId: Id) => key("form-responses", businessId),
      detail: (businessId: Id, responseId: Id) => key("form-responses", "detail", businessId, responseId),
      // One response can be held in the list, in its detail and under its template and customer.
      // None of these keys begins another, so `responses.all` is the one that reaches them
      // together.
      byTemplate: (businessId: Id, templateId: Id) =>
        key("form-responses", "by-template", businessId, templateId),
      byCustomer: (businessId: Id, customerId: Id) =>
        key("form-responses", "by-customer", businessId, customerId),
    },
    examples: {
      all: key("form-template-examples"),
      list: (language: string) => key("form-template-examples", language),
      detail: (exampleId: Id, language: string) =>
        key("form-template-examples", "detail", exampleId, language),
    },
  },
};
