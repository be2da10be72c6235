// The 1,000 products and services of the busy business: reading, searching, opening one, and choosing among them.
import type { Page } from "playwright";
import type { Bench, Figure } from "./Bench.ts";
import { timeSearch } from "./timeSearch.ts";

/**
 * One page goes through the product list from opening to a single product, and a second opens the
 * choice of services in a package. A single counter runs through the first page, and its value at
 * two moments separates the requests for loading from those caused by working in the list.
 */
export const bench: Bench = async ({ openBusy }) => [
  ...(await workInProducts(await openBusy())),
  ...(await chooseService(await openBusy())),
];

async function workInProducts(page: Page): Promise<Figure[]> {
  let requests = 0;
  page.on("request", (request) => {
    if (/\/services\/catalogue.*\/products/.test(request.url())) requests += 1;
  });
  await page.goto("/catalogues/products");
  await page.getByText("(1000)").waitFor();
  // Read as soon as the total shows. Requests during the pause below therefore count as further
  // ones, which should be none.
  const pages = requests;
  // The neighbours of a page are fetched while nobody waits.
  await page.waitForTimeout(2000);
  const rows = await page.locator("tbody tr").count();

  await page.getByRole("button", { name: "Show filters" }).click();
  await page.getByRole("button", { name: "Add filter" }).click();
  await page.getByRole("option", { name: "Status" }).click();
  await page.getByRole("option", { name: "Active", exact: true }).click();
  await page.getByRole("columnheader", { name: "Price" }).getByRole("button").first().click();
  await page.getByRole("menuitem", { name: /descending/i }).click();
  await page.getByRole("button", { name: /card/i }).click();
  await page.locator("li[aria-posinset]").first().waitFor();
  const cards = await page.locator("li[aria-posinset]").count();
  await page.getByRole("button", { name: /table/i }).click();
  const searchTime = await timeSearch(page, "Product 777");
  // Taken before a product is opened, since the requests of its own page could match the pattern
  // too.
  const further = requests - pages;

  // No answer ever comes, so whatever shows is the list's.
  await page.route("**/services/catalogue/**", () => undefined);
  // The heading can appear only from what the list already holds, so this wait fails if opening a
  // product depends on an answer.
  await page.getByRole("link", { name: "Product 777", exact: true }).click();
  await page.getByRole("heading", { name: "Product 777" }).waitFor();
  return [
    ["requests for 1,000 products", pages, 5],
    ["rows mounted of them", rows, 40],
    ["cards mounted of them", cards, 40],
    ["requests of filtering, sorting and searching", further, 0],
    ["ms from the end of a search's pause until it showed", searchTime, 100],
  ];
}

async function chooseService(page: Page): Promise<Figure[]> {
  await page.goto("/catalogues/packages/details/package-1");
  // The twentieth of the buttons whose names end in "Item", so the package needs at least that
  // many.
  await page.getByRole("button", { name: /Item$/ }).nth(19).click();
  await page.getByRole("option").nth(3).waitFor();
  return [
    ["options mounted of 1,000 services in a package's row", await page.getByRole("option").count(), 40],
  ];
}
