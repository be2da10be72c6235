/*
 * Tests the appointment cards, the service picker and the slot check in a real browser. The tests
 * draw the components through a shared helper and act on them by mouse and keyboard. Where a test
 * needs special data or a failure, it replaces the answer of the service before the step that asks
 * for it.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { Booking } from "../../../contracts/records/Booking.ts";
import { nameButton, signInAnew } from "../../testing/bookingEditorTestTools.tsx";
import { causeFault } from "../../testing/causeFault.ts";
import { drawInSalon } from "../../testing/drawInSalon.tsx";
import { answerInstead } from "../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../testing/watchCalls.ts";
import { AppointmentCard } from "./cards/AppointmentCard.tsx";
import { ServiceSearchList } from "./pickers/ServiceSearchList.tsx";
import { DebugSlotAvailabilityModal } from "./slotCheck/DebugSlotAvailabilityModal.tsx";

// The size is set before anything is drawn, because layout and what is in view depend on it.
beforeEach(async () => {
  await page.viewport(1440, 900);
  await signInAnew("aisyah");
});

/**
 * The id contains markup: a card that inserted it as HTML would show a plain 7, and the link named
 * `<i>7</i>` would not be found. Times are in seconds, hence the division by 1000. The audit
 * values are lists written as JSON strings, so the card has to parse them and look up the member
 * to show a name.
 */
const BOOKING: Booking = {
  bookingId: "<i>7</i>",
  startTime: Date.parse("2025-06-10T10:00+08:00") / 1000,
  endTime: Date.parse("2025-06-10T11:00+08:00") / 1000,
  customers: [{ phoneNo: "+60123456789" }],
  cart: {
    items: [
      { id: "1", label: "Cut" },
      { id: "2", label: "Dry" },
    ],
  },
  audit: [
    { action: "UPDATE", updatedBy: "customer", changes: [{ attr: "members", old: "[]", new: '["hafiz"]' }] },
  ],
};

test("a card opens its booking once, keeps markup as text and hidden contacts hidden", async () => {
  const onCardClick = vi.fn();
  const { container, getByText, getByRole } = await drawInSalon(
    <>
      <AppointmentCard booking={BOOKING} onCardClick={onCardClick} />
      <AppointmentCard booking={BOOKING} variant="expanded" />
      <AppointmentCard booking={BOOKING} variant="audit-trail" />
    </>,
    { permission: { permissions: { customers_contacts_hide: true } } },
  );
  // The two clicks, one on the time and one on the button, must give exactly two calls. If
  // pressing the button also counted as a click on the card around it, there would be a third.
  await getByText("10 Jun, 10:00 am - 11:00 am").click();
  await nameButton("View").click();
  expect(onCardClick.mock.calls).toEqual([[BOOKING.bookingId], [BOOKING.bookingId]]);
  await expect.element(getByRole("link", { name: "<i>7</i>" })).toBeVisible();
  await expect.element(getByText("members: changed to Hafiz bin Ismail")).toBeVisible();
  // Looks at the text of all three cards at once, and leaves out the country code so that a number
  // written without it is found too.
  expect(container.textContent).not.toContain("123456789");
});

test("of a thousand services the picker draws those in view", async () => {
  const result = Array.from({ length: 1000 }, (_, index) => ({
    serviceId: `${index}`,
    name: `Service ${index}`,
  }));
  // Has to be in place before the list is drawn, or the picker could receive the usual services.
  answerInstead("/services", async () => Response.json({ result, pagination: {} }));
  const { getByRole } = await drawInSalon(
    <div style={{ height: 600 }}>
      <ServiceSearchList onServiceSelected={vi.fn()} />
    </div>,
  );
  const rows = getByRole("button", { name: /^Service/ });
  await expect.element(rows.first()).toBeVisible();
  // At most 18 of the 1000 rows may be in the document, so a list that draws them all fails here.
  expect(rows.elements().length).toBeLessThanOrEqual(6 + 12);
  // No field is clicked first, so the search must already have the focus. The typed text is the
  // end of "Service 987" and occurs in no other name, which shows that matches inside a name
  // count.
  await userEvent.keyboard("ce 987");
  await expect.element(rows).toMatchTextContent("Service 987");
});

test("the slot check asks for an hour, and a failed check takes the last verdict away", async () => {
  const { sent } = watchCalls();
  await drawInSalon(<DebugSlotAvailabilityModal isOpen setOpen={vi.fn()} />);
  const check = nameButton("Check availability");
  await expect.element(check).toBeDisabled();
  await page.getByRole("spinbutton", { name: /^hour, Start time/ }).click();
  // The time field moves on by itself when a part is full, so one string fills hour, minute and
  // half of the day: 3:00 am.
  await userEvent.keyboard("0300a");
  await check.click();
  await expect.element(page.getByText("BRANCH_OUT_OF_HOURS")).toBeVisible();
  // No date is chosen, so the exact start can differ from run to run. It is taken out of the body,
  // and the end is compared with it: 3600 seconds later. The exact match also shows that no
  // service or member was sent.
  const { startTime, ...rest } = JSON.parse(sent.at(-1)?.body ?? "");
  expect(rest).toEqual({ branchId: "bangsar", endTime: startTime + 3600 });

  // The fault is set only after the first check has succeeded, so a verdict is on screen when the
  // second one fails. The last expectation would prove nothing otherwise.
  await causeFault({ path: "debug-slot", kind: "refuse", status: 409, body: { message: "Not today" } });
  await check.click();
  await expect.element(page.getByRole("alert")).toMatchTextContent("Not today");
  await expect.element(page.getByText("Not Available")).not.toBeInTheDocument();
});
