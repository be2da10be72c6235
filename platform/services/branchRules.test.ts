/*
 * Checks the rules for a business's shortcode and for deleting its branches, by calling the
 * service as the owner. Branches are deleted through one helper, while bookings and products are
 * put into the store directly to set up each case. All tests share one platform and their changes
 * stay, so their order counts: the last one clears the books and deletes branches that the earlier
 * ones need.
 */
import { afterAll, expect, test } from "vitest";
import type { Booking } from "../../contracts/records/Booking.ts";
import type { BusinessService } from "../../contracts/services/BusinessService.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import { DEMO_BUSINESS_ID as businessId } from "../seed/demo/DEMO_BUSINESS.ts";
import { shelfOf } from "../shelfOf.ts";

const platform = createPlatform();
afterAll(() => platform.close());

const owner = openClient<BusinessService>(platform, "business", "owner");

// The shortcode orvella is the one that seedMaker gives to the maker's business, so it cannot be
// taken again.
test.for([
  ["orvella", 409],
  ["serimelati", 200],
  ["melati", 200],
] as const)("the shortcode %s is answered with %i", async ([shortcode, status]) => {
  const { response } = await owner.PATCH("/business/{businessId}", {
    params: { path: { businessId } },
    body: { shortcode },
  });
  expect(response.status).toBe(status);
});

const deleteBranch = (branchId: string) =>
  owner.DELETE("/business/{businessId}/branches/{branchId}", { params: { path: { businessId, branchId } } });

test("a branch with books stays, and the refusal says what they are", async () => {
  const branchId = "gurney";
  // Counted before the call, so the expected message follows the seed. The other two numbers are
  // matched as any digits.
  const payments = shelfOf(platform.store, "payments").count(businessId, { branchId });
  const { response, error } = await deleteBranch(branchId);
  expect(response.status).toBe(409);
  expect(error?.message).toMatch(
    new RegExp(`^Gurney, Penang .* ${payments} payments, \\d+ expenses, \\d+ coming appointments\\. `),
  );
});

test("only a visit that is still to come keeps a branch", async () => {
  const { data: branch } = await owner.PUT("/business/{businessId}/branches", {
    params: { path: { businessId } },
    body: { branchId: "create", name: "Muar" },
  });
  const branchId = branch?.branchId ?? "";
  const endTime = platform.now() + 3600;
  const bookings = shelfOf(platform.store, "bookings");
  // Each case differs from a confirmed appointment that ends in an hour by the one field it names,
  // and "ahead" differs by none. That one alone should keep the branch.
  const cases = {
    cancelled: { status: "CANCELLED" },
    over: { endTime: 1 },
    blocker: { type: "Blocker" },
    ahead: {},
  };
  for (const [bookingId, fields] of Object.entries(cases)) {
    // The fields are spread last so that they replace the defaults: "over" ends at second 1
    // instead of an hour from now.
    const visit = { bookingId, branchId, type: "Appointment", status: "CONFIRMED", endTime, ...fields };
    bookings.put(businessId, bookingId, visit as Booking);
  }
  // Four bookings were stored and one is counted, in the singular. Given a string, toMatch looks
  // for it as part of the message.
  expect((await deleteBranch(branchId)).error?.message).toMatch("it has 1 coming appointment.");
  bookings.remove(businessId, "ahead");
  // Besides proving that the other three bookings do not count, this removes the new branch again.
  // The last test relies on that: with Muar still there, Bangsar would not be the last branch.
  expect((await deleteBranch(branchId)).response.status).toBe(204);
});

test("a deleted branch leaves the members' rows and the stock, and the last one stays", async () => {
  // Without this the books would keep the branches, and the deletions below would be answered with
  // 409.
  for (const kind of ["payments", "bookings", "expenses", "expenseTemplates"]) {
    platform.store.shelf(kind).clear(businessId);
  }
  const products = shelfOf(platform.store, "products");
  // The levels add up to the total: 5 + 7 + 0 = 12.
  const branchInventory = Object.entries({ bangsar: 5, gurney: 7, terminal: 0 }).map(
    ([branchId, stockLevel]) => ({ branchId, stockLevel }),
  );
  products.put(businessId, "wax", { productId: "wax", stk_totalAmount: 12, branchInventory });
  const statuses = [];
  // Gurney is asked for twice to show that a deleted branch is no longer found, and Bangsar comes
  // at the end, when it is the only one left.
  for (const branchId of ["gurney", "gurney", "terminal", "bangsar"]) {
    statuses.push((await deleteBranch(branchId)).response.status);
  }
  expect(statuses).toEqual([204, 404, 204, 409]);
  const rows = shelfOf(platform.store, "members")
    .list(businessId)
    .flatMap(({ branches = [] }) => branches);
  expect(new Set(rows.map(({ branchId }) => branchId))).toEqual(new Set(["bangsar"]));
  const stocked = products.get(businessId, "wax");
  expect(stocked).toMatchObject({ stk_totalAmount: 5, branchInventory: [{ branchId: "bangsar" }] });
  // Deleting Gurney takes its 7 from the total, 12 - 7 = 5. Terminal held 0 and changes no total,
  // so the history has one entry, and toMatchObject would fail on a second because it compares the
  // length of arrays.
  const changes = [{ attr: "stk_totalAmount", old: "12", new: "5" }];
  expect(stocked?.productHistory).toMatchObject([
    { action: "stock-overwrite", createdBy: "aisyah", changes },
  ]);
});
