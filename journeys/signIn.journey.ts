/*
 * Drives the sign-in page in a browser, first with faulty input, then on a detour from another
 * page. The first journey keeps a list of POST requests, which must stay empty until the form is
 * complete, and only then sends a wrong password. The second starts signed out at the customer
 * list and has to end there, with the frame resized between the steps.
 */
import type { Page } from "playwright";
import { expect, journey } from "./journey.ts";

journey.override("fetchAhead", true);

const typeAccount = async (page: Page, email: string, password: string) => {
  await page.getByLabel("Email").fill(email);
  await page.getByLabel("Password", { exact: true }).fill(password);
};
/**
 * Role names match on part of the text, so several buttons may fit "Login". Taking the last one
 * keeps Playwright from refusing an ambiguous click.
 */
const logIn = (page: Page) => page.getByRole("button", { name: "Login" }).last().click();

journey(
  "what is missing or wrong is said under its field, and nothing else leaves the page",
  async ({ page }) => {
    const calls: string[] = [];
    // Listening starts before the page is opened, so that no early POST goes uncounted.
    page.on("request", (request) => void (request.method() === "POST" && calls.push(request.url())));
    await page.goto("/auth/sign-in");
    await logIn(page);
    await expect(page.getByLabel("Email")).toHaveAccessibleDescription("Invalid email");
    await expect(page.getByLabel("Email")).toBeFocused();
    const password = page.getByLabel("Password", { exact: true });
    await expect(password).toHaveAccessibleDescription("Password is required");
    // Seven characters, one short of the eight that the message asks for.
    await password.fill("Salon-1");
    await expect(password).toHaveAccessibleDescription("Password must be at least 8 characters");
    await password.press("Enter");
    expect(calls).toEqual([]);

    // This password is long enough for the form's own check, so the refusal is about the
    // credentials.
    await typeAccount(page, "aisyah@orvella.example", "Salon-Demo-9");
    await password.press("Enter");
    await expect(password).toHaveAccessibleDescription("Invalid login credentials");
  },
);

journey("whoever was turned away lands where they were going, whole screens later", async ({ page }) => {
  await page.goto("/customers/list?x=1");
  await expect(page).toHaveURL("/auth/sign-in");
  await page.getByLabel("Email").fill("aisyah@orvella.example");
  // Turning a tablet or a phone changes the frame, not what was typed.
  await page.setViewportSize({ width: 500, height: 800 });
  await expect(page.getByLabel("Email")).toBeFocused();
  await page.getByLabel("Password", { exact: true }).fill("Salon-Demo-1");
  // The password typed at 500 pixels has to outlive this change too, since the login below uses
  // it.
  await page.setViewportSize({ width: 900, height: 800 });
  await logIn(page);
  await expect(page).toHaveURL("/customers/list");
});
