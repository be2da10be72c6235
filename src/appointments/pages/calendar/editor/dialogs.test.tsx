/*
 * Tests, in a real browser, the dialogs that act on a focused booking, along with what the editor
 * shows to a user without access to phone numbers. Bookings are stored first, then a dialog is
 * opened through the calendar's actions, and faults are set on single calls to lose or refuse
 * their answers. The outcome is checked on the page and again by reading the stored booking. A
 * fault has to be in place before the click whose call it should hit.
 */
import { focusManager } from "@tanstack/react-query";
import i18next from "i18next";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { Booking } from "../../../../../contracts/records/Booking.ts";
import {
  BANGSAR,
  drawEditor,
  nameButton,
  signInAnew,
  storeBooking,
} from "../../../../testing/bookingEditorTestTools.tsx";
import { causeFault } from "../../../../testing/causeFault.ts";
import { addCustomer } from "../../../../testing/customerTestTools.ts";
import { callGetBooking, callUpsertBooking } from "../../../records/bookingCalls.ts";
import type { CALENDAR_MODAL } from "../../../records/calendar/CALENDAR_MODAL.ts";

beforeEach(async () => {
  await page.viewport(1440, 900);
  await signInAnew("aisyah");
});

const dialog = page.getByRole("dialog");

/**
 * Returns a function that opens any dialog. It focuses the booking before it sets the flag, so the
 * dialog has its booking from the start.
 */
async function drawDialogs() {
  const calendar = await drawEditor();
  return (modal: CALENDAR_MODAL, booking: Booking) => {
    calendar().onEventFocused(booking);
    calendar().onDisplayedModalsChanged(modal, true);
  };
}

// Each row holds the modal, the button to press, and the action expected in the booking's audit
// trail.
test.each([
  ["delete-booking", "Delete", "CANCEL"],
  ["merchant-reject", "Notify", "MERCHAT_REJECT"],
  ["merchant-approve", "No notify", "MERCHANT_CONFIRM"],
] as const)(
  "%s stays with the reason when it is refused, and is done once when its answer is lost",
  async (modal, name, action) => {
    const booking = await storeBooking({ status: "PENDING_CUSTOM_PAYMENT" });
    (await drawDialogs())(modal, booking);
    // Each fault made from this hits one write, so the next attempt gets through unless another
    // fault is set.
    const write = { method: "PUT", path: "/bookings", times: 1 };
    await causeFault({ ...write, kind: "refuse", status: 409, body: { message: "Not today" } });
    await nameButton(name).click();
    await expect.element(dialog.getByRole("alert")).toMatchTextContent("Not today");

    // The write's answer is cut off, and the read refused below is the one that could have told
    // what became of it. Only both together leave the outcome unknown.
    await causeFault({ ...write, kind: "cut" });
    const read = { method: "GET", path: "/bookings/", times: 1 };
    // What is deleted has been read before.
    if (action === "CANCEL") await causeFault({ ...read, kind: "delay", milliseconds: 0 });
    // Faults on the same call are used up in order: for a deletion the delay of 0 ms takes the
    // first read, and the refusal falls on the one after the write.
    await causeFault({ ...read, kind: "refuse" });
    await nameButton(name).click();
    await expect.element(dialog.getByRole("alert")).toMatchTextContent(i18next.t("OutcomeUnknown"));
    await nameButton(name).click();
    await expect.element(dialog).not.toBeInTheDocument();
    const stored = await callGetBooking({ ...BANGSAR, bookingId: booking.bookingId });
    // Three presses, yet a single entry follows "ADD". A repeated write would have added a second
    // one.
    expect(stored.audit?.map((entry) => entry.action)).toEqual(["ADD", action]);
    // Only the "Notify" row may leave a message; the deletion and the "No notify" row leave none.
    expect(stored.messages).toHaveLength(name === "Notify" ? 1 : 0);
  },
);

test("a blocker whose removal went unanswered counts as removed", async () => {
  const blocker = await storeBooking({ type: "Blocker", subType: "BranchBlocker" });
  (await drawDialogs())("delete-booking", blocker);
  // Only the write is cut here. Reads still work, so one press is enough for the dialog to close.
  await causeFault({ method: "PUT", path: "/bookings", kind: "cut", times: 1 });
  await nameButton("Delete").click();
  await expect.element(dialog).not.toBeInTheDocument();
  // Unlike the cancelled appointments above, which can still be read, a removed blocker is not
  // found at all.
  await expect(callGetBooking({ ...BANGSAR, bookingId: blocker.bookingId })).rejects.toThrow("Not found");
});

test("sharing one booking and then another shows nothing of the first", async () => {
  const first = await storeBooking();
  // The customer's record and the second booking carry different numbers on purpose, so the checks
  // below can tell which one is used.
  const { customerId } = await addCustomer({ customerPhoneNo: "+60198765432" });
  // Her number has changed since she booked.
  const second = await storeBooking({ customers: [{ customerId, name: "Bee", phoneNo: "+60123456789" }] });
  const show = await drawDialogs();
  show("share-booking", first);
  await page.getByText("Generate custom message").click();
  await dialog.getByRole("textbox", { name: "Message" }).click();
  await userEvent.keyboard("For Ann only");
  await nameButton("Close").click();

  show("share-booking", second);
  await page.getByText("Generate custom message").click();
  // The field holds the number without its +60; the address further down has it in full.
  await expect.element(dialog.getByRole("textbox", { name: "Phone Number" })).toHaveValue("198765432");
  // Replaced so that no window opens and the address can be read from the call.
  const open = vi.spyOn(window, "open").mockReturnValue(null);
  await nameButton("WhatsApp").click();
  const address = decodeURIComponent(String(open.mock.lastCall?.[0]));
  expect(address).toContain("/+60198765432?text=");
  expect(address).toContain(second.bookingId);
  // Neither the text typed for the first booking nor its id may turn up in the second message.
  expect(address).not.toMatch(new RegExp(`Ann|${first.bookingId}`));
});

test("a visit that a colleague has moved is shared at its new time, and what was typed stays", async () => {
  const booking = await storeBooking();
  const moveTo = (hour: number, phoneNo = "+60123456789") => {
    // The stored visit begins at noon, so hour 15 adds (15 - 12) * 3600 = 10800 seconds.
    const startTime = (booking.startTime ?? 0) + (hour - 12) * 3600;
    const data = { ...booking, startTime, endTime: startTime + 3600, customers: [{ name: "Ann", phoneNo }] };
    return callUpsertBooking({
      ...BANGSAR,
      input: { data, options: { operation: "UPDATE", bypassWarning: true } },
    });
  };
  await moveTo(15);
  // With the first read refused, the dialog has only the booking it was handed, which still says
  // noon.
  await causeFault({ method: "GET", path: "/bookings/", kind: "refuse", status: 409, times: 1 });
  (await drawDialogs())("share-booking", booking);
  await page.getByText("Generate custom message").click();
  await page.getByRole("button", { name: /Message template/ }).click();
  await page.getByRole("option", { name: /How to find us/ }).click();
  const message = dialog.getByRole("textbox", { name: "Message" });
  await expect.element(message).toMatchTextContent(/at 12:00 pm/);
  // The second's delay leaves time to see that sending is blocked while the booking is being read
  // again.
  await causeFault({ method: "GET", path: "/bookings/", kind: "delay", milliseconds: 1000, times: 1 });
  await nameButton("Try again").click();
  await expect.element(nameButton("WhatsApp")).toHaveAttribute("aria-disabled", "true");
  await expect.element(message).toMatchTextContent(/at 3:00 pm/);

  await message.click();
  // Ctrl+End puts the cursor at the very end, so the typed words follow the template's text.
  await userEvent.keyboard("{Control>}{End}{/Control} Bye!");
  await moveTo(18, "+60198765432");
  // Leaving and returning to the window makes the query library read stale data again. Passing
  // undefined hands the focus state back to the browser.
  focusManager.setFocused(false);
  focusManager.setFocused(undefined);
  await expect.element(dialog.getByRole("textbox", { name: "Phone Number" })).toHaveValue("198765432");
  // The number follows the second move, but the text still says 3:00 pm, not 6:00 pm: once edited
  // by hand, it is no longer rewritten.
  await expect.element(message).toMatchTextContent(/at 3:00 pm.*Bye!/);
});

test("the receptionist finds no phone number in the editor or a dialog", async () => {
  // Stored before the change of user, so the booking is made with the first user's rights.
  const booking = await storeBooking();
  await signInAnew("jiahui");
  const calendar = await drawEditor();
  // Spaces and hyphens are removed, so a number written as 12-345 6789 is found as well.
  const readPage = () => document.body.innerHTML.replace(/[\s-]/g, "");
  const ways = [
    { modal: "contact", shows: nameButton("Call") },
    {
      modal: "share-booking",
      press: "Generate custom message",
      shows: page.getByRole("textbox", { name: "Phone Number" }),
    },
    { shows: nameButton("Ann") },
  ] as const;
  for (const way of ways) {
    calendar().onEventFocused(booking);
    // The first two ways open a dialog; the last has no modal and opens the editor instead.
    if ("modal" in way) calendar().onDisplayedModalsChanged(way.modal, true);
    else calendar().onEventSelected(booking);
    if ("press" in way) await page.getByText(way.press).click();
    // Waits until the content is there. Checked earlier, the number would be missing merely
    // because nothing had been drawn.
    await expect.element(way.shows).toBeVisible();
    expect(readPage()).not.toContain("123456789");
    await nameButton("Close").click();
  }
});
