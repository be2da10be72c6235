/*
 * Checks which report cards a member is offered for given rights, where the day's card leads, and
 * what a search leaves over. The cards are read from the drawn page in their order.
 */
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { ReportsPage } from "./ReportsPage.tsx";

/**
 * Keeps the text before the first " report", so "Sales report" becomes "Sales". A title without
 * that word keeps some of the text behind it, which is why Packages is matched by its beginning.
 */
const listTitles = () =>
  [...document.querySelectorAll("[style*=grid-row]")].map((card) => card.textContent?.split(/ reports?/i)[0]);

beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

// The first two rows differ by the member card alone, which needs its own right even among all
// cards. The third shows that the right to one's own figures goes before the daily view.
test.for([
  [{ reporting: 1 }, ["Sales", "Appointment", "Customer", expect.stringMatching(/^Packages/)]],
  [{ reporting: 1, reporting_self: 1 }, ["Sales", "Member", "Appointment", "Customer"]],
  [{ reporting_self: 1, report_daily_view: true }, ["Member"]],
  [{ report_daily_view: true }, ["Sales"]],
] as const)("with the rights %j the member sees the cards %j first", async ([permissions, titles]) => {
  await drawInSalon(<ReportsPage />, { permission: { permissions } });
  expect(listTitles().slice(0, 4)).toEqual(titles);
});

test("without a right on any report there is none, and the day's card leads to the day", async () => {
  const { unmount } = await drawInSalon(<ReportsPage />, { permission: { permissions: { payment: 3 } } });
  expect(listTitles()).toEqual([]);
  // The first page has to go before the second is drawn, or both would be in the document.
  await unmount();
  const { visits } = await drawInSalon(<ReportsPage />, {
    permission: { permissions: { report_daily_view: true } },
  });
  await page.getByText("Sales report", { exact: true }).click();
  await expect.poll(() => visits).toEqual(["/reports/day"]);
});

test("a search keeps the card and the part of it that fit", async () => {
  await drawInSalon(<ReportsPage />);
  await page.getByRole("searchbox").fill("snapshot");
  await expect.poll(listTitles).toEqual(["Customer"]);
  // One link means that the other two parts of the customer card are gone as well.
  expect(page.getByRole("link").elements()).toHaveLength(1);
});
