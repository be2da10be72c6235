// The home page with the real sessions of the demo: its figures, what other pages change of them, and arranging it.
import type { Page } from "playwright";
import { EVENT_TYPE } from "../contracts/bookings.ts";
import { createSale } from "../platform/seed/createSale.ts";
import { BANGSAR, DEMO_BUSINESS_ID } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { dayOf, HOUR, timeOn } from "../platform/seed/localTime.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { expect, journey } from "./journey.ts";
import { addMask, goToReview, nameButton } from "./saleSteps.ts";

const businessId = DEMO_BUSINESS_ID;
/**
 * Used to plant a layout on the device before the page starts, so it has to be the key under which
 * the page looks for one.
 */
const LAYOUT_KEY = "ConfigurableDashboards-widgets-layout-v3";

/**
 * The id stands in the selector without quotation marks, which works for plain words such as the
 * ids used here.
 */
const widget = (page: Page, id: string) => page.locator(`main [data-item-id=${id}]`);
const handleOf = (page: Page, id: string, name = "Drag handle") => widget(page, id).getByLabel(name);
/**
 * Gives one string per widget in document order, its id followed by its grid area, as in
 * "gettingStartedGuide 1 / 1 / span 5 / span 2". It reads what is there at that moment and does
 * not wait, so callers first wait for the board or poll.
 */
const readCells = (page: Page) =>
  page
    .locator("[style*=grid-area] > [data-item-id]")
    .evaluateAll((all) => all.map((one) => `${one.dataset.itemId} ${one.parentElement?.style.gridArea}`));

/**
 * Keeps the path alone, without host and query, so that a check can look at how it ends. The list
 * is live and misses what was requested before the call.
 */
function watchRequests(page: Page): string[] {
  const paths: string[] = [];
  page.on("request", (request) => paths.push(new URL(request.url()).pathname));
  return paths;
}

async function chooseFromMenu(page: Page, name: string): Promise<void> {
  await nameButton(page, "Layout options").click();
  await page.getByRole("menuitem", { name }).click();
}

journey.describe("the owner, on a device in Los Angeles", () => {
  journey.override("fetchAhead", true);
  // The device is many hours behind the salon. Days counted by the clock of the device would put
  // sales on the wrong day.
  journey.override("visit", { as: "owner", timeZone: "America/Los_Angeles" });

  journey(
    "sees all 450 payments by the salon's days, and charts only after figures",
    async ({ page, dashboard }) => {
      const payments = shelfOf(dashboard.platform.store, "payments");
      // The clock gives milliseconds, and the platform counts in seconds.
      const today = dayOf(Date.now() / 1000);
      const sell = (index: number, unitPrice: number, at: number, status: "PAID" | "CANCELLED" = "PAID") => {
        const sale = createSale({
          paymentId: `${businessId}|${index}`,
          businessId,
          branchId: BANGSAR,
          at,
          currency: "myr",
          customer: { customerId: `customer-${index}`, businessId },
          member: { userId: "aisyah", name: "Aisyah" },
          sold: [{ id: "cut", classification: "Service", unitPrice, quantity: 1 }],
          method: "CARD",
          discountRate: 0,
          taxRate: 0,
        });
        // createSale is given no status, so it is laid over the finished sale here. The time
        // serves as the last argument too, next to the record.
        payments.put(businessId, sale.paymentId, { ...sale, status }, at);
      };
      payments.clear(businessId);
      // The two paid sales of today make 120.40 + 80.35 = 200.75, which the tile shows as RM 201
      // and the chart in full. The cancelled 500 must not count.
      sell(0, 120.4, timeOn(today));
      sell(1, 80.35, timeOn(today));
      sell(2, 500, timeOn(today), "CANCELLED");
      // Half an hour before the salon's midnight, so this sale belongs to yesterday. A wrong
      // border between the days would raise today's figure by 70.
      sell(3, 70, timeOn(today - 1, 23 * 60 + 30));
      // Adds 446 sales, from index 4 to 449, each an hour further back. That makes 450 in all, and
      // each has its own customer. Without the cancelled one, 449 customers were served.
      for (let index = 4; index < 450; index++) sell(index, 10, timeOn(today - 1) - index * HOUR);

      // Listening starts before the page is opened, so that the requests of the first load are
      // counted.
      const paths = watchRequests(page);
      const early: string[] = [];
      await page.addInitScript(() => {
        // What the page worker fetches passes the test by.
        navigator.serviceWorker.register = () => new Promise(() => {});
        // After three seconds the figures are no longer waited for, and a busy machine may need longer.
        const { setTimeout } = window;
        // The browser's function was taken out of window beforehand. Looked up at the time of the
        // call, it would be this replacement, which would then call itself without end.
        const wait = (work: () => void, ms?: number) => setTimeout(work, ms === 3000 ? 60_000 : ms);
        Object.assign(window, { setTimeout: wait });
      });
      await page.route(/\/(LineDrawing|BoardEditor|PalettePanel)-[^/]*\.js$/, async (route) => {
        // At the moment when a part for drawing or editing is requested, the booking tiles should
        // already show a digit. If one does not, the address is noted, and the request goes on in
        // either case.
        const tiles = await page.locator("[data-item-id^=stat][data-item-id*=Bookings]").allInnerTexts();
        if (!tiles.every((text) => /\d/.test(text))) early.push(route.request().url());
        await route.continue();
      });
      dashboard.platform.faults.add({ path: "/capacity", kind: "delay", milliseconds: 0 });
      // Holds the bookings back for 700 milliseconds, which opens a gap in which a chart that does
      // not wait for the figures would be caught.
      dashboard.platform.faults.add({ path: "/bookings", kind: "delay", milliseconds: 700 });
      await page.goto("/home");
      // Figure and label are separate elements with no space between them, so their texts run
      // together here.
      await expect(widget(page, "statSalesToday")).toContainText("RM 201Net sales today");
      await expect(widget(page, "statTotalCustomers")).toContainText("449Customers served");
      const chart = widget(page, "branchRevenue");
      await nameButton(chart, "1d").click();
      await chart.getByRole("application").hover();
      await expect(chart.getByText("RM 200.75").first()).toBeVisible();
      // Three requests bring all 450 payments. The number is exact, so a chart that fetched them
      // once more for itself would be noticed.
      expect(paths.filter((path) => path.endsWith("/payments"))).toHaveLength(3);
      // The empty list below proves something only if the parts were in fact requested, so both
      // have to be seen first.
      await expect
        .poll(() => paths.filter((path) => /(LineDrawing|BoardEditor)-.*js$/.test(path)))
        .toHaveLength(2);
      // The last of them may just be looking at the figures.
      await page.unrouteAll({ behavior: "wait" });
      expect(early).toEqual([]);
    },
  );
});

journey.describe("the owner", () => {
  journey.override("visit", { as: "owner" });

  journey(
    "finds a new booking and a sale on the board, until she cancels the booking",
    async ({ page, dashboard }) => {
      const { store } = dashboard.platform;
      // Starting from nothing makes the figures below exact: one booking, and the price of one
      // sale.
      for (const kind of ["bookings", "payments"] as const) shelfOf(store, kind).clear(businessId);
      const branch = {
        businessId,
        branchId: BANGSAR,
        name: "Bangsar",
        bypassWarningOption: "alwaysProceed",
      } as const;
      shelfOf(store, "branches").put(businessId, BANGSAR, branch);
      const dialog = page.getByRole("dialog");
      // Moves by the menu. A goto would load the page afresh, and then the board would not have to
      // notice what other pages have changed.
      const goTo = (name: string) =>
        page.getByRole("navigation", { name: "Menu" }).getByLabel(name, { exact: true }).click();
      const todays = widget(page, "upcomingBookings");

      await page.goto("/home");
      // Waiting for the zeros makes sure that the board has already read its figures. The later
      // ones therefore have to replace them.
      await expect(widget(page, "statBookingsToday")).toContainText("0Bookings today");
      await expect(widget(page, "statSalesToday")).toContainText("RM 0Net");
      await page.getByLabel("Open: Bookings today").click();
      await nameButton(page, "New appointment").click();
      await page.getByRole("menuitem", { name: "New appointment" }).click();
      await page.getByText("No Customer Selected").click();
      await dialog.getByRole("button", { name: /\+60/ }).first().click();
      await page.getByText("No Service Selected").click();
      await dialog.getByRole("button", { name: /^Anti-ageing facial/ }).click();
      await nameButton(page, "Save").click();
      await nameButton(page, "No notify").click();
      // The dialog is gone once the saving is through. Leaving before that could cut it off.
      await expect(dialog).toHaveCount(0);
      await goTo("Home");
      await expect(widget(page, "statBookingsToday")).toContainText("1Bookings today");
      await expect(widget(page, "statNewBookings")).toContainText("1New bookings");
      await expect(widget(page, "bookingUpdates")).toContainText("Anti-ageing facial");

      await page.getByLabel("Open: Net sales today").click();
      await addMask(page);
      await goToReview(page);
      await nameButton(page, "Card").click();
      await nameButton(page, /^Pay full/).click();
      await expect(page.getByText("Payment success")).toBeVisible();
      await goTo("Home");
      await expect(widget(page, "statSalesToday")).toContainText("RM 85Net");

      await page.getByLabel("Open: Bookings today").click();
      await page.locator("[data-tile]").click();
      await nameButton(page.locator("[data-quick-view]"), "Delete").click();
      await nameButton(dialog, "Delete").click();
      await expect(dialog).toHaveCount(0);
      await goTo("Home");
      // The deleted booking is kept as a cancelled one, which is why it can return to the list
      // further down.
      await expect(todays).toContainText("No bookings today");
      await nameButton(todays, "Show cancelled bookings").click();
      // The choice to show cancelled bookings must outlast the reload, since the booking appears
      // again without another click.
      await page.reload();
      await expect(todays).toContainText("Anti-ageing facial");
    },
  );

  journey("arranges the board, finds it so after a reload, and resets it", async ({ page }) => {
    await page.goto("/home");
    // Waits until all twelve widgets are there, because the reading on the next line does not
    // wait.
    await expect(page.locator("[data-item-id]")).toHaveCount(12);
    const atFirst = await readCells(page);
    await chooseFromMenu(page, "Edit Layout");

    await page.getByLabel("Drag widget: Getting started guide").hover({ position: { x: 20, y: 20 } });
    // Measured before the button goes down, as the widgets may move out of the way during the
    // drag.
    const target = await widget(page, "statBookingsToday").boundingBox();
    await page.mouse.down();
    // Twelve steps send a row of moves, since a single jump might not be taken for a drag.
    await page.mouse.move((target?.x ?? 0) + 20, (target?.y ?? 0) + 20, { steps: 12 });
    await page.mouse.up();
    await expect(page.getByRole("complementary", { name: "Add widget" })).toHaveCount(0);
    // A grid area names the first row, the first column, and then the rows and columns it spans.
    // The guide has landed in row 2, four rows high and two columns wide.
    await expect.poll(() => readCells(page)).toContain("gettingStartedGuide 2 / 1 / span 4 / span 2");

    await nameButton(widget(page, "quickActionRows"), "More").click();
    await page.getByRole("menuitem", { name: "Remove" }).click();
    await expect(widget(page, "quickActionRows")).toHaveCount(0);
    await handleOf(page, "gettingStartedGuide", "Resize handle").focus();
    // Resizing by keyboard: Space takes hold, the arrow adds a row, and Space lets go.
    for (const key of ["Space", "ArrowDown", "Space"]) await page.keyboard.press(key);
    await nameButton(page, "Done").click();
    const arranged = await readCells(page);
    // Both changes show in one string. With the quick actions gone, the guide has moved up from
    // row 2 to row 1, and the arrow has made it five rows high instead of four.
    expect(arranged).toContain("gettingStartedGuide 1 / 1 / span 5 / span 2");

    await page.reload();
    // The text of the guide shows that the board is drawn again, so that the cells can be read at
    // once.
    await expect(page.getByText("5 of 5 done")).toBeVisible();
    expect(await readCells(page)).toEqual(arranged);
    await chooseFromMenu(page, "Reset layout");
    // Polled, because the board needs a moment to return to the places noted at the start.
    await expect.poll(() => readCells(page)).toEqual(atFirst);
  });
});

journey.describe("a stylist on his phone", () => {
  journey.override("visit", { as: "stylist", width: 390 });

  journey("sees his own day, and adds a widget by a tap", async ({ page, dashboard }) => {
    const bookings = shelfOf(dashboard.platform.store, "bookings");
    const startTime = timeOn(dayOf(Date.now() / 1000), 11 * 60);
    bookings.clear(businessId);
    // Two bookings at the same hour in the same branch differ in their staff alone, so nothing but
    // the member can decide which of them the stylist sees.
    for (const staff of ["hafiz", "weiling"]) {
      const customers = [{ customerId: staff, name: `Guest of ${staff}` }];
      const booking = {
        bookingId: staff,
        businessId,
        branchId: BANGSAR,
        startTime,
        staffIds: [staff],
        customers,
      };
      bookings.put(businessId, staff, booking, startTime);
    }
    // An entry of his own without customers. It has to stand among his bookings and adds no guest.
    const lunch = { bookingId: "lunch", businessId, branchId: BANGSAR, startTime, staffIds: ["hafiz"] };
    bookings.put(businessId, "lunch", { ...lunch, type: EVENT_TYPE.Blocker, title: "Lunch" }, startTime);
    const paths = watchRequests(page);
    await page.goto("/home");
    await expect(widget(page, "upcomingBookings")).toContainText("My bookings - TodayHafiz bin Ismail");
    // The list has one entry, so the guest of the colleague must be absent, not just lower down.
    await expect(page.getByText(/^Guest/)).toHaveText(["Guest of hafiz"]);
    await expect(page.getByText("Lunch", { exact: true })).toBeVisible();
    await expect(page.locator("[data-item-id]")).toHaveCount(3);

    await chooseFromMenu(page, "Edit Layout");
    await page.getByLabel("Add widget: Booking updates").click();
    await expect(page.getByRole("dialog")).toHaveCount(0);
    // The widget was added by a tap, without "Done". The reload shows that it was stored all the
    // same, and in the last place.
    await page.reload();
    await expect(page.locator("[data-item-id]").last()).toContainText("No booking updates");
    // The list covers both loads of the page. Sales and capacity may not even be requested for a
    // stylist, let alone shown.
    expect(paths.filter((path) => /\/(payments|capacity)$/.test(path))).toEqual([]);
  });
});

journey.describe("a newcomer", () => {
  journey.override("visit", { as: "newcomer" });

  journey("can join a business, whatever somebody has arranged on the device", async ({ page }) => {
    // Runs before the scripts of the page, so the layout is in place when the board first looks
    // for one. It holds a single widget and would hide the way into a business if a newcomer's
    // page followed it.
    await page.addInitScript((key) => localStorage.setItem(key, '[{"id":"moreQuestions"}]'), LAYOUT_KEY);
    await page.goto("/home");
    await expect(page.getByText("Join existing business")).toBeVisible();
    await expect(nameButton(page, "Layout options")).toHaveCount(0);
    // The button stays down for 700 milliseconds, a long press. It must not begin to arrange the
    // board, so no part of the page may become inert.
    await page.getByText("Questions?").click({ delay: 700 });
    await expect(page.locator("main [inert]")).toHaveCount(0);
  });
});
