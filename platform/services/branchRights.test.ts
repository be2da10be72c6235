/*
 * Checks through real calls which branches' money and figures a member can reach. The platform
 * runs on a fixed clock, and both tests share its store, where they read records to ask for and
 * change some of them. One helper puts the same question about a branch to several services, and
 * the tests compare the statuses for different roles and branches.
 */
import { afterAll, expect, test } from "vitest";
import type { BookingsService } from "../../contracts/services/BookingsService.ts";
import type { FinanceService } from "../../contracts/services/FinanceService.ts";
import type { ReportsService } from "../../contracts/services/ReportsService.ts";
import { createPlatform } from "../createPlatform.ts";
import { expensesOf } from "../expenses/expenseShelves.ts";
import { openClient } from "../openClient.ts";
import type { DemoRole } from "../seed/DEMO_ACCOUNTS.ts";
import { shelfOf } from "../shelfOf.ts";

/**
 * Date.UTC counts months from zero and gives milliseconds. The division makes seconds, the unit in
 * which the period below takes off 86_400 for one day.
 */
const NOW = Date.UTC(2026, 6, 15, 7) / 1000;
const platform = createPlatform({ now: () => NOW });
const { store } = platform;
afterAll(() => platform.close());

const businessId = "seri-melati";
const finance = (role: DemoRole) => openClient<FinanceService>(platform, "finance", role);
const period = { fromDateTime: NOW - 86_400, toDateTime: NOW };

/** What a member with all rights to money and figures is answered about a branch. */
async function askAbout(branchId: string, role: DemoRole = "branchAdmin") {
  const reports = openClient<ReportsService>(platform, "reports", role);
  const bookings = openClient<BookingsService>(platform, "bookings", role);
  const params = { path: { businessId } };
  // The records come straight from the store, not through the role's client, so there is an id to
  // ask for even in a branch that the role may not see.
  const [expense] = expensesOf(store).list(businessId, { branchId });
  const [payment] = shelfOf(store, "payments").list(businessId, { branchId, limit: 1 });
  const scope = { businessId, businessBranchId: businessId + branchId };
  const body = { ...period, businessId, branchId };
  const answers = await Promise.all([
    finance(role).GET("/payments/{paymentId}", { params: { path: { paymentId: payment?.paymentId ?? "" } } }),
    finance(role).POST("/b/{businessId}/expenses", { params, body: scope }),
    finance(role).GET("/b/{businessId}/expenses/{expenseId}", {
      params: { path: { businessId, expenseId: expense?.expenseId ?? "" } },
    }),
    reports.POST("/business/{businessId}/reports/sales/generate", { params, body }),
    reports.POST("/business/{businessId}/reports/expenses/generate", { params, body }),
    bookings.POST("/b/{businessId}/branch/{branchId}/bookings/capacity", {
      params: { path: { businessId, branchId } },
      body: { fromDate: period.fromDateTime, toDate: NOW, granularity: "day" },
    }),
  ]);
  // Reduces the six statuses to the different ones among them. [200] means that all six calls
  // agreed; if one had been refused, the result would be [200, 403] or the reverse, and the test
  // would fail.
  return [...new Set(answers.map(({ response }) => response.status))];
}

test("payments, expenses and reports are open in the branches that the switcher offers", async () => {
  expect(await askAbout("bangsar")).toEqual([200]);
  expect(await askAbout("gurney")).toEqual([200]);
  expect(await askAbout("terminal")).toEqual([403]);
  expect(await askAbout("terminal", "owner")).toEqual([200]);

  const businesses = shelfOf(store, "businesses");
  const business = businesses.get(businessId, businessId);
  // Changes the business and not the member: being named in admins is enough for worksIn to open
  // every branch. This has to follow the expectation of 403 for the same branch above, and it
  // stays in the store for the next test.
  if (business) businesses.put(businessId, businessId, { ...business, admins: [{ userId: "weiling" }] });
  expect(await askAbout("terminal")).toEqual([200]);
});

test("a cashier leaves the payments of other branches alone, except for her own", async () => {
  const payments = shelfOf(store, "payments");
  // Takes two payments of the same branch, so that the branch cannot explain why one is refused
  // and the other is not.
  const [foreign, own] = payments.list(businessId, { branchId: "gurney", newestFirst: true, limit: 2 });
  if (!foreign || !own) throw new Error("The demo has no payments in Gurney");
  // Being named in memberIds is what makes this payment the cashier's own. The other one stays as
  // it was seeded.
  payments.put(businessId, own.paymentId, { ...own, memberIds: ["priya"] });
  const change = async ({ paymentId }: typeof own) => {
    const params = { path: { paymentId } };
    const body = { data: { ...own, paymentId }, options: { operation: "VOID" as const } };
    return (await finance("cashier").PUT("/payments/{paymentId}", { params, body })).response.status;
  };
  expect([await change(foreign), await change(own)]).toEqual([403, 200]);

  const list = async (branchId?: string) => {
    // The page is large enough to hold everything, since the lengths compared below would prove
    // nothing if the lists were cut off.
    const body = { businessId, branchId, pagination: { pageSize: 100_000 } };
    return (await finance("cashier").POST("/payments", { body })).data?.result ?? [];
  };
  expect((await list("gurney")).map(({ paymentId }) => paymentId)).toEqual([own.paymentId]);
  // Without a branch she gets all of Bangsar and her one payment from Gurney: if Bangsar had 40,
  // the whole list would have 41. A payment from any further branch would break the sum.
  expect(await list()).toHaveLength((await list("bangsar")).length + 1);
});
