// A search in the 500 discounts of the busy business, and typing in a pattern of 50 rules.
import type { Page } from "playwright";
import type { Bench, Figure } from "./Bench.ts";
import { timeSearch } from "./timeSearch.ts";

export const bench: Bench = async ({ openBusy }) => [
  ...(await searchDiscounts(await openBusy())),
  ...(await typeInRule(await openBusy())),
];

declare global {
  /** The places, from 0, of the rules in which anything was drawn anew. */
  var changedRules: Set<number>;
}

async function searchDiscounts(page: Page): Promise<Figure[]> {
  await page.goto("/catalogues/discounts");
  await page.getByRole("link", { name: "Campaign 1", exact: true }).waitFor();
  // The neighbours of a page are fetched while nobody waits.
  await page.waitForTimeout(2000);
  let requests = 0;
  page.on("request", (request) => {
    if (request.url().includes("/services/promotions")) requests += 1;
  });
  const searchTime = await timeSearch(page, "Campaign 377");
  return [
    ["requests of a search in 500 discounts", requests, 0],
    ["ms from the end of its pause until it showed", searchTime, 50],
  ];
}

async function typeInRule(page: Page): Promise<Figure[]> {
  // Each of these draws every rule again when it arrives.
  const lists = ["/services", "/products", "/packages"].map((list) =>
    page.waitForResponse(
      async (answer) => answer.url().endsWith(list) && !(await answer.json()).pagination?.lastEvaluatedKey,
    ),
  );
  await Promise.all([page.goto("/catalogues/commissionPattern/details/many-rules"), ...lists]);
  await page.getByRole("textbox", { name: "Percentage" }).nth(24).click();
  await page.waitForTimeout(2000);
  await page.evaluate(() => {
    globalThis.changedRules = new Set();
    for (const [place, handle] of document.querySelectorAll("[aria-roledescription='sortable']").entries()) {
      const rule = handle.parentElement?.parentElement ?? handle;
      new MutationObserver(() => changedRules.add(place)).observe(rule, {
        subtree: true,
        attributes: true,
        childList: true,
        characterData: true,
      });
    }
  });
  await page.keyboard.type(".25", { delay: 100 });
  const changed = await page.evaluate(() => [...changedRules]);
  if (!changed.includes(24)) throw new Error("The rule that was typed in did not change");
  return [["other rules of 50 that typing in one drew again", changed.length - 1, 0]];
}
