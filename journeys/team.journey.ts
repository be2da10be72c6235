// A colleague from the invitation to the last day, and what people change about their own accounts.

import type { Page } from "playwright";
import type { Booking } from "../contracts/records/Booking.ts";
import { DEMO_ACCOUNTS } from "../platform/seed/DEMO_ACCOUNTS.ts";
import { DEMO_BUSINESS } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { openDashboard } from "../tools/browser/openDashboard.ts";
import { press, readCode, typeCode } from "./accountSteps.ts";
import { expect, journey, leave } from "./journey.ts";

const { businessId } = DEMO_BUSINESS;

journey.override("visit", { as: "owner" });

/**
 * Returns only when the address has left the sign-in pages, so a caller may open another page at
 * once without cutting the login short.
 */
async function signIn(page: Page, email: string, password: string): Promise<void> {
  await page.getByLabel("Email").fill(email);
  await page.getByLabel("Password", { exact: true }).fill(password);
  await press(page, "Login");
  await expect(page).not.toHaveURL(/\/auth\//);
}

journey(
  "a stylist is invited, joins, is let into all bookings and loses his account",
  { timeout: 120_000 },
  async ({ page, browser, dashboard }) => {
    const email = "newcomer@orvella.example";
    const { store } = dashboard.platform;
    // Looks him up afresh at each call, which lets the journey poll it. It gives undefined as long
    // as no member has this address.
    const readHim = () => shelfOf(store, "members").find(({ userEmail }) => userEmail === email);
    const startTime = dashboard.platform.now();
    // A booking of half an hour, 1,800 seconds, without staffIds and therefore not his. It is put
    // straight into the store and tells later whether he sees the bookings of others.
    const colleagues: Booking = {
      bookingId: "colleagues",
      businessId,
      branchId: "bangsar",
      startTime,
      endTime: startTime + 1800,
      type: "Appointment",
      subType: "AdminBooking",
      status: "CONFIRMED",
      customers: [{ name: "Aina" }],
    };
    shelfOf(store, "bookings").put(businessId, "colleagues", colleagues, startTime);

    await page.goto("/team");
    await press(page, "Invite new member");
    // The same words may stand elsewhere on the page, so only an element inside a label is
    // accepted.
    await page.getByText("With account access", { exact: true }).and(page.locator("label *")).click();
    await page.getByLabel("First name").fill("Daniel");
    await page.getByRole("textbox", { name: "Email" }).fill(email);
    await press(page, "Send");
    await expect(page.getByText("Invitation details")).toBeVisible();

    // He gets a dashboard of his own. The owner's page stays open on his details meanwhile, and
    // both his rights and his removal are handled there.
    const his = await openDashboard(browser, dashboard.address, { as: "newcomer", reducedMotion: "reduce" });
    await his.goto("/home");
    await his.getByText("Join existing business").click();
    await typeCode(his, await readCode(his, email));
    await press(his, "Join");
    await expect(his.getByRole("button", { name: "Bangsar" })).toBeVisible();
    const tile = his.locator('[data-tile="colleagues"]');
    // Read after he has joined, so that the second booking can carry his user id.
    const staffIds = [readHim()?.userId ?? ""];
    shelfOf(store, "bookings").put(
      businessId,
      "own",
      { ...colleagues, bookingId: "own", staffIds },
      startTime,
    );
    await his.goto("/appointments");
    await his.getByText("Week", { exact: true }).click();
    // His own booking has to appear first. Only then is the calendar known to be filled, and a
    // count of zero for the other tile means that it is withheld.
    await expect(his.locator('[data-tile="own"]')).toBeAttached();
    await expect(tile).toHaveCount(0);

    const rights = page.getByRole("region", { name: "Organisation access" });
    await rights.getByRole("checkbox", { name: "All bookings - Write" }).check();
    // Only the write box was ticked. The read box must follow by itself.
    await expect(rights.getByRole("checkbox", { name: "All bookings - Read" })).toBeChecked();
    await rights.getByRole("button", { name: "Save" }).click();
    // The page may be ahead of the store, so the record is polled before he signs in again.
    await expect.poll(readHim).toMatchObject({ state: "active", permissions: { booking_all: 2 } });

    // Starts a new session with nothing kept from the old one. The picture comes from the same
    // origin as the dashboard, so clearing storage there clears the dashboard's. He signs in with
    // the password of the first demo account.
    async function signInAnew() {
      // A picture runs no dashboard, which would store its copy of the records once more on the way out.
      await his.goto("/app-icon-192.png");
      await his.evaluate(() => localStorage.clear());
      await his.goto("/auth/sign-in");
      await signIn(his, email, DEMO_ACCOUNTS[0].password);
    }
    await signInAnew();
    await his.goto("/appointments");
    await his.getByText("Week", { exact: true }).click();
    await expect(tile.first()).toBeAttached();

    await press(page, "More");
    await page.getByRole("menuitem", { name: "Revoke account" }).click();
    await expect(page.getByText("Without account access")).toBeVisible();
    await signInAnew();
    // Signing in still works after the account is revoked, as signInAnew would otherwise fail.
    // What he has lost is the business, so he is offered to join one again.
    await expect(his.getByText("Join existing business")).toBeVisible();
    await leave(his);
  },
);

journey(
  "the owner changes her e-mail across a reload, and asks with it for the business's end",
  async ({ page, dashboard }) => {
    const email = "new@shop.my";
    await page.goto("/settings/account/general");
    await press(page, "Change Email");
    await page.getByLabel("New Email").fill(" New@Shop.MY ");
    await press(page, "Send verification code");
    await expect(page.getByText(`A verification code has been sent to ${email}`)).toBeVisible();
    // The request for a new address must outlive the reload, so that the code can still be entered
    // without asking for another.
    await page.reload();
    await page.getByLabel("Verification code").fill(await readCode(page, email));
    await press(page, "Save");
    await expect(page.getByRole("textbox", { name: "Email", exact: true })).toHaveValue(email);

    await page.goto("/settings/business/delete-account");
    await page.getByLabel("Reason").fill("Retiring");
    await press(page, "Permanently Delete My Account");
    await expect(page).toHaveURL("/auth/sign-in");
    // The mail goes to the changed address and carries the reason she gave.
    expect(dashboard.platform.outbox.list(email)[0]?.text).toContain("Retiring");
    // Asking for the end does not close the account at once: she can still sign in, with the new
    // address and the old password.
    await signIn(page, email, DEMO_ACCOUNTS[0].password);
  },
);
