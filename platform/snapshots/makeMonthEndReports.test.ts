/*
 * Moves the platform's clock across month-ends and checks which scheduled reports a member then
 * finds. Each step sets the time, lists the snapshots of every purpose, and compares them with
 * what earlier steps left in the same store, so the moments must run forward.
 */
import { afterAll, expect, test } from "vitest";
import type { CustomerFinancialSnapshotData } from "../../contracts/records/Snapshot.ts";
import type { ReportsService } from "../../contracts/services/ReportsService.ts";
import { SNAPSHOT_PURPOSE } from "../../contracts/snapshots.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import { shelfOf } from "../shelfOf.ts";
import { datasetsOf } from "./snapshotShelves.ts";

const at = (moment: string) => Date.parse(moment) / 1000;
/**
 * An object, so that the platform, which reads the time anew at each call of now, follows when a
 * test changes it.
 */
const clock = { time: at("2026-06-10T12:00+08:00") };
const platform = createPlatform({ now: () => clock.time });
afterAll(() => platform.close());

const businessId = "seri-melati";

/** What a member finds for each purpose whose first call of the day comes at that moment. */
async function listSnapshots(moment: string) {
  clock.time = at(moment);
  const reports = openClient<ReportsService>(platform, "reports", "owner");
  // The calls go out together, so several may find the reports due at once. The answers keep the
  // order of the purposes.
  const lists = Object.values(SNAPSHOT_PURPOSE).map((purposeId) =>
    reports.POST("/business/{businessId}/snapshots", {
      params: { path: { businessId } },
      body: { purposeId },
    }),
  );
  return (await Promise.all(lists)).map(({ data }) => data?.result ?? []);
}

test("the first call of a month brings the reports of the last month-end, once for each purpose", async () => {
  // As many come with the demo.
  expect((await listSnapshots("2026-06-30T23:59:59+08:00")).map((made) => made.length)).toEqual([3, 3, 3]);
  const [customer] = shelfOf(platform.store, "customers").list(businessId);
  const { customerId = "" } = customer ?? {};
  // Without parts, a deposit counts in full as spending. It is dated nine hours into the year, in
  // order to show that the sum reaches back to the start.
  const deposit = { customerId, status: "PAID", purpose: "DEPOSIT", totalIncludingTax: 1e6 } as const;
  const newYear = at("2026-01-01T09:00+08:00");
  shelfOf(platform.store, "payments").put(businessId, "p", { ...deposit, paymentId: "p" }, newYear);

  const endOfJune = at("2026-06-30T23:59:59+08:00");
  // A reminder that cannot be written keeps no report from being made.
  const broken = {
    customers: [{ customerId }],
    reminder: { remindAt: endOfJune + 1 },
    cart: { items: Array(1) },
  };
  // Array(1) has a length of one but nothing in it, which makes the cart unusable for the reminder
  // that falls due a second after the month-end.
  const visit = { bookingId: "b", businessId, status: "CONFIRMED", ...broken } as const;
  shelfOf(platform.store, "bookings").put(businessId, "b", visit, endOfJune + 86_400);
  const newest = { requestType: "scheduled", createdAt: endOfJune };
  // The second moment is still before the end of July, so it must find the same four and no fifth.
  for (const moment of ["2026-07-01T00:00+08:00", "2026-07-31T12:00+08:00"]) {
    const made = await listSnapshots(moment);
    expect(made.map((list) => list.length)).toEqual([4, 4, 4]);
    expect(made.map(([latest]) => latest)).toMatchObject([newest, newest, newest]);
  }
  // The first purpose's list, and of that the newest, whose id leads to the dataset kept beside
  // it.
  const [[finances] = []] = await listSnapshots("2026-07-31T12:00+08:00");
  const dataset = datasetsOf(platform.store).get(businessId, finances?.snapshotId ?? "")?.s3Data;
  const { data: rows = [] } = dataset as CustomerFinancialSnapshotData;
  const row = rows.find((candidate) => candidate.customerId === customerId);
  // At least, not exactly, because the demo's own payments may add to the deposit.
  expect(row?.totalSpentYearToDate).toBeGreaterThanOrEqual(1e6);

  // Nobody was there at the end of July.
  const [, packages = []] = await listSnapshots("2026-09-15T12:00+08:00");
  // The call in September makes up for the end of August alone. June's report comes right behind
  // it, so July stays a gap.
  expect(packages.slice(0, 2).map(({ createdAt }) => createdAt)).toEqual([
    at("2026-08-31T23:59:59+08:00"),
    endOfJune,
  ]);
});
