// What happens when the program or a part of it fails.
import type { Page } from "playwright";
import { describe } from "vitest";
import { shelfOf } from "../platform/shelfOf.ts";
import { expect, journey } from "./journey.ts";
import { visitWithin } from "./visitWithin.ts";

journey.override("fetchAhead", true);

/**
 * Counts page loads. The listener is set before the first visit so that this one counts too, and
 * the object is returned, not the number, because reloads still come after the return.
 */
async function openSignIn(page: Page) {
  const loads = { count: 0 };
  page.on("domcontentloaded", () => {
    loads.count += 1;
  });
  await page.goto("/auth/sign-in");
  return loads;
}

journey.for(["**/assets/SignIn*.js", "**/assets/start-*.css"])(
  "without %s the page reloads three times, then says so; a new tab tries again",
  async (file, { page }) => {
    // Set on the context and not on the page, so the tab opened later lacks the file as well.
    await page.context().route(file, (route) => route.abort());
    const loads = await openSignIn(page);
    await expect(page.getByRole("heading", { name: "Apologies" })).toBeVisible();
    // The first load and three reloads. The heading is awaited first, since the count is final
    // only when the page has given up.
    expect(loads.count).toBe(4);
    const tiles = page.getByRole("main").locator("button, a");
    await expect(tiles).toHaveText([/^Hard Refresh/, /^Clear Cache/, /^Get Help/, /^Contact Us/]);

    // Session storage belongs to one tab, so a new tab starts with no retries used up and again
    // comes to four loads.
    const newTab = await page.context().newPage();
    const newLoads = await openSignIn(newTab);
    await expect(newTab.getByRole("heading", { name: "Apologies" })).toBeVisible();
    expect(newLoads.count).toBe(4);
  },
);

journey("an exception in the middle of the work costs nobody the page", async ({ page }) => {
  const loads = await openSignIn(page);
  await page.getByLabel("Email").fill("aisyah@orvella.example");
  const password = page.getByLabel("Password", { exact: true });
  await password.fill("Salon-Demo-9");
  // Waiting begins before the click, or the error could pass unnoticed.
  const thrown = page.waitForEvent("pageerror");
  await page.evaluate(() => {
    document.body.addEventListener("click", () => {
      throw new Error("a click too many");
    });
  });
  await page.getByRole("heading").click();
  await thrown;
  // A reload does not begin at once, so the work goes on for a while.
  await password.press("Enter");
  // The answer to a wrong password shows that the form still reaches the platform after the
  // exception.
  await expect(password).toHaveAccessibleDescription("Invalid login credentials");
  expect(loads.count).toBe(1);
  // The exception has not been counted as a failed start either, so the tab keeps all its retries.
  expect(await page.evaluate(() => sessionStorage.getItem("errRetries"))).toBeNull();
});

describe("the owner", () => {
  journey.override("visit", { as: "owner" });
  // The journey below waits for the code of the team page to be asked for at the visit, so it must
  // not have been fetched earlier.
  journey.override("fetchAhead", false);

  journey(
    "a save ends before the program starts anew for a page whose code is gone, and a failed one is read first",
    async ({ page, dashboard }) => {
      const { store, faults } = dashboard.platform;
      const isStored = (name: string) =>
        shelfOf(store, "customers")
          .list("seri-melati")
          .some(({ customerName }) => customerName === name);
      // The route reads this on each request, so changing it is enough to take the code away or
      // bring it back.
      let isGone = true;
      await page.route("**/assets/TeamPage-*.js", (route) =>
        isGone ? route.fulfill({ status: 404 }) : route.continue(),
      );
      async function saveAndLeave(name: string) {
        await page.goto("/customers/create");
        await page.getByRole("textbox", { name: "Name" }).first().fill(name);
        // The call has not left the device yet when the page is opened.
        const held = Promise.withResolvers<void>();
        // Both this wait and the route below pick out the save by the name in its body, so other
        // calls go through unhindered.
        const sent = page.waitForRequest((request) => Boolean(request.postData()?.includes(name)));
        await page.route("**/customers", async (route) => {
          if (route.request().postData()?.includes(name)) await held.promise;
          await route.continue();
        });
        await page.getByRole("button", { name: "Save" }).click();
        await sent;
        // Once this answer is in, the program knows that the code is gone while the save is still
        // held back.
        const missing = page.waitForResponse(/TeamPage/);
        await visitWithin(page, "/team");
        await missing;
        // The caller gets the key to the held call and can first decide how the platform will
        // answer it.
        return held.resolve;
      }

      const refuse = await saveAndLeave("Zara");
      // Added while the call is held, so the refusal is certain to meet it.
      faults.add({ path: "/customers", kind: "refuse", status: 409, body: { message: "Not today" } });
      refuse();
      // A restart by the program itself would wipe this message away, so it has to wait for the
      // user to press Reload.
      await expect(page.getByText("Not today")).toBeVisible();
      faults.lift();
      // The code must be back before the reload, or the team page would fail again.
      isGone = false;
      await page.getByRole("button", { name: "Reload" }).click();
      await expect(page.getByRole("heading", { name: "Team" })).toBeVisible();
      expect(isStored("Zara")).toBe(false);

      isGone = true;
      const goOn = await saveAndLeave("Yasmin");
      // Nobody presses Reload this time: after a successful save the program starts anew by
      // itself, so the code has to be there before the call is let go.
      isGone = false;
      goOn();
      await expect(page.getByRole("heading", { name: "Team" })).toBeVisible();
      // The save was not broken off by the restart.
      expect(isStored("Yasmin")).toBe(true);
    },
  );
});
