/*
 * Runs the campaigns hook inside a test business and checks what it saves, how it orders its list
 * and which options it offers. Each test starts from a cleared device and a new sign-in, then
 * opens the hook and waits for its first read.
 */
import { beforeEach, expect, test } from "vitest";
import type { Campaign } from "../../../contracts/records/Campaign.ts";
import { causeFault, liftFaults } from "../../testing/causeFault.ts";
import { readInBusiness } from "../../testing/readInBusiness.tsx";
import { clearDevice, SALON, signIn } from "../../testing/sessionTestTools.tsx";
import { callListCampaigns } from "./campaignCalls.ts";
import { useCampaigns } from "./useCampaigns.ts";

beforeEach(async () => {
  await clearDevice();
  await signIn("hafiz");
});

/**
 * Waits for "finished", because a count or a list taken earlier would be no baseline to compare
 * with.
 */
async function open() {
  const page = await readInBusiness(useCampaigns, { businessId: SALON });
  await expect.poll(() => page.current.optionStatus).toBe("finished");
  return page;
}

const NEW: Campaign = {
  campaignId: "create",
  businessId: SALON,
  name: "april",
  platform: "other",
  isActive: false,
  totalClicks: 0,
  totalConversions: 0,
  totalRevenue: 0,
};

test("a saved campaign goes to the end of the list, and a new one is never made twice", async () => {
  const page = await open();
  const before = page.current.allCount;
  // One PUT for the new campaign is disturbed, so the save has to get past it. The service's own
  // list is counted afterwards and must have grown by one, not by two.
  await causeFault({ method: "PUT", path: "/campaign/create", kind: "cut", times: 1 });
  const made = await page.current.updateSingleCampaign(NEW);
  await expect.poll(() => page.current.campaigns?.at(-1)).toEqual(made);
  expect(made.campaignId).not.toBe("create");
  expect(await callListCampaigns({ businessId: SALON })).toHaveLength(before + 1);

  const [first] = page.current.campaigns ?? [];
  // The edit carries totalClicks 0, yet the listed campaign must keep the clicks it had: a form's
  // old count may not overwrite them. The rename also moves it to the end.
  await page.current.updateSingleCampaign({ ...(first ?? made), name: "Zebra", totalClicks: 0 });
  await expect.poll(() => page.current.campaigns?.at(-1)?.name).toBe("Zebra");
  expect(page.current.allCount).toBe(before + 1);
  expect(page.current.campaigns?.at(-1)?.totalClicks).toBe(first?.totalClicks);
  await liftFaults();
});

test("options stand in the order of the language, and those of inactive campaigns cannot be chosen", async () => {
  const page = await open();
  // Index 0 alone is inactive, so "beta" becomes the disabled option. The nameless one is c2 and
  // is labelled "-".
  const campaigns = ["beta", "Alpha", "", "charlie"].map((name, at) => ({
    ...NEW,
    campaignId: `c${at}`,
    name,
    isActive: at > 0,
  }));
  page.current.setCampaigns(campaigns);
  await expect
    .poll(() => page.current.getCampaignOptions().map(({ label, isDisabled }) => [label, isDisabled]))
    .toEqual([
      ["-", false],
      ["Alpha", false],
      ["beta", true],
      ["charlie", false],
    ]);
  // The result follows the order of the ids asked for, not that of the list, and the unknown
  // "gone" is left out.
  expect(page.current.getCampaignsByIds(["c3", "gone", "c1"]).map(({ name }) => name)).toEqual([
    "charlie",
    "Alpha",
  ]);
});
