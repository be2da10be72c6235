/*
 * Goes through the dialog in a browser, from the tagged link to the QR code and back. Somebody is
 * signed in first, because the shortcode and the branches come from the session.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { button, openSettings } from "../../../testing/openSettings.tsx";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { CustomerBookingWebsiteDialog } from "./CustomerBookingWebsiteDialog.tsx";

const SITE = "https://serimelati.book.orvella.example";

test("the dialog begins with the given branch, and its QR code leads to the bare address", async () => {
  await clearDevice();
  await signIn("aisyah");
  await openSettings("/", {
    "/": () => (
      <CustomerBookingWebsiteDialog
        isOpen
        setOpen={() => {}}
        branch={{ branchId: "gurney", name: "Gurney" }}
      />
    ),
  });
  await expect.element(page.getByRole("link", { name: `${SITE}?branch=gurney` })).toBeVisible();
  await button("Generate QR").click();
  // The $ ends the name at the bare address, so a code that still carried ?branch=gurney would not
  // match.
  await expect.element(page.getByRole("img", { name: new RegExp(`${SITE}$`) })).toBeVisible();

  // Emptying a colour must not take the code away.
  await page.getByLabelText("Dark colour of the QR code").fill("");
  await expect.element(page.getByRole("img", { name: new RegExp(`${SITE}$`) })).toBeVisible();
  await button("Back").click();
  // The builder was mounted anew and has taken the branch from the props again.
  await expect.element(page.getByRole("link", { name: `${SITE}?branch=gurney` })).toBeVisible();
});
