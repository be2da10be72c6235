/*
 * Renders the create page and the details page in a browser, drives them by role and text, and
 * then checks what is on the screen, which writes went out or what the record calls read back.
 * Tests store their own bookings or pick stored ones, and open them through one shared router
 * helper. The app's own calls play the colleague who changes a record meanwhile, faults on request
 * paths play refusals and lost answers, and a feigned return of focus makes the queries read
 * again. Order counts: a fault has to stand before the click that is to meet it.
 */
import { focusManager, onlineManager } from "@tanstack/react-query";
import { type InitialEntry, Link, Route, type To } from "react-router";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { callSetService } from "../../../catalogue/records/serviceCalls.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { callGetBranch, callSaveBranch } from "../../../core/session/calls/branchCalls.ts";
import { toTimestamp } from "../../../core/time/timeValues.ts";
import {
  BANGSAR,
  drawSession,
  nameButton,
  signInAnew,
  storeBooking,
  takeFreeNoon,
  watchWrites,
} from "../../../testing/bookingEditorTestTools.tsx";
import { causeFault, liftFaults, loseSave } from "../../../testing/causeFault.ts";
import { watchCalls } from "../../../testing/watchCalls.ts";
import type { BegunBooking } from "../../records/BookingFormValues.ts";
import {
  callDeleteBooking,
  callGetBooking,
  callUpsertBooking,
  fetchAllBookingPages,
} from "../../records/bookingCalls.ts";
import { AppointmentDetailsLayout } from "./AppointmentDetailsLayout.tsx";
import { CreateAppointmentPage } from "./CreateAppointmentPage.tsx";

// Tests about other members sign in anew themselves, after they have stored their booking as
// aisyah.
beforeEach(async () => {
  await page.viewport(1440, 900);
  await signInAnew("aisyah");
});

/**
 * Locators look the element up at each use, so these can be shared and stay good when another
 * booking takes the page's place.
 */
const save = nameButton("Save");
const title = page.getByRole("textbox", { name: /^Title/ });
const notes = page.getByRole("textbox", { name: /^Notes/ });
const heading = (name: string | RegExp) => page.getByRole("heading", { name, level: 1 });
/**
 * Spread into a fault beside its method and path. Tests look for the message on the page, which
 * shows that the server's own words get through.
 */
const REFUSAL = { kind: "refuse", status: 409, body: { message: "Not today" } } as const;

/**
 * Asks for the id alone, so that a test can also address a booking it never stored, such as
 * "training", or an id that nobody has.
 */
const addressOf = ({ bookingId }: Pick<Booking, "bookingId">) => `/appointments/${bookingId}/details`;
/**
 * Goes past the page, so that a test judges what is stored and not what the form shows. It asks
 * with Bangsar's ids even while the session is in another branch.
 */
const readStored = ({ bookingId }: Booking) => callGetBooking({ ...BANGSAR, bookingId });

/**
 * The link to the second address changes only the id within the same route. React Router then
 * keeps the layout mounted, which is what lets a test see whether anything of the first booking is
 * carried over. The table is a bare text, enough to tell that the page was left.
 */
const open = (address: InitialEntry, next: To = address) =>
  drawSession(
    <>
      <Route path={ROUTES.APPOINTMENTS_CREATE} element={<CreateAppointmentPage />} />
      <Route
        path={ROUTES.APPOINTMENTS_DETAILS}
        element={
          <>
            <Link to={next}>Next address</Link>
            <AppointmentDetailsLayout />
          </>
        }
      />
      <Route path={ROUTES.APPOINTMENTS_TABLE} element="The table" />
    </>,
    address,
  );

/**
 * The update sends a whole record, so it is read afresh each time and the fields are laid over it.
 * Starting from the caller's copy would undo what earlier steps or the page have stored since.
 */
async function changeElsewhere(booking: Booking, fields: Partial<Booking>) {
  const data = { ...(await readStored(booking)), ...fields };
  await callUpsertBooking({
    ...BANGSAR,
    input: { data, options: { operation: "UPDATE", bypassWarning: true } },
  });
}

/**
 * Losing and regaining focus makes TanStack Query refetch stale queries that are in use. The last
 * call passes undefined rather than true, which hands the question back to the document's real
 * visibility instead of leaving it overridden for later tests.
 */
function comeBack() {
  focusManager.setFocused(false);
  focusManager.setFocused(undefined);
}

test("services add up and make the end until somebody sets it, and free times are as long; a busy member is warned of after the one question", async () => {
  // The figures differ so that each total can be told apart: 30 + 45 = 75 minutes and 50 + 80 =
  // 130 ringgit, while the group is the larger of 1 and 3, not their sum of 4.
  for (const [name, minutes, amount, slotsPerBooking] of [
    ["Short", 30, 50, 1],
    ["Long", 45, 80, 3],
  ] as const) {
    const service = {
      serviceId: "create",
      name: `Aa ${name}`,
      duration: `PT${minutes}M`,
      slotsPerBooking,
      priceStrategy: "fixed",
      price: { amount, currency: "myr" },
    } as const;
    await callSetService({ businessId: BANGSAR.businessId, serviceId: "create", service });
  }
  const noon = takeFreeNoon();
  // Fills the whole day of the member whom storeBooking takes by default, hafiz, so that any time
  // on that date runs into the warning.
  await storeBooking({
    startTime: toTimestamp(noon.set({ hour: 0 })),
    endTime: toTimestamp(noon.set({ hour: 23, minute: 59 })),
  });
  // Watching starts after the services and the busy booking are stored, so those writes are not
  // counted below.
  const { sent } = watchCalls();
  const writes = watchWrites(sent);
  // The type is matched to the letter: "blocker" still opens an appointment, whereas the blocker
  // test spells it "Blocker".
  await open("/appointments/create?type=blocker");
  await expect.element(heading("Create Appointment")).toBeVisible();

  await save.click();
  // The two messages run together because this is the text of the element around both of them, not
  // of the error within one section.
  await expect.element(page.getByText("Customers cannot be emptyServices cannot be empty")).toBeVisible();
  expect(writes()).toEqual([]);
  // The section's error is also the way to its picker: nothing else is clicked before a customer
  // is chosen. The same goes for services below.
  await page.getByRole("region", { name: "Customers" }).getByText("Customers cannot be empty").click();
  await page.getByRole("button", { name: /\+60/ }).first().click();
  const services = page.getByRole("region", { name: "Services" });
  await services.getByText("Services cannot be empty").click();
  await page.getByRole("button", { name: /^Aa Short/ }).click();
  await services.getByRole("button", { name: "Add" }).click();
  await page.getByRole("button", { name: /^Aa Long/ }).click();
  await expect.element(page.getByText("Total: 75 minutes • RM 130.00 • 3 pax")).toBeVisible();
  // Takes the latest request for free times, as each change of the services may send another.
  // Until there is one it yields an empty object, so the poll has something to compare and goes
  // on.
  const asked = () => JSON.parse(sent.findLast(({ address }) => address.endsWith("/slots"))?.body ?? "{}");
  await expect
    .poll(asked)
    .toMatchObject({ duration: "PT75M", serviceIds: [expect.any(String), expect.any(String)] });

  await page.getByText("No Staff Selected").click();
  await page.getByRole("button", { name: /Hafiz/ }).click();
  await page.getByRole("spinbutton", { name: "year, Date", exact: true }).click();
  // The date field is typed as bare digits, year first: 2031-05-04 becomes 20310504.
  await userEvent.keyboard(noon.toString().slice(0, 10).replaceAll("-", ""));
  await title.fill("Both");
  await userEvent.keyboard("{Enter}");
  await nameButton("Notify").click();
  await nameButton("Proceed").click();

  await expect.element(heading("Both")).toBeVisible();
  // Two writes in all: the first goes out only once the question about notice is answered and
  // meets the warning, the second repeats that answer and waives the warning. Both are additions,
  // since the first stored nothing.
  expect(writes().map(({ options }) => options)).toEqual(
    [false, true].map((bypassWarning) => ({ operation: "ADD", notifyCustomer: true, bypassWarning })),
  );
  // The 75 minutes are stored as PT1H15M, though the request for free times spells them PT75M.
  expect(writes()[1]?.data).toMatchObject({
    totalDuration: "PT1H15M",
    staffIds: ["hafiz"],
    branchId: "bangsar",
    reminder: { remindBefore: "P1D" },
  });

  // An empty time matches the button whatever it shows, which is how it is found when it is to be
  // clicked.
  const end = (time: string) => page.getByRole("button", { name: new RegExp(`^End time.*${time}`) });
  async function addShort() {
    await services.getByRole("button", { name: "Add" }).click();
    await page.getByRole("button", { name: /^Aa Short/ }).click();
  }
  // The visit starts at 1:00, so 75 minutes end at 2:15, and another 30 move the end to 2:45.
  await expect.element(end("2:15")).toBeVisible();
  await addShort();
  await expect.element(end("2:45")).toBeVisible();
  await end("").click();
  await page.getByRole("spinbutton", { name: /^hour,/ }).click();
  await userEvent.keyboard("0300PM{Escape}");
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  // From 1:00 to the 3:00 just typed is two hours, which now counts instead of the services' 105
  // minutes.
  await expect.poll(asked).toMatchObject({ duration: "PT2H" });
  await addShort();
  await expect.element(page.getByText("Total: 135 minutes • RM 230.00 • 3 pax")).toBeVisible();
  await expect.element(end("3:00")).toBeVisible();
  // With a third Short the services take 30 + 45 + 30 + 30 = 135 minutes. The end set by hand
  // stays at 3:00, but free times are asked for as long as the services need, since 135 exceeds
  // the 120 minutes set.
  await expect.poll(asked).toMatchObject({ duration: "PT135M" });
});

test("another branch takes off the staff and services that it does not have, says so, and gives them back", async () => {
  const service = {
    serviceId: "create",
    name: "Aa Bangsar only",
    duration: "PT30M",
    availBranches: ["bangsar"],
  };
  await callSetService({ businessId: BANGSAR.businessId, serviceId: "create", service });
  await open("/appointments/create");
  await page.getByText("No Staff Selected").click();
  await page.getByRole("button", { name: /Hafiz/ }).click();
  await page.getByText("No Service Selected").click();
  await page.getByRole("button", { name: /^Aa Bangsar only/ }).click();
  await page.getByRole("button", { name: /Branch/ }).click();
  await page.getByRole("option", { name: /Gurney/ }).click();
  await expect.element(page.getByText(/taken off: Hafiz bin Ismail, Aa Bangsar only/)).toBeVisible();
  await expect.element(page.getByText("No Staff Selected")).toBeVisible();
  await expect.element(page.getByRole("link", { name: "Aa Bangsar only" })).not.toBeInTheDocument();
  // Nobody has touched the reminder, so it follows the branch: five hours at Gurney, where the
  // first test stored one day for Bangsar.
  await expect.element(page.getByRole("button", { name: /Reminder/ })).toHaveTextContent("5 hours before");
  await page.getByRole("button", { name: /Branch/ }).click();
  await page.getByRole("option", { name: /Bangsar/ }).click();
  // Neither entry is picked again. They return because the form remembers what the change of
  // branch took off.
  await expect.element(page.getByRole("link", { name: "Aa Bangsar only" })).toBeVisible();
  await expect.element(page.getByText("No Staff Selected")).not.toBeInTheDocument();
});

test("a form that is filled in on a visit is stored with that visit, and no other of the customer's changes", async () => {
  const booking = await storeBooking();
  await open(addressOf(booking));
  await page.getByRole("button", { name: /Fill form/ }).click();
  await page.getByLabelText("Full name").fill("Ann Tan");
  const { sent } = watchCalls();
  await nameButton("Done").click();
  await expect.element(page.getByText("Draft")).toBeVisible();
  // Done only puts the filled form into the booking being edited, shown as a draft. It reaches the
  // store with the save of the visit.
  expect(sent.filter(({ method }) => method === "PUT")).toEqual([]);
  await save.click();
  await nameButton("No notify").click();
  const readForm = async () => (await readStored(booking)).customAttributes?.consent;
  await expect.poll(readForm).toMatchObject({ value: { annotations: [{ content: "Ann Tan" }] } });
});

test("the customer of the address is put in once, as no edit", async () => {
  // A customer who already has a booking is sure to have an id that the address can name.
  const [booked] = await fetchAllBookingPages({
    ...BANGSAR,
    filters: [{ key: "subType", operator: "=", value: "CustomerBooking" }],
  });
  const { customerId, name = "" } = booked?.customers?.[0] ?? {};
  const { sent } = watchCalls();
  const countReads = () => sent.filter(({ address }) => address.includes(`/customers/${customerId}`)).length;
  await open(`/appointments/create?customerId=${customerId}`);
  await expect.element(nameButton(name)).toBeVisible();
  // Cancel is disabled while nothing is edited, so this shows that the customer from the address
  // belongs to the starting values.
  await expect.element(nameButton("Cancel")).toBeDisabled();

  await page.getByRole("button", { name: /^Remove/ }).click();
  const before = countReads();
  comeBack();
  // Waits until the customer has really been asked for again. Without that, the check for absence
  // could pass before a refetch had its chance to put the removed customer back.
  await expect.poll(countReads).toBeGreaterThan(before);
  await notes.fill("Somebody else");
  await expect.element(nameButton(name)).not.toBeInTheDocument();
});

test("a blocker is saved without a question, and once, though its answer is lost", async () => {
  await open("/appointments/create?type=Blocker");
  await expect.element(heading("Create Blocker")).toBeVisible();
  await title.fill("Stocktake");
  // The fault hits one request only, so whatever the page sends next gets through. If it then
  // stored the blocker under another id, the search below would find two.
  await causeFault({ method: "PUT", path: "/bookings", kind: "cut", times: 1 });
  await save.click();
  await expect.element(heading("Stocktake")).toBeVisible();
  await expect.element(page.getByText("Communications")).not.toBeInTheDocument();
  const filters = [{ key: "freeTextSearch", operator: ":", value: "Stocktake" } as const];
  // Matching an array also compares its length, so this proves that there is exactly one.
  expect(await fetchAllBookingPages({ ...BANGSAR, filters })).toMatchObject([{ subType: "BranchBlocker" }]);
});

test("what is typed survives a refetch, another branch and a refusal, overwrites nobody's change and confirms nothing", async () => {
  const booking = await storeBooking({ title: "First", attendanceStatus: "CONFIRMED_ATTENDING" });
  // A deleted booking stays readable with the status CANCELLED, as the last check of this test
  // shows.
  await callDeleteBooking({ ...BANGSAR, bookingId: booking.bookingId });
  const { appStore } = await open(addressOf(booking));
  await notes.fill("Typed here");
  // The title was not touched here, so it follows the record, while the typed note has to outlast
  // the same refetch.
  await changeElsewhere(booking, { title: "Second" });
  comeBack();
  await expect.element(title).toHaveValue("Second");
  await expect.element(notes).toHaveValue("Typed here");

  await changeElsewhere(booking, { title: "Third" });
  // Changing the session's branch is enough to have the booking read again; no return of focus is
  // feigned this time.
  appStore.setState({ currBranch: { branchId: "gurney", name: "Gurney" } });
  await expect.element(title).toHaveValue("Third");
  await expect.element(notes).toHaveValue("Typed here");

  // No refetch is forced after this change, so the form may still hold CONFIRMED_ATTENDING when it
  // saves. Sending that along would undo the colleague's entry.
  await changeElsewhere(booking, { attendanceStatus: "NO_SHOW" });
  await causeFault({ method: "PUT", path: "/bookings", ...REFUSAL, times: 1 });
  // Nobody is told of a cancelled visit, so nobody is asked.
  await save.click();
  await expect.element(page.getByText("Not today")).toBeVisible();
  await save.click();
  await expect.element(page.getByText("Not today")).not.toBeInTheDocument();
  // Only the note comes from this page. Title and attendance are the colleague's, and the booking
  // stays in Bangsar although the session has moved to Gurney.
  await expect
    .poll(() => readStored(booking))
    .toMatchObject({
      status: "CANCELLED",
      branchId: "bangsar",
      title: "Third",
      note: "Typed here",
      attendanceStatus: "NO_SHOW",
      startTime: booking.startTime,
    });
  await expect.element(save).not.toHaveAttribute("data-pending");
  await expect.element(nameButton("Cancel")).toBeDisabled();
});

test("a note that is taken back after a lost answer is not stored", async () => {
  const booking = await storeBooking();
  await open(addressOf(booking));
  await notes.fill("Not for her eyes");
  // From here on the page cannot tell whether its write arrived, until the faults are lifted.
  await loseSave("/bookings");
  await save.click();
  await nameButton("No notify").click();
  await expect.element(page.getByText(/may or may not have been saved/)).toBeVisible();
  // This brings the note back to what the page first read. A comparison with that record alone
  // would find no change and leave the note in the store, if the lost save did arrive.
  await notes.fill("");
  await liftFaults();
  await save.click();
  // A missing note counts the same as an empty one.
  await expect.poll(async () => (await readStored(booking)).note || "").toBe("");
});

test("a visit that is brought back and cancelled anew while it is edited stays cancelled", async () => {
  const booking = await storeBooking({ status: "CANCELLED" });
  await open(addressOf(booking));
  // Gives the form an unsaved edit whose effect can be checked in the store: if it got through,
  // hafiz would be gone.
  await page
    .getByRole("region", { name: "Staffs" })
    .getByRole("button", { name: /^Remove/ })
    .click();
  // The status ends where it began, so comparing the first with the last would show nothing. Each
  // round waits until the page displays the new status, so that it has seen both changes.
  for (const [status, shown] of [
    ["CONFIRMED", "Confirmed"],
    ["CANCELLED", "Cancelled"],
  ] as const) {
    await changeElsewhere(booking, { status });
    comeBack();
    await expect.element(page.getByRole("region", { name: "Status" })).toMatchTextContent(shown);
  }
  await save.click();
  await expect.element(page.getByText(/was cancelled in the meantime/)).toBeVisible();
  expect(await readStored(booking)).toMatchObject({ status: "CANCELLED", staffIds: ["hafiz"] });
});

test("whoever works in a branch without warnings is warned as the visit's own branch has it, and silences that one", async () => {
  const noon = takeFreeNoon();
  await storeBooking({ startTime: toTimestamp(noon) });
  // Same member and same day, three hours after the other booking. Moving this one to noon makes
  // the two clash.
  const booking = await storeBooking({ startTime: toTimestamp(noon.set({ hour: 15 })) });
  const { appStore } = await open(addressOf(booking));
  const schedulingSettings = { bypassWarningOption: "alwaysProceed" } as const;
  // If the page went by the session's branch, it would save without a warning. The visit belongs
  // to Bangsar, which still warns.
  appStore.setState({ currBranch: { branchId: "gurney", name: "Gurney", schedulingSettings } });
  await page.getByRole("button", { name: /^Start time/ }).click();
  await page.getByRole("spinbutton", { name: /^hour,/ }).click();
  await userEvent.keyboard("1200p{Escape}");
  await save.click();
  await nameButton("No notify").click();
  await expect.element(page.getByText("Member is not available.")).toBeVisible();
  await page.getByRole("checkbox", { name: /Don't show this error again/ }).click();
  // Kept to be put back at the end, since other tests count on Bangsar's warnings. It has to be
  // read before the dialog is left, after which the new setting is expected in the store.
  const before = await callGetBranch(BANGSAR);
  await page.getByRole("dialog").getByRole("button", { name: "Cancel" }).click();
  await expect.poll(() => callGetBranch(BANGSAR)).toMatchObject({ schedulingSettings });
  await callSaveBranch(BANGSAR.businessId, before);
});

test("the till, a deposit, a message and a confirmation wait until an edited request is saved", async () => {
  const booking = await storeBooking({ status: "PENDING_CUSTOM_PAYMENT" });
  await open(addressOf(booking));
  await notes.fill("Brings a friend");
  // Each of these would act on the stored record while the page shows a note that is not in it
  // yet.
  for (const name of ["Quick add deposit", "Checkout", "Confirm"]) await nameButton(name).click();
  await expect.poll(() => page.getByText("Save the changes first").elements()).toHaveLength(2);
  await nameButton("More").click();
  await page.getByRole("menuitem", { name: "Share" }).click();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();

  await save.click();
  await nameButton("No notify").click();
  await expect.element(page.getByText("Save the changes first")).not.toBeInTheDocument();
  await nameButton("Confirm").click();
  await nameButton("Notify").click();
  // An empty object matches any message, but the array's length has to fit, so exactly one was
  // sent.
  await expect
    .poll(() => readStored(booking))
    .toMatchObject({ status: "CONFIRMED", note: "Brings a friend", messages: [{}] });
});

test("what was typed in the calendar joins what a colleague has noted since", async () => {
  const booking = await storeBooking({ note: "ALLERGIC" });
  // Stands for a calendar opened before the colleague wrote: it began with an empty note, while
  // the store has ALLERGIC by now. Both sides have changed the note, so the stored line comes
  // first and the typed one below it.
  const before = { ...booking, note: "" };
  const params: BegunBooking = {
    before,
    values: { ...before, note: "Running late" },
  };
  await open({ pathname: addressOf(booking), state: { params } });
  await expect.element(notes).toHaveValue("ALLERGIC\nRunning late");
});

test("a series gets another end, and once it no longer repeats, it stays on the day that was open in the calendar", async () => {
  const [first, opened] = [takeFreeNoon(), takeFreeNoon()];
  const booking = await storeBooking({
    type: "Blocker",
    subType: "BranchBlocker",
    startTime: toTimestamp(first),
    rrule: `DTSTART:${first.toString().slice(0, 10).replaceAll("-", "")}T120000Z\nRRULE:FREQ=DAILY;INTERVAL=1`,
  });
  // Only the day differs from the stored record, and the values equal it, so the calendar hands
  // over an open day but no edit.
  const before = { ...booking, dateStr: opened.toString().slice(0, 10) };
  const params: BegunBooking = { before, values: before };
  await open({ pathname: addressOf(booking), state: { params } });
  await notes.fill("Bring scissors");
  await save.click();
  // The page shows the opened day, yet the series must not move there: its rule still begins on
  // the first day.
  await expect
    .poll(() => readStored(booking))
    .toMatchObject({ note: "Bring scissors", rrule: booking.rrule });
  // Cancel is disabled again once the save has settled, so the next edit starts from the saved
  // record.
  await expect.element(nameButton("Cancel")).toBeDisabled();

  const repetition = page.getByRole("button", { name: /Recurring/ });
  await repetition.click();
  await page.getByRole("option", { name: "Custom" }).click();
  const custom = page.getByRole("dialog");
  await custom.getByRole("radio", { name: "On" }).click({ force: true });
  await custom.getByRole("spinbutton", { name: /^year/ }).click();
  const lastDay = before.dateStr.replaceAll("-", "");
  await userEvent.keyboard(lastDay);
  await custom.getByRole("button", { name: "Confirm" }).click();
  await save.click();
  // The last day counts to its end: for 2031-05-04 the rule gains UNTIL=20310504T235959Z, which
  // keeps that day's noon within the series.
  await expect
    .poll(() => readStored(booking))
    .toMatchObject({ rrule: `${booking.rrule};UNTIL=${lastDay}T235959Z` });

  await repetition.click();
  await page.getByRole("option", { name: "Do not repeat" }).click();
  await save.click();
  // Without a rule one date is left, and it is the day that was open, not the first of the former
  // series.
  await expect
    .poll(() => readStored(booking))
    .toMatchObject({ rrule: "none", startTime: toTimestamp(opened) });
});

test("a refused deletion stays on the page, and nothing typed reaches the next booking", async () => {
  const [first, second] = [await storeBooking({ title: "One" }), await storeBooking({ title: "Two" })];
  await open(addressOf(first), addressOf(second));
  await notes.fill("For the first");
  await page.getByText("Next address").click();
  await expect.element(heading("Two")).toBeVisible();
  await expect.element(notes).toHaveValue("");

  // A deletion goes out as a PUT on the booking path too, so it meets the same fault as a save.
  // The dialog stays open with the refusal, and its button can try again, as the fault holds once.
  await causeFault({ method: "PUT", path: "/bookings", ...REFUSAL, times: 1 });
  await nameButton("Delete").click();
  const confirm = page.getByRole("dialog").getByRole("button", { name: "Delete" });
  await confirm.click();
  await expect.element(page.getByRole("dialog").getByText("Not today")).toBeVisible();
  await confirm.click();
  await expect.element(page.getByText("The table")).toBeVisible();
});

// Each row gives the case for the title, the status of the refused read, the reason shown beside
// the typed text, and what takes the page's place once that text is given up.
test.for([
  ["a stylist is taken off", 403, /don't have access/, /don't have access/],
  ["somebody deletes", 404, "This record no longer exists", "Booking not found"],
] as const)(
  "what was typed on a visit that %s can still be copied, and no more",
  async ([, status, why, standIn]) => {
    const booking = await storeBooking();
    await signInAnew("hafiz");
    await open(addressOf(booking));
    await notes.fill("Equal parts of 6/0 and 7/3");
    // No number of times is given, so every later read of the booking is refused as well.
    await causeFault({ method: "GET", path: "/bookings/", kind: "refuse", status, body: {} });
    comeBack();
    await expect.element(page.getByText(why)).toBeVisible();
    await expect.element(notes).toHaveAttribute("readonly");
    await expect.element(notes).toHaveValue("Equal parts of 6/0 and 7/3");
    await expect.element(save).toBeDisabled();
    // Cancel drops the typed text, the only thing for which the form was still kept.
    await nameButton("Cancel").click();
    await expect.element(notes).not.toBeInTheDocument();
    await expect.element(page.getByText(standIn)).toBeVisible();
  },
);

test("a booking or payments that could not be read say so, and so does an unknown id", async () => {
  const booking = (await fetchAllBookingPages(BANGSAR)).find(
    ({ title }) => title === "After hours",
  ) as Booking;
  await causeFault({ method: "GET", path: "/bookings/", ...REFUSAL });
  await open(addressOf(booking), addressOf({ bookingId: "nothing" }));
  await expect.element(page.getByText("Not today")).toBeVisible();
  await expect.element(nameButton("Checkout")).not.toBeInTheDocument();

  await liftFaults();
  // Now the booking can be read and only its payments fail, so the error has to stand in their
  // section and not in place of the page.
  await causeFault({ method: "GET", path: "/payments/", ...REFUSAL });
  await nameButton("Try again").click();
  const payments = page.getByRole("region", { name: "Payments" });
  await expect.element(payments.getByText("Not today")).toBeVisible();
  await liftFaults();
  await nameButton("Try again").click();
  await expect.element(payments.getByText("RM 50.00")).toBeVisible();

  await page.getByText("Next address").click();
  await expect.element(page.getByText("Booking not found")).toBeVisible();
});

test("without a network, payments are not taken for none and a booking does not load for ever", async () => {
  // It has payments for certain, so a section that claimed there were none would be wrong.
  const booking = (await fetchAllBookingPages(BANGSAR)).find(({ payments }) => payments?.length) as Booking;
  // Taken before the spy is set, as the replacement calls it; window.fetch would lead back into
  // the spy.
  const send = window.fetch;
  // The network goes while the booking is on its way.
  const losing = vi.spyOn(window, "fetch").mockImplementation((input, init) => {
    // This request is still sent, so the booking itself arrives. Queries that start after it find
    // the manager offline and are paused.
    if (input instanceof Request && input.url.includes("/bookings/")) {
      losing.mockRestore();
      onlineManager.setOnline(false);
    }
    return send(input, init);
  });
  // The manager is shared by the tests, so it goes back online even if this one fails halfway.
  onTestFinished(() => onlineManager.setOnline(true));
  await open(addressOf(booking), addressOf({ bookingId: "training" }));
  const payments = page.getByRole("region", { name: "Payments" });
  await expect.element(payments.getByRole("button", { name: "Try again" })).toBeVisible();

  await page.getByText("Next address").click();
  await expect.element(heading("Appointment details")).toBeVisible();
  await expect.element(nameButton("Try again")).toBeVisible();
  // Nobody clicks "Try again" here: the paused query goes on by itself once the manager is online.
  onlineManager.setOnline(true);
  await expect.element(heading("Team training")).toBeVisible();
});

test("the stylist sees nothing of a colleague's booking, the cashier changes nothing, the receptionist sees no number", async () => {
  const booking = await storeBooking({ staffs: [{ staffId: "weiling" }], staffIds: ["weiling"] });
  await signInAnew("hafiz");
  let screen = await open(addressOf(booking), addressOf({ bookingId: "training" }));
  await expect.element(nameButton("Go to Home")).toBeVisible();
  expect(document.body.textContent).not.toMatch(/Ann|Haircut/);
  await page.getByText("Next address").click();
  await expect.element(heading("Team training")).toBeVisible();
  // Taken down before the next member signs in, or two pages would stand in the document and the
  // locators would match both.
  await screen.unmount();

  await signInAnew("priya");
  screen = await open(addressOf(booking));
  await expect.element(notes).toHaveAttribute("readonly");
  await expect.element(page.getByText("+60123456789")).toBeVisible();
  for (const name of ["Save", "Delete", /^Start time/, /Reminder/, /Attendance status/]) {
    await expect.element(page.getByRole("button", { name })).toBeDisabled();
  }
  // Looks once and does not wait, which suffices because the checks above have already waited for
  // the page.
  expect(page.getByRole("button", { name: /^(Remove|Add$)/ }).elements()).toEqual([]);
  await screen.unmount();

  await signInAnew("jiahui");
  await open(addressOf(booking));
  await expect.element(heading("Appointments for Ann")).toBeVisible();
  // Leaves out the country code, so that the number would be found whichever prefix it is shown
  // with.
  expect(document.body.textContent).not.toContain("123456789");
});
