import type { Page } from "playwright";
import { describe } from "vitest";
import { shelfOf } from "../platform/shelfOf.ts";
import { openDashboard } from "../tools/browser/openDashboard.ts";
import { expect, journey, leave } from "./journey.ts";
import { serveNextVersion } from "./serveNextVersion.ts";

journey.override("fetchAhead", true);

const listKeptFiles = (page: Page) =>
  page.evaluate(async () => {
    const names = await caches.keys();
    const kept = await Promise.all(names.map(async (name) => (await caches.open(name)).keys()));
    return kept.flat().map(({ url }) => new URL(url).pathname);
  });

/** Each tab holds a lock once it has said that the next start takes its version. */
const countSettledTabs = (page: Page) =>
  page.evaluate(async () => (await navigator.locks.query()).held?.length);

/** Is written a moment after the services have answered. */
const readServerCopy = (page: Page) => page.evaluate(() => localStorage.getItem("orvella-server-data"));

const runsNext = (page: Page) => page.locator('script[type="module"][src^="/assets/next/"]');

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
      await expect.poll(() => countSettledTabs(page)).toBe(2);
      await expect(offer).toBeHidden();

      server.release();
      await page.reload();
      await expect(offer).toBeVisible();
      await expect.poll(() => countSettledTabs(page)).toBe(2);
      await expect(runsNext(page)).toHaveCount(0);
      await offer.click();
      await expect(runsNext(page)).toHaveCount(1);
      await expect(page.getByRole("heading")).toBeVisible();
      await expect(offer).toBeHidden();

      await expect(other.getByRole("button", { name: "Update now" })).toBeVisible();
      await expect(runsNext(other)).toHaveCount(0);

      // The copy of the session belongs to the version that was started last.
      await expect.poll(() => readServerCopy(page)).toMatch(/assets\/next.+seri-melati/);
      server.close();
      await page.context().setOffline(true);
      await page.reload();
      await expect(page.getByRole("heading")).toBeVisible();
      await expect(page.getByText("You are offline")).toBeVisible();
    } finally {
      await leave(page);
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
    await expect(page.getByRole("heading", { name: "Home" })).toBeVisible();
    await expect.poll(() => listKeptFiles(page)).toContain("/");
    await expect.poll(() => readServerCopy(page)).toContain("seri-melati");
    await page.context().setOffline(true);
    await page.reload();
    await expect(page.getByRole("heading", { name: "Home" })).toBeVisible();
  });

  journey(
    "still has the list that was seen today after a restart without a network",
    async ({ page, dashboard }) => {
      const [first] = shelfOf(dashboard.platform.store, "customers").list("seri-melati", { byName: true });
      const name = String(first?.customerName);
      await page.goto("/home");
      await expect.poll(() => listKeptFiles(page)).toContain("/locales/en/app.json");
      await page.goto("/customers/list");
      const customer = page.getByRole("row", { name });
      await expect(customer).toBeVisible();
      await expect.poll(() => readServerCopy(page)).toContain(name);
      await page.context().setOffline(true);
      await expect(page.getByText("You are offline")).toBeVisible();
      await page.reload();
      await expect(customer).toBeVisible();
      await page.context().setOffline(false);
      await expect(page.getByText("You are offline")).toBeHidden();
    },
  );
});
