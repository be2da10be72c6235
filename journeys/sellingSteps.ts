// A customer's way through a salon's day, by what the person at the till sees and presses, at a desk and on a phone.
import type { Locator, Page } from "playwright";
import { expect } from "./journey.ts";
import { goOnToPayment, goToReview, nameButton, pressArea } from "./saleSteps.ts";

/**
 * Presses a button that writes something, and returns once `done` is on the screen. `reopen` leads back to a button
 * whose dialog closes when the write fails.
 */
export type Send = (button: Locator, done: Locator, reopen?: () => Promise<void>) => Promise<void>;

const pressOnce: Send = async (button, done) => {
  await button.click();
  await expect(done.first()).toBeVisible();
};

export interface Visit {
  customer: string;
  /** Without its country code. */
  phone: string;
  /** As their lists begin with them. */
  service: string;
  stylist: string;
  /** Paid by card. */
  deposit: number;
  /** The business has no other appointment. */
  isFirst?: boolean;
}

/** Books a customer who has never been here for the next full hour, and ends on the page of that booking. */
export async function bookNewCustomer(page: Page, visit: Visit, send = pressOnce): Promise<void> {
  const dialog = page.getByRole("dialog");
  const main = page.getByRole("main");
  await page.goto("/appointments/table");
  if (visit.isFirst) await nameButton(main, "Create new appointment").click();
  else {
    await nameButton(main, /^(New appointment|Create)$/).click();
    await page.getByRole("menuitem", { name: "New appointment" }).click();
  }

  await main.getByText("No Customer Selected").click();
  await nameButton(dialog, "Create new customer").click();
  await dialog.getByRole("textbox", { name: "Name", exact: true }).fill(visit.customer);
  await dialog.getByRole("textbox", { name: "Phone Number" }).fill(visit.phone);
  await send(nameButton(dialog, "Create"), nameButton(main, new RegExp(`^Remove ${visit.customer}`)));
  await main.getByText("No Service Selected").click();
  await nameButton(dialog, new RegExp(`^${visit.service}`)).click();
  await main.getByText("No Staff Selected").click();
  await nameButton(dialog, new RegExp(`^${visit.stylist}`)).click();

  await nameButton(page, "Save").click();
  const addDeposit = nameButton(main, "Quick add deposit");
  const proceed = nameButton(dialog, "Proceed");
  await send(nameButton(dialog, "Notify"), addDeposit.or(proceed));
  // Outside the opening hours.
  if (await proceed.isVisible()) await send(proceed, addDeposit);

  await addDeposit.click();
  await dialog.getByRole("button", { name: /Payment method$/ }).click();
  await page.getByRole("option", { name: "Card" }).click();
  await dialog.getByRole("textbox", { name: "Amount" }).fill(String(visit.deposit));
  const payments = main.getByRole("region", { name: "Payments" });
  await send(nameButton(dialog, "Save"), payments.getByText(`RM ${visit.deposit.toFixed(2)}`));
}

const success = (page: Page) => page.getByText("Payment success");

interface Basket {
  /** Both as their tiles begin with them. */
  product: string;
  package: string;
  /** Off the whole bill. */
  discount?: string;
  /** The rest is paid by card. */
  cash: number;
  /** What else is done with the lines of the cart. */
  review?: () => Promise<void>;
}

/** From the page of a booking. Ends with the sale completed. */
export async function checkOutBooking(page: Page, basket: Basket, send = pressOnce): Promise<void> {
  const dialog = page.getByRole("dialog");
  await nameButton(page.getByRole("region", { name: "Payments" }), "Checkout").click();
  await nameButton(page, "Products").click();
  await pressArea(page, new RegExp(`^${basket.product}`));
  await nameButton(page, "Packages").click();
  await pressArea(page, new RegExp(`^${basket.package}`));
  if (basket.discount) {
    await nameButton(page, "Discounts").click();
    await pressArea(page, new RegExp(`^${basket.discount}`));
  }
  await goToReview(page);
  await basket.review?.();
  await goOnToPayment(page);
  await nameButton(page, "Cash").click();
  await dialog.getByRole("textbox", { name: "Cash received" }).fill(String(basket.cash));
  await nameButton(dialog, "Add partial payment").click();
  await nameButton(page, "Card").click();
  await send(nameButton(page, /^Pay remaining balance/), success(page));
}

/** Of the sale that was just completed. */
export async function sendReceipt(page: Page, email: string, send = pressOnce): Promise<void> {
  const dialog = page.getByRole("dialog");
  await nameButton(page, "Share Receipt").click();
  await nameButton(page, "Email").click();
  await dialog.getByRole("textbox").fill(email);
  await send(nameButton(dialog, "Save"), page.getByText(`Email sent successfully to ${email}.`));
}

interface PaidVisit {
  customer: string;
  /** What her package holds. */
  service: string;
  stylist: string;
  review?: Basket["review"];
}

export async function startSale(page: Page, customer: string): Promise<void> {
  const dialog = page.getByRole("dialog");
  await page.goto("/checkout");
  await nameButton(page, "New order").first().click();
  await pressArea(page, /^(Add customer|Customer)$/);
  await dialog.getByRole("searchbox").fill(customer);
  await nameButton(dialog, new RegExp(`^${customer}`)).click();
}

/** Ends with the sale completed. */
export async function payFromPackage(page: Page, visit: PaidVisit, send = pressOnce): Promise<void> {
  const dialog = page.getByRole("dialog");
  await startSale(page, visit.customer);
  await pressArea(page, `Customer ${visit.customer}`);
  await nameButton(dialog, "Redeemable bundles").click();
  await pressArea(dialog, new RegExp(`^${visit.service}`));
  await page.keyboard.press("Escape");
  await pressArea(page, "Serving member");
  await nameButton(dialog, new RegExp(`^${visit.stylist}`)).click();
  await page.keyboard.press("Escape");
  await goToReview(page);
  await visit.review?.();
  await goOnToPayment(page);
  await nameButton(page, "Redemption").click();
  await send(nameButton(page, /^Pay full/), success(page));
}

/** The one that was just completed. Ends on the page of that payment. */
export async function voidSale(page: Page, send = pressOnce): Promise<void> {
  await page.getByRole("link", { name: /^Payment \d+ created$/ }).click();
  const notice = page.getByText(/^This payment has been voided\./);
  async function open(): Promise<void> {
    await nameButton(page.getByRole("main"), "More").click();
    await page.getByRole("menuitem", { name: "Void" }).click();
  }
  await open();
  await send(nameButton(page.getByRole("dialog"), "Void"), notice, open);
}
