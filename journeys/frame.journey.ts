// The frame around every signed-in page, on large and small screens.
import type { Page } from "playwright";
import { describe } from "vitest";
import { requestSession, VIEWPORTS } from "../tools/browser/openDashboard.ts";
import { press } from "./accountSteps.ts";
import { expect, journey } from "./journey.ts";

// Set outside of every describe, this holds for the whole file, including the two journeys at its
// end that belong to no describe.
journey.override("fetchAhead", true);

/**
 * A locator looks the menu up anew at each use, so the same helper serves both layouts. On a large
 * screen its entries are links, on a phone they are buttons, and the journeys tell the two apart
 * by that role.
 */
const menu = (page: Page) => page.getByRole("navigation", { name: "Menu" });

const PHONE = VIEWPORTS[390];
/**
 * Width and height change places, as when the device is laid on its side. Turned like this, the
 * phone is expected to show the large layout with all 15 links.
 */
const TURNED_PHONE = { width: PHONE.height, height: PHONE.width };

describe("the owner", () => {
  journey.override("visit", { as: "owner" });

  journey("finds the business and every menu, and loses nothing when a phone is turned", async ({ page }) => {
    await page.goto("/customers/list");
    await expect(menu(page).getByRole("link")).toHaveCount(15);
    await page.getByRole("button", { name: "Account" }).click();
    await expect(page.getByText("Seri Melati Hair & Spa")).toBeVisible();
    await page.keyboard.press("Escape");

    // Stands for the forms of all pages.
    await page.getByRole("main").evaluate((main) => main.append(document.createElement("input")));
    // The text typed into this field lives in the DOM element alone. If a change of layout built
    // the main region anew, the element would be gone and both checks of its value would fail.
    const field = page.getByRole("main").getByRole("textbox");
    await field.fill("Nur Aisyah");
    await page.setViewportSize(PHONE);
    // A list given to toHaveText fixes the number and the order as well as the texts. The fifth
    // button bears no text, hence the empty entry.
    await expect(menu(page).getByRole("button")).toHaveText(["Home", "Appt", "Checkout", "Customers", ""]);
    await expect(field).toHaveValue("Nur Aisyah");
    await page.setViewportSize(TURNED_PHONE);
    await expect(menu(page).getByRole("link")).toHaveCount(15);
    await expect(field).toHaveValue("Nur Aisyah");

    await page.getByRole("button", { name: "Account" }).click();
    await page.getByRole("button", { name: "Log out" }).click();
    await expect(page).toHaveURL("/auth/sign-in");
  });

  journey("stays in the same frame when a group's address leads on to its first page", async ({ page }) => {
    await page.goto("/home");
    // This handle holds on to one DOM node. A locator would not do here, because it would quietly
    // find a new menu that had taken the place of the first.
    const frame = await menu(page).elementHandle();
    await menu(page).getByRole("link", { name: "Customers" }).click();
    await expect(page).toHaveURL("/customers/overview");
    await menu(page).getByRole("link", { name: "Settings" }).click();
    await expect(page).toHaveURL("/settings/all");
    // Without exact, a name matches as a part of longer names too, and a click needs exactly one
    // match.
    await menu(page).getByRole("link", { name: "Business", exact: true }).click();
    await expect(page).toHaveURL("/settings/business/general");
    await expect(menu(page).getByRole("link", { name: "Personal" })).toBeVisible();
    // A node that was taken out of the document reports isConnected as false. If there was no
    // handle at all, the result is undefined, which fails as well.
    expect(await frame?.evaluate(({ isConnected }) => isConnected)).toBe(true);
  });

  journey(
    "finds the menus at once, and is shown out if the session has ended elsewhere",
    async ({ page }) => {
      await page.goto("/home");
      await expect(menu(page).getByRole("link")).toHaveCount(15);
      // The copy of what the services have told is written a moment later.
      const listKeys = () => page.evaluate(() => Object.keys(localStorage).join());
      // The reload below depends on this copy, so the journey waits until it is stored. The keys
      // are joined into one string, so a key that merely contains this name is enough.
      await expect.poll(listKeys).toContain("orvella-server-data");
      const answered = Promise.withResolvers<void>();
      // The route is set after the first load, which therefore got real answers. From here on a
      // request for the identity hangs until the promise resolves, and is then refused.
      await page.route("**/identity", async (route) => {
        await answered.promise;
        await route.fulfill({ status: 400, json: { __type: "NotAuthorizedException", message: "Revoked" } });
      });
      await page.reload();
      // The identity has not been answered yet, so the 15 links cannot have waited for it. The
      // refusal is let through after this check, because it leads away from the page.
      await expect(menu(page).getByRole("link")).toHaveCount(15);
      answered.resolve();
      await expect(page).toHaveURL("/auth/sign-in");
    },
  );

  journey("sees a theme and a language that were chosen in another tab everywhere", async ({ page }) => {
    // Tabs of one browser context share localStorage but have a sessionStorage each. The journeys
    // with two tabs rest on that.
    const other = await page.context().newPage();
    await other.setViewportSize(PHONE);
    for (const tab of [page, other]) {
      await tab.goto("/home");
      // Both tabs must be up before anything is chosen. Otherwise the second could simply read the
      // new choice while starting, and would not have to hear of it.
      await expect(menu(tab)).toBeVisible();
    }
    await page.getByRole("button", { name: "Language" }).click();
    await page.locator("label", { hasText: "简体中文" }).click();
    // The language was chosen in the first tab, so finding this button by its Chinese name shows
    // that the second has followed. The theme then goes the other way, from the second tab to the
    // first.
    await other.getByRole("button", { name: "更多" }).click();
    await other.getByRole("button", { name: "外观" }).click();
    await expect(page.locator("html")).toHaveAttribute("data-theme", "dark");
    await expect(page.locator('meta[name="theme-color"]')).toHaveAttribute("content", "#444444");
  });

  journey("works in two branches in two tabs, and leaves neither behind", async ({ page }) => {
    // The name is matched exactly, so the button has to read as the branch does in full: "Gurney,
    // Penang", while the label in the list is found by "Gurney" alone.
    const branch = (tab: Page, name: string) => tab.getByRole("button", { name, exact: true });
    const other = await page.context().newPage();
    await page.goto("/checkout/menu");
    await other.goto("/home");
    await branch(other, "Bangsar").click();
    await other.locator("label", { hasText: "Gurney" }).click();
    await other.keyboard.press("Escape");
    await expect(branch(other, "Gurney, Penang")).toBeVisible();
    // The other tab has chosen Gurney in the meantime. After a reload this one must still be in
    // Bangsar, so the choice belongs to the tab, while a tab opened later starts with the latest
    // choice.
    await page.reload();
    await expect(branch(page, "Bangsar")).toBeVisible();
    const next = await page.context().newPage();
    await next.goto("/home");
    await expect(branch(next, "Gurney, Penang")).toBeVisible();

    await press(next, "Account");
    await press(next, "Log out");
    // The log-out happened in the third tab. The first has to leave by itself.
    await expect(page).toHaveURL(/sign-in/);
    for (const tab of [page, other]) {
      await expect
        .poll(() => tab.evaluate(() => JSON.stringify({ ...sessionStorage })))
        .not.toContain("branch");
    }
  });

  journey(
    "hears that the business cannot be reached, and goes on once it can",
    async ({ page, dashboard }) => {
      const { faults } = dashboard.platform;
      // The load and its three repeats, which take seven seconds. After them nothing asks but the button.
      faults.add({ path: "/initial", kind: "refuse", times: 4 });
      await page.goto("/team");
      // The list is empty once all four refusals are used up. Pressing the button before that
      // would spend a refusal on it, and the page would not recover.
      await expect.poll(faults.list).toEqual([]);
      await expect(page.getByText("We could not reach Orvella")).toBeVisible();
      await page.getByRole("button", { name: "Try again" }).click();
      await expect(page.getByRole("heading", { name: "Team" })).toBeVisible();
    },
  );
});

describe("a stylist", () => {
  // At this width the menu consists of buttons, as it does for the owner on a phone. Compared with
  // hers, Checkout is missing and Marketing has moved up into the row.
  journey.override("visit", { as: "stylist", width: 390 });

  journey("finds only what the rights allow", async ({ page }) => {
    await page.goto("/home");
    await expect(menu(page).getByRole("button")).toHaveText(["Home", "Appt", "Customers", "Marketing", ""]);
  });
});

describe("a newcomer", () => {
  journey.override("visit", { as: "newcomer" });

  journey("is led home from pages that need a business", async ({ page }) => {
    await page.goto("/customers/list");
    await expect(page.getByRole("heading", { name: "Business required" })).toBeVisible();
    await page.getByRole("button", { name: "Back to home" }).click();
    await expect(page).toHaveURL("/home");
    // A hidden check also passes when the text is absent, so it comes after the address has
    // changed.
    await expect(page.getByText("Business required")).toBeHidden();
  });
});

journey("a tab that is still starting misses no theme and no language of another one", async ({ page }) => {
  // Two promises keep the order: "asked" tells the journey that the page wants its texts, and
  // "chosen" tells the route that it may hand them over. In between, the page has begun to start
  // but cannot finish.
  const asked = Promise.withResolvers<void>();
  const chosen = Promise.withResolvers<void>();
  await page.route("**/locales/en/app.json", async (route) => {
    asked.resolve();
    await chosen.promise;
    await route.continue();
  });
  // By default goto waits for the load event, which could be put off by the very file that is held
  // back here. With "commit" it returns as soon as the answer begins to arrive.
  await page.goto("/auth/sign-in", { waitUntil: "commit" });
  await asked.promise;
  // A storage event goes to other documents, not to the one that writes. Written from within,
  // these values reach the page without any event, so it has to read the storage again when it is
  // ready.
  await page.evaluate(() => {
    localStorage.setItem("tessaro-theme", "dark");
    // The inner quotation marks belong to the value, which is a JSON string, unlike the bare word
    // of the theme.
    localStorage.setItem("orvella-locale-preferences", '"zh-CN"');
  });
  chosen.resolve();
  await expect(page.locator("html")).toHaveAttribute("data-theme", "dark");
  await expect(page.locator("html")).toHaveAttribute("lang", "zh-CN");
});

journey(
  "who signs in, here or in another tab, is led to where they were going",
  async ({ page, dashboard }) => {
    await page.goto("/customers/list?x=1");
    // The sign-in address carries no query, so the page must keep the way back somewhere else.
    await expect(page).toHaveURL("/auth/sign-in");
    const session = await requestSession(dashboard.address, "owner");
    const other = await page.context().newPage();
    // The script runs before any script of the page, so the second tab finds the session in
    // localStorage from its first moment and is signed in without the form.
    await other.addInitScript((entries) => Object.assign(localStorage, entries), session);
    await other.goto("/home");
    // Nothing was done in the first tab, which moves on because of the other one. A string must
    // match the whole address, so the query "?x=1" is expected to be gone.
    await expect(page).toHaveURL("/customers/list");
  },
);
