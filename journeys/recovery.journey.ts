// What happens when the program or a part of it fails.
import type { Page } from "playwright";
import { expect, journey } from "./journey.ts";

journey.override("fetchAhead", true);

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
    await page.context().route(file, (route) => route.abort());
    const loads = await openSignIn(page);
    await expect(page.getByRole("heading", { name: "Apologies" })).toBeVisible();
    expect(loads.count).toBe(4);
    const tiles = page.getByRole("main").locator("button, a");
    await expect(tiles).toHaveText([/^Hard Refresh/, /^Clear Cache/, /^Get Help/, /^Contact Us/]);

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
  await expect(password).toHaveAccessibleDescription("Invalid login credentials");
  expect(loads.count).toBe(1);
  expect(await page.evaluate(() => sessionStorage.getItem("errRetries"))).toBeNull();
});
