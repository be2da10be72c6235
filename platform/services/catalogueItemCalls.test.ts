/*
 * Checks the catalogue's calls on products, packages and services: how stock changes are logged,
 * which packages are refused and what each level of the catalogue permission allows. The clock is
 * fixed so that log entries can be compared word for word, and the store is also used directly, to
 * read a full record and to set a level.
 */
import { afterAll, expect, test } from "vitest";
import type { Product } from "../../contracts/records/Product.ts";
import type { CatalogueService } from "../../contracts/services/CatalogueService.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import type { DemoRole } from "../seed/DEMO_ACCOUNTS.ts";
import { shelfOf } from "../shelfOf.ts";

const NOW = Date.UTC(2026, 6, 15, 7) / 1000;
const platform = createPlatform({ now: () => NOW });
afterAll(() => platform.close());

const as = (role: DemoRole) => openClient<CatalogueService>(platform, "catalogue", role);
const businessId = "seri-melati";
const params = { path: { businessId } };
const PRODUCTS = "/business/{businessId}/products";

/**
 * For saves that should succeed: it throws on a refusal, so the tests of refusals call the client
 * themselves.
 */
async function put(body: Product): Promise<Product> {
  const { data } = await as("owner").PUT(PRODUCTS, { params, body });
  if (!data) throw new Error("The product was refused");
  return data.product;
}

test("the log of a product is the platform's own, and tells of every count that a save changes", async () => {
  const source = shelfOf(platform.store, "products").get(businessId, "daily-shampoo");
  expect(source?.productHistory).toHaveLength(30);
  // Sent with the 30 entries of its source, the copy comes back with none, because nothing is
  // stored under its id yet and the sent log is not taken over.
  const copy = await put({ ...source, productId: "create" });
  expect(copy).toMatchObject({ productHistory: [], stk_totalAmount: 6, updatedAt: NOW });
  // Without a changed count there is no entry.
  expect((await put({ ...copy, name: "Renamed" })).productHistory).toEqual([]);

  // Only gurney's count changes, so the other branches must not show up in the entry.
  const branchInventory = copy.branchInventory?.map((entry) =>
    entry.branchId === "gurney" ? { ...entry, stockLevel: 4 } : entry,
  );
  // The total goes from 6 to 10 and gurney from 0 to 4, which makes one entry with two changes,
  // the total first.
  expect((await put({ ...copy, branchInventory, stk_totalAmount: 10 })).productHistory).toEqual([
    {
      action: "stock-overwrite",
      createdAt: `${NOW}0000`,
      createdBy: "aisyah",
      changes: [
        { attr: "stk_totalAmount", old: "6", new: "10" },
        { attr: "branch_gurney_stock", old: "0", new: "4" },
      ],
    },
  ]);
  // Read before that change, it would undo it, as it would undo a sale.
  const late = await as("owner").PUT(PRODUCTS, { params, body: { ...copy, name: "Late" } });
  expect(late.response.status).toBe(409);
  const unknown = { params: { path: { businessId, productId: "none" } } };
  expect((await as("owner").GET(`${PRODUCTS}/{productId}`, unknown)).response.status).toBe(404);
});

test("a bundle with a top-up in it is refused, and credit is not", async () => {
  const items = [{ type: "Topup" as const, id: "", count: 1, unit_p_amount: 500 }];
  const save = async (type: "bundle" | "credit") =>
    (await as("owner").PUT("/b/{businessId}/packages", { params, body: { packageId: "money", type, items } }))
      .response.status;
  // The same items under the same id, so the type alone makes the difference.
  expect([await save("bundle"), await save("credit")]).toEqual([400, 200]);
});

test.each([
  [0, 403, 403],
  [1, 403, 403],
  [2, 200, 403],
  [3, 200, 204],
] as const)(
  "at level %i everybody reads, a write is answered with %i and a deletion with %i",
  async (level, write, deletion) => {
    const members = shelfOf(platform.store, "members");
    const priya = members.get(businessId, "priya");
    if (!priya) throw new Error("The demo has no cashier");
    // Set on the shelf directly for each row, keeping her other permissions. The cashier signs in
    // as priya.
    members.put(businessId, "priya", { ...priya, permissions: { ...priya.permissions, catalogues: level } });
    const client = as("cashier");
    const one = {
      params: { path: { businessId, serviceId: "trial", productId: "trial", packageId: "trial" } },
    };
    // Three reads, three writes and three deletions, in this order. `Promise.all` returns the
    // answers in the order of the calls, whichever finishes first, and the comparison below relies
    // on it.
    const answers = await Promise.all([
      client.POST("/business/{businessId}/services", { params, body: { businessId } }),
      client.POST(PRODUCTS, { params, body: { businessId } }),
      client.POST("/b/{businessId}/packages", { params, body: { businessId } }),
      client.PUT("/business/{businessId}/services/{serviceId}", { ...one, body: { serviceId: "trial" } }),
      client.PUT(PRODUCTS, { params, body: { productId: "trial" } }),
      client.PUT("/b/{businessId}/packages", { params, body: { packageId: "trial" } }),
      client.DELETE("/business/{businessId}/services/{serviceId}", one),
      client.DELETE(`${PRODUCTS}/{productId}`, one),
      client.DELETE("/b/{businessId}/packages/{packageId}", one),
    ]);
    // Repeats each status for the three kinds of item: level 2 gives three times 200, three times
    // 200 and three times 403.
    expect(answers.map(({ response }) => response.status)).toEqual(
      [200, write, deletion].flatMap((status) => [status, status, status]),
    );
  },
);
