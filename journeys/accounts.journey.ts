// From nothing to a business of one's own, and back in after forgetting the password.
import { describe } from "vitest";
import { holdNotices, PASSWORD, press, readCode, typeCode } from "./accountSteps.ts";
import { expect, journey } from "./journey.ts";

/**
 * Gives six digits that are sure to differ from the right code: "000000" becomes "000001", and any
 * other code becomes "000000".
 */
const change = (code: string) => (code === "000000" ? "000001" : "000000");

describe.each([390, 1440] as const)("at %d px", (width) => {
  journey.override("visit", { width });

  journey("a new owner signs up and stands in a business of their own", async ({ page }) => {
    await page.goto("/signup");
    await page.getByLabel("First name").fill("Mei");
    // Has to follow `goto`, as a page load would bring back the browser's own `setTimeout`, and
    // has to come before the first notice that is to be held.
    await holdNotices(page);
    await page.getByLabel("Email").fill("mei@new-salon.example");
    await page.getByPlaceholder("Enter phone number").fill("12 345 6789");
    await page.getByLabel("Password", { exact: true }).fill(PASSWORD);
    // One character too many, so that the first attempt stops at the comparison of the two
    // passwords. The second attempt is sent with Enter from the field, which covers the way
    // without the button.
    await page.getByLabel("Confirm password").fill(`${PASSWORD}!`);
    await press(page, "Sign up");
    await expect(page.getByText("Passwords do not match")).toBeVisible();
    await page.getByLabel("Confirm password").fill(PASSWORD);
    await page.getByLabel("Confirm password").press("Enter");

    await expect(page.getByRole("heading", { level: 1 })).toHaveText("Confirm your email");
    const code = await readCode(page, "mei@new-salon.example");
    await typeCode(page, change(code));
    await press(page, "Confirm email");
    await expect(page.getByRole("alert").first()).toContainText("Invalid email verification code");
    await press(page, "Resend code");
    await expect(page.getByText("Code resent successfully")).toBeVisible();

    // Types only four of the six characters. The code is read from the outbox again because
    // another one was asked for in between.
    await typeCode(page, (await readCode(page, "mei@new-salon.example")).slice(0, 4));
    // Turning the device changes the frame, not what was typed.
    await page.setViewportSize({ width: width === 390 ? 844 : 390, height: 800 });
    // Types the last two characters without clicking a box first. This works only if the turn kept
    // both the four typed characters and the focus in the fifth box; `typeCode` would hide a loss,
    // as it starts again at the first box.
    await page.keyboard.type((await readCode(page, "mei@new-salon.example")).slice(4));
    await press(page, "Confirm email");
    await expect(page).toHaveURL("/home");
    await expect(page.getByText("Your email is confirmed")).toBeVisible();
  });
});

journey("a forgotten password is replaced, also after the phone has reloaded the page", async ({ page }) => {
  await page.goto("/auth/sign-in");
  await page.getByRole("link", { name: "Forgot password?" }).click();
  // Pressed with the field still empty, to see the complaint tied to the field as its description.
  await press(page, "Reset password");
  await expect(page.getByLabel("Email")).toHaveAccessibleDescription("Invalid email");
  await page.getByLabel("Email").fill("aisyah@orvella.example");
  await press(page, "Reset password");
  const sent = page.getByText("A 6-digit reset code has been sent to aisyah@orvella.example");
  await expect(sent).toBeVisible();
  // The request for the code is not repeated after this, so the page has to remember by itself
  // that a code was sent and to which address.
  await page.reload();
  await expect(sent).toBeVisible();

  await page.getByLabel("New password").fill(PASSWORD);
  await page.getByLabel("Confirm password").fill(PASSWORD);
  await typeCode(page, await readCode(page, "aisyah@orvella.example"));
  await press(page, "Reset password");
  await expect(page).toHaveURL("/home");
});

journey("after five wrong codes for a new password even the right one has to wait", async ({ page }) => {
  await page.goto("/auth/forget-password");
  await page.getByLabel("Email").fill("aisyah@orvella.example");
  await press(page, "Reset password");
  await page.getByLabel("New password").fill(PASSWORD);
  await page.getByLabel("Confirm password").fill(PASSWORD);
  // Read once and kept: the same code is used after the five wrong ones, so its refusal comes from
  // the number of attempts and not from a newer code.
  const code = await readCode(page, "aisyah@orvella.example");
  const wrong = page.getByText("Invalid code");
  for (let attempt = 1; attempt <= 5; attempt++) {
    await typeCode(page, change(code));
    // Listening starts before the click, so that a quick answer is not missed. The answer is
    // awaited because "Invalid code" may still stand there from the attempt before and would pass
    // for this one.
    const refused = page.waitForResponse("**/identity");
    await press(page, "Reset password");
    await refused;
    await expect(wrong).toBeVisible();
  }
  // The sixth attempt, and the first with the right code.
  await typeCode(page, code);
  await press(page, "Reset password");
  await expect(page.getByText("Too many attempts. Please wait a while and try again later.")).toBeVisible();
});

journey("a password that somebody else has set is replaced at the first sign-in", async ({ page }) => {
  const account = { email: "new-hire@salon.example", password: PASSWORD, isTemporary: true };
  // Puts the account on the platform directly, with a password marked as temporary.
  await page.request.post("/platform/session", { data: account });
  // Nobody has signed in on this page yet, so the address of the reset leads to the sign-in first.
  await page.goto("/auth/confirm-password-reset");
  await expect(page).toHaveURL("/auth/sign-in");
  await page.getByLabel("Email").fill(account.email);
  await page.getByLabel("Password", { exact: true }).fill(PASSWORD);
  await press(page, "Login");
  await expect(page.getByRole("heading", { level: 1 })).toHaveText("Reset your password");
  await page.getByLabel("Password", { exact: true }).fill("Jasmine-2027");
  await page.getByLabel("Confirm password").fill("Jasmine-2027");
  await press(page, "Reset password");
  await expect(page).toHaveURL("/home");
});
