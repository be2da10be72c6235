// A sale from the booking to its void, with a platform that refuses, is slow, and loses its answers.
import type { Locator, Page } from "playwright";
import type { Fault } from "../platform/faults.ts";
import { openDashboard } from "../tools/browser/openDashboard.ts";
import { plugInPrinters } from "../tools/devices/plugInPrinters.ts";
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

const TROUBLES: Record<string, Omit<Fault, "path">> = {
  refuses: { kind: "refuse", status: 409, body: { message: "Not today" }, times: 1 },
  "is slow": { kind: "delay", milliseconds: 800, times: 1 },
  "drops every answer": { kind: "drop" },
};
const RUNS = ([1440, 390] as const).flatMap((width) =>
  Object.keys(TROUBLES).map((trouble) => [width, trouble] as const),
);

const success = (page: Page) => page.getByText("Payment success");

journey.for(RUNS)(
  "at %d px, till, customer and stock tell the truth when the platform %s",
  async ([width, trouble], { browser, dashboard, onTestFinished }) => {
    const { platform } = dashboard;
    const { listSales, readHoldings } = addLina(platform);
    const before = readHoldings();
    async function open(): Promise<Page> {
      const page = await openDashboard(browser, dashboard.address, { as: "cashier", width });
      onTestFinished(() => leave(page));
      return page;
    }
    /** Runs into the trouble, and tries again after a refusal. */
    async function press(button: Locator, path: string, reopen?: Locator): Promise<void> {
      platform.faults.lift();
      platform.faults.add({ kind: "refuse", ...TROUBLES[trouble], method: "PUT", path });
      await button.click();
      if (trouble !== "refuses") return;
      await expect(button.page().getByText("Not today").last()).toBeVisible();
      await expect.poll(() => platform.faults.list()).toEqual([]);
      await reopen?.click();
      await button.click();
    }

    const first = await open();
    await first.goto(BOOKING_LINK);
    await expect(nameButton(first, "Customer Lina Chong")).toBeAttached();
    await addMask(first);
    await goToReview(first);
    await redeemPackageAndVoucher(first);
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
    await nameButton(dialog, /^RM.200/).click();
    await nameButton(dialog, "Add cash payment").click();
    await press(nameButton(page, "Continue"), "/payments/create");
    await expect(success(page)).toBeVisible();
    expect(listSales()).toMatchObject([
      {
        bookingId: "lina-today",
        totalPayableAmount: 195.7,
        totalPreviousPaidAmount: 30,
        payments: [{ total: 30 }, { total: 20 }, { total: 145.7, cashTendered: 200, cashChange: 54.3 }],
      },
    ]);
    expect(readHoldings()).toEqual({
      spas: 3,
      credit: [0, 0],
      vouchers: 0,
      rewardPts: 1170,
      stock: before.stock - 1,
    });

    await first.reload();
    await expect(first.getByRole("button", { name: /^Continue the cart of/ }).first()).toBeVisible();
    await expect(nameButton(first, "Continue the cart of Lina Chong")).toHaveCount(0);

    await nameButton(page, /^Add Customer signature/).click();
    await nameButton(page, "Tap to sign").click();
    for (const key of ["Space", "ArrowRight", "ArrowDown", "Space"]) await page.keyboard.press(key);
    await press(nameButton(page, "Save"), "/payments/");
    await expect(page.getByText("Customer signature saved")).toBeVisible();
    expect(listSales()[0]?.customerSignature).toMatch(/^data:image\/png/);

    const voidRow = nameButton(page.getByRole("main"), "Void & reopen");
    await voidRow.click();
    await press(nameButton(page.getByRole("alertdialog").or(dialog), "Void & reopen"), "/payments/", voidRow);
    await expect(page).toHaveURL(/checkout\/menu$/);
    expect(listSales()).toMatchObject([{ status: "CANCELLED" }]);
    expect(readHoldings()).toEqual(before);

    // The same lines as a new sale, without the deposit, and with her credit read again.
    await goToReview(page);
    await goOnToPayment(page);
    await expect(nameButton(page, "Pay full RM 225.70")).toBeVisible();
    await expect(nameButton(page, "Profile Credit RM 50.00")).toBeVisible();
  },
);

journey.describe("Priya, with a printer and a drawer", () => {
  journey.override("visit", { as: "cashier" });

  journey(
    "gets one pulse though the answer is cut off, and hands over the receipt",
    async ({ page, dashboard }) => {
      const { listSales } = addLina(dashboard.platform);
      const dialog = page.getByRole("dialog");
      await page.addInitScript(plugInPrinters);
      await page.goto(BOOKING_LINK);
      await expect(nameButton(page, "Customer Lina Chong")).toBeAttached();
      await nameButton(page, "Devices").click();
      await nameButton(dialog, "Add").first().click();
      await expect.poll(() => page.evaluate(() => standInPrinters.bluetooth.isOpen)).toBe(true);
      await nameButton(dialog.getByRole("region", { name: "USB devices" }), "Add").click();
      await expect.poll(() => page.evaluate(() => standInPrinters.usb.isOpen)).toBe(true);
      await page.keyboard.press("Escape");
      await goToReview(page);
      await nameButton(page, "Cash").click();
      await nameButton(dialog, "Add cash payment").click();
      dashboard.platform.faults.add({ method: "PUT", path: "/payments/create", kind: "cut", times: 1 });
      await nameButton(page, "Continue").click();

      await nameButton(page, "Share Receipt").click();
      await nameButton(page, "Email").click();
      await dialog.getByRole("textbox").press("Enter");
      await expect(page.getByText("Email sent successfully to lina@example.com.")).toBeVisible();
      const download = page.waitForEvent("download");
      await nameButton(page, "Print PDF").click();
      const numbers = listSales().map(({ paymentId }) => paymentId.split("|")[1]);
      expect([(await download).suggestedFilename()]).toEqual(
        numbers.map((number) => `receipt-A4-${number}.pdf`),
      );
      const writes = await page.evaluate(() => standInPrinters.bluetooth.writes);
      expect(writes.map(({ bytes }) => bytes)).toEqual([[27, 112, 0, 25, 250]]);

      for (const [name, printer] of [
        ["Bluetooth print", "bluetooth"],
        [/USB/, "usb"],
      ] as const) {
        await nameButton(page, name).click();
        const readBytes = () =>
          page.evaluate((kind) => standInPrinters[kind].writes.flatMap(({ bytes }) => bytes), printer);
        // A printer is fed a few bytes at a time.
        await expect
          .poll(async () => String.fromCharCode(...(await readBytes())), { timeout: 30_000 })
          .toMatch(/Bridal blow-dry.*132\.00/s);
      }
    },
  );
});

journey.describe("Jia Hui, who may see no payments", () => {
  journey.override("visit", { as: "receptionist" });

  journey(
    "ends with one payment after a lost answer, a double press and Back",
    async ({ page, dashboard }) => {
      const { listSales } = addLina(dashboard.platform);
      await page.goto(BOOKING_LINK);
      await expect(nameButton(page, "Customer Lina Chong")).toBeAttached();
      await goToReview(page);
      await nameButton(page, "Card").click();
      dashboard.platform.faults.add({ method: "PUT", path: "/payments/create", kind: "cut", times: 1 });
      await nameButton(page, /^Pay full/).dblclick();

      await nameButton(page, "Look again").click();
      await expect(page.getByRole("dialog")).toContainText("still not known");
      await page.keyboard.press("Escape");
      await nameButton(page, "Send the same payment again").click();
      await expect(success(page)).toBeVisible();
      await expect(nameButton(page, "Void & reopen")).toHaveCount(0);
      await nameButton(page, /^WhatsApp customer/i).click();
      await expect(page.getByRole("textbox", { name: "Phone Number" })).toHaveValue("");
      await nameButton(page, "back").click();
      await nameButton(page, "Share Receipt").click();
      await nameButton(page, "Email").click();
      await expect(page.getByRole("dialog").getByRole("textbox")).toHaveValue("");
      await page.keyboard.press("Escape");
      // All that is on the screen. The copy that is printed for the customer is whole.
      const readScreen = () => page.locator("body").ariaSnapshot();
      await expect.poll(readScreen).toMatch(/Bill To.*Lina Chong/s);
      expect(await readScreen()).not.toMatch(/3456789|lina@example/);

      await page.goBack();
      await expect(page.getByText("Cart is empty")).toBeVisible();
      await expect(nameButton(page, /^Pay full/)).toBeDisabled();
      expect(listSales()).toHaveLength(1);

      // The sale has used the deposit, so a second checkout of the booking leaves it out.
      await page.goto(BOOKING_LINK);
      await expect(nameButton(page, "Continue RM 162.00")).toBeVisible();
    },
  );
});

journey.describe("Hafiz, who has no right to the till", () => {
  journey.override("visit", { as: "stylist" });

  journey("gets the no-access page", async ({ page }) => {
    for (const name of ["reviewPayment", "review", "payment", "completed"]) {
      await page.goto(`/checkout/${name}`);
      await expect(page.getByText("You don't have access to this page")).toBeVisible();
    }
  });
});
