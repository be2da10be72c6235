// What the list of 50,000 payments asks for and keeps on the page, and how soon it can be used.
import type { Bench } from "./Bench.ts";
import { defineUntilDrawn } from "./untilDrawn.ts";

const PAGES = 20;

/**
 * The time until the list can be used is taken by a script inside the page; the requests are
 * counted out here, from before the page is opened.
 */
export const bench: Bench = async ({ openBusy }) => {
  const page = await openBusy();
  let answers = 0;
  let early = 0;
  page.on("requestfinished", (request) => {
    if (request.method() === "POST" && request.url().endsWith("/payments")) answers += 1;
    if (/\.ttf$|renderPdf|EInvoiceCustomerDetailsForm/.test(request.url())) early += 1;
  });
  await page.addInitScript(defineUntilDrawn);
  // Runs in the new document before the page's own scripts, so the first drawing cannot be missed.
  await page.addInitScript(watchPayments);
  await page.goto("/transactions/payments");
  const usable = await page.evaluate(() => paymentsDrawn);
  await page.waitForTimeout(2000);
  // Copied after two quiet seconds, in which any further request of the opening would have been
  // answered, and before scrolling adds more.
  const opening = answers;

  const end = Date.now() + 120_000;
  // Scrolls to the end again and again, since each new page moves the end further down. After two
  // minutes it gives up rather than run forever.
  while (answers < PAGES) {
    if (Date.now() > end) throw new Error("The list does not load its next pages");
    await page.locator("table").evaluate(scrollTo, 1);
    await page.waitForTimeout(200);
  }
  await page.locator("table").evaluate(scrollTo, 0.5);
  await page.waitForTimeout(500);
  return [
    ["requests for payments with which their list opens", opening, 1],
    ["ms from the answer until the list of payments could be used", usable, 200],
    ["rows that it mounts with 2,000 loaded", await page.locator("tbody tr").count(), 59],
    ["files of the PDF maker, fonts and code tables that it fetched", early, 0],
  ];
};

declare global {
  var paymentsDrawn: Promise<number>;
}

function watchPayments() {
  // Browsers keep 250 entries by default and drop later ones, among which the answer looked for
  // below could be.
  performance.setResourceTimingBufferSize(5000);
  globalThis.paymentsDrawn = untilDrawn(() => document.querySelector("tbody tr a") !== null).then((drawn) => {
    // The first answer is the one that the list was waiting for. Both times are on the page's own
    // clock: drawn at 1,800 and answered at 1,650 gives 150 ms.
    const answer = performance.getEntriesByType("resource").find(({ name }) => name.endsWith("/payments"));
    return drawn - (answer as PerformanceResourceTiming).responseEnd;
  });
}

function scrollTo(table: Element, share: number) {
  const box = table.parentElement?.parentElement;
  box?.scrollTo({ top: box.scrollHeight * share });
}
