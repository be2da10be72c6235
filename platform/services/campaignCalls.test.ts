/*
 * Takes campaigns through listing, creation and update as a plain member, and checks that the
 * counters in the store survive whatever is sent. The steps build on each other: the campaign
 * created in the middle has to turn up at the end of the second page.
 */
import { afterAll, expect, test } from "vitest";
import type { ListKey } from "../../contracts/lists.ts";
import type { Campaign } from "../../contracts/records/Campaign.ts";
import type { PromotionsService } from "../../contracts/services/PromotionsService.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import type { DemoRole } from "../seed/DEMO_ACCOUNTS.ts";

/**
 * A fixed clock, in seconds; month 6 is July, as `Date.UTC` counts from 0.
 */
const platform = createPlatform({ now: () => Date.UTC(2026, 6, 15, 7) / 1000 });
afterAll(() => platform.close());

const businessId = "seri-melati";
const promotions = (role: DemoRole) => openClient<PromotionsService>(platform, "promotions", role);

/**
 * Without a key it asks for the first page of four, and with the key of the page before for the
 * next.
 */
const listPage = (role: DemoRole, lastEvaluatedKey?: ListKey) =>
  promotions(role).POST("/business/{businessId}/campaign", {
    params: { path: { businessId } },
    body: { businessId, pagination: { pageSize: 4, lastEvaluatedKey } },
  });

const put = (role: DemoRole, campaign: Campaign, operation: "create" | "update") =>
  promotions(role).PUT("/business/{businessId}/campaign/{campaignId}", {
    params: { path: { businessId, campaignId: campaign.campaignId } },
    body: { campaign, operation },
  });

test("every member makes and changes campaigns, the services alone count, and the list comes in pages", async () => {
  expect((await listPage("newcomer")).response.status).toBe(403);
  const first = (await listPage("stylist")).data;
  const [popular] = first?.result ?? [];
  if (!popular) throw new Error("There should be a campaign");

  // The copy carries the counters of the campaign it was made from, yet has to start at 0.
  const copy = { ...popular, campaignId: "create", name: "Copy" };
  const made = (await put("stylist", copy, "create")).data;
  expect(made).toMatchObject({ name: "Copy", totalClicks: 0, totalRevenue: 0 });
  expect(made?.campaignId).not.toBe("create");
  // Sends 0 clicks on purpose: the answer must equal the stored campaign in everything but the
  // name.
  const changed = await put("stylist", { ...popular, name: "Renamed", totalClicks: 0 }, "update");
  expect(changed.data).toEqual({ ...popular, name: "Renamed" });
  // An update of an unknown id is refused and does not create the campaign.
  expect((await put("owner", { ...popular, campaignId: "gone" }, "update")).response.status).toBe(404);

  const rest = (await listPage("stylist", first?.pagination.lastEvaluatedKey)).data;
  expect(rest?.result.at(-1)?.campaignId).toBe(made?.campaignId);
  // No key means that nothing follows, so this page is the last.
  expect(rest?.pagination.lastEvaluatedKey).toBeUndefined();
  expect(first?.result.length).toBe(4);
});
