/*
 * Checks the stored snapshots against the records they sum up, and who may read them. A helper
 * lists the snapshots of a purpose and reads one by its place in that list. The tests share one
 * store and need their order: the month-ends and the latest figures are checked before a later
 * test changes a customer and adds a snapshot.
 */
import { afterAll, expect, test } from "vitest";
import type {
  CustomerFinancialSnapshotData,
  PackageSnapshotDocument,
  ProductStockSnapshotData,
} from "../../contracts/records/Snapshot.ts";
import type { ReportsService } from "../../contracts/services/ReportsService.ts";
import { SNAPSHOT_PURPOSE } from "../../contracts/snapshots.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import type { DemoRole } from "../seed/DEMO_ACCOUNTS.ts";
import { shelfOf } from "../shelfOf.ts";

/**
 * 10 June 2026, 04:00 UTC, in seconds; months count from 0. The latest month-end is therefore that
 * of May.
 */
const NOW = Date.UTC(2026, 5, 10, 4) / 1000;
const platform = createPlatform({ now: () => NOW });
afterAll(() => platform.close());

const businessId = "seri-melati";
const reports = (role: DemoRole = "owner") => openClient<ReportsService>(platform, "reports", role);
/**
 * Read once, before any test runs, so it keeps the balances as they were first stored.
 */
const customers = shelfOf(platform.store, "customers").list(businessId);

const list = async (purposeId: SNAPSHOT_PURPOSE, role?: DemoRole) =>
  reports(role).POST("/business/{businessId}/snapshots", {
    params: { path: { businessId } },
    body: { purposeId },
  });

/**
 * `age` counts back from the newest snapshot, which is 0. The type is only asserted, so a caller
 * has to name the one that fits the purpose.
 */
async function readDataset<Data>(purposeId: SNAPSHOT_PURPOSE, age: number) {
  const { data } = await list(purposeId);
  const snapshotId = data?.result[age]?.snapshotId ?? "";
  const answer = await reports().GET("/business/{businessId}/snapshots/{snapshotId}", {
    params: { path: { businessId, snapshotId } },
  });
  return answer.data?.s3Data as Data;
}

/**
 * Rounds to two places, since sums of fractions drift: 0.1 + 0.2 gives 0.30000000000000004 and
 * comes out as 0.3. Missing values count as 0.
 */
const sum = <Entry>(entries: readonly Entry[] = [], read: (entry: Entry) => number | undefined) =>
  Math.round(entries.reduce((total, entry) => total + (read(entry) ?? 0), 0) * 100) / 100;

test("three month-ends of each purpose, with times as the service has written them over the years", async () => {
  // 15:59:59 UTC is 23:59:59 at UTC+8, the last second of the month there.
  const may31 = Date.UTC(2026, 4, 31, 15, 59, 59) / 1000;
  const april30 = Date.UTC(2026, 3, 30, 15, 59, 59) / 1000;
  const times = async (purposeId: SNAPSHOT_PURPOSE) =>
    (await list(purposeId)).data?.result.map(({ createdAt }) => createdAt);
  // The first time is in seconds and the second in milliseconds. The list must stay in order all
  // the same, so the two cannot be compared as bare numbers.
  expect((await times(SNAPSHOT_PURPOSE.CUSTOMERS))?.slice(0, 2)).toEqual([may31, april30 * 1000]);
  // Here the units are the other way round, and the oldest snapshot has no time at all but still
  // comes last.
  expect(await times(SNAPSHOT_PURPOSE.CUSTOMER_PACKAGES)).toEqual([may31 * 1000, april30, undefined]);
  expect(await times(SNAPSHOT_PURPOSE.PRODUCT_STOCK)).toHaveLength(3);
});

test("the latest snapshots agree with the records", async () => {
  const finances = await readDataset<CustomerFinancialSnapshotData>(SNAPSHOT_PURPOSE.CUSTOMERS, 0);
  expect(finances.data).toHaveLength(customers.length);
  // Only negative balances are debts: -50, 20 and -10 would make 60.
  const owed = sum(customers, ({ balance = 0 }) => (balance < 0 ? -balance : 0));
  expect(owed).toBeGreaterThan(0);
  expect(finances.summary?.totalUnpaidBalance).toBe(owed);

  const [packages] = await readDataset<PackageSnapshotDocument[]>(SNAPSHOT_PURPOSE.CUSTOMER_PACKAGES, 0);
  // Puts the items of all customers into one list, whose length is the count of packages.
  const holdings = packages?.packages?.flatMap(({ items = [] }) => items) ?? [];
  expect(holdings.length).toBeGreaterThan(20);
  expect(packages?.totalStats).toMatchObject({
    totalPackageCount: holdings.length,
    totalCreditsCount: sum(holdings, ({ items }) => sum(items, ({ count }) => count)),
  });
  // The loose items, which belong to no package, are in the customers' figures alone.
  expect(sum(finances.data, (row) => row.totalUnredeemedPackageItem)).toBeGreaterThan(
    packages?.totalStats?.totalCreditsCount ?? Number.POSITIVE_INFINITY,
  );
  // The oldest snapshot is a single document with `packages` directly on it, while the newest is
  // an array of documents. Readers have to cope with both.
  expect(await readDataset(SNAPSHOT_PURPOSE.CUSTOMER_PACKAGES, 2)).toHaveProperty("packages");

  const stock = await readDataset<ProductStockSnapshotData>(SNAPSHOT_PURPOSE.PRODUCT_STOCK, 0);
  const products = shelfOf(platform.store, "products").list(businessId);
  expect(stock.summary).toMatchObject({
    totalProducts: products.length,
    totalStockCount: sum(products, ({ stk_totalAmount }) => stk_totalAmount),
  });
  // Its two sizes cost 39 and 98.
  const oil = stock.data?.find(({ productId }) => productId === "argan-oil");
  // The lower price counts for the whole stock: 17 × 39 = 663.
  expect(oil).toMatchObject({ stockCount: 17, price: 39, priceBalance: 663 });
});

test("a snapshot on request shows the customers as they are, and stays that way", async () => {
  const [customer] = customers;
  if (!customer) throw new Error("The demo has no customers");
  // Starts from the customer as first read, so only the balance differs between calls.
  const put = (balance: number) =>
    shelfOf(platform.store, "customers").put(businessId, customer.customerId, { ...customer, balance });
  put(1234.5);
  const path = { businessId };
  const { data: snapshot } = await reports().POST(
    "/business/{businessId}/snapshots/generate/customer-financial",
    { params: { path }, body: {} },
  );
  const readBalance = (dataset: CustomerFinancialSnapshotData | undefined) =>
    dataset?.data?.find(({ customerId }) => customerId === customer.customerId)?.totalBalance;
  expect(snapshot).toMatchObject({ requestType: "manual", createdAt: NOW });
  expect(readBalance(snapshot?.s3Data)).toBe(1234.5);
  put(1);
  // The new snapshot is now the newest, at 0. It still shows 1234.5 although the record says 1, so
  // its figures were stored and are not worked out on reading.
  expect(readBalance(await readDataset(SNAPSHOT_PURPOSE.CUSTOMERS, 0))).toBe(1234.5);
});

test("only members with the reports' right see snapshots", async () => {
  const status = async (role: DemoRole) => (await list(SNAPSHOT_PURPOSE.CUSTOMERS, role)).response.status;
  // A branch administrator passes without being one of the whole organisation.
  expect([await status("branchAdmin"), await status("stylist"), await status("cashier")]).toEqual([
    200, 403, 403,
  ]);
});
