// What the overview of a busy month asks for, whether its figures are those of the records, and how adding up scales.
import type { Page } from "playwright";
import type { ListAnswer, ListRequest } from "../../contracts/lists.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import { dayOf, SEED_TIME_ZONE } from "../../platform/seed/localTime.ts";
import { extractReportData } from "../../src/payments/records/extractReportData.ts";
import type { Bench } from "./Bench.ts";
import { createYearOfSales } from "./createYearOfSales.ts";

/**
 * Adds up today's payments from the very answers that the page received, and holds the sum against
 * the two figures it shows. The scaling is timed here, outside the browser, on payments made for
 * it.
 */
export const bench: Bench = async ({ openBusy }) => {
  const page = await openBusy();
  const asked: ListRequest[] = [];
  const answers: Promise<ListAnswer<Payment>>[] = [];
  let early = 0;
  page.on("response", (response) => {
    if (/\.ttf$|renderPdf/.test(response.url())) early += 1;
    if (!response.url().endsWith("/payments")) return;
    asked.push(response.request().postDataJSON());
    answers.push(response.json());
  });
  await page.goto("/transactions/overview");
  const shown = [await readCents(page, "Net sales today"), await readCents(page, "Total collection today")];
  // The figures may stand before the last page of the month has come; the count of requests needs
  // them all.
  await page.waitForTimeout(2000);
  const month = (await Promise.all(answers)).flatMap(({ result }) => result);
  // Times are in seconds, hence the division. A payment without one falls on a day in 1970 and is
  // left out.
  const isToday = ({ createdAt = 0 }: Payment) => dayOf(createdAt) === dayOf(Date.now() / 1000);
  // The busy business sells for money alone, so its sales and its collection are what its lines add up to.
  const lines = month.filter(isToday).flatMap(({ payments = [] }) => payments);
  // Each line is rounded before it is added, because 19.99 * 100 is 1998.9999999999998 and such
  // remainders would pile up over a day.
  const cents = lines.reduce((sum, { total = 0 }) => sum + Math.round(total * 100), 0);
  // Opens the details of a payment, so that the files they fetch are counted in early as well.
  await page.locator("tbody tr a").first().click();
  await readCents(page, "Total tax");
  await page.waitForTimeout(1000);

  // A request without a lastEvaluatedKey starts from the beginning, so the number of these is the
  // number of times the month is read.
  return [
    [
      "times that the overview reads the month",
      asked.filter(({ pagination }) => !pagination?.lastEvaluatedKey).length,
      1,
    ],
    [
      "of its pages that are not asked for with 200 rows",
      asked.filter(({ pagination }) => pagination?.pageSize !== 200).length,
      0,
    ],
    [
      "cents by which today's figures miss the records",
      Math.max(...shown.map((sum) => Math.abs(sum - cents))),
      0,
    ],
    ["files of the PDF maker and fonts that overview and details fetched", early, 0],
    ["times as long to add up 50,000 payments as 5,000", timeAddingUp(50_000) / timeAddingUp(5_000), 15],
  ];
};

/**
 * Finds the amount two elements above its label and drops all but the digits, so "RM 1,234.50"
 * becomes 123450. This gives cents only for amounts with two decimals.
 */
async function readCents(page: Page, label: string): Promise<number> {
  const text = await page.getByText(label, { exact: true }).locator("../..").getByText("RM ").textContent();
  return Number(text?.replace(/\D/g, ""));
}

/** A year of them, in ms; the best of five. */
function timeAddingUp(count: number): number {
  // Made before the clock starts, so only the adding up is timed. Ten times the payments should
  // take about ten times as long if the work grows in step with them.
  const payments = createYearOfSales(count);
  const times = Array.from({ length: 5 }, () => {
    const start = performance.now();
    extractReportData(payments, SEED_TIME_ZONE);
    return performance.now() - start;
  });
  return Math.min(...times);
}
