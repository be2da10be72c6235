import { expect, onTestFinished, test, vi } from "vitest";
import type { CustomerCredit, CustomerVoucher } from "../../../contracts/records/Redeemables.ts";
import { makeReceipt } from "../../testing/receiptTestTools.ts";
import { buildReceiptDisplayData } from "./buildReceiptDisplayData.ts";
import { formatReceiptCurrency } from "./formatReceiptCurrency.ts";
import { listMembershipEntries } from "./receiptRows.ts";
import { replaceUrlHost } from "./replaceUrlHost.ts";
import { sanitizeThermalText } from "./sanitizeThermalText.ts";

const rm = (amount: string) => `RM\u00a0${amount}`;

test("points are a discount from version 3 on, and a way to pay before", () => {
  expect(buildReceiptDisplayData(makeReceipt({ rounding: -0.05 }))).toMatchObject({
    billWideDiscounts: [{ rate: "100.00%", formattedDisplay: `Reward Points    ${rm("10.00")}` }],
    formattedTotalAfterTax: rm("40.00"),
    formattedGrandTotal: rm("39.95"),
    paymentMethods: [{ paymentName: "CASH", formattedAmount: rm("40.00") }],
    formattedCashChange: rm("10.00"),
  });
  expect(buildReceiptDisplayData(makeReceipt({ version: 2, rounding: undefined }))).toMatchObject({
    billWideDiscounts: [],
    formattedTotalAfterTax: rm("50.00"),
    formattedRounding: "",
    paymentMethods: [{ paymentName: "Reward points" }, { paymentName: "CASH" }],
  });
});

test.each([
  ["YYYY-MM-DD", "2026-02-05"],
  ["DD-MM-YYYY", "05-02-2026"],
  ["DD MMM YYYY", "5 Feb 2026"],
] as const)("a device on the day before writes %s in the business's zone", (receiptDateFormat, date) => {
  vi.stubEnv("TZ", "America/Los_Angeles");
  onTestFinished(() => void vi.unstubAllEnvs());
  expect(new Date(1770257100_000).getDate()).toBe(4);
  expect(buildReceiptDisplayData(makeReceipt({}, { receiptDateFormat }))).toMatchObject({
    formattedCreatedDate: date,
    formattedCreatedTime: "10:05 am",
  });
});

test("a bare payment still makes a receipt", () => {
  expect(buildReceiptDisplayData({ payment: { paymentId: "", createdAt: -5, items: [{}] } })).toMatchObject({
    formattedPaymentId: "",
    formattedCreatedDate: "-",
    businessName: "Business Name",
    items: [{ itemName: "Unnamed Item" }],
    paymentMode: "CASH",
    customerName: undefined,
    showMembershipData: false,
  });
});

test("the membership is the payment's own unless the latest is asked for, and leaves out spent credit", () => {
  const credit = (packageName: string, more: Partial<CustomerCredit>) => ({
    packageName,
    originalCreditBalance: 500,
    ...more,
  });
  const activePackages = [
    credit("Gold", { creditBalance: 200 }),
    credit("Spent", { creditBalance: 0 }),
    credit("Lapsed", {
      creditBalance: 90,
      hasExpiryDate: true,
      expiredAt: 1,
      items: [{ id: "a", count: 1, ori_count: 1 }],
    }),
    {
      items: [
        { id: "b", name: "Facial", variantName: "Long", count: 2, ori_count: 5 },
        { id: "c", name: "Scrub", count: 0, ori_count: 1 },
      ],
    },
  ];
  const vouchers = [
    { status: "active", count: 1, voucher: { name: "Birthday", description: "10% off" } },
  ] as CustomerVoucher[];
  const receipt = {
    ...makeReceipt(
      { customerMembershipSnapshot: { balanceToDate: 120, creditToDate: 5, activePackages } },
      { showCustomerVouchers: true },
    ),
    customer: { customerId: "ann", balance: -35, rewardPts: 7, vouchers },
  };
  const read = (changes: object) =>
    listMembershipEntries(buildReceiptDisplayData({ ...receipt, outputFormat: "thermal", ...changes })).map(
      ({ value, lines = [] }) => [value ?? [], lines].flat(),
    );
  expect(read({})).toEqual([
    ["RM 120.00"],
    ["0 pts"],
    ["RM 205.00", "Default credit: RM 5.00", "Gold: RM 200.00"],
    ["Other Redeemable Items: 2 x Facial (Long)"],
  ]);
  expect(read({ latestMembershipData: true })).toEqual([
    ["-RM 35.00"],
    ["7 pts"],
    ["Birthday: 1 x available - 10% off"],
  ]);
  expect(read({ posSettings: { ...receipt.posSettings, showCustomerName: false } })).toEqual([]);
});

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

test.each([
  [null, "myr", ""],
  [-1e-15, undefined, "RM 0.00"],
  [1250, "idr", "IDR 1,250.00"],
  [5, "rm", "RM 5.00"],
])("%s %s reads '%s'", (amount, currency, text) => {
  expect(formatReceiptCurrency(amount, currency, "thermal")).toBe(text);
});

test.each([
  [" <b>Hi</b> <BR />  there\t!\n\n\n\nBye ", "china", "Hi\nthere !\n\nBye"],
  ["“25°C” – €5…\u001b", "china", '"25 degC" - EUR5...'],
  ["Café 美", "china", "Café 美"],
  ["Café", "ascii", "Cafe"],
] as const)("%j is cleaned for a printer in the mode %s", (text, mode, cleaned) => {
  expect(sanitizeThermalText(text, mode)).toBe(cleaned);
});

test("a logo changes its host alone, and keeps its address when there is no other", () => {
  const url = "http://old.example:81/logo.png?v=2";
  expect(replaceUrlHost({ url, newDomain: "https://new.example/x" })).toBe(
    "http://new.example:81/logo.png?v=2",
  );
  expect(replaceUrlHost({ url, newDomain: "nonsense" })).toBe(url);
});
