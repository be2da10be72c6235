import type { Page } from "playwright";
import { defineUntilDrawn } from "./untilDrawn.ts";

/** The search box waits so long after the last key. */
const PAUSE = 300;

declare global {
  var searchShown: Promise<number>;
}

/** Searches a list page's table, or other `rows`, and answers the milliseconds from the end of the pause until the name stood first. */
export async function timeSearch(page: Page, name: string, rows = "tbody tr"): Promise<number> {
  await page.evaluate(defineUntilDrawn);
  await page.evaluate(
    ({ wanted, selector }) => {
      let typedAt = 0;
      addEventListener(
        "input",
        () => {
          typedAt = performance.now();
        },
        true,
      );
      const isFound = () => document.querySelector(selector)?.textContent?.includes(wanted) === true;
      globalThis.searchShown = untilDrawn(isFound).then((drawn) => drawn - typedAt);
    },
    { wanted: name, selector: rows },
  );
  await page.getByRole("searchbox").fill(name.toLowerCase());
  return (await page.evaluate(() => searchShown)) - PAUSE;
}
