/*
 * Drives the campaign pages in a real browser, from the list to the form, and reads the results
 * back through the service call as well as from the screen. Every test begins on a cleared device
 * with the same user signed in. Failures are staged by refusing a chosen method and path, and the
 * tests then check what the user still sees and keeps.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { causeFault } from "../../../testing/causeFault.ts";
import { button, openSettings, textbox } from "../../../testing/openSettings.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { callListCampaigns } from "../../records/campaignCalls.ts";
import { CampaignLinkDetailsPage } from "./CampaignLinkDetailsPage.tsx";
import { CampaignLinksPage } from "./CampaignLinksPage.tsx";

const SITE = "https://serimelati.book.orvella.example";

/**
 * An empty address opens the list. Creating and editing are routed to the same component, told
 * apart by the address.
 */
const open = (address: string) =>
  openSettings(`/marketing/campaign${address}`, {
    "/marketing/campaign": CampaignLinksPage,
    "/marketing/campaign/create": CampaignLinkDetailsPage,
    "/marketing/campaign/details/:id": CampaignLinkDetailsPage,
  });

/**
 * Returns every match and not just the first, so a comparison with a list of one also shows that
 * no duplicate was made.
 */
const findNamed = async (name: string) =>
  (await callListCampaigns({ businessId: SALON })).filter((campaign) => campaign.name === name);

async function choose(select: RegExp, option: string) {
  await page.getByRole("button", { name: select }).click();
  await page.getByRole("option", { name: option }).click();
}

// The window size is set before anything is opened, so each test lays its page out at 1280 by 900.
beforeEach(async () => {
  await page.viewport(1280, 900);
  await clearDevice();
  await signIn("hafiz");
});

test("a stylist makes a campaign, whose link is tagged with it, a branch and a platform", async () => {
  const { save, router } = await open("/create");
  await textbox("Campaign name").fill("Flyers");
  await save("Campaign saved");
  const [made] = await findNamed("Flyers");
  // Compares the listed keys alone. The window of 28 was not typed in by the test: it comes from
  // the blank campaign.
  expect(made).toMatchObject({
    platform: "other",
    isActive: true,
    tags: [],
    platformConfig: { metaAccessToken: "", metaAttributionWindow: 28 },
  });
  // Saving moves from the create address to the details of the new id.
  expect(router.state.location.pathname).toBe(`/marketing/campaign/details/${made?.campaignId}`);

  await choose(/Branch/, "Bangsar");
  await choose(/Platform/, "Google");
  // Compared as text, so the order of the parameters counts: branch, campaign, then source.
  const link = `${SITE}?branch=bangsar&campaign=${made?.campaignId}&utm_source=google`;
  await expect.element(page.getByRole("link", { name: link })).toHaveAttribute("href", link);

  const copy = vi.spyOn(navigator.clipboard, "writeText").mockRejectedValueOnce(new Error("Not allowed"));
  await button("Copy link").click();
  await expect.element(page.getByText(/Could not copy/)).toBeVisible();
  // A "once" answer serves a single call. Without this second one, the next press would reach the
  // real clipboard.
  copy.mockResolvedValueOnce();
  await button("Copy link").click();
  await expect.element(page.getByText("Link copied")).toBeVisible();
  expect(copy).toHaveBeenLastCalledWith(link);
});

test("an edit changes what was edited alone, and a refused one says so and keeps the text", async () => {
  const { save, listToasts } = await open("/details/balayage-reels");
  await textbox("Notes").fill("New photos");
  // Refused a single time, so that the second save further down goes through.
  await causeFault({ method: "PUT", path: "/campaign/", kind: "refuse", status: 409, times: 1 });
  await button("Save").click();
  await expect.poll(listToasts).toEqual(["Campaign: saving failed"]);
  await expect.element(textbox("Notes")).toHaveValue("New photos");

  // Read after the refused save and before the good one. The comparison below then proves that
  // notes and isActive changed and the rest stayed as it was.
  const [before] = await findNamed("Balayage reels");
  await page.getByRole("button", { name: "Inactive" }).click();
  await save("Campaign saved");
  expect(await findNamed("Balayage reels")).toEqual([{ ...before, notes: "New photos", isActive: false }]);
});

test("an address without a campaign shows no form that would make one", async () => {
  // The refused POST is the page's reading of campaigns, not a saving. The first attempt ends in
  // "Try again", and the second gets through and finds no such campaign.
  await causeFault({ method: "POST", path: "/campaign", kind: "refuse", status: 409, times: 1 });
  await open("/details/gone");
  await expect.element(button("Try again")).toBeVisible();
  // Checked once "Try again" is visible, since a page that has not rendered yet would have no Save
  // button either.
  expect(button("Save").query()).toBeNull();
  await button("Try again").click();
  await expect.element(page.getByText(/Campaign.+not found/i)).toBeVisible();
  expect(button("Save").query()).toBeNull();
});

test("a search finds notes that no column shows, and a refused deletion leaves its campaign ticked", async () => {
  await open("");
  // The filter on links keeps rows with a campaign and leaves out a header row.
  const rows = page.getByRole("row").filter({ has: page.getByRole("link") });
  await expect.poll(() => rows.elements().length).toBeGreaterThan(5);
  await page.getByRole("searchbox").fill("KAK ROS");
  await expect.poll(() => rows.elements().length).toBe(1);
  await page.getByRole("searchbox").fill("");
  await expect.poll(() => rows.elements().length).toBeGreaterThan(5);

  for (const name of ["We miss you", "Birthday text"]) {
    await rows.filter({ hasText: name }).getByRole("checkbox").click();
  }
  // One of the two ticked campaigns is refused, with no limit on the number of times. The other
  // must still go.
  await causeFault({ method: "DELETE", path: "/campaign/win-back", kind: "refuse", status: 409 });
  await button("More").click();
  await page.getByRole("menuitem", { name: "Delete" }).click();
  await expect.element(page.getByRole("dialog").getByText(/We miss you, Birthday text/)).toBeVisible();
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  // Waiting for the deleted row to vanish comes first, so the tick is checked after the deletion
  // has had its effect.
  await expect.poll(() => rows.filter({ hasText: "Birthday text" }).query()).toBeNull();
  await expect.element(rows.filter({ hasText: "We miss you" }).getByRole("checkbox")).toBeChecked();
});
