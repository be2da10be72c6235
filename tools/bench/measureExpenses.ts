// What a branch with 20,000 expenses asks for, keeps on the page and writes into a file.
import { readFileSync } from "node:fs";
import type { Page } from "playwright";
import type { Bench, Figure } from "./Bench.ts";

/**
 * The list arrives 100 rows at a time, so ten pages are 1,000 rows; the same number bounds the
 * requests after deleting.
 */
const PAGES = 10;
const DELETED = 50;

/**
 * Both steps drive the same page, so the first has to end before the second starts; the awaits in
 * the array see to that order.
 */
export const bench: Bench = async ({ openBusy }) => {
  const page = await openBusy();
  return [await compareTotals(page), ...(await measureList(page))];
};

async function compareTotals(page: Page): Promise<Figure> {
  // Whole cents compare exactly: "RM 123.45" becomes 12345. A text without such an amount, or with
  // a thousands separator in it, gives NaN.
  const readCents = (text: string) => Number(/RM (\d+\.\d\d)/.exec(text)?.[1]?.replace(".", ""));
  await page.goto("/expenses/overview");
  const card = page.getByRole("link", { name: /Supplies RM .* expenses/ });
  const onCard = readCents(await card.innerText());
  await card.click();
  await page.getByText("Total Expenses").waitFor();
  const onPage = readCents(await page.getByText(/^RM /).first().innerText());
  return ["cents between the total of a category of 350 expenses and its card", Math.abs(onPage - onCard), 0];
}

async function measureList(page: Page): Promise<Figure[]> {
  // Counted from before the page is opened, so that the very first request is included; set back
  // to 0 just before the deletion is confirmed.
  let requests = 0;
  page.on("request", (request) => {
    if (request.method() === "POST" && request.url().endsWith("/expenses")) requests += 1;
  });
  const rows = page.locator("tbody tr");
  // The box that scrolls is two elements above the table. A share of 1 asks for more than is
  // possible, and the browser stops at the end.
  const scrollTo = (share: number) =>
    page.locator("table").evaluate((table, part) => {
      const box = table.parentElement?.parentElement;
      box?.scrollTo({ top: box.scrollHeight * part });
    }, share);
  async function choose(name: string) {
    await page.getByRole("button", { name: "More", exact: true }).click();
    await page.getByRole("menuitem", { name }).click();
  }

  await page.goto("/expenses/list");
  await page.getByText(/^\(100 \//).waitFor();
  await page.waitForTimeout(2000);
  // Both are taken down now, because scrolling adds requests and rows.
  const [opening, rowsOfOne] = [requests, await rows.count()];
  const total = Number(/\/ (\d+)/.exec(await page.getByText(/^\(100 \//).innerText())?.[1]);
  // The first page is there already. Each round waits for its own count, from "(200 /" to "(1000
  // /", before it scrolls again.
  for (let loaded = 2; loaded <= PAGES; loaded += 1) {
    await scrollTo(1);
    await page.getByText(`(${loaded * 100} /`).waitFor();
  }
  await scrollTo(0.3);
  await page.waitForTimeout(500);
  const rowsOfTen = await rows.count();

  // The waiting starts before the press, or a quick download could be missed.
  const downloading = page.waitForEvent("download", { timeout: 120_000 });
  await choose("Download all");
  // One line less for the headings, with the newline at the end trimmed away: 20,001 lines are
  // 20,000 expenses.
  const written =
    readFileSync(await (await downloading).path(), "utf8")
      .trim()
      .split("\n").length - 1;

  // Far from this month, whose category is compared above.
  await scrollTo(0.9);
  await page.waitForTimeout(500);
  // A ticked row no longer matches the unchecked filter, so the first match is a new row each
  // time.
  for (let ticked = 0; ticked < DELETED; ticked += 1) {
    // A click would scroll within its own frame, and miss the row that this brings.
    await rows.getByRole("checkbox", { checked: false }).first().press("Space");
  }
  await choose("Delete");
  requests = 0;
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  // With 20,000 expenses at first, this waits for "/ 19950)".
  await page.getByText(`/ ${total - DELETED})`).waitFor({ timeout: 120_000 });
  return [
    ["list requests with which the expenses open", opening, 1],
    ["rows of expenses on the page", rowsOfOne, 59],
    ["rows of expenses on the page with 1,000 loaded", rowsOfTen, 59],
    [`rows that "Download all" leaves out of ${total} expenses`, Math.abs(total - written), 0],
    ["list requests after deleting 50 expenses with ten pages loaded", requests, PAGES],
  ];
}
