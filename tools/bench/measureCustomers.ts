// How long the dashboard itself takes between an answer, or a press, and what a person sees of it.
import type { Page } from "playwright";
import type { Bench } from "./Bench.ts";
import { defineUntilDrawn } from "./untilDrawn.ts";

export const bench: Bench = async ({ openBusy }) => {
  const { listUsable, listSearched, profileOpens } = await measureCustomers(await openBusy());
  return [
    ["ms from the answer until the list of 20,000 customers could be used", listUsable, 150],
    ["ms from the answer until it showed what a search had found", listSearched, 50],
    ["ms until the profile of a pressed customer was open", profileOpens, 200],
  ];
};

interface CustomerTimes {
  /** From the answer until the list is drawn and takes presses, in ms. */
  listUsable: number;
  /** The same for what a search has found. */
  listSearched: number;
  /** From the press on a row until the profile says whose it is. */
  profileOpens: number;
}

/** For a page that has been nowhere yet, in the hands of a business with 20,000 customers. */
async function measureCustomers(page: Page): Promise<CustomerTimes> {
  await page.addInitScript(defineUntilDrawn);
  await page.addInitScript(watchList);
  await page.goto("/customers/list");
  const listUsable = await page.evaluate(() => listDrawn);
  // The neighbours of a page are fetched while nobody waits.
  await page.waitForTimeout(2000);
  await page.evaluate(() => {
    const isFound = () => /wong/i.test(document.querySelector("tbody tr")?.textContent ?? "");
    listDrawn = timeSinceAnswer(isFound);
  });
  await page.getByRole("searchbox").fill("wong");
  const listSearched = await page.evaluate(() => listDrawn);
  await page.waitForTimeout(1000);
  return { listUsable, listSearched, profileOpens: await page.evaluate(openProfile) };
}

declare global {
  /** Counts from the end of the last answer with customers. */
  function timeSinceAnswer(isThere: () => boolean): Promise<number>;
  var listDrawn: Promise<number>;
}

function watchList() {
  performance.setResourceTimingBufferSize(5000);
  globalThis.timeSinceAnswer = async (isThere) => {
    const drawn = await untilDrawn(isThere);
    const answers = performance
      .getEntriesByType("resource")
      .filter(({ name }) => name.endsWith("/customers"));
    return drawn - (answers.at(-1) as PerformanceResourceTiming).responseEnd;
  };
  globalThis.listDrawn = timeSinceAnswer(() => document.querySelector("tbody tr") !== null);
}

async function openProfile() {
  const link = document.querySelector<HTMLElement>("tbody tr:nth-child(2) a");
  const start = performance.now();
  link?.click();
  const isOpen = () => document.querySelector("main [aria-level='1']")?.textContent === link?.textContent;
  return (await untilDrawn(isOpen)) - start;
}
