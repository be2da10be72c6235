// What follows a sale, and who may make one.
import { plugInPrinters } from "../tools/devices/plugInPrinters.ts";
import { expect, journey } from "./journey.ts";
import { addLina, BOOKING_LINK, goToReview, nameButton } from "./saleSteps.ts";

// Two devices are connected before the sale, so the pulse for the drawer and the printed receipts
// can be read from their logs.
journey.describe("Priya, with a printer and a drawer", () => {
  journey.override("visit", { as: "cashier" });

  journey(
    "gets one pulse though the answer is cut off, and hands over the receipt",
    async ({ page, dashboard }) => {
      const { listSales } = addLina(dashboard.platform);
      const dialog = page.getByRole("dialog");
      // Must come before the first visit, so that the program finds the printers when it starts.
      await page.addInitScript(plugInPrinters);
      await page.goto(BOOKING_LINK);
      await expect(nameButton(page, "Customer Lina Chong")).toBeAttached();
      await nameButton(page, "Devices").click();
      await nameButton(dialog, "Add").first().click();
      // Connecting goes on after the click, so the next device is added only when this link is
      // open.
      await expect.poll(() => page.evaluate(() => standInPrinters.bluetooth.isOpen)).toBe(true);
      await nameButton(dialog.getByRole("region", { name: "USB devices" }), "Add").click();
      await expect.poll(() => page.evaluate(() => standInPrinters.usb.isOpen)).toBe(true);
      await page.keyboard.press("Escape");
      await goToReview(page);
      await nameButton(page, "Cash").click();
      await nameButton(dialog, "Add cash payment").click();
      // The platform books the payment, but its answer is lost once. The till has to find out by
      // itself that the sale went through.
      dashboard.platform.faults.add({ method: "PUT", path: "/payments/create", kind: "cut", times: 1 });
      await nameButton(page, "Continue").click();

      await nameButton(page, /^WhatsApp customer/i).click();
      // Only the end is compared, so the form of the country code does not matter.
      await expect(page.getByRole("textbox", { name: "Phone Number" })).toHaveValue(/123456789$/);
      await nameButton(page, "back").click();
      await nameButton(page, "Share Receipt").click();
      await nameButton(page, "Email").click();
      // The field is already filled with the customer's address, so Enter alone sends the mail.
      await dialog.getByRole("textbox").press("Enter");
      await expect(page.getByText("Email sent successfully to lina@example.com.")).toBeVisible();
      const download = page.waitForEvent("download");
      await nameButton(page, "Print PDF").click();
      const numbers = listSales().map(({ paymentId }) => paymentId.split("|")[1]);
      // One file name is compared with the names made from all sales, so this also fails if the
      // lost answer has led to a second sale.
      expect([(await download).suggestedFilename()]).toEqual(
        numbers.map((number) => `receipt-A4-${number}.pdf`),
      );
      const writes = await page.evaluate(() => standInPrinters.bluetooth.writes);
      // The log must hold this single write: a second pulse would make the lists differ. It has to
      // be read before the receipt is printed, because that goes into the same log.
      expect(writes.map(({ bytes }) => bytes)).toEqual([[27, 112, 0, 25, 250]]);

      for (const [name, printer] of [
        ["Bluetooth print", "bluetooth"],
        [/USB/, "usb"],
      ] as const) {
        await nameButton(page, name).click();
        // The printer's name is handed over as an argument, because the function runs in the
        // browser and cannot see this loop. The Bluetooth log still begins with the pulse, which
        // the pattern below does not mind, and its `s` flag lets the match run over line breaks.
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
      // Both presses fall on the same payment, and the count of sales further down shows that just
      // one was booked.
      await nameButton(page, /^Pay full/).dblclick();

      await nameButton(page, "Look again").click();
      // Looking again does not help a member who may not see payments, so the outcome stays open
      // and sending again is the way on.
      await expect(page.getByRole("dialog")).toContainText("still not known");
      await page.keyboard.press("Escape");
      // It is the same payment that is sent, so the platform, which has booked it already, must
      // not add another.
      await nameButton(page, "Send the same payment again").click();
      await expect(page.getByText("Payment success")).toBeVisible();
      await expect(nameButton(page, "Void & reopen")).toHaveCount(0);
      await nameButton(page, /^WhatsApp customer/i).click();
      // Phone number and mail address stay empty for her, where the cashier's journey finds them
      // filled in.
      await expect(page.getByRole("textbox", { name: "Phone Number" })).toHaveValue("");
      await nameButton(page, "back").click();
      await nameButton(page, "Share Receipt").click();
      await nameButton(page, "Email").click();
      await expect(page.getByRole("dialog").getByRole("textbox")).toHaveValue("");
      await page.keyboard.press("Escape");
      // All that is on the screen. The copy that is printed for the customer is whole.
      const readScreen = () => page.locator("body").ariaSnapshot();
      // Waits for the receipt with the customer's name first. Otherwise the next check would pass
      // on a page that has not drawn anything yet.
      await expect.poll(readScreen).toMatch(/Bill To.*Lina Chong/s);
      // The name may be shown, but neither phone number nor mail address may stand anywhere on the
      // screen.
      expect(await readScreen()).not.toMatch(/3456789|lina@example/);

      await page.goBack();
      await expect(page.getByText("Cart is empty")).toBeVisible();
      // Going back must not bring the paid cart to life again, or it could be paid twice.
      await expect(nameButton(page, /^Pay full/)).toBeDisabled();
      expect(listSales()).toHaveLength(1);

      // The sale has used the deposit, so a second checkout of the booking leaves it out.
      await page.goto(BOOKING_LINK);
      await expect(page.getByRole("dialog")).toContainText("This booking has been paid");
      await nameButton(page, "Sell again").click();
      await expect(nameButton(page, "Continue RM 162.00")).toBeVisible();
    },
  );
});

journey.describe("Hafiz, who has no right to the till", () => {
  journey.override("visit", { as: "stylist" });

  journey("gets the no-access page", async ({ page }) => {
    // Each step of the checkout is opened by its address, so hiding the links to it would not be
    // enough.
    for (const name of ["reviewPayment", "review", "payment", "completed"]) {
      await page.goto(`/checkout/${name}`);
      await expect(page.getByText("You don't have access to this page")).toBeVisible();
    }
  });
});
