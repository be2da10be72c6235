// Through all reports while the platform makes trouble: what could not be read never passes for a zero.
import type { Page } from "playwright";
import { expect, journey } from "./journey.ts";
import { visitWithin } from "./visitWithin.ts";

journey.override("visit", { as: "owner" });

/** Each with a part of the call that brings its figures. */
const REPORTS = {
  "/reports/sales": "/sales/generate",
  "/reports/day": "/payments",
  "/reports/appointments": "/bookings",
  "/expenses/reports": "/expenses/generate",
  "/reports/customers/signup": "/demography",
  "/reports/customers/visits": "/visits",
  "/reports/memberCommission": "/payments",
  "/reports/customers/financialSnapshots": "/snapshots",
  "/reports/packages": "/snapshots",
  "/reports/products/stock": "/snapshots",
};

/** All that could be taken for a figure: the widgets of a board, or the cells and sums of a table. */
const readFigures = async (page: Page): Promise<string> =>
  (await page.locator("main :is([data-item-id], tbody td, [data-figures])").allTextContents())
    .join(" ")
    // Some widgets are called after how many they list.
    .replace(/top 10/gi, "");

/** Two reports begin without a snapshot. */
const BEGIN_EMPTY = ["/reports/customers/financialSnapshots", "/reports/products/stock"];

async function expectFigures(page: Page, address: string): Promise<void> {
  if (BEGIN_EMPTY.includes(address)) {
    await page.getByRole("button", { name: "Choose data Snapshot" }).click();
    await page.getByRole("option").first().click();
  }
  await expect.poll(() => readFigures(page), { message: address, timeout: 20_000 }).toMatch(/\d/);
}

journey(
  "what could not be read is no figure on any report, and Retry mends it",
  async ({ page, dashboard }) => {
    const { faults } = dashboard.platform;
    const retry = page.getByRole("button", { name: "Retry" });
    await page.goto("/reports");
    for (const [index, [address, path]] of Object.entries(REPORTS).entries()) {
      faults.add(index % 2 ? { path, kind: "refuse", status: 500 } : { path, kind: "drop" });
      await visitWithin(page, address);
      await expect(retry).toBeVisible();
      expect([address, await readFigures(page)]).toEqual([address, expect.not.stringMatching(/\d/)]);
      faults.lift();
      await retry.click();
      await expectFigures(page, address);
      await expect(retry).toHaveCount(0);
    }
  },
);

journey("what is still on its way is no figure either", async ({ page, dashboard }) => {
  const { faults } = dashboard.platform;
  const title = page.getByRole("heading", { level: 1 });
  await page.goto("/reports");
  for (const [address, path] of Object.entries(REPORTS)) {
    const before = (await title.textContent()) ?? "";
    faults.add({ path, kind: "delay", milliseconds: 2500 });
    await visitWithin(page, address);
    await expect(title).not.toHaveText(before);
    expect([address, await readFigures(page)]).toEqual([address, expect.not.stringMatching(/\d/)]);
    faults.lift();
    await expectFigures(page, address);
  }
});
