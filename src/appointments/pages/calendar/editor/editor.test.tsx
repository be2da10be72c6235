/*
 * Tests the booking editor in a real browser, from opening it through the calendar's actions to
 * what is stored after a save. Most tests store a booking or take a free slot, change something in
 * the editor, answer its questions, and then read the booking back or inspect the recorded writes.
 * Several set faults to refuse a call or lose its answer, and check that a retry neither repeats
 * nor drops anything. Others sign in as a different user to check what each may book. Faults and
 * recorders must be set up before the press they concern.
 */
import i18next from "i18next";
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { PAYMENT_OPERATION } from "../../../../../contracts/payments.ts";
import { callGetBranch, callSaveBranch } from "../../../../core/session/calls/branchCalls.ts";
import { toTimestamp } from "../../../../core/time/timeValues.ts";
import { setCustomerRedeemableCredit } from "../../../../customers/records/redeemables/redeemableCalls.ts";
import { callPutPayment } from "../../../../payments/records/paymentCalls.ts";
import { formatPaymentId } from "../../../../payments/records/paymentTexts.ts";
import {
  BANGSAR,
  drawEditor,
  nameButton,
  signInAnew,
  storeBooking,
  takeFreeNoon,
  watchWrites,
} from "../../../../testing/bookingEditorTestTools.tsx";
import { causeFault, liftFaults, loseSave } from "../../../../testing/causeFault.ts";
import { addCustomer, readCustomer } from "../../../../testing/customerTestTools.ts";
import { watchCalls } from "../../../../testing/watchCalls.ts";
import { callDeleteBooking, callGetBooking, fetchAllBookingPages } from "../../../records/bookingCalls.ts";

beforeEach(async () => {
  await page.viewport(1440, 900);
  await signInAnew("aisyah");
});

const save = nameButton("Save");
const notes = page.getByRole("textbox", { name: /^Notes/ });
/**
 * Matches by title, so the deposit dialog, "Create new Deposit", is not taken for the editor.
 */
const editor = page.getByRole("dialog", { name: /^(Create|Edit) (appointment|blocker)/ });

/**
 * The default is evaluated on each call, so every test without a slot of its own takes a new one.
 * The slot lasts an hour, and its start is returned in seconds.
 */
async function begin(type: "Appointment" | "Blocker", slotStart = takeFreeNoon()) {
  const calendar = await drawEditor();
  calendar().onCreateEventFromSlotClicked({ type, slotStart, slotEnd: slotStart.add({ hours: 1 }) });
  return toTimestamp(slotStart);
}

/**
 * Opens the picker through its empty-state text, so it works only while nothing of that kind has
 * been chosen.
 */
async function pick(what: string, row: RegExp) {
  await page.getByText(`No ${what} Selected`).click();
  await page.getByRole("button", { name: row }).first().click();
}

/**
 * Typing starts at the hour and runs on through the segments: "1200p" fills 12, 00 and PM. Escape
 * then closes the popover.
 */
async function typeTime(field: "Start time" | "End time", keys: string) {
  await page.getByRole("button", { name: new RegExp(field) }).click();
  await page.getByRole("spinbutton", { name: /^hour,/ }).click();
  await userEvent.keyboard(`${keys}{Escape}`);
}

test("a new appointment asks once whether to notify, warns of a busy member, and survives a refusal", async () => {
  const noon = takeFreeNoon();
  // Occupies the member at the same noon, which brings up the warning later. It is stored before
  // the recorder starts, so it is not among the counted writes.
  await storeBooking({ startTime: toTimestamp(noon) });
  const writes = watchWrites();
  const startTime = await begin("Appointment", noon);

  // Saving the empty form shows what is missing, and each message then serves as the way into its
  // picker.
  await save.click();
  await expect.element(page.getByText("Customers cannot be empty")).toBeVisible();
  await page.getByText("Services cannot be empty").click();
  // Typed without clicking a field first, so this also relies on the search having the focus.
  await userEvent.keyboard("men's hair");
  await page.getByRole("button", { name: /^Men's haircut/ }).click();
  await page.getByRole("button", { name: /^Senior stylist/ }).click();
  await expect.element(page.getByText("Total: 45 minutes • RM 65.00 • 1 pax")).toBeVisible();
  await page.getByText("Customers cannot be empty").click();
  await page.getByRole("button", { name: /\+60/ }).first().click();
  await pick("Staff", /Hafiz/);
  await notes.fill("<b>Short</b> at the sides");

  // Two presses 100 ms apart must end in one question, with nothing written before it is answered.
  await save.dblClick({ delay: 100 });
  await expect.element(page.getByText(/You are creating a new booking/)).toBeVisible();
  expect(writes()).toEqual([]);
  await nameButton("Notify").click();
  await expect.element(page.getByText("Member is not available.")).toBeVisible();

  // Set only now, after the write that met the warning, so it hits the one sent by "Proceed".
  await causeFault({
    method: "PUT",
    path: "/bookings",
    kind: "refuse",
    status: 409,
    body: { message: "Not today" },
    times: 1,
  });
  await nameButton("Proceed").click();
  await expect.element(editor.getByRole("alert")).toMatchTextContent("Not today");
  await expect.element(notes).toHaveValue("<b>Short</b> at the sides");

  // The answer about notifying is kept for the unchanged visit, so this press leads straight to
  // the warning.
  await save.click();
  await nameButton("Proceed").click();
  await expect.element(editor).not.toBeInTheDocument();
  // Two tries of two writes each: the first of a pair meets the warning, the second bypasses it.
  // All four carry the "Notify" answer that was given once.
  expect(writes().map(({ options }) => options)).toEqual(
    [false, true, false, true].map((bypassWarning) => ({
      operation: "ADD",
      notifyCustomer: true,
      bypassWarning,
    })),
  );
  // The end comes from the service, not from the slot: 45 minutes make 2700 seconds, although the
  // slot was an hour long.
  expect(writes().at(-1)?.data).toMatchObject({
    startTime,
    endTime: startTime + 45 * 60,
    staffIds: ["hafiz"],
    reminder: { remindBefore: "P1D" },
    cart: { items: [{ variantName: "Senior stylist", price: { amount: 65 } }] },
    customers: [{ tags: expect.any(Array) }],
  });
});

test("a copied visit takes the time, the price and the staff of today, and keeps what was added by hand", async () => {
  // The first item stands for one that was added by hand, the second for a catalogue variant with
  // an outdated duration and price.
  const former = { id: "former", label: "Former wash", duration: "PT10M", price: { amount: 15 } };
  const haircut = { id: "hair-2", variantId: "hair-2-2", duration: "PT30M", price: { amount: 50 } };
  const booking = await storeBooking({
    cart: { items: [haircut, former] },
    staffs: [{ staffId: "hafiz" }, { staffId: "former" }],
  });
  const writes = watchWrites();
  (await drawEditor())().onEventDuplicate(booking);
  await save.click();
  await nameButton("No notify").click();
  await expect.poll(writes).toHaveLength(1);
  const { startTime = 0 } = booking;
  // The end is 75 minutes after the start, not the 45 + 10 = 55 of the items: the hour is kept and
  // grows by the 15 minutes that the haircut gained, from 30 to 45. The member who is no longer
  // there drops out, while the hand-made item stays as it was.
  expect(writes()[0]?.data).toMatchObject({
    startTime,
    endTime: startTime + (60 + 15) * 60,
    staffIds: ["hafiz"],
    cart: { items: [{ variantId: "hair-2-2", duration: "PT45M", price: { amount: 65 } }, former] },
  });
});

test("another time after a warning or a failure is asked about anew", async () => {
  // One visit at noon and one at three; moving the second onto the first provokes the warning.
  const noon = takeFreeNoon();
  await storeBooking({ startTime: toTimestamp(noon) });
  const booking = await storeBooking({ startTime: toTimestamp(noon.set({ hour: 15 })) });
  (await drawEditor())().onEventSelected(booking);
  await typeTime("Start time", "1200p");
  await save.click();
  await nameButton("No notify").click();
  await expect.element(page.getByText("Member is not available.")).toBeVisible();
  // Turning the warning down leads back to the editor, where the time can still be changed.
  await nameButton("Cancel").click();

  await typeTime("Start time", "0500p");
  await causeFault({ method: "PUT", path: "/bookings", kind: "refuse", status: 409, times: 1 });
  await save.click();
  await nameButton("No notify").click();
  await expect.element(editor.getByRole("alert")).toBeVisible();

  // A changed time makes the earlier answer void, so the question comes up again and may be
  // answered differently.
  await typeTime("Start time", "0600p");
  await save.click();
  await nameButton("Notify").click();
  await expect.element(editor).not.toBeInTheDocument();
  // An array in toMatchObject must match in length, so this demands exactly one message: the "No
  // notify" answers before left none.
  expect(await callGetBooking({ ...BANGSAR, bookingId: booking.bookingId })).toMatchObject({
    startTime: toTimestamp(noon.set({ hour: 18 })),
    messages: [{}],
  });
});

test("a blocker never asks; its end follows its start, may lie past midnight but not before that, and it repeats from its start", async () => {
  const writes = watchWrites();
  const noon = await begin("Blocker");
  const end = page.getByRole("button", { name: /End time/ });
  // The slot ran from noon to one. Moving the start to 10 pm takes the end along to 11 pm, and the
  // hour is kept.
  await typeTime("Start time", "1000p");
  await expect.element(end).toMatchTextContent(/11:00.*PM/);
  // Half past midnight is read as the next day, and the editor says so.
  await typeTime("End time", "1230a");
  await expect.element(page.getByText(i18next.t("EndsOnLaterDay"))).toBeVisible();
  // 9:30 pm lies before the start on the same evening and is refused, not moved to the next day.
  await typeTime("End time", "0930p");
  await expect.element(page.getByText("End time must be greater than start time")).toBeVisible();
  // Exactly midnight is the border case: it is accepted as the end of the evening, 12 hours after
  // noon.
  await typeTime("End time", "1200a");
  await expect.element(end).toMatchTextContent(/12:00.*AM/);
  await page.getByRole("button", { name: /Recurring/ }).click();
  await page.getByRole("option", { name: "Custom" }).click();
  // An interval of 0 must not be confirmed; the next step finds the same field still open.
  await page.getByRole("textbox", { name: "Every" }).fill("0");
  await nameButton("Confirm").click();
  await page.getByRole("textbox", { name: "Every" }).fill("2");
  await nameButton("Confirm").click();
  await expect.element(page.getByRole("button", { name: /every 2 months/ })).toBeVisible();
  await save.click();
  await expect.element(editor).not.toBeInTheDocument();
  // A single write, sent without any question and with notifyCustomer false. The rule's start
  // carries 22:00, the hour typed above, not the noon of the slot.
  expect(writes()).toMatchObject([
    {
      data: {
        startTime: noon + 10 * 3600,
        endTime: noon + 12 * 3600,
        rrule: expect.stringMatching(/T220000Z\nRRULE:FREQ=MONTHLY;INTERVAL=2$/),
      },
      options: { notifyCustomer: false },
    },
  ]);
});

test("a repetition follows the date", async () => {
  await begin("Blocker");
  const repetition = page.getByRole("button", { name: /Recurring/ });
  await repetition.click();
  await page.getByRole("option", { name: /^every month on the/ }).click();
  const day = page.getByRole("spinbutton", { name: /^day, Date/ });
  // Kept as text, to wait below until the date has really changed.
  const first = day.element().textContent;
  await day.click();
  await userEvent.keyboard("{ArrowUp}");
  await expect.element(day).not.toMatchTextContent(first);
  // Read from the page instead of adding one, since the segment may wrap round at the end of a
  // month.
  const shown = Number(day.element().textContent);
  // The letter after the number keeps day 1 from matching "15th"; it has to be followed by its own
  // ending, as in "1st".
  await expect.element(repetition).toMatchTextContent(new RegExp(`on the ${shown}[a-z]`));
});

test("a new booking whose answer was lost is not made again, even when it is changed before the next try", async () => {
  const startTime = await begin("Blocker");
  // Names neither a method nor a number of times, so reads and writes of bookings both fail until
  // the faults are lifted.
  await causeFault({ path: "/bookings", kind: "cut" });
  await save.click();
  await expect.element(editor.getByRole("alert")).toBeVisible();
  await liftFaults();
  // The change makes the second save differ from the first, so the two cannot be matched by equal
  // content.
  await notes.fill("Plumber");
  await save.click();
  await expect.element(editor).not.toBeInTheDocument();
  const stored = await fetchAllBookingPages({ ...BANGSAR, fromDateTime: startTime, toDateTime: startTime });
  // Exactly one booking may begin at this time, and it must carry the later note.
  expect(stored).toMatchObject([{ note: "Plumber" }]);
});

/** It is taken, but neither its answer arrives nor can anybody look what became of it. */
const UNSEEN_DEPOSIT = {
  method: "PUT",
  address: "/payments/create",
  trouble: "lose the answer",
  next: { method: "GET", address: "/bookings/", trouble: "stay away" },
} as const;

test("a deposit is checked, taken once, shown at once and kept by a later save", async () => {
  const booking = await storeBooking({ status: "PENDING_CUSTOM_PAYMENT" });
  (await drawEditor())().onEventSelected(booking);
  await expect.element(page.getByText("No related payments")).toBeVisible();
  await nameButton("Quick add deposit").click();
  const dialog = page.getByRole("dialog", { name: "Create new Deposit" });
  const take = dialog.getByRole("button", { name: "Save" });
  // Saved with a negative amount and no payment method, so both messages have to appear together.
  await dialog.getByRole("textbox", { name: "Amount" }).fill("-5");
  await take.click();
  await expect.element(dialog.getByText("Required field")).toBeVisible();
  await expect.element(dialog.getByText(i18next.t("AmountBelowZero"))).toBeVisible();
  await dialog.getByRole("textbox", { name: "Amount" }).fill("50");
  await dialog.getByRole("button", { name: /Payment method/ }).click();
  await page.getByRole("option", { name: "Card" }).click();

  // From here the deposit is stored without an answer, and the read that would reveal it fails.
  watchCalls(UNSEEN_DEPOSIT);
  await take.click();
  await expect.element(dialog.getByRole("alert")).toBeVisible();
  // The second press must find the deposit already taken instead of taking another.
  await take.click();
  await expect.element(editor.getByText("RM 50.00")).toBeVisible();
  await expect.element(editor.getByText(/was created and linked to this booking/)).toBeVisible();

  // The form was opened before the deposit existed, so this save could overwrite it if it sent the
  // old payments.
  await notes.fill("Brings a friend");
  await save.click();
  await nameButton("No notify").click();
  await expect.element(editor).not.toBeInTheDocument();
  // One payment in the list shows both that the retry added none and that the save removed none.
  expect(await callGetBooking({ ...BANGSAR, bookingId: booking.bookingId })).toMatchObject({
    note: "Brings a friend",
    status: "PENDING_CUSTOM_PAYMENT",
    payments: [{ purpose: "DEPOSIT" }],
  });
});

test("a deposit typed into the untouched amount is that amount, once, however quickly it is saved twice", async () => {
  const booking = await storeBooking();
  (await drawEditor())().onEventSelected(booking);
  const { sent } = watchCalls();
  await nameButton("Quick add deposit").click();
  const dialog = page.getByRole("dialog", { name: "Create new Deposit" });
  await dialog.getByRole("button", { name: /Payment method/ }).click();
  await page.getByRole("option", { name: "Card" }).click();
  // Clicked and typed into without clearing, unlike fill, which would replace the initial amount
  // and hide a stray digit.
  await dialog.getByRole("textbox", { name: "Amount" }).click();
  await userEvent.keyboard("50");
  // The bare element's click does not wait for the page to settle, so both presses arrive one
  // right after the other.
  const take = dialog.getByRole("button", { name: "Save" }).element() as HTMLElement;
  take.click();
  take.click();
  await expect.element(editor.getByText("RM 50.00")).toBeVisible();
  expect(sent.filter(({ address }) => address.endsWith("/payments/create"))).toHaveLength(1);
});

test("a deposit waits for a second press if a colleague has entered one, or cancelled one, since", async () => {
  const booking = await storeBooking();
  const { bookingId } = booking;
  const paid = { ...BANGSAR, bookingId, purpose: "DEPOSIT", status: "PAID", totalIncludingTax: 50 } as const;
  // Writes as a colleague would, past the editor. "create" takes the place of an id that does not
  // exist yet; the real one comes back in the answer.
  const write = (paymentId: string, operation: PAYMENT_OPERATION) =>
    callPutPayment({ paymentId, payment: { ...paid, paymentId }, options: { operation } });
  (await drawEditor())().onEventSelected(booking);
  await nameButton("Quick add deposit").click();
  const dialog = page.getByRole("dialog", { name: "Create new Deposit" });
  await dialog.getByRole("button", { name: /Payment method/ }).click();
  await page.getByRole("option", { name: "Card" }).click();
  await dialog.getByRole("textbox", { name: "Amount" }).fill("50");

  // Entered while the dialog is already open, so what the dialog knows of the payments is out of
  // date.
  const { paymentId } = (await write("create", "CREATE")).payment;
  const take = dialog.getByRole("button", { name: "Save" });
  await take.click();
  const told = dialog.getByRole("alert");
  // The told line ends right after the time in brackets here; once the deposit is cancelled, the
  // same line goes on with its status.
  await expect.element(told).toMatchTextContent(new RegExp(`${formatPaymentId(paymentId)} .+m\\)\\.`));
  // A further change after the first notice, so the next press has to stop once more instead of
  // counting as a confirmation.
  await write(paymentId, "VOID");
  await take.click();
  await expect.element(told).toMatchTextContent(/m\): Cancelled/);
  await take.click();
  await expect.element(dialog).not.toBeInTheDocument();
  const { payments } = await callGetBooking({ ...BANGSAR, bookingId });
  // The colleague's cancelled deposit and the new one: two entries, so the presses that were
  // stopped stored nothing.
  expect(payments).toMatchObject([{ id: paymentId }, { purpose: "DEPOSIT" }]);
});

test("a deposit by credit is taken once, from the guest who pays, and only as far as her credit goes", async () => {
  const { customerId } = await addCustomer();
  const credit = { packageName: "Gold", creditBalance: 80, originalCreditBalance: 80 };
  const { businessId } = BANGSAR;
  await setCustomerRedeemableCredit({ businessId, customerId, action: "add-package", credit });
  // Put first in the booking, so that the payer is not simply the first guest.
  const friend = { customerId: (await addCustomer()).customerId, name: "Bee" };
  const booking = await storeBooking({ customers: [friend, { customerId, name: "Ann" }] });
  (await drawEditor())().onEventSelected(booking);
  const dialog = page.getByRole("dialog", { name: "Create new Deposit" });
  const take = dialog.getByRole("button", { name: "Save" });
  // Chooses the paying guest before the method, then enters 50. Used twice, against a credit of 80
  // and then of 30.
  async function enterFifty() {
    await nameButton("Quick add deposit").click();
    await dialog.getByRole("button", { name: /Customer/ }).click();
    await page.getByRole("option", { name: "Ann" }).click();
    await dialog.getByRole("button", { name: /Payment method/ }).click();
    await page.getByRole("option", { name: "Profile Credit" }).click();
    await dialog.getByRole("textbox", { name: "Amount" }).fill("50");
  }
  await enterFifty();
  watchCalls(UNSEEN_DEPOSIT);
  await take.click();
  await expect.element(dialog.getByRole("alert")).toBeVisible();
  await take.click();
  await expect.element(dialog).not.toBeInTheDocument();
  // 80 - 50 = 30. Had the retry charged again, the credit would not be 30.
  expect(await readCustomer(customerId)).toMatchObject({ credits: [{ creditBalance: 30 }] });

  await enterFifty();
  await take.click();
  // 50 is more than the 30 left, so the deposit is refused and the credit stays untouched.
  await expect.element(dialog.getByRole("alert")).toMatchTextContent(/has only RM 30.00 of credit/);
  expect(await readCustomer(customerId)).toMatchObject({ credits: [{ creditBalance: 30 }] });
});

test("a save does not revive a booking that was cancelled while it was open", async () => {
  const booking = await storeBooking();
  const address = { ...BANGSAR, bookingId: booking.bookingId };
  (await drawEditor())().onEventSelected(booking);
  await notes.fill("Running late");
  // Cancelled behind the open editor, whose form still holds the status from before.
  await callDeleteBooking(address);
  await save.click();
  await nameButton("No notify").click();
  await expect.element(editor).not.toBeInTheDocument();
  // The typed note is stored, yet the status stays as the cancellation left it.
  expect(await callGetBooking(address)).toMatchObject({ note: "Running late", status: "CANCELLED" });
});

test("a note that is taken back after a lost answer is not stored", async () => {
  const booking = await storeBooking();
  (await drawEditor())().onEventSelected(booking);
  await notes.fill("Not for her eyes");
  // The save may have reached the store, so the editor can't rely on the note it first loaded.
  await loseSave("/bookings");
  await save.click();
  await nameButton("No notify").click();
  await expect.element(page.getByText(/may or may not have been saved/)).toBeVisible();
  // The form now looks just as it did when opened. Saving must write all the same, or the lost
  // note could remain.
  await notes.fill("");
  await liftFaults();
  await save.click();
  await expect.element(editor).not.toBeInTheDocument();
  // A missing note and an empty one count alike.
  expect((await callGetBooking({ ...BANGSAR, bookingId: booking.bookingId })).note || "").toBe("");
});

test("payments that could not be read are not told as none", async () => {
  // The payment is added only to the copy handed to the editor, so it knows of one whose details
  // it cannot read.
  const booking = { ...(await storeBooking()), payments: [{ id: "seri-melati|1" }] };
  // Without a number of times, every read of a booking is refused, including repeated ones.
  await causeFault({ method: "GET", path: "/bookings/", kind: "refuse" });
  (await drawEditor())().onEventSelected(booking);
  await expect.element(nameButton("Try again")).toBeVisible();
  // Checked after the retry button has appeared, when the failed read has already been handled.
  await expect.element(page.getByText("No related payments")).not.toBeInTheDocument();
});

test("whoever closes a list, or enters a caller who is new, goes on with the booking", async () => {
  await begin("Appointment");
  await notes.fill("By phone");
  await page.getByText("No Service Selected").click();
  // The first press leaves the list; the second follows within the editor's pause and must not
  // close the editor with the note in it.
  await nameButton("Close").dblClick();
  await expect.element(notes).toBeVisible();
  await page.getByText("No Customer Selected").click();
  await nameButton(i18next.t("CreateNewCustomer")).click();
  await page.getByRole("textbox", { name: /name/i }).fill("Zara Newcomer");
  await nameButton("Create").click();
  // The new customer is in the form, and the view is back at the details without a further click.
  await expect.element(editor.getByRole("button", { name: "Zara Newcomer", exact: true })).toBeVisible();
  await expect.element(notes).toHaveValue("By phone");
});

test("the stylist can book only himself, and his new blocker is his own", async () => {
  // Replaces the user signed in before each test, and must come before the editor is drawn.
  await signInAnew("hafiz");
  const calendar = await drawEditor();
  calendar().onCreateEventFromHeaderClicked({ type: "Blocker" });
  await expect.element(page.getByRole("button", { name: /Personal blocker/ })).toBeVisible();
  await expect.element(page.getByRole("button", { name: /Hafiz/ })).toBeVisible();
  // The blocker already has its member, so it can be saved without picking anyone.
  await expect.element(save).toBeEnabled();
  await nameButton("Close").click();
  calendar().onCreateEventFromHeaderClicked({ type: "Appointment" });
  // An appointment starts without staff, and for this user that alone keeps Save disabled until he
  // has picked himself.
  await expect.element(save).toBeDisabled();
  await page.getByText("No Staff Selected").click();
  await expect.element(page.getByRole("button", { name: /Hafiz/ })).toBeVisible();
  // Looked for only once his own row is visible, so the list has been drawn by then.
  await expect.element(page.getByRole("button", { name: /Mei Fong/ })).not.toBeInTheDocument();
  await page.getByRole("button", { name: /Hafiz/ }).click();
  await expect.element(save).toBeEnabled();
});

test("the cashier can save no booking", async () => {
  // Stored under the first user, since the cashier may not save one.
  const booking = await storeBooking();
  await signInAnew("priya");
  const calendar = await drawEditor();
  calendar().onEventSelected(booking);
  await expect.element(save).toBeDisabled();
  await nameButton("Close").click();
  calendar().onCreateEventFromHeaderClicked({ type: "Blocker" });
  // Waits for the new blocker's title, so the button checked next belongs to it and not to the
  // booking closed before.
  await expect.element(page.getByText("Create blocker")).toBeVisible();
  await expect.element(save).toBeDisabled();
});

test("the warning's box changes one setting of the branch as it is now", async () => {
  const noon = takeFreeNoon();
  const booking = await storeBooking({ startTime: toTimestamp(noon) });
  // The copy falls on the same time and staff as its original, which is enough to raise the
  // warning.
  (await drawEditor())().onEventDuplicate(booking);
  await save.click();
  await nameButton("No notify").click();
  await page.getByRole("checkbox", { name: /Don't show this error again/ }).click();

  const before = await callGetBranch(BANGSAR);
  // Renamed after the editor has loaded the branch. Writing back the loaded copy would undo the
  // new name.
  const renamed = { ...before, name: "Bangsar Village" };
  await callSaveBranch(BANGSAR.businessId, renamed);
  // The ticked box is to be stored even though the booking itself is not continued.
  await nameButton("Cancel").click();
  const schedulingSettings = { ...before.schedulingSettings, bypassWarningOption: "alwaysProceed" };
  // Compares the whole branch, so any other field that changed along with the setting would fail
  // the test.
  await expect.poll(() => callGetBranch(BANGSAR)).toEqual({ ...renamed, schedulingSettings });
  await expect.element(editor).toBeVisible();
  // Puts the branch back, because with "alwaysProceed" stored the warning would stay away from
  // later tests.
  await callSaveBranch(BANGSAR.businessId, before);
});
