/*
 * Checks the permission level for the catalogue against the twelve calls on discounts, vouchers,
 * reward programmes and commission patterns. Each row gives one member a level, sends all calls as
 * that member and compares the outcomes by position.
 */
import { afterAll, expect, test } from "vitest";
import type { CatalogueService } from "../../contracts/services/CatalogueService.ts";
import type { PromotionsService } from "../../contracts/services/PromotionsService.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import { shelfOf } from "../shelfOf.ts";
import { found } from "./found.ts";

const platform = createPlatform();
afterAll(() => platform.close());
const businessId = "seri-melati";

// Each row holds the level, then the outcome of a write and of a deletion. Writing starts at 2 and
// deleting at 3; reading is no column because it is expected to work even at 0.
test.each([
  [0, 403, 403],
  [1, 403, 403],
  [2, "done", 403],
  [3, "done", "done"],
] as const)(
  "at level %i discounts, vouchers, programmes and patterns are read; a write is %s and a deletion %s",
  async (catalogues, write, deletion) => {
    const members = shelfOf(platform.store, "members");
    // The other permissions are dropped, so the level under test is the only one the member has.
    members.put(businessId, "priya", {
      ...found(members.get(businessId, "priya")),
      permissions: { catalogues },
    });
    const offers = openClient<PromotionsService>(platform, "promotions", "cashier");
    const rules = openClient<CatalogueService>(platform, "catalogue", "cashier");
    const ids = {
      businessId,
      discountId: "trial",
      voucherId: "trial",
      programId: "trial",
      patternId: "trial",
    };
    // One path and body carry the ids of all four kinds, and each endpoint takes the one it needs.
    const call = { params: { path: ids }, body: { ...ids, name: "Trial", type: "bundle" } } as const;
    // The order matters: four reads, four writes, four deletions, each group across all four
    // kinds.
    const answers = await Promise.all([
      offers.POST("/business/{businessId}/discounts", call),
      offers.POST("/business/{businessId}/vouchers", call),
      rules.POST("/b/{businessId}/rewardprograms", call),
      rules.POST("/b/{businessId}/commission/patterns", call),
      offers.PUT("/business/{businessId}/discounts/{discountId}", call),
      offers.PUT("/business/{businessId}/vouchers/{voucherId}", call),
      rules.PUT("/b/{businessId}/rewardprograms", call),
      rules.PUT("/b/{businessId}/commission/patterns", call),
      offers.DELETE("/business/{businessId}/discounts/{discountId}", { params: call.params }),
      offers.DELETE("/business/{businessId}/vouchers/{voucherId}", { params: call.params }),
      rules.DELETE("/b/{businessId}/rewardprograms", call),
      rules.DELETE("/b/{businessId}/commission/patterns/{patternId}", { params: call.params }),
    ]);
    // Every outcome is repeated four times to line up with the groups. At level 2 that gives eight
    // times "done" and then four times 403.
    expect(answers.map(({ response }) => (response.ok ? "done" : response.status))).toEqual(
      ["done", write, deletion].flatMap((outcome) => [outcome, outcome, outcome, outcome]),
    );
  },
);
