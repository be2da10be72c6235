// The busy business's 1,000 campaigns in their list, and its 300 discounted services in the mini-site's builder.
import type { Page } from "playwright";
import type { Bench, Figure } from "./Bench.ts";
import { timeSearch } from "./timeSearch.ts";

/**
 * Two separate pages are used one after the other, the first for searching the list and the second
 * for the builder. Both count the rows in the document, to show that long lists are mounted only
 * in part.
 */
export const bench: Bench = async ({ openBusy }) => [
  ...(await searchCampaigns(await openBusy())),
  ...(await choosePromotions(await openBusy())),
];

async function searchCampaigns(page: Page): Promise<Figure[]> {
  await page.goto("/marketing/campaign");
  await page.getByRole("link", { name: "Campaign 1", exact: true }).waitFor();
  // The neighbours of a page are fetched while nobody waits.
  await page.waitForTimeout(2000);
  const rows = await page.locator("tbody tr").count();
  let requests = 0;
  // Listens only after the pause, so that neither opening the list nor fetching ahead counts
  // towards the search.
  page.on("request", (request) => {
    if (request.url().includes("/services/")) requests += 1;
  });
  const searchTime = await timeSearch(page, "Campaign 777");
  return [
    ["rows mounted of 1,000 campaigns", rows, 59],
    ["requests of a search among them", requests, 0],
    ["ms from the end of its pause until it showed", searchTime, 100],
  ];
}

async function choosePromotions(page: Page): Promise<Figure[]> {
  await page.goto("/settings/miniprogram/customisation?panelId=promotional-section");
  const services = page.getByRole("region", { name: "Promotional Section" }).locator("[data-index]");
  // Counting does not wait by itself, so the fourth row has to be there first.
  await services.nth(3).waitFor();
  return [["rows mounted of 300 services that can be promoted", await services.count(), 59]];
}
