// What a branch has booked and spent, on a device that is far away.
import type { Page } from "playwright";
import type { Booking } from "../contracts/records/Booking.ts";
import { expensesOf, putExpense, templatesOf } from "../platform/expenses/expenseShelves.ts";
import { BANGSAR, DEMO_BUSINESS_ID as businessId } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { DAY, dateOf, dayOf, timeOn } from "../platform/seed/localTime.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { press, printReport } from "./fileSteps.ts";
import { expect, journey } from "./journey.ts";

journey.override("visit", { as: "owner", timeZone: "Europe/London" });

/**
 * Finds a part of the report by its id, so that equal texts in other parts do not count.
 */
const widget = (page: Page, id: string) => page.locator(`[data-item-id=${id}]`);

journey(
  "an appointment stands at its hour in the salon, on the board and on paper",
  async ({ page, dashboard }) => {
    const bookings = shelfOf(dashboard.platform.store, "bookings");
    // Yesterday, so that all the hours used below are past, whatever time it is now.
    const yesterday = dayOf(Date.now() / 1000) - 1;
    // Books half an hour in the branch, confirmed unless `fields` says otherwise. `minutes` count
    // from midnight: 13 * 60 is one in the afternoon.
    const put = (bookingId: string, minutes: number, fields: Partial<Booking>) => {
      const startTime = timeOn(yesterday, minutes);
      const own = { bookingId, businessId, branchId: BANGSAR, startTime, endTime: startTime + 1800 };
      bookings.put(businessId, bookingId, { ...own, status: "CONFIRMED", ...fields }, startTime);
    };
    bookings.clear(businessId);
    // A blocker and no appointment: it must add nothing to the 502 and put no 1PM into the chart.
    put("lunch", 13 * 60, { type: "Blocker", subType: "PersonalBlocker", staffIds: ["hafiz"] });
    // More than one page of them.
    for (let number = 1; number <= 501; number += 1) {
      put(`early-${number}`, 9 * 60, {
        type: "Appointment",
        subType: "AdminBooking",
        staffIds: ["hafiz"],
        customerIds: ["group", "anna"],
        customers: [
          { customerId: "group", name: "Somebody else" },
          { customerId: "anna", name: "Anna Lee" },
        ],
        cart: { items: [{ id: "unknown" }] },
      });
    }
    // Begins at 11:30 in the evening and counts under 11PM. It names no staff, so Hafiz has 501
    // appointments while the branch has 502.
    put("late", 23 * 60 + 30, {
      type: "Appointment",
      customerIds: ["anna"],
      cart: { items: [{ id: "unknown" }] },
      customers: [{ customerId: "anna", name: "Anna Lee" }],
    });

    await page.goto("/reports/appointments");
    // Label and value stand in neighbouring elements, and their texts are joined without a space.
    await expect(widget(page, "BookingsHighlights")).toContainText("No. of confirmed appointments502");
    // Anna is in all 502 bookings and the customer named first in 501, so the answer is hers only
    // if each customer of a booking is counted.
    await expect(widget(page, "BookingsHighlights")).toContainText("Top customerAnna Lee");
    const times = widget(page, "PopularSessionTimesChart");
    await times.scrollIntoViewIfNeeded();
    await expect(times.getByText("9AM", { exact: true })).toBeVisible();
    await expect(times.getByText("11PM", { exact: true })).toBeVisible();
    await expect(times.getByText("1PM", { exact: true })).toHaveCount(0);
    const paper = await printReport(page);
    // The total of this table is 501 too, since it adds up the staff and the late appointment has
    // none.
    expect(paper).toMatch(/Hafiz bin Ismail 0 501 Total appointments 0 501/);
    expect(paper).toMatch(
      /Appointments over time Date Number of appointments [A-Z][a-z]{2} \d+, \d{4} 502 Popular/,
    );
    expect(paper).toContain("9AM 501 11PM 1 Top clients");
  },
);

journey("expenses are compared with the time before, and lead to their list", async ({ page, dashboard }) => {
  const { store } = dashboard.platform;
  expensesOf(store).clear(businessId);
  templatesOf(store).clear(businessId);
  const today = dayOf(Date.now() / 1000);
  // Goes back to the first of the month: on the 17th, `slice(8)` gives "17", and today - 17 + 1 is
  // day one.
  const monthStart = timeOn(today - Number(dateOf(today).slice(8)) + 1);
  // The description doubles as the id, so the four expenses need different ones.
  const spend = (date: number, amount: number, description: string) =>
    putExpense(store, {
      businessId,
      branchId: BANGSAR,
      businessBranchId: businessId + BANGSAR,
      categoryId: "tea",
      expenseId: description,
      description,
      amount,
      date,
      createdAt: date,
    });
  // The first week of a month is compared with the days just before it.
  const isFirstWeek = Date.now() / 1000 < monthStart + 7 * DAY;
  // Either date falls in the time that the report compares with, so 100 is the base whatever day
  // this runs on.
  spend(isFirstWeek ? monthStart - 60 : monthStart - 28 * DAY, 100, "Last month's tea");
  spend(monthStart, 119.9, "Tea");
  // Brings the month to 119.9 + 0.1 = 120.00, which is 20.0% above 100. The small amount shows
  // whether the cents are added up correctly.
  spend(monthStart + 60, 0.1, "Sugar");
  // Too old for the comparison, or the rise would not be 20.0%. On the 31st it lies about 92 days
  // back, still inside the duration of 100 entered below.
  spend(monthStart - 62 * DAY, 7, "Old tea");

  await page.goto("/expenses/reports");
  const total = widget(page, "StatTotalExpenses");
  await expect(total).toContainText("RM 120.00Total Expenses (+20.0%)");
  await press(page, "View All");
  // Tea and Sugar only: the list opens with the report's range, not with all four expenses.
  await expect(page.locator("tbody tr")).toHaveCount(2);

  await page.goBack();
  await page.getByRole("button", { name: /Select date range/ }).click();
  await press(page, "Relative range");
  await page.getByRole("option", { name: "Custom" }).click();
  await page.getByRole("textbox", { name: "Duration" }).fill("100");
  await page.keyboard.press("Enter");
  await page.keyboard.press("Escape");
  await expect(page.getByText("Generating Report")).toBeVisible();
  // The wider range takes in all four: 119.9 + 0.1 + 100 + 7 = 227.
  await expect(total).toContainText("RM 227.00Total Expenses");
  await expect(page.getByText("Large Date Range", { exact: true })).toBeVisible();
  await expect(widget(page, "ExpenseTrend")).toContainText("(Grouped by month)");
});
