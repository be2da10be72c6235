/*
 * Checks the texts that a receipt is made of, from the complete display data down to the helpers
 * for currency, printer text and logo addresses. The cases on whole receipts mostly start from
 * makeReceipt and change a few fields, so their expected amounts and times rest on its defaults.
 * The membership case goes one step further and passes the display data through
 * listMembershipEntries.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import type { CustomerCredit, CustomerVoucher } from "../../../contracts/records/Redeemables.ts";
import { makeReceipt } from "../../testing/receiptTestTools.ts";
import { buildReceiptDisplayData } from "./buildReceiptDisplayData.ts";
import { formatReceiptCurrency } from "./formatReceiptCurrency.ts";
import { listMembershipEntries } from "./listMembershipEntries.ts";
import { replaceUrlHost } from "./replaceUrlHost.ts";
import { sanitizeThermalText } from "./sanitizeThermalText.ts";

/**
 * The sheets put a non-breaking space after the currency; the thermal texts further down have a
 * plain one.
 */
const rm = (amount: string) => `RM\u00a0${amount}`;

// The same payment is read twice: at 50.00 with 10.00 paid in points, version 3 leaves 40.00 to
// pay.
test("points are a discount from version 3 on, and a way to pay before", () => {
  expect(buildReceiptDisplayData(makeReceipt({ rounding: -0.05 })).bill).toMatchObject({
    discounts: [{ rate: "100.00%", amount: `-${rm("10.00")}` }],
    totalAfterTax: rm("40.00"),
    payments: [{ name: "CASH", amount: rm("40.00") }],
    cashChange: rm("10.00"),
  });
  // Here the points stay a payment line beside the cash, so the total remains 50.00. A rounding
  // that the record lacks prints as blank, not as zero.
  expect(buildReceiptDisplayData(makeReceipt({ version: 2, rounding: undefined })).bill).toMatchObject({
    discounts: [],
    totalAfterTax: rm("50.00"),
    rounding: "",
    payments: [{ name: "Reward points" }, { name: "CASH" }],
  });
  // With no payment lines there are no points to take off: 50.00 less 0.05 is 49.95, under the
  // name of the payment mode.
  const byCard = { rounding: -0.05, paymentMode: "CARD", payments: [] };
  expect(buildReceiptDisplayData(makeReceipt(byCard)).bill.payments).toEqual([
    { name: "CARD", amount: rm("49.95") },
  ]);
});

test.each([
  ["YYYY-MM-DD", "2026-02-05"],
  ["DD-MM-YYYY", "05-02-2026"],
  ["DD MMM YYYY", "5 Feb 2026"],
] as const)("a device on the day before writes %s in the business's zone", (receiptDateFormat, date) => {
  vi.stubEnv("TZ", "America/Los_Angeles");
  // Runs even when an expectation fails, so the stubbed zone cannot leak into later tests.
  onTestFinished(() => void vi.unstubAllEnvs());
  // The instant is 02:05 UTC on 5 February, which is 18:05 on the 4th for this device and 10:05 on
  // the 5th for the business. Without this check the case could pass although the stub had no
  // effect.
  expect(new Date(1770257100_000).getDate()).toBe(4);
  expect(buildReceiptDisplayData(makeReceipt({}, { receiptDateFormat }))).toMatchObject({
    formattedCreatedDate: date,
    formattedCreatedTime: "10:05 am",
  });
});

test("a bare payment still makes a receipt", () => {
  // Settings, business and customer are all absent here, and a negative time prints as a dash.
  expect(buildReceiptDisplayData({ payment: { paymentId: "", createdAt: -5, items: [{}] } })).toMatchObject({
    formattedPaymentId: "",
    formattedCreatedDate: "-",
    businessName: "Business Name",
    items: [{ itemName: "Unnamed Item" }],
    bill: { payments: [{ name: "CASH" }] },
    customerName: undefined,
    showMembershipData: false,
  });
});

test("a receipt lists what counted when the payment was made, or what counts now", () => {
  const DAY = 86_400;
  const { createdAt = 0 } = makeReceipt().payment;
  const credit = (packageName: string, more: Partial<CustomerCredit>) => ({
    customerCreditId: packageName,
    packageName,
    originalCreditBalance: 500,
    hasExpiryDate: true,
    ...more,
  });
  // Scrub has none left, so only Facial may appear in the lines, as "2 x Facial (Long)".
  const bundle = (packageName: string, expiredAt: number) => ({
    customerCreditId: packageName,
    packageName,
    hasExpiryDate: true,
    expiredAt,
    items: [
      { id: "b", name: "Facial", variantName: "Long", count: 2, ori_count: 5 },
      { id: "c", name: "Scrub", count: 0, ori_count: 1 },
    ],
  });
  const voucher = (name: string, expiredAt: number) =>
    ({
      status: "active",
      count: 1,
      expiredAt,
      voucher: { name, description: "10% off" },
    }) as CustomerVoucher;
  // The payment was made at 10:05, and what ends at 08:00 of that day counts until midnight.
  const credits = [
    credit("Gold", { creditBalance: 200, expiredAt: createdAt + DAY }),
    credit("Spent", { creditBalance: 0 }),
    credit("Lapsed", { creditBalance: 90, expiredAt: createdAt - DAY }),
    bundle("Facials", createdAt - 7500),
    bundle("Old facials", createdAt - DAY),
  ];
  const vouchers = [voucher("Birthday", createdAt + DAY), voucher("Raya", createdAt - DAY)];
  const snapshot = { balanceToDate: 120, creditToDate: 5, activePackages: credits, activeVouchers: vouchers };
  const receipt = {
    ...makeReceipt({ customerMembershipSnapshot: snapshot }, { showCustomerVouchers: true }),
    customer: {
      customerId: "ann",
      balance: -35,
      rewardPts: 7,
      credits: [...credits, { ...bundle("Scalp care", 0), hasExpiryDate: false }] as CustomerCredit[],
      vouchers,
    },
  };
  // Makes one flat row of each entry, its value first and then its lines. A missing value becomes
  // an empty array, which flat() removes.
  const read = (changes: object) =>
    listMembershipEntries(buildReceiptDisplayData({ ...receipt, outputFormat: "thermal", ...changes })).map(
      ({ value, lines = [] }) => [value ?? [], lines].flat(),
    );
  // The snapshot decides, so the customer's own 7 points do not show. The 205.00 are 5.00 of
  // default credit and 200.00 of Gold; Spent is at zero, and Lapsed, Old facials and Raya ended a
  // day before the payment.
  expect(read({})).toEqual([
    ["RM 120.00"],
    ["0 pts"],
    ["RM 205.00", "Default credit: RM 5.00", "Gold: RM 200.00"],
    ["Facials: 2 x Facial (Long)"],
    ["Birthday: 1 x available - 10% off"],
  ]);
  // The customer's records are now measured against the real clock, by which Gold and Birthday
  // have ended. Scalp care has no expiry date, so its expiredAt of 0 is ignored. Moving the
  // payment of makeReceipt into the future would break this.
  expect(read({ latestMembershipData: true })).toEqual([
    ["-RM 35.00"],
    ["7 pts"],
    ["Scalp care: 2 x Facial (Long)"],
  ]);
  // Without a customer the latest data is empty; the snapshot does not step in.
  expect(read({ latestMembershipData: true, customer: undefined })).toEqual([]);
  // Hiding the customer's name hides the membership as well.
  expect(read({ posSettings: { ...receipt.posSettings, showCustomerName: false } })).toEqual([]);
});

// The payment's own choice wins either way, and the setting counts only where the payment says
// nothing.
test.each([
  [undefined, true, "Hi"],
  [undefined, false, undefined],
  [false, true, undefined],
  [true, false, "Hi"],
])(
  "a note that the payment says %s to and the setting %s to prints as %s",
  (displayNote, showNote, printed) => {
    expect(
      buildReceiptDisplayData(makeReceipt({ note: "Hi", displayNote }, { showNote })).formattedNotes,
    ).toBe(printed);
  },
);

// A trace below zero must not print as minus zero. 16.9 - 4.225 is 12.675 on paper and has to
// round up to 12.68, whatever binary arithmetic leaves of it.
test.each([
  [null, "myr", ""],
  [-1e-15, undefined, "RM 0.00"],
  [16.9 - 4.225, "myr", "RM 12.68"],
  [1250, "idr", "IDR 1,250.00"],
  [5, "rm", "RM 5.00"],
])("%s %s reads '%s'", (amount, currency, text) => {
  expect(formatReceiptCurrency(amount, currency, "thermal")).toBe(text);
});

// In the first row the break becomes a new line, the tab a space, and four line ends shrink to
// two. In the third the degree sign turns into " deg", and the control character at the end
// disappears.
test.each([
  [" <b>Hi</b> <BR />  there\t!\n\n\n\nBye ", "china", "Hi\nthere !\n\nBye"],
  ["<p>Wash < 40 C. Back in > 2 weeks<!-- x --></p>", "china", "Wash < 40 C. Back in > 2 weeks"],
  ["“25°C” – €5…\u001b", "china", '"25 degC" - EUR5...'],
  ["Café 美", "china", "Café 美"],
  ["Café", "ascii", "Cafe"],
] as const)("%j is cleaned for a printer in the mode %s", (text, mode, cleaned) => {
  expect(sanitizeThermalText(text, mode)).toBe(cleaned);
});

test("a logo changes its host alone, and keeps its address when there is no other", () => {
  const url = "http://old.example:81/logo.png?v=2";
  // The scheme and path of the new domain are not taken over, only its host name.
  expect(replaceUrlHost({ url, newDomain: "https://new.example/x" })).toBe(
    "http://new.example:81/logo.png?v=2",
  );
  expect(replaceUrlHost({ url, newDomain: "nonsense" })).toBe(url);
});
