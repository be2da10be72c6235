// The receptionist's day at the calendar, in a week whose bookings the journey makes itself.
import type { Locator, Page } from "playwright";
import type { Booking } from "../contracts/records/Booking.ts";
import { DEMO_BUSINESS } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import type { ServedDashboard } from "../tools/serveDashboard.ts";
import { readMachineTime, shiftClock } from "../tools/test/shiftClock.ts";
import { expect, journey } from "./journey.ts";

/**
 * Bookings are put in the store under this business, so the page finds them when it reads as the
 * owner.
 */
const { businessId } = DEMO_BUSINESS;
/**
 * Seconds since 1970 for a month, day and hour of 2025 at a fixed +08:00, whatever zone the
 * machine is in. "06-10T23:00" is 15:00 UTC on 10 June.
 */
const at = (time: string) => Date.parse(`2025-${time}+08:00`) / 1000;

journey.override("visit", { as: "owner" });

/** Of an hour's length. */
function book({ platform }: ServedDashboard, name: string, time: string, more: Partial<Booking> = {}) {
  // The name serves as the booking's id as well as its customer's name, so two bookings need two
  // names. What is in `more` comes last and wins, as when a blocker replaces the appointment's
  // type.
  const booking: Booking = {
    bookingId: name,
    businessId,
    branchId: "bangsar",
    startTime: at(time),
    endTime: at(time) + 3600,
    type: "Appointment",
    subType: "AdminBooking",
    status: "CONFIRMED",
    customers: [{ name }],
    cart: { items: [{ id: "cut", label: "Cut" }] },
    ...more,
  };
  // This goes straight into the platform's store, without a request from the page, so an open page
  // shows the booking only after it reads again.
  shelfOf(platform.store, "bookings").put(businessId, name, booking, booking.startTime);
}

/** On Saturday, 31 May 2025, long before the demo's own bookings. Answers the writes that the page sends. */
async function openWeek(page: Page, dashboard: ServedDashboard) {
  // The booking is there before the first read. 28 May is the Wednesday of the week that is
  // opened.
  book(dashboard, "Aina", "05-28T10:00");
  // Set before the page loads, so that the page starts on that Saturday. The clock takes
  // milliseconds, and `at` gives seconds.
  await page.clock.setSystemTime(at("05-31T12:00") * 1000);
  const writes: string[] = [];
  // Listening starts before the page is opened. The array that is returned goes on filling, so a
  // journey can read it at its end.
  page.on("request", (request) => request.method() === "PUT" && writes.push(request.url()));
  await page.goto("/appointments");
  await page.getByText("Week", { exact: true }).click();
  await expect(tileOf(page, "Aina")).toBeVisible();
  return writes;
}

const tileOf = (page: Page, name: string) => page.locator(`[data-tile="${name}"]`);
const button = (page: Page | Locator, name: string) => page.getByRole("button", { name, exact: true });
/**
 * The quick view is a dialog too, so the editor is told apart by its heading.
 */
const editorOf = (page: Page) => page.getByRole("dialog").filter({ hasText: /(Create|Edit) appointment/ });

/**
 * In window coordinates, as the mouse needs them. Nothing is scrolled here, and an element without
 * a box gives 0, 0, so the caller has to bring it into view first.
 */
async function middleOf(element: Locator) {
  const { x, y, width, height } = (await element.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  return { x: x + width / 2, y: y + height / 2 };
}

/**
 * Leaves the editor closed without saving, so the next step starts from the bare calendar. The
 * patterns use `\W` between the numbers, to allow for whatever separators the fields put there.
 */
async function expectTimes(page: Page, times: RegExp) {
  await expect(editorOf(page)).toContainText(times);
  await page.keyboard.press("Escape");
  await expect(editorOf(page)).toBeHidden();
}

journey(
  "proposes an hour at a click, and a move at a drag, and sends nothing",
  async ({ page, dashboard }) => {
    const writes = await openWeek(page, dashboard);
    // The position counts from the top left corner of that day's own button, not from the
    // window's.
    await page
      .getByRole("button", { name: /blocker: Thursday 29 May/ })
      .dblclick({ position: { x: 40, y: 1033 } });
    await page.getByRole("menuitem", { name: "New appointment" }).click();
    await expectTimes(page, /9\W+45\W+AM\W*10\W+45/);

    /** A tile that is held at the edge scrolls the week for as long as that lasts. */
    async function findTile() {
      await tileOf(page, "Aina").scrollIntoViewIfNeeded();
      return middleOf(tileOf(page, "Aina"));
    }
    // Returns with the mouse button still down, and each caller decides how the drag ends. An hour
    // is 100 pixels high here, so 50 pixels turn 10:00 into 10:30. Waiting for the overlay makes
    // sure that the drag has begun.
    async function dragByMouse() {
      const { x, y } = await findTile();
      await page.mouse.move(x, y);
      await page.mouse.down();
      await page.mouse.move(x, y + 50, { steps: 5 });
      await expect(page.locator("[data-drag-overlay]")).toContainText("10:30 AM - 11:30 AM");
    }
    await dragByMouse();
    // Escape gives the drag up while the button is held. The release after it must not count as a
    // drop, and it frees the mouse for the next drag.
    await page.keyboard.press("Escape");
    await page.mouse.up();
    await expect(page.locator("[data-drag-overlay]")).toBeHidden();
    await expect(page.getByRole("dialog")).toHaveCount(0);
    await dragByMouse();
    // Up here the overlay falls back to the booking's own hours, and letting go opens no editor.
    await page.mouse.move(700, 40);
    await expect(page.locator("[data-drag-overlay]")).toContainText("10:00 AM - 11:00 AM");
    await page.mouse.up();
    await expect(page.locator("[data-drag-overlay]")).toBeHidden();
    await expect(page.getByRole("dialog")).toHaveCount(0);
    // Only this third drag ends on a new time, and even so it just opens the editor with the
    // proposal.
    await dragByMouse();
    await page.mouse.up();
    await expectTimes(page, /10\W+30\W+AM\W*11\W+30/);

    const { x, y } = await findTile();
    // Playwright's touchscreen can only tap. Holding and moving a finger needs the browser's own
    // protocol, which ties this part to Chromium.
    const device = await page.context().newCDPSession(page);
    const touch = (
      type: "touchStart" | "touchMove" | "touchEnd",
      ...touchPoints: { x: number; y: number }[]
    ) => device.send("Input.dispatchTouchEvent", { type, touchPoints });
    await device.send("Emulation.setTouchEmulationEnabled", { enabled: true });
    await touch("touchStart", { x, y });
    await expect(page.locator("[data-drag-overlay]")).toBeVisible();
    // A touch that ends is sent with an empty list of points. A finger that was held but not moved
    // opens the quick view, not the editor.
    await touch("touchEnd");
    const quickView = page.getByRole("dialog").filter({ has: page.locator("[data-quick-view]") });
    await expect(quickView).toBeFocused();
    await page.keyboard.press("Escape");
    await expect(quickView).toBeHidden();

    // The tile is held at the place measured before the first touch, so the week must not have
    // scrolled since.
    await touch("touchStart", { x, y });
    await expect(page.locator("[data-drag-overlay]")).toBeVisible();
    for (const distance of [25, 50]) await touch("touchMove", { x, y: y + distance });
    await touch("touchEnd");
    await expectTimes(page, /10\W+30\W+AM\W*11\W+30/);

    await page.getByText("Month", { exact: true }).click();
    // The month draws its tiles elsewhere, so the place is measured anew. A drop on another day
    // changes the date and keeps the hour: 13 May, still 10:00 to 11:00.
    const from = await middleOf(tileOf(page, "Aina"));
    const to = await middleOf(page.getByRole("button", { name: "Events of Tuesday 13 May" }));
    await page.mouse.move(from.x, from.y);
    await page.mouse.down();
    await page.mouse.move(to.x, to.y, { steps: 5 });
    await page.mouse.up();
    await expectTimes(page, /2025\W+0?5\W+13.*10\W+00\W+AM\W*11\W+00/);
    // Other writes are allowed, since a change of view is saved as a preference. Only those to the
    // bookings must be missing.
    expect(writes.filter((address) => address.endsWith("/bookings"))).toEqual([]);
  },
);

journey.describe("on a device in Los Angeles", () => {
  journey.override("visit", { as: "owner", timeZone: "America/Los_Angeles" });

  journey("shows and saves the business's hours", async ({ page, dashboard }) => {
    // The rule's 17:00 is the business's wall time in spite of its Z: the booking starts at 17:00
    // at +08:00, and 5:00 PM is expected below. Taken as UTC it would be 1:00 AM on Tuesday.
    const rrule = "DTSTART:20250106T170000Z\nRRULE:FREQ=WEEKLY;BYDAY=MO";
    book(dashboard, "Meeting", "01-06T17:00", { type: "Blocker", subType: "BranchBlocker", rrule });
    book(dashboard, "Late", "06-10T22:00", { type: "Blocker", subType: "BranchBlocker" });
    // Playwright's own clock has a Date that cannot be extended, and dates would be written in the device's zone.
    await page.context().addInitScript(shiftClock, at("06-10T12:00") * 1000 - readMachineTime());
    // The wait is set up before the page is opened, or the request could be gone before anyone
    // looked.
    const read = page.waitForRequest(/recurringEvents/);
    await page.goto("/appointments");
    // From midnight at the start of 26 May to the last second of 11 July, both at +08:00.
    // Midnights in Los Angeles would lie 15 hours later.
    expect((await read).postDataJSON()).toMatchObject({ fromDateTime: 1748188800, toDateTime: 1752249599 });
    // 420 minutes behind UTC is summer time in Los Angeles. Without this, the journey could pass
    // on a device that was in another zone.
    expect(await page.evaluate(() => new Date().getTimezoneOffset())).toBe(420);

    for (const month of ["July 2025", "August 2025"]) {
      // Each heading is awaited before the next click, so that both steps are counted.
      await button(page, "Next").click();
      await expect(page.getByRole("heading", { name: month })).toBeVisible();
    }
    await page.getByText("Week", { exact: true }).click();
    const monday = page.locator("[data-place='1']");
    await expect(monday.getByTitle(/^5:00 PM - 6:00 PM/)).toBeAttached();

    // A tile at 10:00 PM lies far down the grid, and `middleOf` does not scroll to it.
    await page.locator("[data-scroller]").evaluate((grid) => grid.scrollTo({ top: grid.scrollHeight }));
    const { x, y } = await middleOf(tileOf(page, "Late"));
    await page.mouse.move(x, y);
    await page.mouse.down();
    // 100 pixels are one hour, which takes the blocker from 22:00 to 23:00 and its end to
    // midnight.
    await page.mouse.move(x, y + 100, { steps: 5 });
    await page.mouse.up();
    await button(page, "Save").click();
    await expect(tileOf(page, "Late")).toHaveAttribute("title", /^11:00 PM - 12:00 AM/);
    // The store is read once, without waiting, so the tile's new title is awaited first. The end,
    // 1749571200, is midnight between 10 and 11 June at +08:00.
    const saved = shelfOf(dashboard.platform.store, "bookings").get(businessId, "Late");
    expect(saved).toMatchObject({ startTime: at("06-10T23:00"), endTime: 1749571200 });
  });
});

journey(
  "shows and proposes the new day after a night in which it was left open",
  async ({ page, dashboard }) => {
    await openWeek(page, dashboard);
    // This changes the time without running any timers, so the event below is what tells the page
    // to look at the clock again.
    await page.clock.setSystemTime(at("06-01T09:00") * 1000);
    await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
    // 31 May is a Saturday. With Sunday the week itself moves on, and Wednesday's booking leaves
    // the view.
    await expect(tileOf(page, "Aina")).toBeHidden();
    await button(page, "New appointment").click();
    await page.getByRole("menuitem", { name: "New appointment" }).click();
    await expectTimes(page, /2025\W+06\W+01/);
  },
);

journey("keeps the agenda's cards in place when an earlier one arrives", async ({ page, dashboard }) => {
  // Twelve guests, from 10:00 to 21:00. Guest 16 is the seventh, at index 6, until the early one
  // moves it to 7.
  for (let hour = 10; hour < 22; hour++) book(dashboard, `Guest ${hour}`, `05-31T${hour}:00`);
  await openWeek(page, dashboard);
  await page.getByText("Agenda", { exact: true }).click();
  const card = page.locator("[data-index]", { hasText: "Guest 16" });
  await expect(page.locator("[aria-busy='false']")).toBeVisible();
  await card.evaluate((element) => element.scrollIntoView({ block: "center" }));
  await card.hover();
  const { y } = await middleOf(card);
  book(dashboard, "Early", "05-31T10:30");
  await button(page, "Reload").click();
  await expect(card).toHaveAttribute("data-index", "7");
  // A precision of -1 allows a difference of less than 5 pixels. It is polled because the scroll
  // may be put right a moment after the card is drawn.
  await expect.poll(async () => (await middleOf(card)).y).toBeCloseTo(y, -1);
});

journey("stays calm through reloads", async ({ page, dashboard }) => {
  const writes = await openWeek(page, dashboard);
  let added = 0;
  // Each call adds a booking with a new name, so the sight of its tile proves that this very
  // reload has reached the screen.
  async function reloadWithNews() {
    const name = `Late ${added++}`;
    book(dashboard, name, "05-28T10:30");
    // The event is sent to the button itself, so it works under an open dialog and leaves a
    // dragging mouse where it is. Role locators skip what is hidden from assistive technology, and
    // a CSS selector does not.
    await page.locator("button[aria-label=Reload]").dispatchEvent("click");
    await expect(tileOf(page, name)).toBeAttached();
  }

  const grid = page.locator("[data-view=WEEK]");
  // Each minute moves the line of the present, and a reload may take that long on a busy machine.
  await page.clock.setFixedTime(at("05-31T12:00") * 1000);
  // The handle keeps the array in the page, where the observer goes on adding to it until it is
  // counted below.
  const changes = await grid.evaluateHandle((element) => {
    const seen: MutationRecord[] = [];
    const all = { subtree: true, childList: true, attributes: true, characterData: true };
    new MutationObserver((records) => seen.push(...records)).observe(element, all);
    element.scrollTop = 820;
    return seen;
  });
  const answered = page.waitForResponse(/recurringEvents/);
  await button(page, "Reload").click();
  await answered;
  await expect(button(page, "Reload").locator("use")).toBeAttached();
  // This reload brings nothing new, so not one node, attribute or text of the grid may change.
  expect(await changes.evaluate((seen) => seen.length)).toBe(0);

  // The quick view holds the focus, and gives it back to its tile.
  const quickView = page.getByRole("dialog", { name: /Aina, Cut/ });
  await tileOf(page, "Aina").press("Enter");
  await expect(quickView).toBeFocused();
  // One step back and one forward must leave the focus within the quick view.
  await page.keyboard.press("Shift+Tab");
  await page.keyboard.press("Tab");
  await expect(quickView.locator(":focus")).toHaveCount(1);
  await quickView.press("Escape");
  await expect(tileOf(page, "Aina")).toBeFocused();
  await tileOf(page, "Aina").dblclick();
  await expect(quickView).toBeVisible();
  // A click outside closes the quick view, and must not open the grid's own menu as well.
  await page.mouse.click(250, 800);
  await expect(quickView).toBeHidden();
  await expect(page.getByRole("menu")).toBeHidden();

  await tileOf(page, "Aina").click();
  // The quick view has to outlive the reload, as its Edit button is pressed next.
  await reloadWithNews();
  await button(page.locator("[data-quick-view]"), "Edit").click();
  await editorOf(page).getByRole("textbox", { name: /Title/ }).fill("Half typed");
  await reloadWithNews();
  await expect(editorOf(page).getByRole("textbox", { name: /Title/ })).toHaveValue("Half typed");
  await button(editorOf(page), "Close").click();

  const { x, y } = await middleOf(tileOf(page, "Aina"));
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x, y + 100, { steps: 5 });
  // The reload comes in the middle of the drag. The drop still has to count from the booking's
  // 10:00, and 100 pixels make it 11:00.
  await reloadWithNews();
  await page.mouse.up();
  await expectTimes(page, /11\W+00\W+AM\W*12\W+00/);
  expect(await grid.evaluate((element) => element.scrollTop)).toBe(820);

  // The change of view is one write, and the change of a setting another.
  const countPreferences = () => writes.filter((address) => address.endsWith("DEVICE_PREFS")).length;
  await expect.poll(countPreferences).toBe(1);
  await button(page, "Calendar display settings").click();
  await page.getByRole("slider", { name: "Grid Height" }).press("ArrowRight");
  await expect(page.getByText("120px")).toBeVisible();
  // The same hour stays at the top: 820 pixels at 100 an hour are 8.2 hours, and at 120 an hour
  // that is 984.
  expect(await grid.evaluate((element) => element.scrollTop)).toBe(984);
  await expect.poll(countPreferences).toBe(2);
  // Gives a write that waits on a timer the chance to go out, so that the count below would show a
  // third one.
  await page.clock.fastForward(10_000);
  await button(page, "Done").click();
  await reloadWithNews();
  expect(countPreferences()).toBe(2);
});

journey("never passes unread days for free ones", async ({ page, dashboard }) => {
  book(dashboard, "Far ahead", "06-14T23:30");
  await openWeek(page, dashboard);
  // An address that names a booking opens its editor.
  await page.goto("/appointments/calendar?bookingId=Aina");
  await expectTimes(page, /10\W+00\W+AM\W*11\W+00/);

  await button(page, "Today").click();
  // The agenda's last day lies beyond what May reads.
  dashboard.platform.faults.add({ path: "/recurringEvents", kind: "refuse", status: 500 });
  await page.getByText("Agenda", { exact: true }).click();
  await expect(page.getByText("Loading bookings…")).toBeVisible();
  const failure = page.getByRole("alert").filter({ hasText: "could not be loaded" });
  await expect(failure).toBeVisible();
  // The fault has no limit of times, so trying again can only work once it is lifted.
  dashboard.platform.faults.lift();
  await button(failure, "Try again").click();
  await expect(failure).toBeHidden();
  await page.locator("[data-scroller]").hover();
  // Each round scrolls further and looks only briefly, as the card may need several turns of the
  // wheel before it is drawn.
  await expect(async () => {
    await page.mouse.wheel(0, 2000);
    await expect(page.getByRole("button", { name: /^11:30 PM - 12:30 AM, Far ahead/ })).toBeVisible({
      timeout: 500,
    });
  }).toPass();
});
