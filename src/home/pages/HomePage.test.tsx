/*
 * Runs the whole home page in a browser, with a signed-in member and a back end whose faults each
 * test can choose. Most tests first store an arrangement, so that only the widgets in question are
 * drawn, and then read the board through the data-item-id of its cells. They cover the default
 * layout, rights, stored arrangements, failures and reloads, the keyboard, the links of tips and
 * the checklist. Reading the widgets' text lets one test compare many of them at once.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { Permissions } from "../../../contracts/permissions.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { endOfDayTimestamp } from "../../core/time/timeBoundaries.ts";
import { callPutPayment } from "../../payments/records/paymentCalls.ts";
import { causeFault, liftFaults } from "../../testing/causeFault.ts";
import { BRANCH } from "../../testing/customerTestTools.ts";
import { drawInSalon } from "../../testing/drawInSalon.tsx";
import { clearDevice, SALON, signIn } from "../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../testing/watchCalls.ts";
import { callSaveUserState } from "../records/userStateWrites.ts";
import { callGetUserState } from "../records/useUserState.ts";
// The board fetches them late; compiled before the first test, they take none of the time in which it looks for figures.
import "../widgets/bookings/BookingLists.tsx";
import "../widgets/charts/BranchCharts.tsx";
import "../widgets/figures/PaymentTiles.tsx";
import { HomePage } from "./HomePage.tsx";

/**
 * The board reads its arrangement from this key of localStorage, so a change of the key has to be
 * made here too.
 */
const KEY = "ConfigurableDashboards-widgets-layout-v3";
const AISYAH = { businessId: SALON, userId: "aisyah" };

/**
 * Has to run before the page is drawn. For "dailyTips" it stores [{"id":"dailyTips"}], without
 * positions.
 */
const arrange = (...ids: string[]) => localStorage.setItem(KEY, JSON.stringify(ids.map((id) => ({ id }))));
const drawHome = (options?: Parameters<typeof drawInSalon>[1]) =>
  drawInSalon(
    <div style={{ height: "100vh" }}>
      <HomePage />
    </div>,
    options,
  );
/**
 * The selector is joined to the attribute without a space, so it narrows the widgets themselves
 * and does not look for elements inside them. The ids come in document order.
 */
const listWidgets = (selector = "") =>
  [...document.querySelectorAll<HTMLElement>(`[data-item-id]${selector}`)].map(
    ({ dataset }) => dataset.itemId,
  );
/**
 * Sorted, so expected lists have to be in the same order, with capitals before small letters:
 * "bookingUpdates" comes before "bookingsTrail".
 */
const listTroubled = () => listWidgets(":has([role=alert])").sort();
/**
 * A widget that is not there yet gives an empty text, so a poll tries again instead of failing on
 * null.
 */
const textOf = (id: string) => document.querySelector(`[data-item-id=${id}]`)?.textContent ?? "";
/**
 * The exact name matters, since "Bookings today" is also part of "Open: Bookings today".
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });

const HOUR = 3_600_000;

/** Sets the device to the start of the last hour, so that neither hour nor day turns by itself. */
function stayInLastHour() {
  const now = Date.now();
  // Only Date is replaced, so timers and delays run as usual, and the clock still moves on. At
  // 14:25 it is set to 13:00: 25 minutes go for the remainder and 60 for the hour before. The test
  // then has a full hour until the next turn.
  vi.useFakeTimers({ toFake: ["Date"], shouldAdvanceTime: true, now: now - (now % HOUR) - HOUR });
  // Registered with the test, so the real clock also returns when the test fails.
  onTestFinished(() => void vi.useRealTimers());
}

// The device is cleared before the sign-in, so no arrangement or tip that an earlier test stored
// reaches the next one.
beforeEach(async () => {
  await page.viewport(1200, 900);
  await clearDevice();
  await signIn("aisyah");
});

test("the owner's default board has the demo's figures, each widget in its cell", async () => {
  // The patterns ask for digits directly before the label, which a widget that is still loading
  // does not have.
  await drawHome();
  // The month's payments come in several pages, one after another, while the rest of the board is drawn.
  await expect.poll(() => textOf("statBookingsToday")).toMatch(/^\d+Book/);
  await expect.poll(() => textOf("statSalesToday")).toMatch(/^RM \d+Net/);
  const cells = listWidgets().map((id) => {
    // The position is set on the parent of the widget. CSS counts grid lines from 1 and the
    // expected cells from 0, so a start at column 3 and row 2 reads as "2,1".
    const { gridColumnStart, gridRowStart } =
      document.querySelector(`[data-item-id=${id}]`)?.parentElement?.style ?? {};
    return `${id} ${Number(gridColumnStart) - 1},${Number(gridRowStart) - 1}`;
  });
  expect(cells).toEqual([
    "quickActionRows 0,0",
    "statBookingsToday 0,1",
    "statSalesToday 2,1",
    "statNewBookings 4,1",
    "statTotalCustomers 6,1",
    "branchCapacity 0,3",
    "bookingUpdates 0,6",
    "upcomingBookings 4,6",
    "bookingsTrail 0,10",
    "branchRevenue 4,10",
    "dailyTips 0,15",
    "moreQuestions 2,15",
  ]);
  await expect.element(page.getByRole("application", { name: /Total Slots.*66/ })).toBeVisible();
  // A chart further down waits until somebody gets to it.
  const revenue = page.getByRole("application", { name: /Sales/ });
  // Read once and without waiting: at this moment the chart must not be there yet.
  expect(revenue.query()).toBeNull();
  document.querySelector("[data-item-id=branchRevenue]")?.scrollIntoView();
  await expect.element(revenue).toBeVisible();
  // On a narrow screen one of the twelve widgets is not drawn.
  await page.viewport(390, 844);
  await expect.poll(() => listWidgets()).toHaveLength(11);
});

test("a sale that the till has dated for later today counts in today's sales", async () => {
  arrange("statSalesToday");
  // Takes the first run of digits, so "RM 120Net" gives 120. Without digits it gives NaN, which is
  // what the test waits to be rid of before it notes the figure.
  const sales = () => Number(textOf("statSalesToday").match(/\d+/)?.[0]);
  await drawHome();
  await expect.poll(sales).not.toBeNaN();
  const before = sales();
  // It is dated at the end of today in Kuala Lumpur, later than the present moment. Date.now() is
  // divided by 1000 because these timestamps are in seconds.
  const payment: Payment = {
    paymentId: "create",
    businessId: SALON,
    branchId: BRANCH,
    status: "PAID",
    createdAt: endOfDayTimestamp({ timestamp: Date.now() / 1000, timeZone: "Asia/Kuala_Lumpur" }),
    items: [{ name: "Balayage", totalExcludingTax: 99 }],
    totalIncludingTax: 99,
    payments: [{ id: "1", paymentMethod: "CASH", total: 99 }],
  };
  await callPutPayment({ paymentId: "create", payment, options: { operation: "CREATE" } });
  await button("Reload").click();
  // The difference is compared and not the total, so the sales that the demo already has do not
  // matter.
  await expect.poll(sales).toBe(before + 99);
});

// The first row mixes ids, of which two lead to a widget. Every plain object inherits "toString",
// so a lookup that did not ask for own keys would find something under that id. Broken JSON and an
// object in place of a list both lead to the default twelve.
test.for([
  {
    stored:
      '[{"id":"branchUpcomingBookings"},{"id":"upcomingBookings"},{"id":"branchOverview"},{"id":"toString"},{"id":"dailyTips"}]',
    count: 2,
  },
  { stored: "[{", count: 12 },
  { stored: '{"id":"dailyTips"}', count: 12 },
])("the stored arrangement $stored shows $count widgets", async ({ stored, count }) => {
  // Stored as it is, since arrange can only write a well-formed list.
  localStorage.setItem(KEY, stored);
  await drawHome();
  expect(listWidgets()).toHaveLength(count);
});

test("the board shows, asks for and leads to nothing that the member has no right to", async () => {
  const { sent } = watchCalls();
  // Draws the page with the given rights, notes what is there and takes it away again, so that the
  // next call does not count the widgets of two pages.
  const shown = async (permissions: Permissions, isBranchAdmin = false) => {
    const screen = await drawHome({ permission: { isBranchAdmin, permissions } });
    const widgets = listWidgets();
    const links = [...document.querySelectorAll("[data-item-id=quickActionRows] a")].map(
      ({ textContent }) => textContent,
    );
    await screen.unmount();
    return { widgets, links };
  };
  arrange("quickActionRows", "branchRevenue", "branchCapacity", "upcomingBookings", "statSalesToday");
  expect(await shown({ report_daily_view: true })).toEqual({
    widgets: ["quickActionRows"],
    links: ["Settings", "Report"],
  });
  // This has to stand before the next drawing, whose member may see bookings and so gives cause to
  // ask for them.
  expect(sent.filter(({ address }) => /bookings|payments/.test(address))).toEqual([]);
  // The figures of bookings appear, while the two widgets about sales stay away.
  expect(await shown({ reporting: 1, booking_self: 2, customers: 1 })).toEqual({
    widgets: ["quickActionRows", "branchCapacity", "upcomingBookings"],
    links: ["Booking", "Settings", "Report"],
  });
  // Whoever administers the branch sees all its figures.
  expect((await shown({}, true)).widgets).toHaveLength(5);

  arrange("statBookingsToday");
  await drawHome({ permission: { permissions: { reporting: 1, booking_all: 1 } } });
  await expect.element(button("Bookings today")).toBeVisible();
  // The widget shows its figure to this member, but offers no way to the page behind it.
  expect(button("Open: Bookings today").query()).toBeNull();
});

/**
 * In the order in which listTroubled sorts, since the two lists are compared directly.
 */
const OF_BOOKINGS = [
  "bookingUpdates",
  "bookingsTrail",
  "statBookingsToday",
  "statNewBookings",
  "upcomingBookings",
];

test.for([
  { path: "/payments", ids: ["branchRevenue", "statSalesToday", "statTotalCustomers"] },
  // The capacity's address begins with that of the bookings, and is spared by a fault of its own.
  { path: "/bookings", ids: OF_BOOKINGS, spared: "/capacity" },
  { path: "/capacity", ids: ["branchCapacity"] },
])("trouble with $path shows only in its widgets, and never as a zero", async ({ path, ids, spared }) => {
  // Each call replaces the fault before it. The spared path gets a delay of zero, which changes
  // nothing for its widget, and gets it before the wider fault is set.
  async function cause(fault: Omit<Parameters<typeof causeFault>[0], "path">) {
    await liftFaults();
    if (spared) await causeFault({ path: spared, kind: "delay", milliseconds: 0 });
    await causeFault({ path, ...fault });
  }
  // The bar between the texts marks where each widget begins, which the next pattern relies on.
  const shown = () => ids.map(textOf).join("|");
  // Finds a zero at the start of a widget or after "RM ", and the words for an empty list. "RM
  // 0Net" matches and "RM 120Net" does not. A figure that could not be fetched must not look like
  // either.
  const UNKNOWN = /(^|\||RM )0|No (bookings|booking updates|data)/;
  const waiting = () => listWidgets(":has([class*=skeleton])").sort();
  // Presses the first button in the alert of each widget, and passes over a widget that has no
  // alert.
  async function tryAgain() {
    for (const id of ids)
      document.querySelector<HTMLElement>(`[data-item-id=${id}] [role=alert] button`)?.click();
  }

  // The whole board is in view.
  await page.viewport(1200, 2400);
  // At midnight a reload rightly brings the figures of another day.
  stayInLastHour();
  // First stage: nothing was ever fetched, so the widgets have only their trouble to show and no
  // older figure.
  await cause({ kind: "refuse" });
  await drawHome();
  await expect.poll(listTroubled).toEqual(ids);
  await expect.poll(waiting).toEqual([]);
  expect(shown()).not.toMatch(UNKNOWN);

  // Second stage: the delay is long enough to see the alerts give way to skeletons before the
  // figures arrive.
  await cause({ kind: "delay", milliseconds: 1500 });
  await tryAgain();
  await expect.poll(waiting).toEqual(ids);
  expect(shown()).not.toMatch(UNKNOWN);
  await expect.poll(waiting).toEqual([]);
  expect(listTroubled()).toEqual([]);

  const figures = () => ["statSalesToday", "statBookingsToday"].map((id) => textOf(id).match(/\d+/)?.[0]);
  const known = figures();
  // Third stage: the figures are known now. A failed reload has to keep them and say that they may
  // be old, without going back to skeletons.
  await cause({ kind: "cut" });
  await button("Reload").click();
  expect(waiting()).toEqual([]);
  await expect.poll(listTroubled).toEqual(ids);
  expect(shown()).toContain("May be out of date.");
  // The same digits as before, read while the alerts are showing.
  expect(figures()).toEqual(known);

  // Last stage: trying again without a fault clears the alerts.
  await liftFaults();
  await tryAgain();
  await expect.poll(listTroubled).toEqual([]);
});

test("a capacity that takes seconds is asked for once an hour and outlasts a failure; payments not at all", async () => {
  stayInLastHour();
  arrange("branchCapacity", "statBookingsToday");
  // Longer than the other calls take, so the chart has to come from an answer that was waited for.
  await causeFault({ path: "/capacity", kind: "delay", milliseconds: 3000 });
  const { sent } = watchCalls();
  await drawHome();
  const chart = page.getByRole("application", { name: /Total Slots/ });
  await expect.element(chart).toBeVisible();
  const asked = () => sent.filter(({ address }) => /capacity|payments/.test(address));
  // The filter also lets payments through, so a single call means one for the capacity and none
  // for payments.
  expect(asked()).toHaveLength(1);

  await liftFaults();
  await causeFault({ path: "/capacity", kind: "refuse" });
  // Moves the clock into the next hour, so the capacity is due again and the reload meets the
  // refusal. Within the same hour it would not be asked for.
  vi.setSystemTime(Date.now() + HOUR);
  await button("Reload").click();
  await expect.poll(listTroubled).toEqual(["branchCapacity"]);
  expect(textOf("branchCapacity")).toContain("May be out of date.");
  // The chart is still drawn from the earlier answer, beside the alert.
  await expect.element(chart).toBeVisible();
});

test("the keyboard adds a widget, and keeps its place when editing begins and ends", async () => {
  arrange("dailyTips");
  await drawHome();
  // Focused and opened by key, since a click would not show where the keyboard's focus goes.
  button("Layout options").element().focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("menuitem", { name: "Edit Layout" })).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  // The menu and its button are gone in edit mode, so without the shared focus ref the focus would
  // be lost here.
  await expect.element(button("Add widget")).toHaveFocus();

  const offer = button("Drag widget: Bookings today");
  await expect.element(offer).toBeVisible();
  await expect.element(page.getByLabelText("Drag handle")).toBeVisible();
  offer.element().focus();
  // Space picks the widget up, the arrow moves it from the palette towards the board, and the
  // second space drops it.
  await userEvent.keyboard(" {ArrowLeft} ");
  await expect.poll(() => listWidgets()).toEqual(["dailyTips", "statBookingsToday"]);

  button("Done").element().focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(button("Layout options")).toHaveFocus();
});

// A path of the app is visited, and a web address opens a tab, with its scheme in small letters
// whatever the case it was written in. The last two rows expect no link: one has a scheme that
// would run code, the other leads to a page that this member may not open.
test.for([
  { ctaUrl: "/settings/all", visits: ["/settings/all"], tabs: [] },
  { ctaUrl: "HTTPS://tips.example/a", visits: [], tabs: ["https://tips.example/a"] },
  { ctaUrl: "javascript:alert(1)" },
  { ctaUrl: "/reports/appointments", permission: { permissions: { booking_self: 2 } } },
] as const)(
  "with announcements refused the device's tip shows, and checks its link $ctaUrl",
  async ({ ctaUrl, permission, ...expected }) => {
    arrange("dailyTips");
    const tips = [{ title: { en: "Smile" }, ctaUrl }];
    // The refused call leaves this stored tip as the one to show. Its time is in seconds, like the
    // timestamps of the payments.
    localStorage.setItem(
      "orvella-tips-cache",
      JSON.stringify({ tips, cachedAt: Math.floor(Date.now() / 1000) }),
    );
    await causeFault({ path: "/broadcasts", kind: "refuse" });
    const open = vi.spyOn(window, "open").mockReturnValue(null);
    const { visits } = await drawHome({ permission });
    await expect.element(page.getByText("Smile")).toBeVisible();
    // Rows without visits expect the tip as plain text, so the test ends once no button is found.
    if (!expected.visits) return expect(button("Smile").query()).toBeNull();
    await button("Smile").click();
    await expect
      .poll(() => ({ visits, tabs: open.mock.calls.map(([address]) => address) }))
      .toEqual(expected);
  },
);

test("the checklist ticks, leads, says what failed, and is hidden with its steps kept", async () => {
  arrange("gettingStartedGuide", "dailyTips");
  // A field that the checklist knows nothing about, to see later that its writes leave it alone.
  await callSaveUserState(AISYAH, { colour: "red" });
  const { visits, appStore } = await drawHome();
  const toasts = () => appStore.getState().globalToasts.map(({ title }) => title);
  // Only the next matching call fails, so the step after it needs no lifting of faults.
  const refuseOnce = (method: string) => causeFault({ path: "/state", method, kind: "refuse", times: 1 });
  await expect.element(page.getByText("0 of 5 done")).toBeVisible();

  await button("Set up your business profile").click();
  await expect.element(page.getByText("1 of 5 done")).toBeVisible();
  await expect.poll(() => visits).toEqual(["/settings/business"]);
  expect(appStore.getState().activeTutorial).toBe("tutorial.set-up-business");

  // The failed write does not hold up the way to the settings. The step is shown as not done
  // again, and a toast says so.
  await refuseOnce("POST");
  await button("Add your branch location").click();
  await expect.poll(() => visits.at(-1)).toBe("/settings/branch");
  await expect.element(page.getByRole("checkbox", { name: "Add your branch location" })).not.toBeChecked();
  await refuseOnce("POST");
  await button("Mark all complete").click();
  await expect
    .poll(toasts)
    .toEqual(["The step could not be ticked", "The steps could not be marked as complete"]);

  // Cut once, the call still leads to a finished list, and no toast is added: the next check,
  // which skips the first two, finds only the one about hiding.
  await causeFault({ path: "/state", method: "POST", kind: "cut", times: 1 });
  await button("Mark all complete").click();
  await expect.element(button("Hide onboarding")).toBeVisible();
  // The call succeeds but its body is empty, so it tells nothing about the user's state. Hiding
  // has to fail then, and must not write over what is stored.
  await causeFault({ path: "/state", method: "GET", kind: "refuse", status: 200, body: {} });
  await button("Hide onboarding").click();
  await expect.poll(() => toasts().slice(2)).toEqual(["The guide could not be hidden"]);
  await liftFaults();
  // Read from the back end and not from the page, to show that the failed attempt stored nothing.
  expect(await callGetUserState(AISYAH)).not.toHaveProperty("hideOnboarding");

  await button("Hide onboarding").click();
  await expect.poll(() => listWidgets()).toEqual(["dailyTips"]);
  const state = await callGetUserState(AISYAH);
  // The foreign field is still there, and the completed steps stay stored beside the mark that
  // hides the guide. Nine are stored, although the list on the page counted five.
  expect(state).toMatchObject({
    colour: "red",
    hideOnboarding: true,
    completedOnboardingSteps: { length: 9 },
  });
  await button("Layout options").click();
  await page.getByRole("menuitem", { name: "Edit Layout" }).click();
  // Waits until the palette has filled, since the absence checked next would also hold for a
  // palette that is not there yet.
  await expect.poll(() => listWidgets()).toContain("moreQuestions");
  expect(listWidgets()).not.toContain("gettingStartedGuide");
});
