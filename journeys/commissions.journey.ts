// A month's commissions, by which the owner pays wages: one total wherever it is read.
import Papa from "papaparse";
import type { Page } from "playwright";
import { BANGSAR, DEMO_BUSINESS_ID as businessId } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { dateOf, dayOf, timeOn } from "../platform/seed/localTime.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { choose, download, printReport } from "./fileSteps.ts";
import { expect, journey } from "./journey.ts";

journey.override("visit", { as: "owner", timeZone: "America/Los_Angeles" });

/**
 * Compares money as whole cents, since 100 * 1.15 gives 114.99999999999999 before rounding. "RM
 * 1,234.50" becomes 123450, and a text without digits, such as a missing total, becomes 0.
 */
const toCents = (amount: unknown) => Math.round(100 * Number(String(amount).replace(/[^\d.-]/g, "")));

/**
 * Takes the rows as they are at that moment, without waiting for more.
 */
async function readTable(page: Page): Promise<string[][]> {
  const rows = await page.locator("main tbody tr").all();
  return Promise.all(rows.map((row) => row.locator("td").allInnerTexts()));
}

journey(
  "a month has one total commission on the screen, on paper and in the records",
  async ({ page, dashboard }) => {
    const { store, now } = dashboard.platform;
    const today = dayOf(now());
    // The day of the month is cut from the date: on the 17th, today - 17 + 1 is the 1st.
    const monthStart = timeOn(today - Number(dateOf(today).slice(8)) + 1);
    // The expected total is worked out from the records alone: paid payments of this branch since
    // the 1st, with each member's share in sales and in services. Missing shares count as 0.
    const earned = shelfOf(store, "payments")
      .list(businessId, { from: monthStart, branchId: BANGSAR })
      .filter(({ status }) => status === "PAID")
      .flatMap(({ items = [] }) => items)
      .flatMap(({ commission }) => [commission?.sales, commission?.services])
      .flatMap((work) => Object.values(work?.membersComms ?? {}))
      .reduce<number>((sum, amount) => sum + (amount ?? 0), 0);
    // With nothing earned, the comparisons below would agree on zeros and prove nothing.
    expect(earned).toBeGreaterThan(100);

    await page.goto("/reports/memberCommission");
    await page.getByText("Day", { exact: true }).click();
    await page.getByRole("option", { name: "Range" }).click();
    await page.getByRole("button", { name: /Select date range/ }).click();
    await page.getByText("Relative range", { exact: true }).click();
    await page.getByRole("option", { name: "This month" }).click();
    await page.keyboard.press("Escape");

    // The three tabs group the same money differently, so each must show the same total.
    for (const [tab, title] of [
      ["by member", "By Members"],
      ["by payment", "By Payment"],
      ["by catalogue items", "By Catalogue Items"],
    ] as const) {
      await page.getByText(tab, { exact: true }).click();
      const shown = page.locator("[data-figures]");
      await expect(shown).toContainText(`RM ${(toCents(earned) / 100).toFixed(2)}`);
      const text = await printReport(page, "Download PDF");
      expect(text).toContain(`Member commissions - ${title}`);
      // The tab is compared along with the amount, so that a failure tells which one it was.
      expect([tab, toCents(/Total commissions: RM ([\d.]+)/.exec(text)?.[1])]).toEqual([
        tab,
        toCents(earned),
      ]);
    }

    await page.getByText("by member", { exact: true }).click();
    const { name, content } = await download(page, () => choose(page, "Export as CSV"));
    // The file's first character is cut off before parsing, and the row of headings is dropped.
    const [, ...rows] = Papa.parse<string[]>(String(content).slice(1)).data;
    expect(name).toBe("commission-report-by-members.csv");
    // Only the first six cells of a row on the screen have a counterpart in the file.
    expect(rows).toEqual(
      (await readTable(page)).map((cells) => cells.slice(0, 6).map((cell) => cell.trim())),
    );
  },
);
