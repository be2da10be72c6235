/*
 * Renders receipts to real PDF files, opens them again and checks the text, page sizes and
 * positions found inside. Each test goes through `readBack`, so preparing, rendering and font
 * loading are all exercised together. The first two tests depend on their place, since fonts
 * loaded by an earlier test would no longer be fetched. Later ones cover names, totals,
 * currencies, column overlap, page breaks and wrapping.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { openPdf } from "../../../design-system/documents/openPdf.ts";
import { drawPicture } from "../../../design-system/media/drawPicture.ts";
import { renderPdf } from "../../../design-system/pdf/renderPdf.ts";
import { makeReceipt, makeTillReceipt, TILL_KEYS } from "../../../testing/receiptTestTools.ts";
import type { ReceiptProps } from "../../records/ReceiptProps.ts";
import { prepareReceiptPdf } from "./ReceiptPdfDocument.tsx";

/**
 * Returns the text by page and as a whole, with each run of white space reduced to one blank, so
 * expectations can be written as a single line.
 */
async function readBack(size: string, props: ReceiptProps) {
  const file = await renderPdf(await prepareReceiptPdf({ size, props }));
  const opening = openPdf(URL.createObjectURL(file));
  // Registered before the document is awaited, so that a file that fails to open is cleaned up
  // too.
  onTestFinished(() => opening.destroy());
  const pdf = await opening.promise;
  const pages = await Promise.all(
    Array.from({ length: pdf.numPages }, async (_, index) => {
      // PDF pages are counted from 1, the array from 0.
      const page = await pdf.getPage(index + 1);
      const pieces = (await page.getTextContent()).items.filter((item) => "str" in item);
      // A line's end becomes a blank, or the last word of one line would run into the first of the
      // next.
      const text = pieces.map(({ str, hasEOL }) => (hasEOL ? `${str} ` : str)).join("");
      return { width: page.view[2], pieces, text: text.replace(/\s+/g, " ") };
    }),
  );
  return { pages, text: pages.map(({ text }) => text).join(" "), bytes: file.size };
}

// First, while no font is at hand.
test("a PDF whose font cannot be fetched fails, and can be tried again", async () => {
  const offline = vi.spyOn(window, "fetch").mockRejectedValue(new TypeError("Failed to fetch"));
  await expect(readBack("A4", makeReceipt())).rejects.toThrow();
  // The second attempt uses the same receipt with fetch working again, which shows that the
  // failure was not remembered.
  offline.mockRestore();
  expect((await readBack("A4", makeReceipt())).text).toContain("Receipt id: P-0012");
});

// Second, while no Chinese face is at hand.
test("the Chinese faces are fetched only for Chinese, and only in the weights that it is written in", async () => {
  const fetches = vi.spyOn(window, "fetch");
  onTestFinished(() => fetches.mockRestore());
  // Picks the weight out of each fetched address, so "SC-Regular" gives "Regular"; an address
  // without that pattern adds nothing.
  const listLargeFaces = () =>
    fetches.mock.calls.flatMap(([address]) => /SC-(\w+)/.exec(String(address))?.[1] ?? []);
  // Vietnamese, Thai, a currency sign, an emoji and the void mark must all get by without the
  // Chinese faces.
  await readBack("A4", makeReceipt({ status: "CANCELLED", customerName: "Nguyễn ทดสอบ ₱ 🙂" }));
  expect(listLargeFaces()).toEqual([]);
  expect((await readBack("80mm", makeReceipt({ customerName: "陈美玲" }))).text).toContain("陈美玲");
  // The exact list also proves that the face was fetched once and that no bold one came along.
  expect(listLargeFaces()).toEqual(["Regular"]);
});

test.each(["A4", "55mm"])("%s prints names for the till's keys", async (size) => {
  const { text } = await readBack(size, makeTillReceipt());
  expect(text).toContain("E-Wallet RM 9.00 Profile credit RM 9.00 Mall voucher RM 9.00");
  expect(text).not.toMatch(TILL_KEYS);
  expect((await readBack(size, makeTillReceipt({ paymentMode: "m_1" }))).text).toContain(
    "Mall voucher RM 50.00",
  );
});

// Widths are in points, 72 to the inch: 210 mm / 25.4 × 72 = 595.28. A size that is not known must
// come out as A4.
test.each([
  ["A4", 595.28],
  ["A5", 419.53],
  ["80mm", 226.8],
  ["55mm", 155.91],
  ["no size", 595.28],
])("%s is one page with the payment's own totals, even when its pictures are gone", async (size, width) => {
  const gone = "/files/gone.png";
  const receipt = makeReceipt({
    status: "CANCELLED",
    customerName: "陈美玲",
    note: "ทดสอบ 🙂 ع",
    displayNote: true,
  });
  const { pages, text, bytes } = await readBack(size, {
    ...receipt,
    logoSource: gone,
    customerSignature: gone,
  });
  expect(pages).toHaveLength(1);
  expect(pages[0]?.width).toBeCloseTo(width);
  expect(text).toContain("(100.00%) -RM 10.00 Total after tax RM 40.00 Rounding RM 0.00 CASH RM 40.00");
  // Text extraction may put blanks between the letters of the mark, and the pattern allows for
  // them. Exactly one match means that the mark is neither lost nor doubled.
  expect(text.match(/V ?O ?I ?D/g)).toHaveLength(1);
  expect(text).toContain("陈美玲");
  // The Arabic letter comes out as a question mark, while the Thai and the emoji beside it
  // survive.
  expect(text).toContain("ทดสอบ 🙂 ?");
  // A signature that cannot be loaded must take its caption with it.
  expect(text).not.toContain("Customer Signature");
  expect(bytes).toBeLessThan(200_000);
});

// The card line is the total plus the rounding, 20.04 + 0.01 = 20.05. The deposit of 30 is listed
// but not taken off again, and with no payments in the list the line comes from the payment mode.
test("a card payment adds up with its deposit and its rounding", async () => {
  const paid = { totalPreviousPaidAmount: 30, totalIncludingTax: 20.04, rounding: 0.01, paymentMode: "CARD" };
  expect((await readBack("80mm", makeReceipt({ ...paid, payments: [] }))).text).toContain(
    "Previous Payments -RM 30.00 Total after tax RM 20.04 Rounding RM 0.01 CARD RM 20.05",
  );
});

// The dong is also printed without decimals, unlike the other two.
test.each([
  ["thb", "฿ 40.00"],
  ["php", "₱ 40.00"],
  ["vnd", "₫ 40"],
])("a business in %s gets its own sign", async (currency, total) => {
  const receipt = makeReceipt();
  const { text } = await readBack("80mm", { ...receipt, business: { ...receipt.business, currency } });
  expect(text).toContain(`Total after tax ${total}`);
});

test.each(["A4", "A5", "80mm", "55mm"])(
  "on %s, millions of rupiah stay clear of their neighbours",
  async (size) => {
    // The figures agree with each other: 12 × 1,250,000 = 15,000,000, less 1,500,000 leaves
    // 13,500,000.
    const receipt = makeReceipt({
      items: [
        {
          name: "Spa",
          quantity: 12,
          unitPrice: 1_250_000,
          totalDiscountAmount: 1_500_000,
          totalExcludingTax: 13_500_000,
        },
      ],
    });
    const { pages } = await readBack(size, {
      ...receipt,
      business: { ...receipt.business, currency: "idr" },
    });
    const pieces = pages[0]?.pieces.filter(({ str }) => str.trim()) ?? [];
    // In a piece's transform, entry 4 is the horizontal position and entry 5 the height of the
    // baseline. Pieces within 2 points of the item's name count as its row.
    const height = pieces.find(({ str }) => str === "Spa")?.transform[5];
    const row = pieces.filter(({ transform }) => Math.abs(transform[5] - height) < 2);
    expect(row.map(({ str }) => str).join(" ")).toMatch(/ 12 \D+13,?500,?000/);
    const ends = row.map(({ transform, width }) => transform[4] + width);
    // Dropping the first piece shifts the index by one, so each piece is compared with the right
    // end of the one before it. Any piece listed here starts too early and overlaps its neighbour.
    expect(row.slice(1).filter(({ transform }, index) => transform[4] < ends[index])).toEqual([]);
  },
);

test("60 items run over several pages with every row whole, and the signature stands on the last", async () => {
  const numbers = Array.from({ length: 60 }, (_, index) => index + 1);
  const items = numbers.map((number) => ({
    name: `Item ${number}`,
    description: `About ${number}.`,
    totalExcludingTax: number,
  }));
  const receipt = { ...makeReceipt({ items }), customerSignature: drawPicture("Ann", 0) };
  const { pages } = await readBack("A4", receipt);
  // The back-references tie name, description and total to one number, and matching page by page
  // means that a row split between two pages is not found.
  const rows = pages.flatMap(({ text }) => [
    ...text.matchAll(/(\d+) Item \1 About \1\. RM 0.00 - 1 RM \1\.00/g),
  ]);
  expect(rows.map(([, number]) => Number(number))).toEqual(numbers);
  expect(pages.length).toBeGreaterThan(2);
  // The search gives the first page with the caption, so this also rules out an earlier copy.
  expect(pages.findIndex(({ text }) => text.includes("Customer Signature"))).toBe(pages.length - 1);
  // The same 60 items on a roll make one long page.
  expect((await readBack("55mm", receipt)).pages).toHaveLength(1);
});

// Neither name contains a blank, so the line breaks have to be found inside the script itself.
test.each([
  ["深层补水保湿修护面部护理套餐".repeat(3), /\p{sc=Han}/u],
  ["นวดหน้าด้วยสมุนไพรและอบไอร้อน".repeat(3), /\p{sc=Thai}/u],
])("the long name %s wraps inside its cell", async (name, script) => {
  const { pages } = await readBack("A5", makeReceipt({ items: [{ name }] }));
  const pieces = pages[0]?.pieces ?? [];
  const lines = pieces.filter(({ str }) => script.test(str));
  // Joined again, the lines must give the exact name, with no character lost and no hyphen added
  // at a break.
  expect(lines.map(({ str }) => str).join("")).toBe(name);
  const priceColumn = pieces.find(({ str }) => str === "Price")?.transform[4];
  // The longest line has to end before the place where the next column's title begins.
  expect(Math.max(...lines.map(({ transform, width }) => transform[4] + width))).toBeLessThan(priceColumn);
});
