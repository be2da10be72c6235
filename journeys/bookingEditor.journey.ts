// One appointment from its booking to its cancellation, with a platform that refuses, is slow, and loses its answers.
import type { Locator, Page } from "playwright";
import { BANGSAR, DEMO_BUSINESS_ID } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { found } from "../platform/services/found.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { expect, journey } from "./journey.ts";
import { TROUBLES } from "./troubles.ts";

const businessId = DEMO_BUSINESS_ID;

const nameButton = (page: Page | Locator, name: string) => page.getByRole("button", { name, exact: true });

journey.override("visit", { as: "owner" });

/**
 * `times: 1` cuts a single answer, so a repeated call succeeds.
 */
const ALL_TROUBLES: typeof TROUBLES = { ...TROUBLES, "cuts an answer off": { kind: "cut", times: 1 } };

// Runs once for each trouble: the name goes into the title, and the fault's settings arrive as the
// second element of the pair.
journey.for(Object.entries(ALL_TROUBLES))(
  "create, drag, deposit, accept and cancel tell the truth when the platform %s",
  async ([, fault], { page, dashboard }) => {
    const { store, faults } = dashboard.platform;
    const bookings = shelfOf(store, "bookings");
    // A quiet week, at any hour: only the bookings that wait with a payment stay, and no rule stands in the way.
    const isWaiting = ({ status, payments }: ReturnType<typeof bookings.list>[number]) =>
      status === "PENDING_CUSTOM_PAYMENT" && Boolean(payments?.length);
    for (const booking of bookings.list(businessId)) {
      if (!isWaiting(booking)) bookings.remove(businessId, booking.bookingId);
    }
    const branch = found(shelfOf(store, "branches").get(businessId, BANGSAR));
    const schedulingSettings = { bypassWarningOption: "alwaysProceed" } as const;
    shelfOf(store, "branches").put(businessId, BANGSAR, { ...branch, schedulingSettings });
    // Taken after the clearing and before the new booking is made, so it holds just the bookings
    // that are decided on at the end.
    const waiting = bookings.list(businessId);
    // Recognises the journey's own booking by how its note begins. Each later note has to keep
    // that beginning, or the booking drops out of the list.
    const listOwn = () => bookings.list(businessId).filter(({ note }) => note?.startsWith("First visit"));
    const dialog = page.getByRole("dialog");

    /** Runs into the trouble, and tries again where that was said to help. */
    async function press(button: Locator, path = "/bookings", again = button): Promise<void> {
      // Each press starts with a fresh fault, so the trouble hits each step and not only the
      // first.
      faults.lift();
      faults.add({ method: "PUT", path, ...fault });
      await button.click();
      // Only a refusal is shown to the person and needs another click. With the other troubles a
      // single click has to be enough.
      if (fault.kind !== "refuse") return;
      await expect(dialog.getByRole("alert").filter({ hasText: "Not today" })).toBeVisible();
      await again.click();
    }
    async function save(answer: string): Promise<void> {
      await nameButton(page, "Save").click();
      // The call goes out with the answer to the notify question, so the fault is set up after
      // Save has opened it. After a refusal it is Save that is clicked again, not the answer.
      await press(nameButton(page, answer), "/bookings", nameButton(page, "Save"));
      await expect(dialog).toHaveCount(0);
    }

    await page.goto("/appointments/calendar");
    await page.getByText("Week", { exact: true }).click();
    await nameButton(page, "New appointment").click();
    await page.getByRole("menuitem", { name: "New appointment" }).click();
    await page.getByText("No Customer Selected").click();
    await dialog.getByRole("button", { name: /\+60/ }).first().click();
    await page.getByText("No Service Selected").click();
    await dialog.getByRole("button", { name: /^Anti-ageing facial/ }).click();
    await dialog.getByRole("textbox", { name: /^Notes/ }).fill("First visit");
    await save("Notify");
    expect(listOwn()).toMatchObject([{ messages: [{}] }]);
    const { bookingId, startTime = 0 } = found(listOwn()[0]);
    const tile = page.locator(`[data-tile="${bookingId}"]`);

    await tile.hover({ position: { x: 20, y: 10 } });
    // Measured after the hover, which scrolls the tile into view; earlier coordinates could be off
    // by the time the mouse goes down.
    const { x, y } = found((await tile.boundingBox()) ?? undefined);
    const { width } = found((await page.locator("[data-place]").first().boundingBox()) ?? undefined);
    // Drags to the left from the right part of the screen and otherwise to the right, so the tile
    // stays within the week shown. With x at 900 and columns of 150, the mouse goes from 920 to
    // 770.
    const days = x > 720 ? -1 : 1;
    await page.mouse.down();
    // The height stays the same, so only the day changes and not the hour. The steps send moves
    // along the way, as a real drag does.
    await page.mouse.move(x + 20 + days * width, y + 10, { steps: 8 });
    await page.mouse.up();
    await save("No notify");
    // Exactly one day in seconds, and two audit entries: the creation and the move.
    expect(listOwn()).toMatchObject([{ startTime: startTime + days * 86_400, audit: [{}, {}] }]);

    // Reaches the buttons through the quick view that a click on the tile opens.
    const act = async (name: string) => {
      await tile.click({ position: { x: 20, y: 10 } });
      await nameButton(page.locator("[data-quick-view]"), name).click();
    };
    await act("Edit");
    await nameButton(page, "Quick add deposit").click();
    const deposit = page.getByRole("dialog", { name: "Create new Deposit" });
    await deposit.getByRole("button", { name: /Payment method/ }).click();
    await page.getByRole("option", { name: "Card" }).click();
    await deposit.getByRole("textbox", { name: "Amount" }).fill("50");
    await press(nameButton(deposit, "Save"), "/payments/create");
    await expect(dialog.getByText("RM 50.00")).toBeVisible();
    await expect(dialog.getByText(/was created and linked to this booking/)).toBeVisible();
    // The tile behind the open editor has to show the deposit already, without a reload.
    await expect(tile.locator("[data-tag=DEPOSIT_PAID]")).toBeAttached();
    // A colleague writes on the same visit.
    const stored = found(bookings.get(businessId, bookingId));
    // Written straight to the store while the editor still holds "First visit" as the note it
    // started from.
    bookings.put(businessId, bookingId, { ...stored, note: "First visit. ALLERGIC" }, stored.startTime);
    await dialog.getByRole("textbox", { name: /^Notes/ }).fill("First visit. Likes tea");
    await save("No notify");
    // Both additions to the common beginning survive. The colleague's text stays whole, and "Likes
    // tea" follows on a line of its own instead of replacing it.
    expect(listOwn()).toMatchObject([{ note: "First visit. ALLERGIC\nLikes tea" }]);
    const paid = shelfOf(store, "payments").list(businessId);
    // One payment, even when the answer to the first call was lost and the call was repeated.
    expect(paid.filter((payment) => payment.bookingId === bookingId)).toMatchObject([
      { paymentMode: "CARD", totalIncludingTax: 50 },
    ]);

    // After the reload the tag can come only from what was stored, not from what the page
    // remembered.
    await page.reload();
    await expect(tile.locator("[data-tag=DEPOSIT_PAID]")).toBeAttached();
    await act("Delete");
    await press(nameButton(dialog, "Delete"));
    await expect(dialog).toHaveCount(0);
    await expect(tile).toBeHidden();
    // Creation, move, change of the note and cancellation. Neither the deposit nor the colleague's
    // direct write adds an entry.
    expect(listOwn()).toMatchObject([{ status: "CANCELLED", audit: [{}, {}, {}, { action: "CANCEL" }] }]);

    const decisions = { Confirm: "MERCHANT_CONFIRM", Reject: "MERCHAT_REJECT" };
    // The index gives each decision a booking of its own: Confirm takes the first waiting one and
    // Reject the second, so at least two are needed.
    for (const [index, [name, action]] of Object.entries(decisions).entries()) {
      const { bookingId } = found(waiting[index]);
      await page.goto(`/appointments/calendar?bookingId=${bookingId}`);
      // With three waiting, the count goes from 3 to 2 in the first round and from 2 to 1 in the
      // second.
      await expect(page.locator("[data-count=pending]")).toHaveText(String(waiting.length - index));
      const notes = page.getByRole("textbox", { name: /^Notes/ });
      // What was typed waits for its save before a confirmation, but not before a rejection.
      if (name === "Reject") await notes.fill("Half a no");
      await nameButton(dialog, name).click();
      await press(nameButton(page, "Notify"));
      // Unlike a save, a decision leaves the editor open, so text that was typed is not lost.
      await expect(dialog).toHaveCount(1);
      if (name === "Confirm") await notes.fill("Half a no");
      await expect(notes).toHaveValue("Half a no");
      await expect(page.locator("[data-count=pending]")).toHaveText(String(waiting.length - index - 1));
      expect(bookings.get(businessId, bookingId)).toMatchObject({ audit: [{}, { action }], messages: [{}] });
      await nameButton(page, "Show more").click();
      await expect(page).toHaveURL(/details/);
      // The unsaved note has to move along from the editor to the page with the details.
      await expect(notes).toHaveValue("Half a no");
    }
  },
);
