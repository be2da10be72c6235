import type { Page } from "playwright";
import { defineUntilDrawn } from "./untilDrawn.ts";

/** The search box waits so long after the last key. */
const PAUSE = 300;

declare global {
  var searchShown: Promise<number>;
}

/** Searches a list page's table, and answers the milliseconds from the end of the pause until the name stood first. */
export async function timeSearch(page: Page, name: string): Promise<number> {
  await page.evaluate(defineUntilDrawn);
  await page.evaluate((wanted) => {
    let typedAt = 0;
    addEventListener(
      "input",
      () => {
        typedAt = performance.now();
      },
      true,
    );
    const isFound = () => document.querySelector("tbody tr")?.textContent?.includes(wanted) === true;
    globalThis.searchShown = untilDrawn(isFound).then((drawn) => drawn - typedAt);
  }, name);
  await page.getByRole("searchbox").fill(name.toLowerCase());
  return (await page.evaluate(() => searchShown)) - PAUSE;
}
