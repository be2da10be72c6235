// What a month of commissions asks of the busy business, and whether large snapshots and long PDFs leave room to work.
import type { Page } from "playwright";
import { SEED_TIME_ZONE } from "../../platform/seed/localTime.ts";
import { buildCommissionsByCatalogueItem } from "../../src/reports/records/commissions/buildCommissionsByCatalogueItem.ts";
import { buildCommissionsByMember } from "../../src/reports/records/commissions/buildCommissionsByMember.ts";
import { buildCommissionsByPayment } from "../../src/reports/records/commissions/buildCommissionsByPayment.ts";
import type { Bench, Figure } from "./Bench.ts";
import { createYearOfSales } from "./createYearOfSales.ts";
import { defineUntilDrawn } from "./untilDrawn.ts";

/**
 * Reads a month's commissions through the report page, times the builders of the three views
 * directly in this process, and uses two further pages for snapshots. The month is followed by the
 * requests it sends, while the snapshot and the printing are timed inside the browser by waiting
 * for the table to appear or go. The awaits in the list run one after another, so the parts do not
 * compete for the processor.
 */
export const bench: Bench = async ({ openBusy }) => [
  ...(await measureMonth(await openBusy())),
  [
    "times as long to add up the commissions of 50,000 payments as of 5,000",
    timeBuilders(50_000) / timeBuilders(5_000),
    15,
  ],
  await measureSnapshot(await openBusy()),
  await measurePrinting(await openBusy()),
];

async function measureMonth(page: Page): Promise<Figure[]> {
  const asked: { pagination?: { lastEvaluatedKey?: unknown } }[] = [];
  // Keeps the bodies and not just a count, because the key inside tells a new reading from a
  // further page of one under way.
  page.on("request", (request) => {
    if (request.method() === "POST" && request.url().endsWith("/payments"))
      asked.push(request.postDataJSON());
  });
  // Wants an amount that begins with a digit from 1 to 9, so sums that still stand at zero do not
  // pass for the finished report.
  const sums = page.locator("[data-figures]").filter({ hasText: /RM [1-9]/ });
  await page.goto("/reports/memberCommission");
  await page.getByText("Day", { exact: true }).click();
  await page.getByRole("option", { name: "Range" }).click();
  await page.getByRole("button", { name: /Select date range/ }).click();
  await page.getByText("Relative range", { exact: true }).click();
  // What it begins with is read as well.
  await page.waitForLoadState("networkidle");
  // Empties the array in place, since the listener goes on pushing into this same one.
  asked.length = 0;
  await page.getByRole("option", { name: "Last month" }).click();
  await page.keyboard.press("Escape");
  await page.waitForResponse((response) => response.url().endsWith("/payments"));
  await sums.waitFor({ timeout: 60_000 });
  const pages = asked.length;
  // A request without a key starts a reading from the beginning. Three requests of which two carry
  // a key are one reading in three pages.
  const readings = asked.filter(({ pagination }) => !pagination?.lastEvaluatedKey).length;

  await page.getByText("by payment", { exact: true }).click();
  await page.locator("tbody tr").first().waitFor();
  await page.waitForTimeout(1000);
  const rows = await page.locator("tbody tr").count();
  await page.getByText("Filter by members").click();
  await page.getByRole("option").first().click();
  await page.keyboard.press("Escape");
  await page.getByText("by catalogue items", { exact: true }).click();
  await page.waitForTimeout(1000);
  return [
    ["times that a month's payments are read for its commissions", readings, 1],
    ["further requests for two other tabs and a filter", asked.length - pages, 0],
    ["rows on the page of a month's payments", rows, 59],
  ];
}

/** All three views of a year's payments, in ms; the best of five. */
function timeBuilders(count: number): number {
  // Made before the clock starts, so that only adding up is timed.
  const payments = createYearOfSales(count);
  const times = Array.from({ length: 5 }, () => {
    const start = performance.now();
    buildCommissionsByPayment({ payments, timeZone: SEED_TIME_ZONE });
    buildCommissionsByMember({ payments });
    buildCommissionsByCatalogueItem({ payments });
    return performance.now() - start;
  });
  return Math.min(...times);
}

async function openSnapshot(page: Page, address: string): Promise<void> {
  // Must precede the navigation, or untilDrawn would be missing in the page.
  await page.addInitScript(defineUntilDrawn);
  await page.goto(address);
  await page.getByRole("button", { name: "Choose data Snapshot" }).click();
}

async function measureSnapshot(page: Page): Promise<Figure> {
  await openSnapshot(page, "/reports/customers/financialSnapshots");
  // Not awaited yet: the watch is set going before the click, so that the first row is not noticed
  // late.
  const drawn = page.evaluate(() => untilDrawn(() => document.querySelector("tbody tr") !== null));
  await page.getByRole("option").first().click();
  const shownAt = await drawn;
  // Both times count from the start of the same page, so they can be subtracted. The pattern wants
  // something after the slash, which leaves out a list address ending there, and the latest answer
  // is taken.
  const answeredAt = await page.evaluate(() =>
    Math.max(
      ...performance
        .getEntriesByType("resource")
        .filter(({ name }) => /\/snapshots\/./.test(name))
        .map((entry) => (entry as PerformanceResourceTiming).responseEnd),
    ),
  );
  return ["ms from the answer until a snapshot of 20,000 customers can be used", shownAt - answeredAt, 1000];
}

/** Half of the presses while the file is made are answered sooner. */
async function measurePrinting(page: Page): Promise<Figure> {
  await openSnapshot(page, "/reports/products/stock");
  await page.getByRole("option").first().click();
  await page.locator("tbody tr").first().waitFor();
  let isMade = false;
  // Listens before the button is pressed, so that a file made quickly is not missed.
  page.once("download", () => {
    isMade = true;
  });
  await page.getByRole("button", { name: "Download PDF" }).click();
  const times: number[] = [];
  // Ends with the download or after 20 presses, whichever comes first.
  while (!isMade && times.length < 20) {
    // The names alternate so that each press changes what is shown. Pressing the same one twice
    // would find its result already there.
    const name = times.length % 2 === 0 ? "Line" : "Table";
    times.push(await page.evaluate(pressTab, name));
    await page.waitForTimeout(150);
  }
  // Too few presses would give a median that says nothing about the time in which the file is
  // made.
  if (times.length < 3) throw new Error("The PDF was made before anything could be pressed");
  const middle =
    times.sort((one, other) => one - other)[Math.floor(times.length / 2)] ?? Number.POSITIVE_INFINITY;
  return ["ms for a press while a PDF of 1,000 rows is made", middle, 200];
}

async function pressTab(name: string): Promise<number> {
  const tab = [...document.querySelectorAll<HTMLElement>("main button, main [role=tab], main label")].find(
    ({ textContent }) => textContent === name,
  );
  const start = performance.now();
  tab?.click();
  // "Line" is done when the table has gone, and "Table" when it is back: the two comparisons must
  // agree.
  const end = await untilDrawn(() => (document.querySelector("tbody") === null) === (name === "Line"));
  return end - start;
}
