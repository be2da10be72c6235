/*
 * Checks the customer reports against a small, fixed set of customers and payments. The platform's
 * clock stands at noon on 4 March 2026, at +08:00, and the records are written once while the
 * module loads. The tests share them and just read, so they do not depend on their order.
 */
import { afterAll, expect, test } from "vitest";
import { CATALOGUE_TYPE } from "../../contracts/catalogue.ts";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import type { CustomerAnalyticsCalls } from "../../contracts/services/CustomerAnalyticsCalls.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import type { DemoRole } from "../seed/DEMO_ACCOUNTS.ts";
import { shelfOf } from "../shelfOf.ts";

/**
 * Turns a local clock reading into Unix seconds. 07:59 on 2 March here is 23:59 on 1 March in UTC,
 * which is what separates the two ways of counting days below.
 */
const at = (clock: string) => Date.parse(`${clock}+08:00`) / 1000;
const platform = createPlatform({ now: () => at("2026-03-04T12:00") });
afterAll(() => platform.close());

const businessId = "seri-melati";
const branchId = "new-branch";
const call = (role: DemoRole = "owner") => openClient<CustomerAnalyticsCalls>(platform, "business", role);
const body = { businessId, branchId, afterDate: "2026-03-02", beforeDate: "2026-03-03" };

const { store } = platform;
// Existing customers and payments would add to the totals, so both shelves start empty.
shelfOf(store, "customers").clear(businessId);
shelfOf(store, "payments").clear(businessId);
for (const [customerId, signedUp, fields] of [
  ["a", "2026-03-02T00:00", { birthday: at("1990-01-01T00:00"), gender: "female", tags: ["vip", "new"] }],
  ["b", "2026-03-03T23:59", { birthday: at("1990-12-31T00:00"), tags: ["vip"], rewardPts: 5, balance: 0.1 }],
  ["c", "2026-03-04T00:00", { gender: "male", rewardPts: 30, balance: 50.2 }],
] satisfies [string, string, Partial<Customer>][]) {
  shelfOf(store, "customers").put(businessId, customerId, {
    customerId,
    signedUpDate: at(signedUp),
    ...fields,
  });
}

/** Sells a top-up of 50 that earns 10 points. */
const sell = (paymentId: string, clock: string, fields: Partial<Payment>) =>
  shelfOf(store, "payments").put(
    businessId,
    paymentId,
    {
      paymentId,
      branchId,
      status: "PAID",
      customerId: "c",
      createdAt: at(clock),
      items: [{ classification: CATALOGUE_TYPE.TOPUP, unitPrice: 50, rewardPtsCollectedPerItem: 10 }],
      ...fields,
    },
    at(clock),
  );
// Sales 4, 5, 6 and 8 each miss one condition of a visit: paid, to a customer, in this branch, and
// no deposit. Sale 7 falls ten minutes after the period.
sell("1", "2026-03-02T07:59", {});
sell("2", "2026-03-03T08:10", {});
sell("3", "2026-03-03T08:50", { customerId: "a" });
sell("4", "2026-03-03T09:00", { status: "CANCELLED" });
sell("5", "2026-03-03T09:10", { customerId: undefined });
sell("6", "2026-03-03T09:20", { branchId: "another" });
sell("7", "2026-03-04T00:10", {});
sell("8", "2026-03-03T08:55", { purpose: "DEPOSIT", items: [] });

test("sign-ups are counted by the days of the business, whatever the customers say of themselves", async () => {
  const { data } = await call().POST("/analytics/customers/demography", { body });
  // Customer c signed up at the first second after the period and is left out. The birthday of a
  // is still 1989 in UTC, so two births in 1990 show that the business's time zone is used.
  expect(data?.result).toEqual([
    { birthYearCount: { 1990: 2 }, genderCount: { female: 1 }, tagsCount: { vip: 2, new: 1 } },
  ]);
});

test("a visit is a paid sale to a customer, and stands in its hour in UTC", async () => {
  const { data } = await call().POST("/analytics/customers/visits", { body });
  expect(data?.result).toEqual([
    { "date#hourBlock": "2026-03-01#23", customerIds: ["c"] },
    { "date#hourBlock": "2026-03-03#0", customerIds: ["c", "a"] },
  ]);
});

test("every day has what all customers held at its end, and today what they hold now", async () => {
  const longer = { ...body, afterDate: "2026-03-01", beforeDate: "2026-03-31" };
  const { data } = await call().POST("/analytics/customers/rewardsAndBalance", { body: longer });
  // Read from the bottom: today has 30 + 5 points. Undoing sale 7 leaves 25, undoing sales 2, 3
  // and 6 leaves -5, and undoing sale 1 leaves -15. Sale 6 counts although it is from another
  // branch, and no row follows today although the period runs to 31 March.
  expect(data?.result?.map(Object.values)).toEqual([
    ["2026-03-01", -15, -199.7],
    ["2026-03-02", -5, -149.7],
    ["2026-03-03", 25, 0.3],
    ["2026-03-04", 35, 50.3],
  ]);
});

test("only those who may read reports are answered, about days in order", async () => {
  const ask = async (role: DemoRole, change = {}) =>
    (await call(role).POST("/analytics/customers/demography", { body: { ...body, ...change } })).response
      .status;
  expect(await ask("branchAdmin")).toBe(200);
  expect(await ask("stylist")).toBe(403);
  expect(await ask("owner", { businessId: "busy" })).toBe(403);
  expect(await ask("owner", { beforeDate: "2026-03-01" })).toBe(400);
  // The date is valid and in order, but the period is too long.
  expect(await ask("owner", { afterDate: "0001-01-01" })).toBe(400);
});
