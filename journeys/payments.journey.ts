// Putting a day's payments right, and the same with a platform that refuses, is slow, and loses its answers.
import type { Locator, Page } from "playwright";
import type { Payment } from "../contracts/records/Payment.ts";
import { invoicesOf } from "../platform/einvoices/issueInvoice.ts";
import type { RecordStore } from "../platform/RecordStore.ts";
import { BANGSAR, DEMO_BUSINESS_ID as businessId } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { dayOf, timeOn } from "../platform/seed/localTime.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { listKnownDay } from "../src/testing/listKnownDay.ts";
import { choose, press } from "./fileSteps.ts";
import { expect, journey } from "./journey.ts";
import { TROUBLES } from "./troubles.ts";

// The browser's clock runs in another zone than the branch's day, so a page that took "today" from
// the device could miss payments that listKnownDay has placed.
journey.override("visit", { as: "owner", timeZone: "America/Los_Angeles" });

const customerId = "payer";

/** The branch has had no other payments. */
function arrangeDay(store: RecordStore) {
  const payments = shelfOf(store, "payments");
  const customers = shelfOf(store, "customers");
  // The result of the shelf's put is passed on, because the second journey reads paymentId from
  // it.
  const put = (payment: Payment) => payments.put(businessId, payment.paymentId, payment, payment.createdAt);
  // This clears the payments of the whole business, not just of the one branch, so the sums below
  // consist of the known day alone.
  store.together(() => {
    for (const { paymentId } of payments.list(businessId)) payments.remove(businessId, paymentId);
  });
  const customer = { customerId, businessId, customerName: "Lina Chong" };
  // The balance starts at zero, so whatever readBalance finds later was given back by a void.
  customers.put(businessId, customerId, { ...customer, balance: 0 });
  const day = listKnownDay(timeOn(dayOf(Math.floor(Date.now() / 1000))), { ...customer, branchId: BANGSAR });
  // readBalance asks the store anew on each call and goes past the page, so it shows what was
  // really booked.
  return { day, put, readBalance: () => customers.get(businessId, customerId)?.balance };
}

/**
 * hasText looks for a part of the row's text, so a number must not be contained in that of another
 * row on the screen.
 */
const rowOf = (page: Page, number: string) => page.getByRole("row").filter({ hasText: number });

async function expectFigures(page: Page, figures: Record<string, string>): Promise<void> {
  for (const [label, amount] of Object.entries(figures)) {
    // The label's ancestor two levels up must hold nothing but label and amount, for example "Net
    // sales todayRM 227.85". The check repeats until it fits, so it also waits for figures that
    // are still changing.
    await expect(page.getByText(label, { exact: true }).locator("../..")).toHaveText(`${label}RM ${amount}`);
  }
}

/**
 * Leaves the change unsaved, so that a caller can put the saving alone under a fault.
 */
async function changeCashToCard(page: Page): Promise<void> {
  await choose(page, "Edit");
  await page.getByRole("button", { name: /^Cash/ }).click();
  await page.getByRole("option", { name: "Card" }).click();
}

journey("a day adds up, and follows a void and an edit without a reload", async ({ page, dashboard }) => {
  const { faults, store } = dashboard.platform;
  const { day, put, readBalance } = arrangeDay(store);
  Object.values(day).forEach(put);

  // Without `times` the refusal lasts until `lift`, however often the page asks.
  faults.add({ method: "POST", path: "/payments", kind: "refuse", status: 500, body: { message: "Down" } });
  await page.goto("/transactions");
  await expect(page.getByRole("alert")).toContainText("Down");
  // A day that could not be read must not look like a day without sales.
  await expect(page.getByText("RM 0.00")).toBeHidden();
  faults.lift();
  await press(page, "Try again");
  // These are the sums of the cards below: 102.85 + 25.00 + 100.00 = 227.85 in sales, and 102.85 +
  // 50.00 + 30.00 + 25.00 + 50.00 = 257.85 collected.
  await expectFigures(page, { "Net sales today": "227.85", "Total collection today": "257.85" });

  // Number, sales and collection. K-D has to come last, because the loop leaves its page open for
  // the void that follows.
  const cards = [
    ["K-A", "102.85", "102.85"],
    ["K-B", "0.00", "50.00"],
    ["K-C", "0.00", "30.00"],
    ["K-E", "0.00", "0.00"],
    ["K-F", "25.00", "25.00"],
    ["K-D", "100.00", "50.00"],
  ] as const;
  for (const [number, sales, collection] of cards) {
    await page.getByRole("link", { name: number }).click();
    await expect(page.getByRole("heading", { name: "Analytics" })).toBeVisible();
    await expectFigures(page, { "Total sales": sales, "Total collection": collection });
    if (number !== "K-D") await page.goBack();
  }
  await choose(page, "Void");
  await press(page, "Void");
  await expect(page.getByText(/This payment has been voided/)).toBeVisible();
  // Voiding K-D has put 20 back on a balance that was 0.
  expect(readBalance()).toBe(20);
  await page.goBack();
  // K-D no longer counts: 227.85 - 100.00 = 127.85 and 257.85 - 50.00 = 207.85. Going back does
  // not load the page anew, so the figures have to follow by themselves.
  await expectFigures(page, { "Net sales today": "127.85", "Total collection today": "207.85" });

  await page.getByRole("link", { name: "K-A" }).click();
  await changeCashToCard(page);
  await press(page, "Save");
  await expect(
    page.getByText("Payment method changed from Reward points, Cash to Reward points, Card"),
  ).toBeVisible();
  await page.goBack();
  // Another payment method moves no money, so both sums stay as they were after the void.
  await expectFigures(page, { "Net sales today": "127.85", "Total collection today": "207.85" });
  await press(page, "View All");
  await expect(page.getByText("(7)")).toBeVisible();
  await press(page, "Show filters");
  await press(page, "Add filter");
  await page.getByRole("option", { name: "Payment method" }).click();
  await page.getByRole("option", { name: "Card" }).click();
  await expect(page.getByText("(2)")).toBeVisible();
  // The browser stops at the end of the scroll range, so 2000 takes a narrower table as far to the
  // right as it goes.
  await page
    .locator("table")
    .evaluate((table) => table.parentElement?.parentElement?.scrollTo({ left: 2000 }));
  await expect(page.getByRole("gridcell", { name: "Reward points, Card" })).toBeVisible();
});

journey(
  "every screen tells the truth, whatever the platform does",
  { timeout: 240_000 },
  async ({ page, dashboard }) => {
    const { faults, store } = dashboard.platform;
    const { day, put, readBalance } = arrangeDay(store);
    const dialog = page.getByRole("dialog");
    // The added trouble strikes once, so a repeated call gets its answer.
    const troubles = Object.entries({
      ...TROUBLES,
      "cuts an answer off": { kind: "cut", times: 1 },
    } as typeof TROUBLES);
    // Counted beforehand, because the store may already hold invoices, and the check in the loop
    // is on the growth.
    const invoicesBefore = invoicesOf(store).count(businessId);

    for (const [round, [trouble, fault]] of troubles.entries()) {
      // New payments for each round, such as W-0 and R-0, keep one round's void, edit and deletion
      // out of the next. The store itself is shared, so balance and invoices add up over the
      // rounds.
      const [wrong, right] = [`W-${round}`, `R-${round}`];
      put({ ...day.withDeposit, paymentId: `${businessId}|${wrong}` });
      put({ ...day.withPoints, paymentId: `${businessId}|${right}` });
      put({ ...day.atMidnight, paymentId: `${businessId}|S-${round}` });

      /** Runs into the trouble, and tries again after a refusal, with `untouched` on the screen meanwhile. */
      async function attempt(
        act: () => Promise<void>,
        untouched: Locator,
        call = { method: "PUT", path: "/payments/" },
      ) {
        // Takes away the fault of the step before, so that two never work together.
        faults.lift();
        faults.add({ ...call, ...fault });
        await act();
        // Other troubles get no second try here: the page has to cope with them by itself, and the
        // caller's checks show whether it did.
        if (trouble !== "refuses a call") return;
        await expect(page.getByText(/Not today/).last()).toBeVisible();
        await expect(untouched).toBeVisible();
        // The fault is not lifted first, so this relies on the refusal being used up by the first
        // call.
        await act();
      }
      // Returns a function, because attempt may have to run the whole action twice. The dialog
      // must close after a refusal too.
      const confirm = (action: string) => async () => {
        await choose(page, action);
        await dialog.getByRole("button", { name: action, exact: true }).click();
        await expect(dialog).toBeHidden();
      };

      await page.goto("/transactions/payments");
      await page.getByRole("link", { name: right }).click();
      await changeCashToCard(page);
      await attempt(() => press(page, "Save"), page.getByText(/You are editting/));
      await expect(page.getByText("Payment saved")).toBeVisible();
      // One entry in the history shows that a lost answer did not lead to a second edit.
      await expect(page.getByText(/edited payment/)).toHaveCount(1);
      await page.goBack();

      await rowOf(page, wrong).getByRole("checkbox").check();
      await attempt(confirm("Void"), rowOf(page, wrong).getByText("Paid"));
      await expect(rowOf(page, wrong)).toContainText("Cancelled");
      // Each round voids one payment worth 20 of balance, so the third round expects 60. A void
      // carried out twice would show here.
      expect(readBalance()).toBe(20 * (round + 1));
      // The row is still ticked from before the void, and after a refused deletion it must stay
      // so.
      await attempt(confirm("Delete"), rowOf(page, wrong).getByRole("checkbox", { checked: true }));
      await expect(page.getByText("Payment successfully deleted")).toBeVisible();
      await expect(rowOf(page, wrong)).toBeHidden();
      // The void has already given the balance back, so deleting must not do it again.
      expect(readBalance()).toBe(20 * (round + 1));

      async function openSubmission() {
        for (const number of [right, `S-${round}`]) await rowOf(page, number).getByRole("checkbox").check();
        await choose(page, "E-Invoice");
      }
      await openSubmission();
      await attempt(() => press(page, "Submit"), dialog, { method: "POST", path: "/submit-doc" });
      // In these two cases the page cannot know whether the submission arrived, so it offers a
      // look at the e-invoices, and a second Submit has to be harmless.
      const isUnknown = trouble === "drops every answer" || trouble === "cuts an answer off";
      if (isUnknown) {
        await expect(dialog.getByRole("button", { name: "View e-invoices" })).toBeVisible();
        faults.lift();
        await press(page, "Submit");
      }
      await expect(
        page
          .getByRole("article")
          .or(dialog.getByText(/already/))
          .first(),
      ).toBeVisible();
      // A round adds one invoice for its two ticked payments, even where Submit was pressed twice:
      // the third round expects three more than at the start.
      expect(invoicesOf(store).count(businessId)).toBe(invoicesBefore + round + 1);
    }

    // The same from a payment's own page.
    await page.goto(`/transactions/payments/details/${put(day.voided).paymentId}`);
    faults.add({
      method: "PUT",
      path: "/payments/",
      kind: "refuse",
      status: 409,
      body: { message: "Not today" },
      times: 1,
    });
    await choose(page, "Delete");
    await press(page, "Delete");
    await expect(page.getByText("K-E: Not today")).toBeVisible();
    // The deletion takes effect though its answer is lost, and the page must still report it as
    // done.
    faults.add({ method: "PUT", path: "/payments/", kind: "cut", times: 1 });
    await choose(page, "Delete");
    await press(page, "Delete");
    await expect(page.getByText("Payment K-E has been successfully deleted.")).toBeVisible();
    await expect(page).toHaveURL(/\/transactions\/payments$/);
    // The address in the history belongs to a payment that is now gone.
    await page.goBack();
    await expect(page.getByText(/no longer available/)).toBeVisible();
  },
);
