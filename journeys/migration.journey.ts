/*
 * Leads an owner through the migration of a business that was put back to the "classic" edition.
 * Both tests prepare the store first and then open the home page, where the migration is offered.
 * The first one intercepts the migration requests to record their order and to answer some with
 * failures, then reloads and changes accounts to see which progress is kept. The second takes the
 * way through the phone's menu and checks that the offer disappears at the end.
 */
import type { Page } from "playwright";
import { describe } from "vitest";
import type { Platform } from "../platform/Platform.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { requestSession } from "../tools/browser/openDashboard.ts";
import { press } from "./accountSteps.ts";
import { expect, journey } from "./journey.ts";

/** The demo business, as it was on the edition before, and a second one. */
function openOldBusinesses({ store, identity }: Platform): void {
  const [businesses, members] = [shelfOf(store, "businesses"), shelfOf(store, "members")];
  const business = businesses.get("seri-melati", "seri-melati");
  const owner = members.get("seri-melati", "aisyah");
  if (business === undefined || owner === undefined) throw new Error("The demo business is missing");
  for (const businessId of ["seri-melati", "bunga-raya"]) {
    // For the demo business this overwrites the record in place; for the second it creates a copy
    // that differs only in its id.
    businesses.put(businessId, businessId, { ...business, businessId, orvellaVersion: "classic" });
  }
  // The owner keeps her user id in the second business, so the attributes of the account below
  // lead to an existing member.
  members.put("bunga-raya", "aisyah", { ...owner, businessId: "bunga-raya" });
  identity.ensureAccount({
    email: "owner@bunga-raya.example",
    password: "Orchid-2026",
    attributes: { "custom:businessId": "bunga-raya", "custom:userId": "aisyah" },
  });
}

const step = (page: Page) => page.getByRole("heading", { level: 3 });

describe("the owner of a business from the edition before", () => {
  journey.override("visit", { as: "owner" });

  journey("moves it step by step, and nothing is cleared away too early", async ({ page, dashboard }) => {
    openOldBusinesses(dashboard.platform);
    const moves: string[] = [];
    // A failure can come as a 200 whose body says so or as a plain 500, and the page must stop at
    // either.
    const troubles = [
      { status: 200, json: { success: false, message: "Two products have the same code" } },
      { status: 500, json: { message: "Try again in a minute" } },
    ];
    await page.route("**/migration", async (route) => {
      const { type } = route.request().postDataJSON();
      moves.push(type);
      // A trouble is taken off the list only by a "products" request, so each is used once and in
      // order. After two the list is empty and requests reach the platform again.
      const trouble = type === "products" ? troubles.shift() : undefined;
      await (trouble ? route.fulfill(trouble) : route.continue());
    });

    await page.goto("/home");
    await press(page, "Complete migration");
    // Jumps ahead to the last step while the first is still open: finishing must be refused before
    // a single request has gone out.
    await press(page, "Almost there");
    await press(page, "Finish");
    await expect(page.getByRole("alert")).toHaveText('First complete the step "Welcome".');
    expect(moves).toEqual([]);

    await press(page, "Welcome");
    for (const next of ["New Branch Opening Hours", "New Tags", "New Customers", "New Catalogues"]) {
      await press(page, "Next");
      await expect(step(page)).toHaveText(next);
    }
    // Forgets what the earlier steps sent, so that the list below holds the catalogue step alone.
    moves.length = 0;
    for (const reason of ["Two products have the same code", "Try again in a minute"]) {
      await press(page, "Next");
      await expect(page.getByRole("alert")).toHaveText(reason);
      await expect(step(page)).toHaveText("New Catalogues");
    }
    // Each try begins again with the services and ends at the failing products, so two tries make
    // four requests.
    expect(moves).toEqual(["services", "products", "services", "products"]);

    // The first press of Next after the reload leads on from "New Catalogues", which shows that
    // the progress outlives the page.
    await page.reload();
    await press(page, "Complete migration");
    for (const next of ["Sales and Services Commission", "Almost there"]) {
      await press(page, "Next");
      await expect(step(page)).toHaveText(next);
    }
    await press(page, "Finish");
    await expect(page.getByText("Complete migration")).toBeHidden();

    const session = await requestSession(dashboard.address, "owner@bunga-raya.example");
    // Changes the account within the same browser: everything is removed but the keys that begin
    // with "migration", then the new session is written. The second business must not take up the
    // progress of the first.
    await page.evaluate((entries) => {
      const isKept = (key: string) => key.startsWith("migration");
      for (const key of Object.keys(localStorage)) if (!isKept(key)) localStorage.removeItem(key);
      Object.assign(localStorage, entries);
    }, session);
    await page.reload();
    await press(page, "Complete migration");
    await expect(step(page)).toHaveText("New Experience on Orvella");
  });
});

describe("on a phone", () => {
  journey.override("visit", { as: "owner", width: 390 });

  journey("the menu leads to the move, and away from it once it is done", async ({ page, dashboard }) => {
    openOldBusinesses(dashboard.platform);
    await page.goto("/home");
    await press(page, "More");
    await press(page, "Complete migration");
    for (let done = 0; done < 6; done++) {
      // Reads the heading before pressing and waits for it to change, since a second press could
      // otherwise land on the same step.
      const heading = await step(page).innerText();
      await press(page, "Next");
      await expect(step(page)).not.toHaveText(heading);
    }
    await press(page, "Finish");
    await expect(page.getByRole("button", { name: "Notifications" })).toBeVisible();
    await expect(page.getByText("Complete migration")).toBeHidden();
  });
});
