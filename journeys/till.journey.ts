// The menu among the rest of the dashboard: its styles, its navigation, and pages that are left while a cart is saved.
import { DEMO_BUSINESS_ID } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { expect, journey } from "./journey.ts";
import { goToReview, nameButton, pressArea } from "./saleSteps.ts";

// 390 pixels give the width of a phone. The group further down sets the visit again without a
// width.
journey.override("visit", { as: "owner", width: 390 });

journey("a tile in the cart takes its colour, and the cart survives a look at the hub", async ({ page }) => {
  // The styles of a page stay when it is left.
  await page.goto("/appointments/calendar");
  // Once a place in the calendar is drawn, the page with its styles has really been there before
  // the menu opens.
  await page.locator("[data-place]").first().waitFor();
  const openHub = () => page.getByRole("navigation").getByText("Checkout", { exact: true }).click();
  await openHub();
  await nameButton(page, "New order").first().click();
  await pressArea(page, /^Anti-ageing facial RM/);
  // Found by its quantity, so it matches only when the tile is in the cart. The same locator later
  // shows that the cart was kept.
  const face = page.locator("[data-tile] > div", { hasText: "Qty: 1" });
  await expect(face).toHaveCSS("background-color", "rgb(255, 218, 185)");

  await openHub();
  await nameButton(page, "New order").first().click();
  await expect(face).toBeVisible();
});

journey.describe("on a desktop", () => {
  journey.override("visit", { as: "owner" });

  journey("a double click on a variant sells nothing of what lies behind its dialog", async ({ page }) => {
    await page.goto("/checkout/menu");
    await pressArea(page, /^Balayage From/);
    // The first click chooses the variant and closes the dialog, so the second lands on whatever
    // lies behind it.
    await page.getByRole("dialog").getByText("Medium").dblclick();
    await page.getByText("Anti-ageing facial").dblclick();
    // The list is compared entry by entry and in number. One Balayage shows that the stray click
    // sold nothing, while two facials show that a double click on an open tile does count twice.
    await expect(page.getByRole("list", { name: "Cart" }).getByRole("listitem")).toHaveText([
      /^Balayage/,
      /^Anti-ageing/,
      /^Anti-ageing/,
    ]);
  });

  journey(
    "a reload while a sale is on its way leaves the question of what became of it, and one sale",
    async ({ page, dashboard }) => {
      const countPayments = () => shelfOf(dashboard.platform.store, "payments").list(DEMO_BUSINESS_ID).length;
      // Counted beforehand, so that payments already in the demo data do not matter.
      const before = countPayments();
      // Two seconds leave room to reload while the payment is unanswered. The delay applies once,
      // so later requests to this path are not held up.
      dashboard.platform.faults.add({
        path: "/payments/create",
        kind: "delay",
        milliseconds: 2000,
        times: 1,
      });
      // Accepts a dialog of the browser's own, such as a question before leaving, so that the
      // reload is not held up.
      page.on("dialog", (question) => void question.accept());
      await page.goto("/checkout/menu");
      await pressArea(page, /^Anti-ageing facial RM/);
      await goToReview(page);
      await nameButton(page, "Card").click();
      // Resolves when the request leaves and not when it is answered, which is the moment the
      // reload has to hit.
      const sent = page.waitForRequest(/payments\/create/);
      await nameButton(page, /^Pay full/).click();
      await sent;
      await page.reload();
      await expect(page.getByRole("dialog")).toContainText("Was the payment recorded?");
      await nameButton(page, "Look again").click();
      await expect(page.getByText("Payment success")).toBeVisible();
      // Exactly one more: the payment was neither lost by the reload nor made again by looking.
      expect(countPayments()).toBe(before + 1);
    },
  );

  journey("a cart that is saved late does not fetch the cashier back", async ({ page }) => {
    // Keeps the saving of the cart waiting until the cashier has moved on to the home page.
    const { promise: hasLeft, resolve: leave } = Promise.withResolvers<void>();
    await page.route("**/carts", async (route) => {
      await hasLeft;
      await route.continue();
    });
    await page.goto("/checkout/menu");
    await nameButton(page, "Save for later").click();
    await page.locator("a[href='/home']").last().click();
    await expect(nameButton(page, "Save for later")).toBeHidden();
    // Set up before the request is let go, so that its end cannot be missed.
    const saved = page.waitForEvent("requestfinished", (request) => request.url().endsWith("/carts"));
    leave();
    await saved;
    // Gives the page a moment to act on the late answer, at most about a second. Without it the
    // address would be checked before a wrong move back could happen.
    await page.evaluate(() => new Promise((resolve) => requestIdleCallback(resolve, { timeout: 1000 })));
    await expect(page).toHaveURL("/home");
  });
});
