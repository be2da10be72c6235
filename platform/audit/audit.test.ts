/*
 * Sends writes through the service clients of a running platform and reads back the audit log that
 * they leave. The tests share one platform and so one log, in which the entries of earlier tests
 * remain. Each therefore looks only at the newest entries, at one payment or at what its filters
 * let through.
 */
import { afterAll, expect, test } from "vitest";
import type { ListFilter } from "../../contracts/lists.ts";
import type { AccountService } from "../../contracts/services/AccountService.ts";
import type { BookingsService } from "../../contracts/services/BookingsService.ts";
import type { BusinessService } from "../../contracts/services/BusinessService.ts";
import type { CatalogueService } from "../../contracts/services/CatalogueService.ts";
import type { FinanceService } from "../../contracts/services/FinanceService.ts";
import type { PromotionsService } from "../../contracts/services/PromotionsService.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import type { DemoRole } from "../seed/DEMO_ACCOUNTS.ts";
import { found } from "../services/found.ts";
import { shelfOf } from "../shelfOf.ts";

const platform = createPlatform();
// Only after the last test, since they all use the same platform.
afterAll(() => platform.close());

/**
 * The first test takes a payment of this business without making one, so the platform must start
 * with some.
 */
const businessId = "seri-melati";
const branchId = "bangsar";

/**
 * Asks as the owner for all of time unless told otherwise: what is passed in is spread last and
 * replaces the defaults. A refused call has no data and gives an empty list, so only the status
 * tells a refusal from an empty log.
 */
async function readLog(range: { startAt?: number; filters?: ListFilter[]; role?: DemoRole } = {}) {
  const { role = "owner", ...asked } = range;
  const { data, response } = await openClient<AccountService>(platform, "account", role).POST(
    "/b/{businessId}/audit",
    {
      params: { path: { businessId } },
      body: { businessId, userId: "", startAt: 0, endAt: 1_111_111_111_111, pagination: {}, ...asked },
    },
  );
  return { entries: data?.result ?? [], status: response.status };
}

// The order of the calls matters, because the expected list below is the same order turned round.
test("each accepted write leaves an entry with who, what and on which record", async () => {
  const { store } = platform;
  // The log shows this role as "weiling" and the owner as "aisyah".
  const business = openClient<BusinessService>(platform, "business", "branchAdmin");
  const catalogue = openClient<CatalogueService>(platform, "catalogue", "owner");
  const promotions = openClient<PromotionsService>(platform, "promotions", "owner");
  const finance = openClient<FinanceService>(platform, "finance", "owner");
  const bookings = openClient<BookingsService>(platform, "bookings", "owner");
  // Read before the payment is voided and deleted, as its id is still needed for the comparison at
  // the end.
  const [payment] = shelfOf(store, "payments").list(businessId, { newestFirst: true, limit: 1 });
  const path = { businessId };

  // The markup in the name must reach the log unchanged.
  const customer = { customerId: "customer-1", businessId, customerName: "</1><b>x" };
  await business.PUT("/customers", { body: { customer, operation: "update" } });
  // Refused for its empty name. An entry is written only after the work has succeeded, so
  // customer-1 is expected to have just one.
  await business.PUT("/customers", {
    body: { customer: { ...customer, customerName: "" }, operation: "update" },
  });
  for (const operation of ["VOID", "DELETE"] as const) {
    await finance.PUT("/payments/{paymentId}", {
      params: { path: { paymentId: found(payment).paymentId } },
      // Whatever business the body names, the entry is for that of the payment.
      body: { data: { ...found(payment), businessId: "orvella" }, options: { operation } },
    });
  }
  // No service has the id "create", so the write counts as a creation, and the entry takes the new
  // id from the answer.
  const service = { serviceId: "create", name: "Moon bath" };
  const made = await catalogue.PUT("/business/{businessId}/services/{serviceId}", {
    params: { path: { ...path, serviceId: "create" } },
    body: service,
  });
  const serviceId = made.data?.serviceId ?? "";
  // The label "Moon bath" is still known, because the record was read before the deletion.
  await catalogue.DELETE("/business/{businessId}/services/{serviceId}", {
    params: { path: { ...path, serviceId } },
  });
  // The action lies one level down, in the options, which is as deep as findText looks.
  await promotions.POST("/b/{businessId}/c/{customerId}/redeemables/credit", {
    params: { path: { ...path, customerId: "customer-2" } },
    body: { options: { action: "set-balance" }, customer: { customerId: "customer-2", balance: 5 } },
  });
  const template = { templateId: "create", templateName: "Thanks" };
  await business.PUT("/b/{businessId}/branches/{branchId}/manualTemplate", {
    params: { path: { ...path, branchId } },
    body: template,
  });
  const now = platform.now();
  // The type turns "booking.create" into "blocker.create". With no customers, the label falls back
  // to the title.
  const blocker = { type: "Blocker", title: "Lunch", startTime: now, endTime: now + 3600 } as const;
  const { data } = await bookings.PUT("/b/{businessId}/branch/{branchId}/bookings", {
    params: { path: { ...path, branchId } },
    body: { data: blocker, options: { operation: "ADD" } },
  });
  // Only the id is sent, so the type and the title in the entry come from the stored record.
  await bookings.PUT("/b/{businessId}/branch/{branchId}/bookings", {
    params: { path: { ...path, branchId } },
    body: { data: { bookingId: data?.booking.bookingId }, options: { operation: "CANCEL" } },
  });

  const { entries } = await readLog();
  expect(entries.filter(({ resourceId }) => resourceId === "customer-1")).toHaveLength(1);
  const number = payment?.paymentId.split("|")[1];
  // Ten writes were sent and one was refused, which leaves nine entries, the newest first.
  expect(
    entries
      .slice(0, 9)
      .map(({ userId, actionKey, resourceId, resourceLabel }) => [
        userId,
        actionKey,
        resourceId,
        resourceLabel,
      ]),
  ).toEqual([
    ["aisyah", "blocker.delete", data?.booking.bookingId, "Lunch"],
    ["aisyah", "blocker.create", data?.booking.bookingId, "Lunch"],
    // Its page is that of the branch.
    ["weiling", "template.create", branchId, "Thanks"],
    ["aisyah", "customer.credit.set_balance", "customer-2", expect.any(String)],
    ["aisyah", "service.delete", serviceId, "Moon bath"],
    ["aisyah", "service.create", serviceId, "Moon bath"],
    ["aisyah", "payment.delete", payment?.paymentId, number],
    ["aisyah", "payment.void", payment?.paymentId, number],
    ["weiling", "customer.update", "customer-1", "</1><b>x"],
  ]);
});

// Covers isRepeat, which looks for an entry with the same key and the same id before a sale or a
// void is noted.
test("a sale and its void leave one entry each, however often they are sent", async () => {
  const finance = openClient<FinanceService>(platform, "finance", "owner");
  const sale = {
    businessId,
    branchId,
    cartId: "evening",
    status: "PAID",
    createdAt: platform.now(),
  } as const;
  // The id goes into both the address and the body. For a new sale it is "create", and the real
  // one is read from the answer.
  const send = async (paymentId: string, operation: "CREATE" | "VOID") => {
    const body = { data: { paymentId, ...sale }, options: { operation } };
    return (await finance.PUT("/payments/{paymentId}", { params: { path: { paymentId } }, body })).data;
  };
  await send("create", "CREATE");
  const paymentId = found((await send("create", "CREATE"))?.payment).paymentId;
  // The second void finds "payment.void" already noted for this id and adds nothing.
  for (const operation of ["VOID", "VOID"] as const) await send(paymentId, operation);
  const { entries } = await readLog();
  const own = entries.filter(({ resourceId }) => resourceId === paymentId);
  expect(own.map(({ actionKey }) => actionKey)).toEqual(["payment.void", "payment.create"]);
});

test("the log is narrowed by time, member and event, and only for whoever may see it", async () => {
  // Both filters must hold at once. The second takes out the customer update that the same member
  // made in the first test.
  const filters: ListFilter[] = [
    { key: "userId", operator: "=", value: "weiling" },
    { key: "actionKey", operator: "!=", value: "customer.update" },
  ];
  const { entries } = await readLog({ filters });
  expect(entries.length).toBeGreaterThan(0);
  expect(new Set(entries.map(({ userId }) => userId))).toEqual(new Set(["weiling"]));
  expect(entries.map(({ actionKey }) => actionKey)).not.toContain("customer.update");
  // A minute ahead of the platform's clock, where no entry can lie yet.
  expect((await readLog({ startAt: platform.now() + 60 })).entries).toEqual([]);
  // The member whose own writes are in the log may still not read it.
  expect((await readLog({ role: "branchAdmin" })).status).toBe(403);
});
