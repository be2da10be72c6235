// What the register of 6,000 held packages asks for and keeps on the page.
import type { Bench } from "./Bench.ts";

const PAGES = 10;

export const bench: Bench = async ({ openBusy }) => {
  const page = await openBusy();
  let answers = 0;
  page.on("requestfinished", (request) => {
    if (request.url().endsWith("/redeemables/credit")) answers += 1;
  });
  const rows = page.locator("tbody tr");
  /** Some way into the list, where there are rows out of sight at both ends. */
  async function countRows(): Promise<number> {
    await scrollTo(0.3);
    await page.waitForTimeout(500);
    return rows.count();
  }
  const scrollTo = (share: number) =>
    page.locator("table").evaluate((table, part) => {
      const box = table.parentElement?.parentElement;
      box?.scrollTo({ top: Math.round((box.scrollHeight * part) / 50) * 50 });
    }, share);

  await page.goto("/customers/redeemables/packages");
  await rows.first().waitFor();
  await page.waitForTimeout(2000);
  const opening = answers;
  const rowsOfOne = await countRows();
  const end = Date.now() + 120_000;
  while (answers < PAGES) {
    if (Date.now() > end) throw new Error("The register does not load its next pages");
    await scrollTo(1);
    await page.waitForTimeout(200);
  }
  return [
    ["list requests with which the register of 6,000 packages opens", opening, 1],
    ["rows that it holds after ten pages more than after one", (await countRows()) - rowsOfOne, 0],
  ];
};
