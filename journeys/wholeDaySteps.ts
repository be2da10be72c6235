// A new salon's first day, from the owner's sign-up to the closing of the till.
import type { Browser, Page } from "playwright";
import { readMachineTime, shiftClock } from "../tools/test/shiftClock.ts";
import { press } from "./accountSteps.ts";
import {
  fillCatalogue,
  inviteStylist,
  openFromMenu,
  setCommissions,
  setHoursAndTax,
  signUpAsOwner,
} from "./daySetUpSteps.ts";
import { expect, leave } from "./journey.ts";
import { goOnToPayment, goToReview, nameButton, pressArea } from "./saleSteps.ts";
import {
  bookNewCustomer,
  checkOutBooking,
  payFromPackage,
  sendReceipt,
  startSale,
  voidSale,
} from "./sellingSteps.ts";

const CUSTOMER = "Nurul Izzah";
const CUT = { service: "Cut and blow-dry", stylist: "Arif" };
const OIL = "Argan oil 100 ml";

// It begins in the morning, at whatever hour the tests run: midnight would put the takings into two reports.
shiftClock(new Date().setHours(10, 0, 0, 0) - readMachineTime());

export async function liveFirstDay(page: Page, browser: Browser): Promise<void> {
  await signUpAsOwner(page);
  await setHoursAndTax(page);
  await fillCatalogue(page);
  await setCommissions(page);
  const his = await inviteStylist(page, browser);

  await bookNewCustomer(page, { ...CUT, customer: CUSTOMER, phone: "198765432", deposit: 30, isFirst: true });
  await his.reload();
  await expect(his.getByText(CUSTOMER).first()).toBeVisible();
  await leave(his);

  await checkOutBooking(page, {
    product: OIL,
    package: "Five cuts",
    discount: "Opening week",
    cash: 200,
    async review() {
      await payCommission(page, CUT.service, "Services");
      await payCommission(page, OIL, "Sales");
    },
  });
  await sendReceipt(page, "nurul@mail.example");
  await payFromPackage(page, {
    ...CUT,
    customer: CUSTOMER,
    review: () => payCommission(page, CUT.service, "Services"),
  });
  await buyOilOnAccount(page);
  await sellOil(page);
  await voidSale(page);
  await recordExpense(page);
  await expectDayToAddUp(page);
}

/** Of one line of the cart, to Arif. */
async function payCommission(page: Page, line: string, workType: "Sales" | "Services"): Promise<void> {
  const dialog = page.getByRole("dialog");
  await pressArea(page.getByRole("list", { name: "Cart" }), line);
  await nameButton(dialog, "Commission").click();
  await nameButton(dialog, workType).click();
  await dialog.getByRole("checkbox", { name: CUT.stylist }).check();
  await nameButton(dialog, "Update").click();
}

/** She takes it along, and pays her debt by card when she comes back. */
async function buyOilOnAccount(page: Page): Promise<void> {
  const dialog = page.getByRole("dialog");
  await startSale(page, CUSTOMER);
  await nameButton(page, "Products").click();
  await pressArea(page, new RegExp(`^${OIL}`));
  await goToReview(page);
  await goOnToPayment(page);
  await nameButton(page, "More options").click();
  await page.getByRole("menuitem", { name: "Owe the rest" }).click();
  await expect(page.getByText("Customer balance updated to RM -48.60")).toBeVisible();

  await startSale(page, CUSTOMER);
  await pressArea(page, `Customer ${CUSTOMER}`);
  await nameButton(dialog, "Balance Repayment").click();
  await dialog.getByRole("textbox").fill("48.60");
  await nameButton(dialog, "Top up").click();
  await page.keyboard.press("Escape");
  await goToReview(page);
  await goOnToPayment(page);
  await nameButton(page, "Card").click();
  await nameButton(page, "Pay full RM 48.60").click();
  await expect(page.getByText("Customer balance updated to RM 0.00")).toBeVisible();
}

/** To somebody who walks in and pays the exact amount. */
async function sellOil(page: Page): Promise<void> {
  await page.goto("/checkout");
  await nameButton(page, "New order").first().click();
  await nameButton(page, "Products").click();
  await pressArea(page, new RegExp(`^${OIL}`));
  await goToReview(page);
  await goOnToPayment(page);
  await nameButton(page, "Card").click();
  await nameButton(page, "Pay full RM 48.60").click();
  await expect(page.getByText("Payment success")).toBeVisible();
}

async function recordExpense(page: Page): Promise<void> {
  await openFromMenu(page, "Expenses", "All Expenses");
  await page
    .getByRole("button", { name: /^Create/ })
    .first()
    .click();
  await page.getByRole("textbox", { name: "Description" }).fill("Towels");
  await page.getByRole("textbox", { name: "Amount" }).fill("85.50");
  await page.getByRole("button", { name: /Category$/ }).click();
  await page.getByRole("option", { name: /Supplies/ }).click();
  await press(page, "Save");
  await expect(page.getByRole("heading", { name: "Towels" })).toBeVisible();
}

/**
 * The visit: 120 + 45 + 500 = 665.00, less a tenth = 598.50, with 8 % tax = 646.38, rounded to 646.40.
 * Paid: 30.00 deposit by card + 200.00 in cash + 416.40 by card = 646.40.
 * The oil on account: 45.00 with tax = 48.60, paid back by card. That makes 695.00, of which 495.00 by card.
 * The second cut came out of the package, and the last sale was voided.
 * Arif: 10 % of 108.00 = 10.80, 5 % of 40.50 = 2.03, 10 % of the package's cut of 120.00 = 12.00, which is 24.83.
 */
async function expectDayToAddUp(page: Page): Promise<void> {
  await openFromMenu(page, "Home");
  await expectTexts("RM 695 Net sales today", "1 Bookings today", "1 Customers served this month");
  await page.getByText("Branch Revenue").scrollIntoViewIfNeeded();
  await expect(page.getByRole("application", { name: /Sales up to RM 695\.00 .* RM 695\.00/ })).toBeVisible();

  await page.getByRole("link", { name: "Report", exact: true }).click();
  await expectTexts(
    "No of payments 5 Gross sales RM 695.00 Total collection RM 695.00 Package item redeemed 1",
    "Total discount 66.50 Total tax 51.48",
    "Cash 200.00",
    "Card 495.00",
    "Arif 22.80 2.03 24.83",
  );

  await openFromMenu(page, "Transactions", "Payments");
  await expectTexts("(6)", "RM 616.40", "RM 30.00", "Cancelled");

  await openFromMenu(page, "Reports", "Members");
  await expectTexts("Total Comms RM 24.83");

  await openFromMenu(page, "Catalogues", "Products");
  await expectTexts("RM 45.00 8");

  await openFromMenu(page, "Customers", "Contacts");
  await page.getByText(CUSTOMER).first().click();
  await expectTexts("Lifetime value RM 695.00");
  await nameButton(page, "Redeemable items").press("Enter");
  await expectTexts("Five cuts", "1 type, 4 remaining");

  await openFromMenu(page, "Settings", "All");
  await page.getByRole("link", { name: /^Audit log/ }).click();
  await expectTexts(/Voided payment (\d+)\s.*Created payment \1/s);

  /** As they follow each other on the screen. */
  async function expectTexts(...texts: (string | RegExp)[]): Promise<void> {
    const main = page.getByRole("main");
    for (const text of texts) await expect(main).toContainText(text, { useInnerText: true });
  }
}
