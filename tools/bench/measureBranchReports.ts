// What the reports on appointments, expenses and customers ask of the busy business, and how soon they stand.
import type { Page } from "playwright";
import type { Bench, Figure } from "./Bench.ts";

/** In the month at hand. */
const BOOKINGS = 2000;
/**
 * Sets the limit on list requests: 2000 / 500 = 4 for the month.
 */
const BOOKINGS_OF_A_PAGE = 500;

/**
 * The measurements share one page and run one after the other, so that they do not slow each other
 * down.
 */
export const bench: Bench = async ({ openBusy }) => {
  const page = await openBusy();
  return [
    ...(await measureAppointments(page)),
    await measureOpening(page, "/expenses/reports", "StatTotalExpenses"),
    await measureOpening(page, "/reports/customers/visits", "CustomersVisitsHighlights"),
    await measureOpening(page, "/reports/customers/signup", "CustomersAgeChart"),
  ];
};

/**
 * An item counts as filled once its text has a digit, so a frame or a title without numbers does
 * not end the wait.
 */
const figuresOf = (page: Page, id: string) =>
  page.locator(`[data-item-id=${id}]`).filter({ hasText: /\d/ }).first();

/**
 * The clock starts when /reports has loaded, so that page is not part of the time. The limit is
 * infinite: the figure is reported and cannot fail, except by the timeout of a minute.
 */
async function measureOpening(page: Page, address: string, id: string): Promise<Figure> {
  await page.goto("/reports");
  const started = Date.now();
  await page.goto(address);
  await figuresOf(page, id).waitFor({ timeout: 60_000 });
  return [`ms until ${address} has its figures`, Date.now() - started, Number.POSITIVE_INFINITY];
}

async function measureAppointments(page: Page): Promise<Figure[]> {
  const opening = await measureOpening(page, "/reports/appointments", "BookingsSummary");
  let requests = 0;
  // Added after the opening has been measured, so the requests of the first period shown stay out
  // of the count.
  page.on("request", (request) => {
    if (request.method() === "POST" && request.url().endsWith("/bookings")) requests += 1;
  });
  await page.getByRole("button", { name: /Select date range/ }).click();
  await page.getByRole("option", { name: "This month" }).click();
  await page.keyboard.press("Escape");
  await page.waitForTimeout(500);
  await figuresOf(page, "BookingsSummary").waitFor({ timeout: 60_000 });
  // The last cell of each row, from the top. Rows of 1700, 200, 150 and 100 give 1700 + 200 + 100
  // = 2000, because the third is already contained in the others. A missing row makes the sum NaN,
  // and the figure fails.
  const counts = await page.locator("[data-item-id=BookingsSummary] tbody td:last-child").allInnerTexts();
  // Confirmed, cancelled and pending ones. Those who did not come are among them.
  const found = [0, 1, 3].reduce((sum, row) => sum + Number(counts[row]), 0);
  return [
    opening,
    [`appointments that the report leaves out of ${BOOKINGS}`, Math.abs(BOOKINGS - found), 0],
    ["list requests for a month of them", requests, BOOKINGS / BOOKINGS_OF_A_PAGE],
    ["changes inside tables and charts while a widget is moved", await countRedrawn(page), 0],
  ];
}

/**
 * Moves a widget by keyboard and counts what changes inside the drawings meanwhile. The handle is
 * focused and the charts have settled before anything is observed, otherwise their own first
 * drawing would count.
 */
async function countRedrawn(page: Page): Promise<number> {
  await page.getByRole("button", { name: "More", exact: true }).click();
  await page.getByRole("menuitem", { name: "Edit Layout" }).click();
  const handle = page.locator("[data-item-id=BookingsSummary]").getByLabel("Drag handle", { exact: true });
  await handle.focus();
  // The charts draw their bars and lines in the first seconds.
  await page.waitForTimeout(4000);
  // The handle keeps the list of changes in the page, where the observer goes on filling it while
  // the keys are pressed.
  const changes = await page.evaluateHandle(() => {
    const seen: MutationRecord[] = [];
    const observer = new MutationObserver((records) => seen.push(...records));
    // Observes the tables and chart surfaces but not the widgets around them, whose position may
    // change in a move.
    for (const drawing of document.querySelectorAll("[data-item-id] :is(table, .recharts-surface)")) {
      observer.observe(drawing, { subtree: true, childList: true, attributes: true, characterData: true });
    }
    return seen;
  });
  // Space picks the widget up, the arrows move it four steps, and the second Space puts it down.
  for (const key of ["Space", "ArrowRight", "ArrowRight", "ArrowRight", "ArrowRight", "Space"]) {
    await page.keyboard.press(key);
  }
  // Late drawing after the drop still counts, so the length is read after a pause.
  await page.waitForTimeout(1000);
  return changes.evaluate(({ length }) => length);
}
