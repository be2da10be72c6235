// Every address leads somewhere, and nobody gets lost on the way through the sign-in.
import { describe } from "vitest";
import { expect, journey } from "./journey.ts";

journey("who is signed out comes to the sign-in first, and is led on afterwards", async ({ page }) => {
  await page.goto("/customers/list?x=1");
  await expect(page).toHaveURL("/auth/sign-in");
  // React Router keeps a navigation's state under `usr` in the browser's history entry. The
  // address itself no longer shows where the visitor wanted to go, so the check looks there.
  const from = await page.evaluate(() => history.state.usr.from.pathname);
  expect(from).toBe("/customers/list");
  // Here the query has to survive the redirect, as the invitation's data travels in it.
  await page.goto("/join?data=abc&x=1");
  await expect(page).toHaveURL("/auth/join?data=abc&x=1");
});

describe("signed in", () => {
  journey.override("visit", { as: "owner" });

  journey("short addresses lead on, and going back does not return to them", async ({ page }) => {
    // A string given to `toHaveURL` is compared with the whole address, so a leftover query would
    // fail too.
    const follow = async (address: string, end: string) => {
      await page.goto(address);
      await expect(page).toHaveURL(end);
    };
    await follow("/", "/home");
    await follow("/settings", "/settings/all");
    await follow("/settings/communications", "/settings/communications/whatsapp/bangsar");
    await follow("/auth/sign-in", "/home");
    await follow("/helps/articles-of-old/refunds", "/helps/articles/refunds/en");
    await follow("/customers", "/customers/overview");
    await expect(page.getByRole("heading", { level: 1 })).toHaveText("Customers");
    // The redirect must have replaced its own history entry. Had "/customers" stayed in the
    // history, going back would land on it and be sent forward to the overview again.
    await page.goBack();
    await expect(page).toHaveURL("/helps/articles/refunds/en");
  });

  journey("an unknown address says so, and leads home", async ({ page }) => {
    await page.goto("/customers/nowhere");
    await page.getByRole("button", { name: "Back to home" }).click();
    await expect(page).toHaveURL("/home");
  });
});
