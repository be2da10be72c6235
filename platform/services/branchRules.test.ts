import { afterAll, expect, test } from "vitest";
import type { BusinessService } from "../../contracts/services/BusinessService.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import { DEMO_BUSINESS_ID as businessId } from "../seed/demo/DEMO_BUSINESS.ts";
import { shelfOf } from "../shelfOf.ts";

const platform = createPlatform();
afterAll(() => platform.close());

const owner = openClient<BusinessService>(platform, "business", "owner");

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

test("a deleted branch leaves the members' rows, and the last one stays", async () => {
  const statuses = [];
  for (const branchId of ["gurney", "gurney", "terminal", "bangsar"]) {
    const { response } = await owner.DELETE("/business/{businessId}/branches/{branchId}", {
      params: { path: { businessId, branchId } },
    });
    statuses.push(response.status);
  }
  expect(statuses).toEqual([204, 404, 204, 409]);
  const rows = shelfOf(platform.store, "members")
    .list(businessId)
    .flatMap(({ branches = [] }) => branches);
  expect(new Set(rows.map(({ branchId }) => branchId))).toEqual(new Set(["bangsar"]));
});
