/*
 * Tests the registers of credits and vouchers and the writes to a customer's credits, over
 * HTTP-like clients for several demo roles. The tests share one platform and change its shelves
 * directly to set a scene, so the customers and permissions they put there stay for the tests
 * after them. Expected contents are read from the customers' own records where the seed decides
 * them, and written out where a test brings its own.
 */
import { afterAll, expect, test } from "vitest";
import type { ListFilter, ListKey } from "../../contracts/lists.ts";
import type { CustomerCredit } from "../../contracts/records/Redeemables.ts";
import type { CreditWrite, PromotionsService } from "../../contracts/services/PromotionsService.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import type { DemoRole } from "../seed/DEMO_ACCOUNTS.ts";
import { shelfOf } from "../shelfOf.ts";
import { found } from "./found.ts";

const platform = createPlatform();
afterAll(() => platform.close());
const businessId = "seri-melati";
const customers = shelfOf(platform.store, "customers");
const as = (role: DemoRole) => openClient<PromotionsService>(platform, "promotions", role);

/**
 * A page size of 40 is fixed here; without a key the list starts at its first page.
 */
const list = (filters: ListFilter[], lastEvaluatedKey?: ListKey, role: DemoRole = "owner") =>
  as(role).POST("/b/{businessId}/redeemables/credit", {
    params: { path: { businessId } },
    body: { businessId, filters, pagination: { pageSize: 40, lastEvaluatedKey } },
  });

test("the register pages through every customer's credits once, for those who may see customers", async () => {
  // Joins both ids, so that a credit is told apart by its customer as well.
  const toKey = ({ customerId, customerCreditId }: CustomerCredit) => `${customerId} ${customerCreditId}`;
  const held = customers.list(businessId).flatMap(({ credits = [] }) => credits.map(toKey));
  const listed: string[] = [];
  let key: ListKey | undefined;
  // A page without lastEvaluatedKey is the last one. The body runs at least once, so the total is
  // checked even for a single page.
  do {
    const { data } = await list([], key);
    // The total counts the whole register on each page, not what is left of it.
    expect(data?.totalCount).toBe(held.length);
    listed.push(...(data?.result.map(toKey) ?? []));
    key = data?.pagination.lastEvaluatedKey;
  } while (key);
  // With more than 80 credits, pages of 40 take at least three requests, so a key is also handed
  // on from a middle page.
  expect(held.length).toBeGreaterThan(80);
  // Sorting both sides leaves the order out of it, while a credit that is skipped or listed twice
  // still fails.
  expect(listed.sort()).toEqual(held.sort());
  expect((await list([], undefined, "newcomer")).response.status).toBe(403);
});

// The first credit leaves out hasExpiryDate and isFullyRedeemed, and so counts as expiring and not
// redeemed. In the first row "endless" has 0 as its expiry, which is below 2000 but means no
// expiry, and "switched off" has a past time that no longer applies, so "old" alone is left.
test.each([
  ["expiredAt", "<=", 2000, ["old"]],
  ["hasExpiryDate", "=", "true", ["old"]],
  ["hasExpiryDate", "!=", "true", ["endless", "switched off"]],
  ["isFullyRedeemed", "=", "false", ["old", "switched off"]],
  ["note", ":", "GIFT", ["endless"]],
  ["freeTextSearch", ":", "switch", ["switched off"]],
] as const)("%s %s %s finds %o, under the customer's present name", async (key, operator, value, names) => {
  // Each credit carries an outdated name of the customer, and its package name serves as its id,
  // too.
  const credits = [
    { packageName: "old", expiredAt: 1000 },
    { packageName: "endless", expiredAt: 0, hasExpiryDate: false, isFullyRedeemed: true, note: "A gift" },
    { packageName: "switched off", expiredAt: 1000, hasExpiryDate: false },
  ].map((credit) => ({ ...credit, customerCreditId: credit.packageName, customerName: "Maiden name" }));
  // Every row writes the same customer anew, so the rows do not add up.
  customers.put(businessId, "zz", { customerId: "zz", customerName: "Zhou Zi", credits });
  // This first filter matches the customer's name and not the one in the credits, and keeps the
  // seeded customers out of the result.
  const { data } = await list([
    { key: "freeTextSearch", operator: ":", value: "zhou zi" },
    { key, operator, value },
  ]);
  expect(data?.result.map(({ packageName }) => packageName)).toEqual(names);
});

test("vouchers are found by the catalogue's id", async () => {
  const { data } = await as("owner").POST("/b/{businessId}/redeemables/voucher", {
    params: { path: { businessId } },
    body: { businessId, filters: [{ key: "voucherId", operator: "=", value: "birthday-20" }] },
  });
  // Several customers may hold the same voucher, so the ids are compared as a set; an empty result
  // would still fail.
  expect(new Set(data?.result.map(({ voucher }) => voucher.voucherId))).toEqual(new Set(["birthday-20"]));
});

test("a package's history follows each item, also past one that was taken out", async () => {
  customers.put(businessId, "yy", { customerId: "yy" });
  // Gives undefined when the answer has no data, which the last expectation of this test relies
  // on.
  const write = async (action: CreditWrite["options"]["action"], credit: CreditWrite["credit"]) => {
    const params = { path: { businessId, customerId: "yy" } };
    const body = { options: { action }, credit };
    return (await as("owner").POST("/b/{businessId}/c/{customerId}/redeemables/credit", { params, body }))
      .data?.credit;
  };
  const [cut, wash] = [
    { id: "cut", count: 2, ori_count: 2 },
    { id: "wash", count: 5, ori_count: 5 },
  ];
  const granted = await write("add-package", { purchasedAt: 1000, items: [cut, wash] });
  // No validFrom was sent: the grant starts at the time of purchase.
  expect(granted?.validFrom).toBe(1000);
  // "cut" is left out, which takes it from the package, and "wash" goes from 5 to 4.
  const edited = await write("set-package", { ...granted, items: [{ ...wash, count: 4 }] });
  const lines = edited?.history?.map(({ action, items = [] }) => [
    action,
    ...items.map((item) => `${item.itemId} ${item.old_count}>${item.new_count}`),
  ]);
  // A grant counts up from 0. In the edit, the items that were sent come first, and the one taken
  // out follows with its count going to 0.
  expect(lines).toEqual([
    ["create", "cut 0>2", "wash 0>5"],
    ["edit", "wash 5>4", "cut 2>0"],
  ]);
  // Read before that change, it would undo it, as it would undo a redemption.
  expect(await write("set-package", { ...granted, packageName: "Late" })).toBeUndefined();
});

test("a member who may only look at customers reads the register, and grants nothing", async () => {
  const members = shelfOf(platform.store, "members");
  const hafiz = found(members.get(businessId, "hafiz"));
  // Replaces all of the member's permissions, so nothing but level 1 for customers remains.
  members.put(businessId, "hafiz", { ...hafiz, permissions: { customers: 1 } });
  // Reading has to succeed first; otherwise the refusals below could come from a missing right to
  // look.
  expect((await list([], undefined, "stylist")).response.status).toBe(200);
  const params = { path: { businessId, customerId: "customer-1" } };
  const refusals = await Promise.all([
    as("stylist").POST("/b/{businessId}/c/{customerId}/redeemables/credit", {
      params,
      body: { options: { action: "add-item" } },
    }),
    as("stylist").POST("/b/{businessId}/c/{customerId}/redeemables/voucher", {
      params,
      body: { options: { action: "delete-voucher" }, voucher: {} },
    }),
  ]);
  expect(refusals.map(({ response }) => response.status)).toEqual([403, 403]);
});
