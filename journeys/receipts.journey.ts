// A receipt's ways out of the dashboard: onto paper, into a file and into a mail.
import { once } from "node:events";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { getDocument } from "pdfjs-dist/legacy/build/pdf.mjs";
import type { Page } from "playwright";
import { describe, onTestFinished } from "vitest";
import { DEMO_BUSINESS } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { plugInPrinters } from "../tools/devices/plugInPrinters.ts";
import { readEscPos } from "../tools/devices/readEscPos.ts";
import { choose, download, press } from "./fileSteps.ts";
import { expect, journey } from "./journey.ts";

const { businessId } = DEMO_BUSINESS;
/**
 * A payment's id is the business id and the receipt number with a bar between them, and the
 * address carries it whole.
 */
const addressOf = (number: string) => `/transactions/payments/details/${businessId}|${number}/viewReceipt`;
const shownReceipt = (page: Page) => page.getByRole("group", { name: "Document" });

/** What the Bluetooth printer has printed up to its next cut. */
async function tearOff(page: Page) {
  // The three bytes are the ESC/POS command for a cut. The writes are joined first, because the
  // command may be spread over two of them. The function runs in the browser, where
  // standInPrinters is a global.
  await page.waitForFunction(
    () =>
      standInPrinters.bluetooth.writes
        .flatMap(({ bytes }) => bytes)
        .slice(-3)
        .join() === "29,86,0",
  );
  // The splice empties the log while reading it. Otherwise the old cut would end the next wait at
  // once, and strips would run together.
  const strip = readEscPos(
    await page.evaluate(() => standInPrinters.bluetooth.writes.splice(0).flatMap(({ bytes }) => bytes)),
  );
  return { ...strip, texts: strip.lines.map(({ text }) => text) };
}

describe("the owner", () => {
  journey.override("visit", { as: "owner" });

  journey("pairs and tunes a printer, and prints on it after a reload and a lost link", async ({ page }) => {
    await page.addInitScript(plugInPrinters, {});
    await page.goto(addressOf("P-0012"));
    await press(page, "Devices");
    await page
      .getByRole("region", { name: "Bluetooth devices" })
      .getByRole("button", { name: "Add" })
      .click();
    await press(page, "Edit Counter-58");
    await page.getByRole("textbox", { name: "Receipt width" }).fill("48");
    await press(page, "Test");
    // A line fills the new width: 5 letters of "Width" and 43 padded places make 48.
    expect((await tearOff(page)).texts).toContain(`Width${"48".padStart(43)}`);

    await page.reload();
    await press(page, "More");
    // The printer is remembered over the reload but its link is not, so printing waits until it is
    // connected again.
    await expect(page.getByRole("menuitem", { name: "Bluetooth print" })).toBeDisabled();
    await page.keyboard.press("Escape");
    await press(page, "Devices");
    await page.getByText("Counter-58").click();
    // The button appears once the link stands. Printing before that would find the menu item
    // disabled.
    await expect(page.getByRole("button", { name: "Disconnect Counter-58" })).toBeAttached();
    await page.keyboard.press("Escape");
    await choose(page, "Bluetooth print");
    const whole = await tearOff(page);
    // The label has 16 characters and the amount is padded to 32, together 48, so the tuned width
    // has outlived the reload. The next line does the same with 18 and 30.
    expect(whole.texts).toContain(`Total after tax:${"RM 40.00".padStart(32)}`);
    expect(whole.texts).toContain(`Remaining Balance:${"RM 120.00".padStart(30)}`);

    await page.evaluate(() => Object.assign(standInPrinters.bluetooth, { unplugAfter: 2 }));
    // The listener must be in place before printing starts, because an open browser dialog holds
    // up the page until it is accepted.
    const told = page.waitForEvent("dialog").then((alert) => alert.accept().then(() => alert.message()));
    await choose(page, "Bluetooth print");
    expect(await told).toBe("Error printing data");
    // Throws away the torn strip, which would otherwise stand at the head of the next one.
    await page.evaluate(() => standInPrinters.bluetooth.writes.splice(0));
    await choose(page, "Bluetooth print");
    // The whole strip is compared, so the print after the lost link may neither lack a line nor
    // repeat one.
    expect(await tearOff(page)).toEqual(whole);

    await press(page, "Show latest membership");
    await choose(page, "Bluetooth print");
    expect((await tearOff(page)).texts).toContain(`Remaining Balance:${"RM 35.00".padStart(30)}`);

    // Writes to the browser's storage behind the program's back, so a full page load has to follow
    // for it to be read.
    await page.evaluate(saveThreeOfOneName);
    await page.goto("/settings/device");
    const cards = page.getByRole("button", { name: /^Edit Till/ });
    await expect(cards).toHaveCount(3);
    await page.getByRole("button", { name: "Add", exact: true }).first().click();
    // Adding the printer leaves one of the three entries with its name. The lines below show that
    // it is Till 2, the one whose width had been tuned.
    await expect(cards).toHaveCount(1);
    await page.getByText("Till 2").click();
    await expect(page.getByRole("textbox", { name: "Receipt width" })).toHaveValue("48");
  });

  journey("takes the receipt along as a PDF and as a picture, and mails it", async ({ page, dashboard }) => {
    // The delivery host does not answer, so the logo comes from its own.
    const logoHost = createServer((_request, response) =>
      response
        .writeHead(200, { "Content-Type": "image/svg+xml", "Access-Control-Allow-Origin": "*" })
        .end(
          '<svg xmlns="http://www.w3.org/2000/svg" width="60" height="60"><path fill="#00f" d="M0 0h60v60H0z"/></svg>',
        ),
    ).listen(0, "127.0.0.1");
    // Closes the server even when a check fails on the way.
    onTestFinished(() => void logoHost.close());
    // Port 0 lets the system choose, and the chosen port is known only once the server listens.
    await once(logoHost, "listening");
    const businessLogoUrl = `http://127.0.0.1:${(logoHost.address() as AddressInfo).port}/logo.svg`;
    shelfOf(dashboard.platform.store, "businesses").put(businessId, businessId, {
      ...DEMO_BUSINESS,
      businessLogoUrl,
    });
    await page.context().route(/assets\.orvella\.example/, (route) => route.abort());
    // Corrected after she had paid.
    const customers = shelfOf(dashboard.platform.store, "customers");
    // Found by the address that the seed gave her. The new name and address then replace the old
    // ones in the store before the receipt is opened.
    const [customer] = customers.list(businessId, { mentions: "meiling@mail.example" });
    const [customerName, customerEmail] = ["Tan Mei Ling", "mei.ling@mail.example"];
    const { customerId = "" } = customer ?? {};
    customers.put(businessId, customerId, { ...customer, customerId, customerName, customerEmail });

    await page.goto(addressOf("P-0012"));
    // The receipt first shows the balance as it was at the sale, and the latest one, 35.00, only
    // on request.
    await expect(shownReceipt(page)).toContainText("Remaining Balance: RM 120.00");
    await page.getByRole("button", { name: /Select receipt size/ }).click();
    await page.getByRole("option", { name: "A5" }).click();
    await press(page, "Show latest membership");
    await expect(shownReceipt(page)).toContainText("Remaining Balance: RM 35.00");
    await expect(page.getByRole("img", { name: "Business Logo" })).toHaveAttribute("src", businessLogoUrl);

    // Without its fonts the PDF cannot be made, and the page has to say so. Once they can be
    // fetched, the same button must work without a reload.
    await page.context().route("**/fonts/*", (route) => route.abort());
    await press(page, "Print PDF");
    await expect(page.getByText("The PDF could not be made")).toBeVisible();
    await page.context().unroute("**/fonts/*");
    const pdf = await download(page, () => press(page, "Print PDF"));
    expect(pdf.name).toBe("receipt-P-0012-A5.pdf");
    const sheet = await (
      await getDocument({ data: new Uint8Array(pdf.content), verbosity: 0 }).promise
    ).getPage(1);
    const { items } = await sheet.getTextContent();
    // A PDF's text content may also hold markers without a string. The pieces are joined without a
    // gap, so the pattern allows for missing spaces.
    expect(items.map((item) => ("str" in item ? item.str : "")).join("")).toMatch(
      /Tan Mei Ling\s*mei\.ling@mail\.example.*Remaining Balance:\s*RM\s35.00/,
    );

    // The view is made smaller first, to show that the picture's size does not depend on the zoom.
    await press(page, "Zoom out");
    const picture = await download(page, () => choose(page, "Save as image"));
    // A JPEG file begins with the bytes ff d8 ff, so this checks the content and not just the
    // name.
    expect([picture.name, picture.content.toString("hex", 0, 3)]).toEqual(["P-0012.jpg", "ffd8ff"]);
    // 148 mm are 559 px, and the logo stands in the top right corner.
    const { width, corner } = await page.evaluate(inspectPicture, picture.content.toString("base64"));
    expect(width).toBe(2 * 559);
    // Red and green low and blue high is the logo's colour. JPEG does not keep colours exactly,
    // hence a threshold and not equal values.
    expect(corner.map((part) => part > 200)).toEqual([false, false, true]);
    await expect(page.locator("[inert] img").first()).toHaveAttribute("src", businessLogoUrl);

    const { faults, outbox } = dashboard.platform;
    const countMails = () => outbox.list(customerEmail).length;
    await choose(page, "Email");
    faults.add({ path: "emailReceipt", kind: "cut", times: 1 });
    await press(page, "Save");
    await expect(page.getByText(/the email may have been sent/)).toBeVisible();
    // The mail went out though the answer was cut off, so the page may claim neither success nor
    // failure.
    expect(countMails()).toBe(1);
    faults.add({ path: "emailReceipt", kind: "delay", milliseconds: 500, times: 1 });
    await press(page, "Save");
    await expect(page.getByText(`Email sent successfully to ${customerEmail}.`)).toBeVisible();
    // Pressing Save again after that warning is the user's own decision, and it sends a second
    // mail.
    expect(countMails()).toBe(2);

    await page.goto(addressOf("P-9999"));
    await expect(page.getByText("Receipt not found")).toBeVisible();
  });
});

describe("a member who may not see payments", () => {
  journey.override("visit", { as: "receptionist" });

  journey("gets no receipt by its address", async ({ page }) => {
    await page.goto(addressOf("P-0012"));
    await expect(page.getByText(/^You don't have access to this page/)).toBeVisible();
    // The customer's name must not slip through beside the notice.
    await expect(page.getByText("陈美玲")).toHaveCount(0);
  });
});

/** The second is tuned, and the browser knows none of their ids. */
function saveThreeOfOneName() {
  // Runs in the browser and can use nothing from this module. The key is looked up by its
  // beginning, because the rest of it is not known here.
  const key = Object.keys(localStorage).find((name) => name.startsWith("orvella-saved-devices-")) ?? "";
  // Gives Till 1, Till 2 and Till 3 the widths 32, 48 and 32 under one and the same name.
  const printers = [32, 48, 32].map((printWidth, place) => ({
    id: `old-${place}`,
    name: "Counter-58",
    label: `Till ${place + 1}`,
    printWidth,
  }));
  localStorage.setItem(key, JSON.stringify(printers));
}

/**
 * Also runs in the browser, which decodes the JPEG and draws it on a canvas to make its pixels
 * readable.
 */
async function inspectPicture(base64: string) {
  const picture = await createImageBitmap(await (await fetch(`data:image/jpeg;base64,${base64}`)).blob());
  const context = new OffscreenCanvas(picture.width, picture.height).getContext("2d");
  context?.drawImage(picture, 0, 0);
  // Reads one pixel, 100 from the right edge and 100 from the top, and leaves out its alpha value.
  // Without a canvas context `corner` is empty and the caller's check fails.
  return {
    width: picture.width,
    corner: [...(context?.getImageData(picture.width - 100, 100, 1, 1).data ?? [])].slice(0, 3),
  };
}
