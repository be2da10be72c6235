/*
 * Takes sample receipts the whole way to paper: `ThermalReceipt` builds a document,
 * `renderPrinterDocument` turns it into printer bytes, and `readEscPos` reads those back as lines,
 * pulses and cuts. `print` makes that trip on a strip 32 columns wide, so the expected texts carry
 * the padding and wrapping too. The test of the till's names stops at the document and reads the
 * row labels there.
 */
import { expect, test } from "vitest";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { readEscPos } from "../../../tools/devices/readEscPos.ts";
import { renderPrinterDocument } from "../../devices/records/printing/renderPrinterDocument.ts";
import { makeReceipt, makeTillReceipt } from "../../testing/receiptTestTools.ts";
import { ThermalReceipt } from "./ThermalReceipt.ts";

/**
 * `texts` leaves out blank lines and ruled lines, as the pattern matches zero or more dashes.
 * `lines` keeps them, so positions and cuts must be checked against `lines`.
 */
function print(changes: Partial<Payment>, characterSet = "wpc1252") {
  const document = ThermalReceipt({ ...makeReceipt(changes), printWidth: 32, characterSet });
  const strip = readEscPos(document ? renderPrinterDocument(document) : []);
  return { ...strip, texts: strip.lines.map(({ text }) => text).filter((text) => !/^-*$/.test(text)) };
}

test("a void sale with points, a fixed charge and a line of zero, from head to cut", () => {
  // The name "Mei, " brings its own comma and the second member has no name. Neither may leave an
  // empty row among those who served.
  const { texts, lines, cuts } = print({
    status: "CANCELLED",
    members: [{ userId: "1", name: "Mei, " }, { userId: "2" }, { userId: "3", name: "Hafiz" }],
    billWideCharges: [{ chargeName: "Delivery", chargeType: "amount", chargeAmount: 5 }],
    billWideDiscounts: [{ discountName: "Nothing", discountAmount: 0 }],
    items: [
      {
        name: "Wash and blow with scalp massage",
        variantName: "Long",
        totalExcludingTax: 47.17,
        discounts: [{ discountType: "percentage", discountName: "VIP", discountRate: 10 }],
      },
      { name: "Comb", purposeId: "reward-pts-redemption", quantity: 2, rewardPtsRedemptedPerItem: 100 },
    ],
  });
  // The amount "1   RM 47.17" takes 12 columns and the gap 2, which leaves 18 for the name:
  // exactly "Wash and blow with". The comb reads 2 x 100 = 200pts, and the discount of zero has no
  // row.
  expect(texts).toEqual([
    "Seri Melati",
    "Bangsar",
    "Thanks for visiting us ! Wish",
    "you a bright day ahead !",
    "V O I D",
    "Customer:                Ann Lee",
    "Receipt:                  P-0012",
    "Date:                 2026-02-05",
    "Time:                   10:05 am",
    "Served by:                   Mei",
    "                           Hafiz",
    "Items:",
    "Wash and blow with  1   RM 47.17",
    "scalp massage",
    "- Long",
    "(VIP -10%)",
    "Comb                      200pts",
    "Subtotal:               RM 47.17",
    "SST (6.00%)              RM 2.83",
    "Delivery                 RM 5.00",
    "Reward Points          -RM 10.00",
    "(100.00%)",
    "Total after tax:        RM 40.00",
    "Rounding                 RM 0.00",
    "CASH                    RM 40.00",
  ]);
  expect(lines.find(({ text }) => text === "V O I D")).toMatchObject({ align: "center", bold: true });
  // One cut, and it comes after the last line.
  expect(cuts).toEqual([lines.length]);
});

test("a deposit stands between the bill and what was left to pay", () => {
  // 47.17 + 2.83 makes 50.00, less 30.00 paid before leaves 20.00. With no list of payments, the
  // payment mode names the single row below the total.
  const { texts } = print({
    totalIncludingTax: 20,
    totalPreviousPaidAmount: 30,
    paymentMode: "CARD",
    payments: [],
  });
  expect(texts.slice(-5)).toEqual([
    "SST (6.00%)              RM 2.83",
    "Previous Payments      -RM 30.00",
    "Total after tax:        RM 20.00",
    "Rounding                 RM 0.00",
    "CARD                    RM 20.00",
  ]);
});

test("what was free, or paid with points alone, has no way to pay below its total", () => {
  // The points cover the whole 50.00, so nothing is left for another way to pay. `Rounding` as the
  // last text proves that no payment row follows it.
  const payments = [{ id: "1", paymentMethod: "REWARD_PTS", total: 50 }];
  for (const sale of [
    { paymentMode: "MIXED", payments },
    { paymentMode: "REWARD_PTS", payments },
    { paymentMode: "MIXED", payments: [], totalIncludingTax: 0 },
  ])
    expect(print(sale).texts.slice(-2)).toEqual([
      "Total after tax:         RM 0.00",
      "Rounding                 RM 0.00",
    ]);
});

test("a payment of version 2 has its points among the ways to pay", () => {
  // The same 10.00 in points now stands below the total, which therefore reads 50.00 and not
  // 40.00.
  expect(print({ version: 2 }).texts.slice(-5)).toEqual([
    "SST (6.00%)              RM 2.83",
    "Total after tax:        RM 50.00",
    "Rounding                 RM 0.00",
    "Reward points           RM 10.00",
    "CASH                    RM 40.00",
  ]);
});

test.each([
  ["MIXED", ["E-Wallet", "Profile credit", "Mall voucher"]],
  ["m_1", ["Mall voucher"]],
  ["BANK_TRANSFER", ["Bank transfer"]],
])(
  "a sale by %s prints names for the till's keys, and no rate beside a fixed amount",
  (paymentMode, methods) => {
    // A `gap` marks the rows of items and totals. Rows without one, such as the date, drop out
    // here.
    const labels = ThermalReceipt(makeTillReceipt({ paymentMode }))?.elements.flatMap((one) =>
      one.kind === "row" && one.gap ? one.left : [],
    );
    expect(labels).toEqual([
      "Credit top up",
      "(Discount -5%)",
      "Subtotal:",
      "Tax (8.00%)",
      "Birthday",
      "Discount",
      "Total after tax:",
      "Rounding",
      ...methods,
    ]);
  },
);

test("a name of 21 characters shares its row, one of 22 takes the next", () => {
  // "Customer:" takes 9 columns and the gap 2, so 32 - 9 - 2 = 21 are left for the name.
  expect(print({ customerName: "a".repeat(21) }).texts).toContain(`Customer:  ${"a".repeat(21)}`);
  const { lines } = print({ customerName: "a".repeat(22) });
  expect(lines[lines.findIndex(({ text }) => text === "Customer:") + 1]).toMatchObject({
    text: "a".repeat(22),
    align: "right",
  });
});

test("amounts beside Chinese names end in the last column", () => {
  const items = [{ name: "深层补水保湿修护面部护理", totalExcludingTax: 268 }];
  const { lines } = print({ customerName: "陈美玲", items }, "china");
  const [customer, item] = lines.filter(({ text }) => /陈美玲|268/.test(text));
  // Three signs make six bytes in this character set, two for each.
  expect(customer?.bytes.slice(-6)).toEqual([0xb3, 0xc2, 0xc3, 0xc0, 0xc1, 0xe1]);
  expect([customer?.columns, item?.columns]).toEqual([32, 32]);
  // The amount takes 13 columns and the gap 2, leaving 17. Eight signs of two columns fill 16, and
  // the odd column becomes a third space.
  expect(item?.text).toBe("深层补水保湿修护   1   RM 268.00");
});

test.each(["wpc1252", "pc437_usa", "china"])(
  "no name opens the drawer or cuts the paper in %s",
  (characterSet) => {
    // In ESC/POS, ESC p pulses the drawer and GS V cuts the paper. The arrow is here because code
    // page 437 draws it at the byte of ESC, so encoding it plainly would make a second command.
    const attack = "Eve\u001bp\u0000\u0019ú←p\n\u001dV";
    const { pulses, cuts, texts } = print(
      { customerName: attack, items: [{ name: attack, notes: attack }] },
      characterSet,
    );
    expect(pulses).toEqual([]);
    // The one cut is the document's own.
    expect(cuts).toHaveLength(1);
    // The control signs are gone and the line break has become a space. The two dots match
    // whatever stands for "ú" and the arrow, which may differ by character set.
    expect(texts).toContainEqual(expect.stringMatching(/^Customer: +Evep..p V$/));
  },
);
