// From the first look at the dashboard to a business in it.
import { describe } from "vitest";
import type { FunnelEvent } from "../contracts/records/FunnelEvent.ts";
import { holdNotices, PASSWORD, press, readCode, typeCode } from "./accountSteps.ts";
import { expect, journey } from "./journey.ts";

const EMAIL = "salon@bunga-raya.example";

/** Seconds by which the platform is ahead of this machine. */
const clock = { ahead: 0 };

describe.each([390, 1440] as const)("at %d px", (width) => {
  journey.override("visit", { width });
  // Reads `clock.ahead` at each call, so raising it in the middle of a journey moves the
  // platform's time while the browser's stays. It is shared by both widths and not set back:
  // 86,400 after the first run, 172,800 after the second.
  journey.override("platformOptions", { now: () => Math.floor(Date.now() / 1000) + clock.ahead });

  journey("a prospect becomes the owner of a business, also with a code that came late", async ({ page }) => {
    await page.goto("/brochure");
    await press(page, "Get started");
    await page.getByLabel("Email Address").fill(EMAIL);
    await page.getByLabel("Phone Number").fill("+60123456789");
    // A single letter, to meet the rule on length before anything is created.
    await page.getByLabel("Business Name").fill("B");
    await page.getByLabel("Password", { exact: true }).fill(PASSWORD);
    await press(page, "Proceed");
    await expect(page.getByLabel("Business Name")).toHaveAccessibleDescription("Business name is too short");
    await page.getByLabel("Business Name").fill("Bunga Raya Spa");
    await press(page, "Proceed");

    await expect(page).toHaveURL("/auth/confirm-email");
    // Done only on arrival here, since a page load on the way would undo it.
    await holdNotices(page);
    // The code was sent at the sign-up; a day passes before it is typed, so it is refused as
    // expired and not as wrong.
    clock.ahead += 24 * 60 * 60;
    await typeCode(page, await readCode(page, EMAIL));
    await press(page, "Confirm email");
    await expect(page.getByText("Code expired. Request new code")).toBeVisible();
    await press(page, "Resend code");
    await expect(page.getByText("Code resent successfully")).toBeVisible();
    // Reads the outbox again for the code that was sent at the later time.
    await typeCode(page, await readCode(page, EMAIL));
    await press(page, "Confirm email");
    await expect(page).toHaveURL("/home");
    // On a phone the notice lies over the header.
    await page.getByRole("alert").filter({ hasText: "Your email is confirmed" }).getByRole("button").click();
    await press(page, "Account");
    await expect(page.getByText("Bunga Raya Spa").first()).toBeVisible();
  });
});

journey(
  "a visit to the sign-up counts once, for the campaign that brought it",
  async ({ page, dashboard }) => {
    const listVisits = () => dashboard.platform.store.shelf<FunnelEvent>("funnelEvents").list("");
    // The empty medium and the unknown `x` must leave no trace in the event, while the source has
    // to survive the move to the address without a query.
    await page.goto("/signup?utm_source=news&utm_medium=&x=1");
    await expect(page).toHaveURL("/auth/sign-up");
    // Polled because the visit is reported apart from the page's load. The whole list is compared,
    // so a second event would fail.
    await expect.poll(listVisits).toEqual([
      {
        eventType: "signup_page_visit",
        sessionId: expect.stringMatching(/^fs_/),
        utmSource: "news",
        metadata: { url: "/auth/sign-up", referrer: "" },
      },
    ]);
    // Waits for the network to fall quiet, to give a wrongly repeated report the time to arrive.
    // The list checked at the end would show it as a second "news".
    await page.reload({ waitUntil: "networkidle" });

    await page.evaluate(() => {
      const key = "orvella_campaign_attribution";
      const record = JSON.parse(localStorage.getItem(key) ?? "");
      // Makes the stored campaign 31 days old without waiting, and leaves its other fields as they
      // were.
      localStorage.setItem(
        key,
        JSON.stringify({ ...record, timestamp: Date.now() - 31 * 24 * 60 * 60 * 1000 }),
      );
      // Ends the session as far as the page can tell, so that the next load counts as a new visit.
      sessionStorage.clear();
    });
    await page.reload();
    // The new visit is counted without a source, as the campaign has become too old. Sorting makes
    // the check independent of the order in the shelf.
    await expect
      .poll(() =>
        listVisits()
          .map(({ utmSource = "" }) => utmSource)
          .sort(),
      )
      .toEqual(["", "news"]);
    // The outdated campaign is overwritten with JSON's null, so the key itself remains.
    expect(await page.evaluate(() => localStorage.getItem("orvella_campaign_attribution"))).toBe("null");
  },
);
