// A sale from the booking to its void, with a platform that refuses, is slow, and loses its answers.
import type { Locator, Page } from "playwright";
import type { Fault } from "../platform/faults.ts";
import { editPayment } from "../platform/payments/writePayment.ts";
import { openDashboard } from "../tools/browser/openDashboard.ts";
import { expect, journey, leave } from "./journey.ts";
import {
  addLina,
  addMask,
  BOOKING_LINK,
  goOnToPayment,
  goToReview,
  nameButton,
  redeemPackageAndVoucher,
} from "./saleSteps.ts";

/**
 * The first two strike one call and are then used up. The last has no `times` and stays until it
 * is lifted, so later calls to the same path lose their answers too.
 */
const TROUBLES: Record<string, Omit<Fault, "path">> = {
  refuses: { kind: "refuse", status: 409, body: { message: "Not today" }, times: 1 },
  "is slow": { kind: "delay", milliseconds: 800, times: 1 },
  "drops every answer": { kind: "drop" },
};
/** Each width has a file of its own, so that they run side by side. */
export function followSale(width: 390 | 1440): void {
  journey.for(Object.keys(TROUBLES))(
    "till, customer and stock tell the truth when the platform %s",
    async (trouble, { browser, dashboard, onTestFinished }) => {
      const { platform } = dashboard;
      const { listSales, readHoldings } = addLina(platform);
      // Read before anything is sold, as the state that voiding the sale has to bring back.
      const before = readHoldings();
      async function open(): Promise<Page> {
        const page = await openDashboard(browser, dashboard.address, { as: "cashier", width });
        // Registered as soon as the page opens, so it is closed even when a check further down
        // fails.
        onTestFinished(() => leave(page));
        return page;
      }
      /** Runs into the trouble, and tries again after a refusal. */
      async function press(button: Locator, path: string, reopen?: Locator): Promise<void> {
        platform.faults.lift();
        // The chosen trouble comes after the default kind and replaces it. The calls in trouble
        // here are PUTs, so only the path varies.
        platform.faults.add({ kind: "refuse", ...TROUBLES[trouble], method: "PUT", path });
        await button.click();
        if (trouble !== "refuses") return;
        await expect(button.page().getByText("Not today").last()).toBeVisible();
        // Waits until the single refusal is used up, so that the second press goes through.
        await expect.poll(() => platform.faults.list()).toEqual([]);
        // Needed where the button sits in a dialog that a refusal closes; elsewhere no `reopen` is
        // given and this does nothing.
        await reopen?.click();
        await button.click();
      }

      // The cart is saved on this page and continued on another one, so all that the second page
      // knows of it has to come from the platform.
      const first = await open();
      await first.goto(BOOKING_LINK);
      await expect(nameButton(first, "Customer Lina Chong")).toBeAttached();
      await addMask(first);
      await goToReview(first);
      await redeemPackageAndVoucher(first);
      // The wider layout is left one step back, where its button has a different name.
      if (width === 1440) await first.goBack();
      await press(nameButton(first, width === 390 ? "Save" : "Save for later"), "/carts");
      await expect(first).toHaveURL(/checkout\/carts$/);

      const page = await open();
      const dialog = page.getByRole("dialog");
      await page.goto("/checkout/carts");
      await nameButton(page, "Continue the cart of Lina Chong").click();
      await goToReview(page);
      await goOnToPayment(page);
      // 150 + 79 - 20, with 8 % tax, less the deposit.
      await expect(nameButton(page, "Pay full RM 195.70")).toBeVisible();
      await nameButton(page, /^Profile Credit/).click();
      await nameButton(dialog, "Add partial payment").click();
      await nameButton(page, "Cash").click();
      // More than is owed, so that there is change to give.
      await nameButton(dialog, /^RM.200/).click();
      await nameButton(dialog, "Add cash payment").click();
      await press(nameButton(page, "Continue"), "/payments/create");
      await expect(page.getByText("Payment success")).toBeVisible();
      // One sale, although its answer may have been lost. The credit pays 30 and 20, the cash the
      // other 145.70: together 195.70. From 200 in cash, 54.30 goes back.
      expect(listSales()).toMatchObject([
        {
          bookingId: "lina-today",
          totalPayableAmount: 195.7,
          totalPreviousPaidAmount: 30,
          payments: [{ total: 30 }, { total: 20 }, { total: 145.7, cashTendered: 200, cashChange: 54.3 }],
        },
      ]);
      // Both credits are used up, the voucher is spent and one item has left the stock.
      expect(readHoldings()).toEqual({
        spas: 3,
        credit: [0, 0],
        vouchers: 0,
        rewardPts: 1170,
        stock: before.stock - 1,
      });

      await first.reload();
      // Waits for the other carts to be drawn. Otherwise the check that Lina's is gone would pass
      // on an empty page.
      await expect(first.getByRole("button", { name: /^Continue the cart of/ }).first()).toBeVisible();
      await expect(nameButton(first, "Continue the cart of Lina Chong")).toHaveCount(0);

      // Changes the sale from elsewhere while the till still shows its earlier state. The time is
      // in seconds, not milliseconds.
      const manager = { store: platform.store, userId: "aisyah", now: Math.floor(Date.now() / 1000) };
      for (const sale of listSales()) editPayment(manager, sale, { ...sale, privateNote: "VIP" });
      await nameButton(page, /^Add Customer signature/).click();
      await nameButton(page, "Tap to sign").click();
      // Signs with the keyboard alone, so drawing does not depend on a pointer.
      for (const key of ["Space", "ArrowRight", "ArrowDown", "Space"]) await page.keyboard.press(key);
      await press(nameButton(page, "Save"), "/payments/");
      await expect(page.getByText("Customer signature saved")).toBeVisible();
      // The signature must be added without undoing the note written in the meantime, as saving
      // the till's older copy of the sale would.
      expect(listSales()).toMatchObject([
        { customerSignature: expect.stringMatching(/^data:image\/png/), privateNote: "VIP" },
      ]);

      // Kept to the main part of the page, because the button that confirms in the dialog has the
      // same name.
      const voidRow = nameButton(page.getByRole("main"), "Void & reopen");
      await voidRow.click();
      // The question may come as either kind of dialog. After a refusal it is opened again from
      // the row before the second press.
      await press(
        nameButton(page.getByRole("alertdialog").or(dialog), "Void & reopen"),
        "/payments/",
        voidRow,
      );
      await expect(page).toHaveURL(/checkout\/menu$/);
      // Voiding keeps the sale and marks it, rather than deleting it.
      expect(listSales()).toMatchObject([{ status: "CANCELLED" }]);
      // Package, credit, voucher, points and stock are compared at once with what they were before
      // the booking was paid, so nothing may be given back twice or forgotten.
      expect(readHoldings()).toEqual(before);

      // The same lines and the deposit in a new sale, with her credit read again.
      await goToReview(page);
      await goOnToPayment(page);
      await expect(nameButton(page, "Pay full RM 195.70")).toBeVisible();
      await expect(nameButton(page, "Profile Credit RM 50.00")).toBeVisible();
    },
  );
}
