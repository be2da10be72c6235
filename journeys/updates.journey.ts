/*
 * Follows the program through changes of version and starts without a network, in real browser
 * tabs. The first three journeys put a server in front of the dashboard that can release a next
 * version, and then check which version each tab runs and what becomes of a sale in progress. The
 * remaining ones work on the dashboard itself: a forced refresh, a full device and a restart
 * offline. Files and data are kept a moment after a page shows, so the helpers that read caches,
 * locks and local storage are polled before a journey releases a version or cuts the network.
 */
import type { Page } from "playwright";
import { describe } from "vitest";
import { shelfOf } from "../platform/shelfOf.ts";
import { openDashboard } from "../tools/browser/openDashboard.ts";
import { expect, journey, leave } from "./journey.ts";
import { addMask, goToReview, MASK, nameButton } from "./saleSteps.ts";
import { serveNextVersion } from "./serveNextVersion.ts";

// Holds for the `page` fixture. A journey that opens its own dashboard can pass the option itself,
// as the one about the missing page does to keep files from being fetched early.
journey.override("fetchAhead", true);

/**
 * Runs inside the tab and gathers the files of all caches of its origin, as bare paths such as
 * "/locales/en/app.json". It gives an empty list while nothing has been kept.
 */
const listKeptFiles = (page: Page) =>
  page.evaluate(async () => {
    const names = await caches.keys();
    const kept = await Promise.all(names.map(async (name) => (await caches.open(name)).keys()));
    return kept.flat().map(({ url }) => new URL(url).pathname);
  });

/** The code of the till's pages, with what it imports. */
async function listTillFiles(address: string): Promise<string[]> {
  const response = await fetch(`${address}/built-files.json`);
  const built = (await response.json()) as Record<string, { file: string; imports?: string[] }>;
  // Starts with the pages of the till; the loop below adds their imports, and the imports of
  // those. A name that is already in the set isn't visited again, so imports that form a circle
  // still come to an end.
  const names = new Set(Object.keys(built).filter((name) => name.startsWith("src/checkout/")));
  // A set hands out what is added to it on the way.
  for (const name of names) for (const next of built[name]?.imports ?? []) names.add(next);
  return [...names].map((name) => `/${built[name]?.file}`);
}

/** Each tab holds a lock once it has said that the next start takes its version. */
const countSettledTabs = (page: Page) =>
  page.evaluate(async () => (await navigator.locks.query()).held?.length);

/** Is written a moment after the services have answered. */
const readServerCopy = (page: Page) => page.evaluate(() => localStorage.getItem("orvella-server-data"));

/**
 * Tells the versions apart by where the start script comes from: one match means the tab runs a
 * released version, none means it still runs the one it began with.
 */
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
      // A second tab in the same context shares caches, locks and storage with the first, as two
      // tabs of one person do.
      const other = await page.context().newPage();
      await other.goto("/home");
      await expect(other.getByRole("heading")).toBeVisible();
      await expect.poll(() => countSettledTabs(page)).toBe(2);
      await expect(offer).toBeHidden();

      server.release();
      await page.reload();
      await expect(offer).toBeVisible();
      // Both tabs must have settled again before the next check means anything. The reload alone
      // must not have switched the version; that is left to the button.
      await expect.poll(() => countSettledTabs(page)).toBe(2);
      await expect(runsNext(page)).toHaveCount(0);
      // Tabs that were open hear of it once it is on the device, together with what it knows itself by.
      await expect(other.getByRole("button", { name: "Update now" })).toBeVisible();
      // From here on no tab can fetch a file of this name, so the start after the press has to
      // make do with what the device already holds.
      await page.context().route("**/VERSION-*.js", (route) => route.abort());
      await offer.click();
      await expect(runsNext(page)).toHaveCount(1);
      await expect(page.getByRole("heading")).toBeVisible();
      await expect(offer).toBeHidden();
      await expect(runsNext(other)).toHaveCount(0);

      // The copy of the session belongs to the version that was started last.
      await expect.poll(() => readServerCopy(page)).toMatch(/assets\/next.+seri-melati/);
      // With the server closed and the context offline, whatever the reload shows can only come
      // from the device.
      server.close();
      await page.context().setOffline(true);
      await page.reload();
      await expect(page.getByRole("heading")).toBeVisible();
      await expect(page.getByText("You are offline")).toBeVisible();
    } finally {
      await leave(page);
      // After a run without failures this is the second call, so `close` has to bear being called
      // twice.
      server.close();
    }
  },
);

journey(
  "a sale that has begun is paid after two newer versions, and its receipt is there",
  async ({ browser, dashboard }) => {
    const server = await serveNextVersion(dashboard.address);
    const page = await openDashboard(browser, server.address, { as: "cashier", reducedMotion: "reduce" });
    const countPayments = () => shelfOf(dashboard.platform.store, "payments").count("seri-melati");
    try {
      await page.goto("/home");
      await expect.poll(() => listKeptFiles(page)).toContain("/locales/en/app.json");
      await page.getByRole("link", { name: "Checkout" }).click();
      await nameButton(page, "New order").click();
      await addMask(page);
      const files = await listTillFiles(server.address);
      // The files of the till must be on the device before anything is released, because the sale
      // goes on with the old version after that.
      await expect.poll(() => listKeptFiles(page)).toEqual(expect.arrayContaining(files));
      const before = countPayments();
      server.release();
      server.release();

      await goToReview(page);
      await nameButton(page, "Card").click();
      await nameButton(page, /^Pay full/).click();
      await nameButton(page, "Share Receipt").click();
      await expect(nameButton(page, "Email")).toBeVisible();
      // Two releases have gone by, yet the sale was finished in the version it began with. The
      // reload that follows must bring back the receipt and not pay again, which the count of one
      // more payment confirms.
      await expect(runsNext(page)).toHaveCount(0);
      await page.reload();
      await expect(page.getByText("Payment success")).toBeVisible();
      await expect(page.getByText(MASK).first()).toBeVisible();
      expect(countPayments()).toBe(before + 1);
    } finally {
      await leave(page);
      server.close();
    }
  },
);

journey(
  "a sale whose next page is gone from the server can be saved before the new version starts",
  async ({ browser, dashboard }) => {
    const server = await serveNextVersion(dashboard.address);
    // Without fetching ahead, the pages that follow the menu aren't on the device yet when the new
    // version replaces them on the server.
    const visit = { as: "cashier", reducedMotion: "reduce", fetchAhead: false } as const;
    const page = await openDashboard(browser, server.address, visit);
    try {
      await page.goto("/checkout/menu");
      await addMask(page);
      server.release();
      await goToReview(page);
      await nameButton(page, "Back to the cart").click();
      await goToReview(page);
      await expect(page.getByText("A new version has to start")).toBeVisible();
      await nameButton(page, "Save for later").click();
      // The new version starts only once the cart has been saved. The cart then has to open in it
      // with its content, though the old version wrote it.
      await expect(runsNext(page)).toHaveCount(1);
      await nameButton(page, "Continue the cart of Guest").first().click();
      await expect(page.getByText(MASK).first()).toBeVisible();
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
    // The wait is set up before the press, or a quick reload could be over before anyone listens.
    const reloaded = page.waitForEvent("domcontentloaded");
    await page.getByRole("button", { name: "Refresh page cache" }).click();
    await reloaded;
    await expect(page.getByRole("heading", { name: "Home" })).toBeVisible();
    // An offline start needs both the program and the data of the session. The network is cut only
    // after both have been seen on the device.
    await expect.poll(() => listKeptFiles(page)).toContain("/");
    await expect.poll(() => readServerCopy(page)).toContain("seri-melati");
    await page.context().setOffline(true);
    await page.reload();
    await expect(page.getByRole("heading", { name: "Home" })).toBeVisible();
  });

  journey("opens a page for which the device has no room left", async ({ page, dashboard }) => {
    await page.goto("/home");
    await expect.poll(() => listKeptFiles(page)).toContain("/");
    const device = await page.context().newCDPSession(page);
    // Leaves the origin a single byte of storage, so that nothing more can be kept. The page must
    // open all the same, straight from the network.
    await device.send("Storage.overrideQuotaForOrigin", { origin: dashboard.address, quotaSize: 1 });
    await page.goto("/expenses/overview");
    await expect(page.getByText("Add new expense")).toBeVisible();
  });

  journey(
    "still has the list that was seen today after a restart without a network",
    async ({ page, dashboard }) => {
      // The first customer by name is taken so that the row can be expected at the top of the list
      // without a search.
      const [first] = shelfOf(dashboard.platform.store, "customers").list("seri-melati", { byName: true });
      const name = String(first?.customerName);
      await page.goto("/home");
      await expect.poll(() => listKeptFiles(page)).toContain("/locales/en/app.json");
      await page.goto("/customers/list");
      const customer = page.getByRole("row", { name });
      await expect(customer).toBeVisible();
      // Going offline before the copy holds this customer would make the reload fail for want of
      // data, whatever the program does.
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
