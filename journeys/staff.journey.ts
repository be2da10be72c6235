// The dashboard's maker lends a hand: Farah steps into the demo business, and looks at it with a stylist's eyes.
import { issueOverrideToken } from "../platform/overrideTokens.ts";
import { DEMO_BUSINESS, DEMO_BUSINESS_ID } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { press } from "./accountSteps.ts";
import { expect, journey } from "./journey.ts";

journey.override("visit", { as: "staff" });

journey("staff enter a business with a token alone, and leave it again", async ({ page, dashboard }) => {
  const { store, now } = dashboard.platform;
  const dialog = page.getByRole("dialog", { name: "Admin overwrite" });
  const token = dialog.getByRole("textbox", { name: /Override token/ });
  // The dialog hides the menus from whoever asks for them by their role.
  const teamLink = page.locator("nav a[href^='/team']");
  // Filling replaces the earlier text, so one token after another can be tried in the same dialog.
  const submit = async (text: string) => {
    await token.fill(text);
    await dialog.getByRole("button", { name: "Submit" }).click();
  };
  await page.goto("/home");
  await press(page, "Debug");
  await submit("abc");
  await expect(dialog.getByText("This is not an override token.")).toBeVisible();
  // A well-formed token issued nine hours ago: 9 * 60 * 60 is 32,400 seconds. It passes the check
  // that "abc" failed and is refused with the other message.
  await submit(issueOverrideToken(store, DEMO_BUSINESS_ID, now() - 9 * 60 * 60));
  await expect(dialog.getByText("This token is not valid, or has expired.")).toBeVisible();

  await submit(issueOverrideToken(store, DEMO_BUSINESS_ID, now()));
  await expect(dialog.getByText(`Overriding as ${DEMO_BUSINESS.name}`)).toBeVisible();
  // As an override of the whole business the team link is there. Seeing it first gives meaning to
  // its absence once the override is narrowed to Hafiz.
  await expect(teamLink.first()).toBeVisible();
  await dialog.getByText("Specific User").click();
  await dialog.getByRole("button", { name: /Select member/ }).click();
  await page.getByRole("option", { name: /Hafiz/ }).click();
  await dialog.getByRole("button", { name: "Update Override" }).click();
  await expect(teamLink).toHaveCount(0);

  await dialog.getByRole("button", { name: "Remove Override" }).click();
  await expect(token).toBeVisible();
  // Leaving is complete when the dialog asks for a token again and no longer names the business.
  await expect(dialog.getByText(DEMO_BUSINESS_ID)).toBeHidden();
});

journey("the funnel's events go out in their order, without saying who is signed in", async ({ page }) => {
  const sent: unknown[] = [];
  // Only requests to the funnel's address are kept, in the order they leave. A request without an
  // authorization header yields undefined, which is what each of the four pairs below expects.
  page.on("request", (request) => {
    if (!request.url().endsWith("/funnel-event")) return;
    sent.push([request.postDataJSON().eventType, request.headers().authorization]);
  });
  await page.goto("/debug/funnel");
  await page.getByLabel("UTM Source").fill("facebook");
  await press(page, "Send Full Funnel (all 4 events sequentially)");
  // Four answers on the page mean that all four requests have gone out, so the list can be
  // compared as a whole.
  await expect(page.getByText('"received": true')).toHaveCount(4);
  expect(sent).toEqual([
    ["campaign_click", undefined],
    ["brochure_visit", undefined],
    ["signup_page_visit", undefined],
    ["signup_submitted", undefined],
  ]);
  await press(page, "Clear");
  await expect(page.getByText("No events sent yet. Click a button above.")).toBeVisible();
});
