// The files that leave the books: the payments as a sheet, their receipts as an archive, and an e-invoice.
import { strFromU8, unzipSync } from "fflate";
import jsQR from "jsqr";
import Papa from "papaparse";
import { getDocument, OPS } from "pdfjs-dist/legacy/build/pdf.mjs";
import { invoicesOf } from "../platform/einvoices/issueInvoice.ts";
import { BANGSAR, DEMO_BUSINESS_ID as businessId } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { listKnownDay } from "../src/testing/listKnownDay.ts";
import { choose, download, press } from "./fileSteps.ts";
import { expect, journey } from "./journey.ts";

// The browser is in another time zone than the business: midnight of 2 May at +08:00 is 9:00 on 1
// May in Los Angeles. Days must follow the business.
journey.override("visit", { as: "owner", timeZone: "America/Los_Angeles" });

const readCsv = (file: Buffer) => Papa.parse<Record<string, string>>(file.toString(), { header: true }).data;
/**
 * Adds whole cents, as sums of fractions would drift: "RM 12.30" counts as 1230, and a missing
 * amount as 0.
 */
const addCents = (amounts: (string | undefined)[]) =>
  amounts.reduce((sum, amount = "") => sum + Math.round(100 * Number(amount.replace("RM ", ""))), 0);

journey(
  "a day adds up on the screen and in its file, and no file leaves anything out",
  async ({ page, dashboard }) => {
    const payments = shelfOf(dashboard.platform.store, "payments");
    const midnight = Date.parse("2024-05-02T00:00+08:00") / 1000;
    const day = listKnownDay(midnight, { businessId, branchId: BANGSAR });
    // Only this payment gets a Chinese name, so that its receipt alone needs the Chinese font.
    day.atMidnight.items = day.atMidnight.items?.map((item) => ({ ...item, name: "洗发水" }));
    for (const payment of Object.values(day))
      payments.put(businessId, payment.paymentId, payment, payment.createdAt);
    // These fall on the next day, from one second after midnight on, and so stay out of the sums
    // for 2 May. The customer's name is written like a formula to see what the file makes of it.
    for (let number = 1; number <= 250; number += 1) {
      const [paymentId, createdAt] = [`${businessId}|M-${number}`, midnight + 86_400 + number];
      payments.put(
        businessId,
        paymentId,
        { paymentId, createdAt, branchId: BANGSAR, customerName: "=1+1" },
        createdAt,
      );
    }
    const fetched: string[] = [];
    page.on("request", (request) => fetched.push(request.url()));

    await page.goto("/transactions/payments?createdAt=2024-05-02,2024-05-02");
    const rows = page.locator("tbody tr");
    await expect(rows).toHaveCount(6);
    const shown = await rows.evaluateAll((all) =>
      all.map((row) => row.textContent.match(/RM \d+\.\d\d/g) ?? []),
    );
    const written = readCsv((await download(page, () => choose(page, "Download all"))).content);
    // The first two amounts of each row are added by column: RM 227.85 in sales and RM 257.85
    // collected. The file has to give the same sums.
    expect([0, 1].map((column) => addCents(shown.map((row) => row[column])))).toEqual([22_785, 25_785]);
    expect(
      ["Total sales", "Total collection"].map((name) => addCents(written.map((row) => row[name]))),
    ).toEqual([22_785, 25_785]);
    // Neither the list nor its sheet may fetch the fonts, the PDF code or the e-invoice form.
    expect(fetched.filter((address) => /\.ttf|renderPdf|EInvoiceCustomerDetailsForm/.test(address))).toEqual(
      [],
    );

    for (const place of [0, 1]) await rows.nth(place).getByRole("checkbox").click();
    await choose(page, "Export receipts to PDF");
    // Without any font not one receipt can be made, and the page must say so instead of handing
    // over an empty archive.
    await page.context().route("**/fonts/*", (route) => route.abort());
    await press(page, "Export as ZIP");
    await expect(page.getByText("No file was made")).toBeVisible();
    await page.context().unroute("**/fonts/*");
    await choose(page, "Export receipts to PDF");
    await page.getByRole("button", { name: /Receipt format/ }).click();
    await page.getByRole("option", { name: "80mm" }).click();
    const archive = await download(page, () => press(page, "Export as ZIP"));
    expect(archive.name).toMatch(/^receipts-80mm-\d{4}-\d\d-\d\d\.zip$/);
    // Joins each file's name to its first four bytes, "%PDF" in a real PDF. Names and order must
    // agree with the first two rows of the sheet.
    expect(
      Object.entries(unzipSync(archive.content)).map(([name, file]) => name + strFromU8(file.slice(0, 4))),
    ).toEqual(written.slice(0, 2).map((row) => `receipt-${row["Payment ID"]}-80mm.pdf%PDF`));

    // Only the last one needs the Chinese font.
    await rows.last().getByRole("checkbox").click();
    await page.context().route("**/fonts/NotoSansSC*", (route) => route.abort());
    await choose(page, "Export receipts to PDF");
    // The first two rows are still ticked. The archive with their receipts and the note that names
    // K-F are awaited together, so that neither is missed while waiting for the other.
    const [partly] = await Promise.all([
      download(page, () => press(page, "Export as ZIP")),
      page
        .getByText(/not in the file/)
        .locator("..")
        .getByText("K-F")
        .waitFor({ timeout: 60_000 }),
    ]);
    // The names end in A4 again: the 80mm chosen earlier does not carry over.
    expect(Object.keys(unzipSync(partly.content))).toEqual(["receipt-K-E-A4.pdf", "receipt-K-D-A4.pdf"]);

    await page.goto("/transactions/payments?createdAt=2024-05-03,2024-05-03");
    await expect(page.getByText("100 / 250")).toBeVisible();
    const all = await download(page, () => choose(page, "Download all"));
    expect(all.name).toBe("tessaro-payments.csv");
    // The apostrophe in front makes a spreadsheet take the name as text and not work it out.
    expect(readCsv(all.content).map(({ Customer }) => Customer)).toEqual(Array(250).fill("'=1+1"));
  },
);

journey(
  "an e-invoice of fifty lines prints whole, with a code that proves it",
  async ({ page, dashboard }) => {
    const [kept] = invoicesOf(dashboard.platform.store).list(businessId, { newestFirst: true });
    const { documentUid, longId } = kept?.document ?? {};
    await page.goto(`/invoice/details/${documentUid}`);
    const lines = page.getByRole("article").locator("tbody tr");
    await expect(lines).toHaveCount(50);
    const descriptions = await lines.locator("td:first-child").allTextContents();
    // At least one description must hold Chinese characters, or the PDF would not be tested with
    // them.
    expect(descriptions.join()).toMatch(/\p{sc=Han}/u);

    const file = await download(page, () => press(page, "Print PDF"));
    expect(file.name).toBe("invoice-A5.pdf");
    const pdf = await getDocument({ data: new Uint8Array(file.content), verbosity: 0 }).promise;
    const sheets = await Promise.all(
      Array.from({ length: pdf.numPages }, (_, index) => pdf.getPage(index + 1)),
    );
    // Sizes are in points: 595.28 by 419.53 is A5 lying on its side. The set has one entry only if
    // all pages are the same.
    expect(new Set(sheets.map(({ view }) => view.map((edge) => edge.toFixed(2)).join()))).toEqual(
      new Set(["0.00,0.00,595.28,419.53"]),
    );
    const contents = await Promise.all(sheets.map((sheet) => sheet.getTextContent()));
    // Some items mark structure and have no text; they count as empty.
    const texts = contents.map(({ items }) => items.map((item) => ("str" in item ? item.str : "")).join(""));
    // A row that was cut would have its description on one page and an amount, or the description's end, on the next.
    let rest = texts.join("\0").replace(/\s/g, "");
    for (const description of descriptions) {
      // Looks for the description without spaces, then a quantity and four amounts with two
      // decimals. Signs other than letters and digits may match any character, so "Cut (long)"
      // becomes "Cut.long." in the pattern.
      const row = new RegExp(
        `${description.replace(/\s/g, "").replace(/[^\p{L}\d]/gu, ".")}\\d+(\\d+\\.\\d\\d){4}`,
      );
      expect(rest).toMatch(row);
      // Takes the row out once found, so that two lines with the same description need two rows in
      // the PDF.
      rest = rest.replace(row, "");
    }

    const last = sheets.at(-1);
    const { fnArray = [], argsArray = [] } = (await last?.getOperatorList()) ?? {};
    // The two arrays run in parallel, so the place of the first painted image also gives its
    // arguments, the first of which is its id.
    const [pictureId] = argsArray[fnArray.indexOf(OPS.paintImageXObject)];
    // The picture may still be decoding; the callback is called when it is ready.
    const { data, width, height } = await new Promise<ImageData>((resolve) =>
      last?.objs.get(pictureId, resolve),
    );
    const channels = data.length / (width * height);
    // The reader wants four bytes a pixel, so each pixel's first channel is repeated four times,
    // enough for a black and white code. With three channels, place 9 belongs to pixel 2 and reads
    // data[6].
    const grey = new Uint8ClampedArray(4 * width * height).map(
      (_, place) => data[(place >> 2) * channels] ?? 0,
    );
    expect(jsQR(grey, width, height)?.data).toBe(
      `https://einvoice-portal.orvella.example/${documentUid}/share/${longId}`,
    );
  },
);
