/*
 * Tests sessions, access, lists and receipts through clients that sign in by demo role. All tests
 * share one platform with a fixed clock, so what one of them stores is still there for the next.
 * Expected lists are mostly worked out from the owner's full list, filtered here in plain code and
 * compared with what the service answers.
 */
import { afterAll, expect, test } from "vitest";
import type { ListFilter, ListKey } from "../../contracts/lists.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import type { AccountService } from "../../contracts/services/AccountService.ts";
import type { BusinessService } from "../../contracts/services/BusinessService.ts";
import type { CatalogueService } from "../../contracts/services/CatalogueService.ts";
import type { FinanceService } from "../../contracts/services/FinanceService.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import type { DemoRole } from "../seed/DEMO_ACCOUNTS.ts";
import { shelfOf } from "../shelfOf.ts";

/**
 * Months count from 0, so this is 15 July 2026, 07:00 UTC. The division turns milliseconds into
 * the seconds that the platform counts in.
 */
const platform = createPlatform({ now: () => Date.UTC(2026, 6, 15, 7) / 1000 });
afterAll(() => platform.close());

const account = (role: DemoRole) => openClient<AccountService>(platform, "account", role);
const business = (role?: DemoRole) => openClient<BusinessService>(platform, "business", role);
const catalogue = (role: DemoRole) => openClient<CatalogueService>(platform, "catalogue", role);
const finance = (role: DemoRole) => openClient<FinanceService>(platform, "finance", role);

const businessId = "seri-melati";
const branchId = "bangsar";

/**
 * The default page is large enough to bring the whole list at once, for comparison with filtered
 * or paged answers.
 */
async function listPayments(role: DemoRole, filters: ListFilter[] = [], pageSize = 100_000) {
  const { data } = await finance(role).POST("/payments", {
    body: { businessId, branchId, filters, pagination: { pageSize } },
  });
  // A refused call has no data. The count of -1 then fails any comparison with a real count, where
  // 0 could pass for an empty list.
  return data ?? { result: [], totalCount: -1 };
}

test("a session is that of the token, whatever the body claims", async () => {
  // Every claim points to another business and person than the cashier's own.
  const claims = {
    businessId: "orvella",
    userId: "farah",
    userEmail: "farah@orvella.example",
    overwritingBusinessId: "orvella",
  };
  const start = async (role: DemoRole, body = claims) =>
    (await account(role).POST("/initial", { body })).data?.result;

  const [session] = (await start("cashier")) ?? [];
  expect(session).toMatchObject({ user: { userId: "priya" }, business: { businessId } });
  expect(session?.branches?.map((branch) => branch.branchId)).toEqual(["bangsar", "gurney", "terminal"]);
  expect(await start("newcomer")).toEqual([]);

  // The maker's staff may choose the business they enter, yet the session keeps their own user.
  const [visit] = (await start("staff", { ...claims, overwritingBusinessId: businessId })) ?? [];
  expect(visit).toMatchObject({ user: { userId: "farah" }, business: { businessId } });
  expect(visit?.branches).toHaveLength(3);
});

test("a business answers its own people and the maker's staff, and nobody else", async () => {
  const path = { businessId };
  const orvella = { businessId: "orvella" };
  const read = async (role?: DemoRole, params = { path }) =>
    (await business(role).GET("/business/{businessId}/users", { params })).response.status;
  // Without a token the answer is 401. With one that belongs to nobody in this business it is 403.
  expect(await read()).toBe(401);
  expect(await read("newcomer")).toBe(403);
  expect(await read("owner", { path: orvella })).toBe(403);
  expect(await read("stylist")).toBe(200);
  expect(await read("staff")).toBe(200);
  expect((await business("stylist").GET("/business/{businessId}", { params: { path } })).data?.name).toBe(
    "Seri Melati Hair & Spa",
  );
  // The owner passes the membership check, so the 404 speaks of the branch and not of the rights.
  const missing = { businessId, branchId: "nowhere" };
  const { response } = await business("owner").GET("/business/{businessId}/branches/{branchId}", {
    params: { path: missing },
  });
  expect(response.status).toBe(404);
});

test("pages bring every record once, in order, also while new ones arrive", async () => {
  const all = await listPayments("owner");
  expect(all.totalCount).toBe(all.result.length);

  // Collects the pages in the order they come, to be compared with the list read beforehand.
  const paged: Payment[] = [];
  let lastEvaluatedKey: ListKey | undefined;
  do {
    const body = { businessId, branchId, pagination: { pageSize: 400, lastEvaluatedKey } };
    const { data } = await finance("owner").POST("/payments", { body });
    paged.push(...(data?.result ?? []));
    // The last page brings no key, which ends the loop.
    lastEvaluatedKey = data?.pagination.lastEvaluatedKey;
    // The id contains the number of payments read so far, 400 after the first full page, so each
    // round adds a different one.
    const late = { paymentId: `${businessId}|late-${paged.length}`, businessId, branchId };
    // A time of 2 ** 32 seconds lies far beyond the platform's clock, which puts the payment ahead
    // of the pages already read. Paging by offset would now shift and bring a payment twice;
    // paging by key must not.
    platform.store.shelf<Payment>("payments").put(businessId, late.paymentId, late, 2 ** 32);
  } while (lastEvaluatedKey);
  expect(paged).toEqual(all.result);
  const times = paged.map(({ createdAt = 0 }) => createdAt);
  // Sorting from newest to oldest leaves the list unchanged only if it was in that order already.
  expect(times).toEqual(times.toSorted((one, other) => other - one));

  // Many share one place in time, and the last page is exactly full.
  const services = await catalogue("stylist").POST("/business/{businessId}/services", {
    params: { path: { businessId } },
    body: { businessId, pagination: { pageSize: 40 } },
  });
  expect(services.data).toMatchObject({ totalCount: 40, pagination: {} });
  expect(services.data?.result).toHaveLength(40);
});

/**
 * Ignores case on both sides, and a missing text includes nothing.
 */
const includes = (text: string | undefined, part: string) =>
  text?.toLowerCase().includes(part.toLowerCase()) ?? false;

// Each filter stands beside a predicate that says the same in code. The defaults settle what a
// missing value does: a payment without a total counts as 0 for ">=" and as 200 for "<", so it
// fits neither. A missing customer name does fit "!:".
test.each<[ListFilter, (payment: Payment) => boolean]>([
  [{ key: "status", operator: "=", value: "PAID" }, ({ status }) => status === "PAID"],
  [
    { key: "paymentLocation", operator: "!=", value: "ONLINE" },
    ({ paymentLocation }) => paymentLocation !== "ONLINE",
  ],
  [{ key: "customerName", operator: ":", value: "TAN" }, ({ customerName }) => includes(customerName, "tan")],
  [
    { key: "customerName", operator: "!:", value: "tan" },
    ({ customerName }) => !includes(customerName, "tan"),
  ],
  [{ key: "amount", operator: ">=", value: 200 }, ({ totalIncludingTax = 0 }) => totalIncludingTax >= 200],
  [{ key: "amount", operator: "<", value: 200 }, ({ totalIncludingTax = 200 }) => totalIncludingTax < 200],
  [
    { key: "memberIds", operator: ":", value: "hafiz" },
    ({ memberIds }) => memberIds?.includes("hafiz") ?? false,
  ],
  [
    { key: "paymentModes", operator: ":", value: "CASH" },
    ({ payments }) => payments?.some(({ paymentMethod }) => paymentMethod === "CASH") ?? false,
  ],
  [
    { key: "freeTextSearch", operator: ":", value: "balayage" },
    ({ items }) => items?.some(({ name }) => includes(name, "balayage")) ?? false,
  ],
])("filter %o", async (filter, fits) => {
  const { result: all } = await listPayments("owner");
  const expected = all.filter(fits);
  // A filter that kept nothing, or everything, would prove little. These two lines demand demo
  // data on both sides of each filter.
  expect(expected.length).toBeGreaterThan(0);
  expect(expected.length).toBeLessThan(all.length);
  const { result, totalCount } = await listPayments("owner", [filter], 5);
  // The page holds at most 5, but the count is of all payments that fit.
  expect(totalCount).toBe(expected.length);
  expect(result).toEqual(expected.slice(0, 5));
});

test("a search finds a payment by its number, and none by the business's id before it", async () => {
  const { result } = await listPayments("owner", [], 1);
  // The id is the business, "|" and the number; only the number is searched for.
  const number = result[0]?.paymentId.split("|")[1] ?? "";
  const search = (value: string) => listPayments("owner", [{ key: "freeTextSearch", operator: ":", value }]);
  expect((await search(number)).result).toEqual(result);
  // "melati" is part of "seri-melati" and thus of every id here, so a search through whole ids
  // would find them all.
  expect((await search("melati")).totalCount).toBe(0);
});

test("a list refuses what it cannot read", async () => {
  const post = async (body: object) => {
    const { response } = await finance("owner").POST("/payments", { body: { businessId, ...body } });
    return response.status;
  };
  // An unknown operator is refused, whereas an unknown key is merely a field to compare and still
  // gets an answer.
  expect(await post({ filters: [{ key: "status", operator: "~", value: "PAID" }] })).toBe(400);
  expect(await post({ filters: [{ key: "status' OR 1", operator: "=", value: "PAID" }] })).toBe(200);
  expect(await post({ pagination: { pageSize: -1 } })).toBe(400);
  expect(await post({ pagination: { lastEvaluatedKey: "abc" } })).toBe(400);
});

test("a member sees the payments that the rights allow, whatever the filters say", async () => {
  const own = await listPayments("stylist");
  // `every` is true for an empty list, so the next check needs at least one payment.
  expect(own.totalCount).toBeGreaterThan(0);
  expect(own.result.every(({ memberIds }) => memberIds?.includes("hafiz"))).toBe(true);
  expect(
    (await listPayments("stylist", [{ key: "memberIds", operator: ":", value: "weiling" }])).totalCount,
  ).toBe(0);

  // Payments of another stylist, read by somebody who may see them, give the ids for the refusals
  // below.
  const { result } = await listPayments("branchAdmin", [
    { key: "memberIds", operator: ":", value: "weiling" },
  ]);
  const read = async (role: DemoRole, paymentId = result[0]?.paymentId ?? "") =>
    finance(role).GET("/payments/{paymentId}", { params: { path: { paymentId } } });
  // The "|" in the id travels encoded.
  expect((await read("branchAdmin")).data).toEqual({ payment: result[0] });
  expect((await read("stylist")).response.status).toBe(403);
  // The same role gets 403 for a colleague's payment and 200 for its own, so the right depends on
  // the payment.
  expect((await read("stylist", own.result[0]?.paymentId)).response.status).toBe(200);
  expect((await read("closer")).response.status).toBe(403);
  // The first id names the business but no payment in it, the second has no business before a "|".
  // Both have to end as not found.
  for (const unknown of [`${businessId}|0`, "mistyped"]) {
    expect((await read("owner", unknown)).response.status).toBe(404);
  }
});

// The same sale under different versions. Its payments make 85.05 + 10 = 95.05, as do total and
// rounding, 95.04 + 0.01. Version 5 is expected to leave out the 10 paid in points, version 2 to
// name the full 95.05.
test.each<[string, Partial<Payment>, string]>([
  ["paid with points", { version: 5 }, "Your total was MYR 85.05 (9)."],
  ["an older record", { version: 2 }, "Your total was MYR 95.05 (9)."],
  ["voided", { version: 5, status: "CANCELLED" }, "MYR 85.05 (9). This payment has been voided."],
])("an e-mailed receipt names the receipt's total: %s", async (_name, fields, text) => {
  const paymentId = `${businessId}|9`;
  const payments = [
    { id: "CARD", paymentMethod: "CARD", total: 85.05 },
    { id: "REWARD_PTS", paymentMethod: "REWARD_PTS", total: 10 },
  ];
  const sale = { paymentId, businessId, branchId, currency: "myr", totalIncludingTax: 95.04, rounding: 0.01 };
  // All cases overwrite one payment, and `fields` comes last so that a case can set its version
  // and status.
  shelfOf(platform.store, "payments").put(businessId, paymentId, {
    ...sale,
    payments,
    totalPayableAmount: 95.04,
    ...fields,
  });
  await finance("owner").POST("/b/{businessId}/payment/{paymentId}/emailReceipt", {
    params: { path: { businessId, paymentId } },
    body: { emails: "lina@example.com" },
  });
  // The cases write to one address and expect different texts, so the outbox has to list the
  // newest mail first.
  expect(platform.outbox.list("lina@example.com")[0]?.text).toContain(text);
});
