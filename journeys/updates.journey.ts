import type { Page } from "playwright";
import { describe } from "vitest";
import { openDashboard } from "../tools/browser/openDashboard.ts";
import { expect, journey } from "./journey.ts";
import { serveNextVersion } from "./serveNextVersion.ts";

const listKeptFiles = (page: Page) =>
  page.evaluate(async () => {
    const names = await caches.keys();
    const kept = await Promise.all(names.map(async (name) => (await caches.open(name)).keys()));
    return kept.flat().map(({ url }) => new URL(url).pathname);
  });

const runsNext = (page: Page) => page.locator('script[src^="/assets/next/"]');

journey(
  "a new version waits for the person, spares the other tabs, and starts without a network",
  async ({ browser, dashboard }) => {
    const server = await serveNextVersion(dashboard.address);
    const page = await openDashboard(browser, server.address, { as: "owner" });
    const offer = page.getByRole("button", { name: "Update now" });
    try {
      await page.goto("/home");
      await expect.poll(() => listKeptFiles(page)).toContain("/locales/en/app.json");
      const other = await page.context().newPage();
      await other.goto("/home");
      await expect(other.getByRole("heading")).toBeVisible();
      await expect(offer).toBeHidden();

      server.release();
      await page.reload();
      await expect(runsNext(page)).toHaveCount(0);
      await offer.click();
      await expect(runsNext(page)).toHaveCount(1);
      await expect(page.getByRole("heading")).toBeVisible();
      await expect(offer).toBeHidden();

      await expect(other.getByRole("button", { name: "Update now" })).toBeVisible();
      await expect(runsNext(other)).toHaveCount(0);

      // The copy of the session belongs to the version that was started last.
      const readServerCopy = () => page.evaluate(() => localStorage.getItem("orvella-server-data"));
      await expect.poll(readServerCopy).toMatch(/assets\/next.+seri-melati/);
      await page.context().setOffline(true);
      await page.reload();
      await expect(page.getByRole("heading")).toBeVisible();
      await expect(page.getByText("You are offline")).toBeVisible();
    } finally {
      await page.context().close();
      server.close();
    }
  },
);

describe("the owner", () => {
  journey.override("visit", { as: "owner" });

  journey("loads the program anew, and can still start without a network", async ({ page }) => {
    // No worker is installed anew while another tab holds on to the one at hand.
    const other = await page.context().newPage();
    for (const tab of [page, other]) {
      await tab.goto("/home");
      await expect.poll(() => listKeptFiles(tab)).toContain("/");
    }
    await page.getByRole("button", { name: "Account" }).click();
    const reloaded = page.waitForEvent("domcontentloaded");
    await page.getByRole("button", { name: "Refresh page cache" }).click();
    await reloaded;
    await expect.poll(() => listKeptFiles(page)).toContain("/");
    await page.context().setOffline(true);
    await page.reload();
    await expect(page.getByRole("heading").first()).toBeVisible();
  });
});
