// One appointment across its pages, the table, the overview, the calendar and its customer's profile.
import type { Locator } from "playwright";
import type { Fault } from "../platform/faults.ts";
import { BANGSAR, DEMO_BUSINESS_ID } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { found } from "../platform/services/found.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { expect, journey } from "./journey.ts";
import { TROUBLES } from "./troubles.ts";
import { visitWithin } from "./visitWithin.ts";

const businessId = DEMO_BUSINESS_ID;

journey.override("visit", { as: "owner", timeZone: "Europe/London" });

journey(
  "create, change, deposit, accept and cancel meet each trouble in turn, and every screen tells the same",
  async ({ page, dashboard }) => {
    const { store, faults } = dashboard.platform;
    const bookings = shelfOf(store, "bookings");
    // Must be picked before the loop below empties the shelf. It takes the last of the branch's
    // bookings that has a customer at all, and of that one the first customer.
    const customerId = found(
      bookings.list(businessId, { branchId: BANGSAR }).findLast(({ customerIds }) => customerIds?.length)
        ?.customerIds?.[0],
    );
    // An empty book, and no rule in the way at any hour.
    for (const { bookingId } of bookings.list(businessId)) bookings.remove(businessId, bookingId);
    const branch = found(shelfOf(store, "branches").get(businessId, BANGSAR));
    const schedulingSettings = { bypassWarningOption: "alwaysProceed" } as const;
    shelfOf(store, "branches").put(businessId, BANGSAR, { ...branch, schedulingSettings });

    const button = (name: string, within: Locator = page.locator("body")) =>
      within.getByRole("button", { name, exact: true });
    const dialog = page.getByRole("dialog");
    const row = page.locator("tbody tr").first();
    // Lifts the earlier fault before adding the next, so that one that was not used up cannot
    // spoil a later step. It touches only PUT calls to the given path. It is called just before
    // the click that sends the call, after the clicks that merely open a question.
    function cause(trouble: Omit<Fault, "path"> | undefined, path = "/bookings") {
      faults.lift();
      faults.add({ method: "PUT", path, ...found(trouble) });
    }
    const profile = `/customers/details/${customerId}`;
    const openTab = () => page.locator("main").getByText("Bookings", { exact: true }).click();

    await page.goto(profile);
    await openTab();
    await button("Create new Booking").click();
    await expect(page.getByRole("button", { name: /^Remove/ })).toBeVisible();
    await expect(button("Cancel")).toBeDisabled();
    await page.getByText("No Service Selected").click();
    await dialog.getByRole("button", { name: /^Anti-ageing facial/ }).click();
    await button("Save").click();
    cause(TROUBLES["drops every answer"]);
    await button("Notify").click();
    await expect(page).toHaveURL(/\/appointments\/\d+\/details$/);
    // The array must match in length, so a repeated call that made a second booking, or sent a
    // second message, would fail here.
    expect(bookings.list(businessId)).toMatchObject([{ customerIds: [customerId], messages: [{}] }]);
    const { bookingId, startTime = 0, createdAt = 0 } = found(bookings.list(businessId)[0]);
    // The proposed start is a full hour, between 100 seconds before the creation and 3700 after
    // it. Created at 10:20 for 11:00, the difference is 2400, and 2400 - 1800 = 600 is below 1900.
    // The spare 100 seconds cover an hour that strikes while the form is open.
    expect([startTime % 3600, Math.abs(startTime - createdAt - 1800) < 1900]).toEqual([0, true]);
    await page.goBack();
    await expect(page).toHaveURL(new RegExp(profile));

    const tile = page.locator(`[data-tile="${bookingId}"]`).first();
    // Walks through the profile, summary, calendar and table, and ends on the booking's own page.
    // The steps after each call rely on standing there.
    async function expectEverywhere(status: string, pending: number): Promise<void> {
      await visitWithin(page, profile);
      await openTab();
      await expect(row).toContainText(status);
      await visitWithin(page, "/appointments/summary");
      await expect(
        page.getByRole("link", { name: `Appointments pending confirmation: ${pending}` }),
      ).toBeVisible();
      await expect(row).toContainText(status);
      await visitWithin(page, "/appointments/calendar");
      // Waits until the calendar has loaded. Without this, the count of 0 for a cancelled booking
      // would already hold on an empty calendar.
      await expect(page.locator("[aria-busy='false']").first()).toBeVisible();
      await expect(tile).toHaveCount(status === "Cancelled" ? 0 : 1);
      await visitWithin(page, "/appointments/table");
      // The table goes on listing the booking after its cancellation, unlike the calendar.
      await expect(page.getByText("(1)", { exact: true })).toBeVisible();
      await expect(row).toContainText(status);
      await page.getByRole("link", { name: bookingId }).click();
      await expect(page.getByRole("region", { name: "Status" })).toContainText(status);
    }
    await expectEverywhere("Confirmed", 0);

    // Meanwhile the service finds that it waits for a payment.
    const stored = found(bookings.get(businessId, bookingId));
    // Changes the status in the store while the page still shows the old one. Saving the title
    // afterwards must not write "Confirmed" back, which the later round through the screens
    // checks.
    bookings.put(businessId, bookingId, { ...stored, status: "PENDING_CUSTOM_PAYMENT" }, startTime);
    await page.getByRole("textbox", { name: /^Title/ }).fill("First visit");
    await button("Save").click();
    cause(TROUBLES["refuses a call"]);
    await button("No notify").click();
    await expect(page.getByText("Not today")).toBeVisible();
    // Replaces the refusal before the second try. That try is a click on Save alone: whether to
    // notify was answered the first time.
    cause(TROUBLES["is slow"]);
    await button("Save").click();
    await expect(page.getByRole("heading", { name: "First visit" })).toBeVisible();

    await button("Quick add deposit").click();
    await dialog.getByRole("button", { name: /Payment method/ }).click();
    await page.getByRole("option", { name: "Card" }).click();
    await dialog.getByRole("textbox", { name: "Amount" }).fill("50");
    // Only one call is cut, so a repeat gets through. The single payment expected at the end shows
    // that the repeat did not pay twice.
    cause({ kind: "cut", times: 1 }, "/payments/create");
    await button("Save", dialog).click();
    await expect(page.getByText("Deposit created", { exact: true })).toBeVisible();
    await expect(page.getByRole("region", { name: "Payments" }).getByText("RM 50.00")).toBeVisible();
    // The deposit by itself does not confirm the booking; it stays pending until the merchant
    // does.
    await expectEverywhere("Pending custom payment", 1);

    await button("Confirm").click();
    cause(TROUBLES["drops an answer"]);
    await button("Notify").click();
    await expect(page.getByText(`${bookingId} has been confirmed.`)).toBeVisible();

    await button("Delete").click();
    cause({ kind: "cut", times: 1 });
    await button("Delete", dialog).click();
    await expect(page).toHaveURL("/appointments/table");
    await expectEverywhere("Cancelled", 0);
    // One entry for each deed, in order. The refused save leaves none, the repeated calls leave no
    // doubles, and the deposit adds none to the booking.
    const actions = ["ADD", "UPDATE", "MERCHANT_CONFIRM", "CANCEL"].map((action) => ({ action }));
    expect(bookings.list(businessId)).toMatchObject([
      { title: "First visit", payments: [{}], audit: actions },
    ]);
  },
);
