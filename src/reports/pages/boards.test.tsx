// The boards of appointments, expenses, sign-ups and visits.
import type { ComponentType } from "react";
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { causeFault, liftFaults } from "../../testing/causeFault.ts";
import { drawInSalon } from "../../testing/drawInSalon.tsx";
import { clearDevice, signIn } from "../../testing/sessionTestTools.tsx";
import { AppointmentsReportPage } from "./appointments/AppointmentsReportPage.tsx";
import { CustomerSignupAnalyticsPage } from "./customers/CustomerSignupAnalyticsPage.tsx";
import { CustomerVisitAnalyticsPage } from "./customers/CustomerVisitAnalyticsPage.tsx";
import { ExpenseReportsPage } from "./expenses/ExpenseReportsPage.tsx";

/**
 * What the two tests below need to know of a board. A new row in `BOARDS` is run through both.
 */
interface Board {
  Page: ComponentType;
  /** A call without whose answer there are no figures. */
  needs: string;
  /**
   * The full count in the default layout; after one removal the test expects one less, such as 7
   * of 8 for appointments.
   */
  widgets: number;
  /** One of them, with a figure of its own. */
  id: string;
  /**
   * Matched against `textContent`, where labels and values touch: "RM 12.50Total Expenses (+3.1%)"
   * fits the one for expenses.
   */
  figure: RegExp;
}

const BOARDS: Record<string, Board> = {
  appointments: {
    Page: AppointmentsReportPage,
    needs: "/services/catalogue",
    widgets: 8,
    id: "BookingsHighlights",
    figure: /confirmed appointments\d{2,}No. of cancellations\d+Popular service[A-Z].+Top customer[A-Z]/,
  },
  expenses: {
    Page: ExpenseReportsPage,
    needs: "/reports/expenses/generate",
    widgets: 11,
    id: "StatTotalExpenses",
    figure: /^RM \d+\.\d\dTotal Expenses \([+-]\d+\.\d%\)$/,
  },
  "sign-ups": {
    Page: CustomerSignupAnalyticsPage,
    needs: "/customers/demography",
    widgets: 3,
    id: "CustomersGenderChart",
    figure: /new customers who signed up in this period\. (?!No)/,
  },
  visits: {
    Page: CustomerVisitAnalyticsPage,
    needs: "/customers/rewardsAndBalance",
    widgets: 5,
    id: "CustomersVisitsHighlights",
    figure: /Total visits\d+Unique customers\d+Total reward points\d+Total Balance-?\d/,
  },
};

/**
 * Gives the page a definite height to fill, as it would have in a window.
 */
const draw = ({ Page }: Board) =>
  drawInSalon(
    <div style={{ height: "100vh" }}>
      <Page />
    </div>,
  );
/**
 * Exact, so that "More" does not also find buttons whose longer names contain it.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
const listWidgets = () =>
  [...document.querySelectorAll<HTMLElement>("[data-item-id]")].map(({ dataset }) => dataset.itemId);
/**
 * A widget that is not on the board gives an empty text, which fails the checks instead of
 * throwing.
 */
const textOf = (id = "") => document.querySelector(`[data-item-id=${id}]`)?.textContent ?? "";

beforeEach(async () => {
  // A fixed viewport keeps the board in the same layout on every machine.
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

test.each(Object.entries(BOARDS))(
  "%s: no figures without an answer, and all after Retry",
  async (_name, board) => {
    // Set before drawing, so that the very first request is already refused.
    await causeFault({ path: board.needs, kind: "refuse", status: 500 });
    await draw(board);
    await expect.element(page.getByText("Report Generation Failed")).toBeVisible();
    expect(listWidgets()).toHaveLength(board.widgets);
    // Lists the widgets that lack the message and compares with an empty list, so a failure names
    // them.
    expect(listWidgets().filter((id) => !textOf(id).endsWith("No figures to show"))).toEqual([]);
    await liftFaults();
    await button("Retry").click();
    await expect.poll(() => textOf(board.id)).toMatch(board.figure);
    // Checked after the figure has arrived; earlier, the text of a failed or loading board could
    // still be there.
    expect(document.body.textContent).not.toMatch(
      /No figures to show|Report Generation Failed|NaN|undefined/,
    );
  },
);

test.each(Object.entries(BOARDS))(
  "%s: a widget that is taken off stays off, and comes back",
  async (_name, board) => {
    const { unmount } = await draw(board);
    await expect.poll(() => textOf(board.id)).toMatch(board.figure);
    await button("More").click();
    await page.getByRole("menuitem", { name: "Edit Layout" }).click();
    // Confirms that nothing is on offer yet, so the offer seen later must come from the removal.
    await expect.element(page.getByText("All widgets added")).toBeVisible();
    // The poll above has already found the widget; the fallback satisfies the type.
    const widget = page.elementLocator(document.querySelector(`[data-item-id=${board.id}]`) ?? document.body);
    await widget.getByLabelText("More", { exact: true }).click();
    await page.getByRole("menuitem", { name: "Remove" }).click();
    // A locator looks its element up anew at each use, so this one also serves after the board is
    // drawn again.
    const offer = page.getByRole("button", { name: /^Drag widget/ });
    await expect.element(offer).toBeVisible();
    await unmount();

    // The fresh drawing shows that the removal outlived the first component.
    await draw(board);
    await expect.poll(listWidgets).toHaveLength(board.widgets - 1);
    expect(listWidgets()).not.toContain(board.id);
    await button("Add widget").click();
    await expect.element(offer).toBeVisible();
    offer.element().focus();
    // Adds the widget by keyboard: the first space picks it up, the arrow moves it to the board,
    // and the second space drops it.
    await userEvent.keyboard(" {ArrowLeft} ");
    // The panel of offers closes once its last widget is placed.
    await expect.element(page.getByRole("complementary")).not.toBeInTheDocument();
    expect(listWidgets()).toContain(board.id);
  },
);
