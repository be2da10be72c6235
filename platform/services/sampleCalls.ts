// All calls of the contracts, with what it takes to make them; for tests that leave none out.
import { SERVICE_ADDRESS, type ServiceName } from "../../contracts/serviceAddresses.ts";
import type { RecordStore } from "../RecordStore.ts";
import { SERVICES } from "./services.ts";

/**
 * One call of a service, ready to be made once ids are known. The address stays a function because
 * the calls are listed when the module loads, before there is a store to take ids from.
 */
export interface SampleCall {
  /** Method and address, as the contract writes them. */
  name: string;
  method: string;
  /** With the ids of records in it. */
  fillAddress(ids: Record<string, string>): string;
}

/**
 * Flattens the calls of all services into one list, so a call added to a service turns up here by
 * itself.
 */
export const SAMPLE_CALLS: SampleCall[] = Object.entries(SERVICES).flatMap(([service, { calls }]) =>
  calls.map((name) => {
    // A name is the method, a space and the path: "GET /tags/{tagId}" gives "GET" and
    // "/tags/{tagId}". The defaults cover a part that is absent.
    const [method = "", path = ""] = name.split(" ");
    const whole = SERVICE_ADDRESS[service as ServiceName] + path;
    return {
      name,
      method,
      // An id that is not given leaves the placeholder's own name, so "{cartId}" becomes "cartId"
      // and the segment stays filled. An empty id is kept as it is, since ?? passes over only null
      // and undefined. Encoding turns the "|" of "seri-melati|9" into "%7C", which keeps the id
      // within one segment.
      fillAddress: (ids) => whole.replace(/\{(\w+)\}/g, (_, key) => encodeURIComponent(ids[key] ?? key)),
    };
  }),
);

/** The ids of records that the business has, by the names that addresses and bodies give them. */
export function findIds(store: RecordStore, businessId: string): Record<string, string> {
  // Takes the first record that the shelf lists for the business, or "" where it has none.
  const idOf = (kind: string) => store.shelf(kind).listPlaced(businessId, { limit: 1 })[0]?.key.id ?? "";
  // Fixed values name records by their known ids, and the others depend on what the store holds.
  // The two joined ids have no separator: "seri-melati" gives "seri-melatibangsar".
  return {
    businessId,
    id: businessId,
    merchantId: businessId,
    branchId: "bangsar",
    userId: "aisyah",
    customerId: "customer-1",
    customerPhoneNo: "+60",
    commsId: `${businessId}customer-1`,
    businessBranchId: `${businessId}bangsar`,
    assetId: idOf("assets"),
    bookingId: idOf("bookings"),
    broadcastId: idOf("broadcasts"),
    campaignId: idOf("campaigns"),
    discountId: idOf("discounts"),
    documentUid: idOf("einvoices"),
    expenseId: idOf("expenses"),
    packageId: idOf("packages"),
    patternId: idOf("commissionPatterns"),
    paymentId: idOf("payments"),
    productId: idOf("products"),
    programId: idOf("rewardPrograms"),
    quotationId: idOf("quotations"),
    serviceId: idOf("services"),
    snapshotId: idOf("snapshots"),
    tagId: idOf("tags"),
    templateId: idOf("expenseTemplates"),
    voucherId: idOf("vouchers"),
    clientId: "bookingWebsite",
    settingId: "W_C_1",
    purpose: "orvellaClientBookingPolicy",
    reportType: "sales",
    shortcode: "serimelati",
  };
}

/** Serves every call: each reads the fields that it knows. */
export function createSampleBody(ids: Record<string, string>, operation: string, now: number) {
  // The end lies 3600 after the start, one hour when `now` counts seconds.
  const record = { ...ids, name: "Sample", items: [], startTime: now, endTime: now + 3600 };
  const file = { s3Key: `imports/${ids.assetId}.csv`, fileName: "sample.csv", dataType: "customers" };
  // Later fields win over the spread ones. The nested `data` starts from the same record but has a
  // `type` of its own, "Appointment" instead of "TEST".
  return {
    ...record,
    ...file,
    operation,
    action: operation,
    actionId: "ARCHIEVE",
    operationId: "markAllAsRead",
    type: "TEST",
    options: { operation, action: operation },
    data: { ...record, type: "Appointment", customerIds: ["customer-1"], staffIds: ["aisyah"] },
    customer: { ...ids, customerName: "Sample" },
    customers: [{ name: "Sample" }],
    campaign: { name: "Sample" },
    note: { noteId: "note", text: "Sample" },
    credit: { customerCreditId: "credit" },
    voucher: { customerVoucherId: "voucher" },
    result: { sessionId: "session", signupSession: {} },
    templateSnapshot: { s3Key: "/form.pdf" },
    state: { completedOnboardingSteps: [] },
    competitor: "template",
    files: [file],
    fileType: "image/png",
    fileExtension: "png",
    sizeBytes: 5,
    paymentIds: [ids.paymentId],
    assetIds: [ids.assetId],
    receiptUrls: [ids.assetId],
    categories: [],
    mainCustomerId: "customer-1",
    secondaryCustomerIds: ["customer-2"],
    responseId: "response",
    customerAttributesConfig: [],
    bookingAttributesConfig: [],
    filters: [],
    pagination: {},
    startAt: 0,
    endAt: now,
    fromDate: now,
    toDate: now,
    fromDateTime: now - 9,
    toDateTime: now,
    afterDate: "2026-06-01",
    beforeDate: "2026-06-09",
    fromMonth: "2026-05",
    toMonth: "2026-06",
    timezone: "Asia/Kuala_Lumpur",
    timeZone: "Asia/Kuala_Lumpur",
    duration: "P1D",
    granularity: "day",
    question: "How?",
    query: "",
    feedbackType: "thumbs_up",
    text: "Sample",
    purposeId: "customers",
    emails: "a@salon.example",
    email: "a@salon.example",
    idValue: "900101145678",
    cartId: "cart",
  };
}
