/*
 * Feeds payments through extractReportData and compares the report with figures worked out by
 * hand. The known day covers the totals and the split into days, while payments built with paid
 * cover items, members and customers. The last test writes the debug CSV directly, then checks
 * that the report's own export produces the same text.
 */
import { expect, test, vi } from "vitest";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { shareOrDownloadFile } from "../../core/device/shareOrDownloadFile.ts";
import { listKnownDay } from "../../testing/listKnownDay.ts";
import { computePaymentBreakdown } from "./computePaymentBreakdown.ts";
import { writePaymentDebugCsv } from "./exportPaymentDebugCsv.ts";
import { extractPaymentItemBreakdown } from "./extractPaymentItemBreakdown.ts";
import { extractReportData } from "./extractReportData.ts";

// Vitest lifts this above the imports, so the export gets the mock. No file leaves the test, and
// the last test can read what was passed in.
vi.mock("../../core/device/shareOrDownloadFile.ts", () => ({ shareOrDownloadFile: vi.fn() }));

/**
 * dayBefore is kept apart so that it does not enter the totals of the known day. It joins in just
 * for the split into days.
 */
const { dayBefore, ...day } = listKnownDay(Date.parse("2026-03-04T00:00+08:00") / 1000, { businessId: "b" });
/**
 * Sums of decimal fractions drift in floating point, so they are compared to six places.
 */
const about = (amount: number) => expect.closeTo(amount, 6);
/**
 * Version 5 takes the newer branch of computePaymentBreakdown. The given fields come last and can
 * replace these defaults.
 */
const paid = (fields: Partial<Payment>): Payment => ({
  paymentId: "b|1",
  version: 5,
  status: "PAID",
  ...fields,
});

test("the known day adds up as it does by hand", () => {
  // The leading null must be skipped. The figures also confirm each other: sales of 227.85 plus
  // liability of 30 give the collection of 257.85, and so do the methods, 277.85 in sum, less the
  // 20 paid from PROFILE_BALANCE. No time zone is passed, and the daily list stays empty.
  expect(extractReportData([null, ...Object.values(day)])).toMatchObject({
    noOfPayments: 5,
    grossSales: about(227.85),
    grossSalesWithoutDiscounts: about(242.85),
    totalCollection: about(257.85),
    grossLiability: 30,
    totalDiscountAmount: 15,
    totalRewardPtsDiscount: 10,
    totalTaxAmount: 8.36,
    totalDeposit: 30,
    totalDepositUsed: 30,
    totalCredit: 50,
    totalRounding: about(0.01),
    totalOtherCharges: 9.5,
    otherChargesByName: { "Service charge": { totalAmount: 9.5, count: 1 } },
    itemsByPaymentMethod: { CASH: 152.85, CARD: 50, BANK_TRANSFER: 30, E_WALLET: 25, PROFILE_BALANCE: 20 },
    itemsByCatalogueType: {
      Service: { count: 2, totalSales: about(199.98) },
      TopupCredit: { count: 1, totalSales: 0 },
      Product: { totalSales: 25 },
    },
    dailySalesAggregation: [],
  });
});

test.each([
  ["Asia/Kuala_Lumpur", { "2026-03-03": 40, "2026-03-04": about(257.85) }],
  ["America/Los_Angeles", { "2026-03-03": about(297.85) }],
])("days are those of %s", (zone, days) => {
  // Midnight in Kuala Lumpur is still the morning of the day before in Los Angeles, so there both
  // days fall together: 40 + 257.85 = 297.85. The payment without createdAt must add no day.
  const { dailyCollectionAggregation } = extractReportData(
    [...Object.values(day), dayBefore, paid({})],
    zone,
  );
  expect(dailyCollectionAggregation).toEqual(Object.entries(days).map(([x, y]) => ({ x, y })));
});

test("items count by variant, redemptions bring no sales, and sales follow the sales commission", () => {
  const colour = { id: "colour", variantId: "long", name: "Colour", quantity: 1, totalExcludingTax: 100 };
  const commission = {
    sales: { membersComms: { a: 30, b: 10 } },
    services: { membersComms: { c: 5, a: null } },
  };
  // Counted twice below, so the expected figures are double those of one sale. The second item is
  // a redemption, and the third has neither a quantity nor a name.
  const sale = paid({
    items: [
      { ...colour, commission },
      { ...colour, quantity: 3, purposeId: "package" },
      { id: "credit-500", purposeId: "top-up", totalExcludingTax: 500 },
    ],
    payments: [
      { id: "1", type: "DEPOSIT", paymentMethod: "CARD", total: 30 },
      { id: "2", type: "PARTIAL", total: 570 },
    ],
  });
  const { itemsByCatalogueId, itemsByMember, itemsByPaymentMethod } = extractReportData([sale, sale]);
  // Count is (1 + 3) × 2 = 8, while the redeemed lines add nothing to the sales of 200. The top-up
  // is filed under its purpose and not under credit-500.
  expect(itemsByCatalogueId).toEqual({
    "colour##long": { name: "Colour (-)", count: 8, totalSales: 200, redemptionCount: 2 },
    "top-up": { count: 0, totalSales: 0, redemptionCount: 0 },
  });
  // Per sale, a gets 100 × 30 / 40 = 75 and b gets 25. The null service commission of a counts as
  // 0, and c, with service commission alone, is given no sales.
  expect(itemsByMember).toMatchObject({
    a: { totalSales: 150, totalCommission: 60 },
    b: { totalSales: 50, totalSalesCommission: 20 },
    c: { totalSales: 0, totalCommission: 10, totalServiceCommission: 10 },
  });
  // The DEPOSIT line is left out, and the other, without a method, gives 570 × 2 under Unknown.
  expect(itemsByPaymentMethod).toEqual({ Unknown: 1140 });
  expect(extractPaymentItemBreakdown({ ...sale, paymentLocation: "ONLINE" }).itemsByMember).toEqual({});
});

test("the ten best customers come by what they paid, and by how far their stored value moved", () => {
  // Eleven customers for ten places. Later payments lift guest 10 to 11 and lower guest 0 to 6, so
  // guest 10 leads and guest 0 drops out.
  const sales = Array.from({ length: 11 }, (_, place) =>
    paid({ customerId: `guest-${place}-of-11`, totalIncludingTax: 10 }),
  );
  // Values may be strings, a missing oldValue counts as 0, and the stock change must be ignored.
  // The total adds sizes without their signs: 6 + 5 = 11.
  const resourceChanges: Payment["resourceChanges"] = [
    { resourceCategory: "customerRewardPts", oldValue: "10", newValue: "4" },
    { resourceCategory: "customerBalance", newValue: 5 },
    { resourceCategory: "productStockCount", oldValue: 9, newValue: 1 },
  ];
  const again = paid({
    customerId: "guest-10-of-11",
    customerName: "Lina",
    totalIncludingTax: 1,
    resourceChanges,
  });
  const paidBack = paid({ customerId: "guest-0-of-11", totalIncludingTax: -4 });
  const free = paid({ customerId: "free", resourceChanges: [] });
  const report = extractReportData([...sales, again, paidBack, free]);
  // Lina's name comes from her second payment, as her first has none. Customers without a name are
  // shown by the first eight characters of their id.
  expect(report.topSpendingCustomers.map(({ customerName }) => customerName)).toEqual([
    "Lina",
    ...Array.from({ length: 9 }, (_, place) => `Customer guest-${place + 1}-`),
  ]);
  // Customers whose payments carry no resourceChanges are absent, whereas an empty list is enough
  // to appear with 0.
  expect(report.topCustomerLiabilityChanges).toMatchObject([
    { customerName: "Lina", rewardsChange: -6, balanceChange: 5, totalChange: 11 },
    { customerId: "free", totalChange: 0 },
  ]);
});

test("the check file spells out each payment's rule, and runs no name as a formula", async () => {
  const balance = { id: "1", paymentMethod: "PROFILE_BALANCE", total: 30 };
  const sale = paid({ customerName: '=SUM("A")', totalIncludingTax: 100, payments: [balance] });
  const rows = [sale, day.topUp, day.deposit].map((payment) => ({
    payment,
    stats: computePaymentBreakdown(payment),
  }));
  const text = writePaymentDebugCsv(rows);
  const [header = "", ...lines] = text.split("\n");
  // Cutting the outer quotes and splitting at "," works as no cell here contains that sequence.
  // Doubled quotes inside a cell stay doubled.
  const [first, topUp, deposit] = lines.map((line) => line.slice(1, -1).split('","'));
  expect([header.split(",").length, first?.length, first?.[1], first?.[6]]).toEqual([
    34,
    34,
    `'=SUM(""A"")`,
    "",
  ]);
  // Index 31 is where the three explaining columns begin.
  expect(first?.slice(31)).toEqual([
    "IN-STORE GENERAL",
    "0.00 (topup) - 30.00 (balance) - 0.00 (credit) - 0.00 (deposit) - 0.00 (partial) = -30.00",
    "100.00 - 30.00 (balance) - 0.00 (credit) - 0.00 (deposit) - 0.00 (partial) = 70.00",
  ]);
  // These cells are Has Topup Items and Has Credit Topup Items: a credit top-up must not count as
  // a plain one.
  expect(topUp?.slice(29, 31)).toEqual(["NO", "YES"]);
  expect(deposit?.slice(31)).toEqual([
    "DEPOSIT PURPOSE",
    "30.00 - 0.00 (balance) - 0.00 (credit) = 30.00",
    "30.00 (totalIncludingTax)",
  ]);

  // The third argument turns the export on. The voided payment must be missing from the file,
  // since the text is compared with that of the other three.
  extractReportData([sale, day.voided, day.topUp, day.deposit], undefined, true);
  // The report does not wait for the export, so the test polls until the mock has been called.
  const [file] = await vi.waitUntil(() => vi.mocked(shareOrDownloadFile).mock.lastCall);
  expect(file).toMatchObject({ fileName: expect.stringMatching(/^payment-debug-[\d-]{10}T[\d-]{8}\.csv$/) });
  expect(await file.blob.text()).toBe(text);
});
