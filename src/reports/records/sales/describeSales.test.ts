/*
 * Checks the tables of the sales reports against amounts worked out by hand, first each alone and
 * then as sections of the PDF. Most tests start from one known day of payments, which
 * extractReportData turns into the same figures that the tables read. The others pass in just the
 * few figures that their rule needs.
 */
import { expect, test } from "vitest";
import { extractReportData } from "../../../payments/records/extractReportData.ts";
import { listKnownDay } from "../../../testing/listKnownDay.ts";
import type { DescribedTable } from "../DescribedTable.ts";
import * as described from "./describeSales.ts";
import { describeSalesPdf } from "./describeSalesPdf.ts";
import type { SalesFigures, SalesWords } from "./SalesFigures.ts";

/**
 * In seconds, as the figures have it; Date.parse gives milliseconds.
 */
const MIDNIGHT = Date.parse("2026-03-04T00:00+08:00") / 1000;
/**
 * The payment of the day before is taken out, so that the figures cover one day.
 */
const { dayBefore: _, ...day } = listKnownDay(MIDNIGHT, { businessId: "b" });
const WORDS: SalesWords = {
  t: (key) => key,
  currency: "myr",
  timeZone: "Asia/Kuala_Lumpur",
  canViewCommissionValues: true,
  // Anybody but "a" stands for a member who has left.
  nameMember: (userId) => (userId === "a" ? "Aina" : undefined),
  namePaymentMethod: (method) => method,
};
/**
 * The figures count from all payments of the day, while the list holds the paid ones.
 */
const KNOWN_DAY: SalesFigures = {
  ...extractReportData(Object.values(day), WORDS.timeZone),
  payments: Object.values(day).filter(({ status }) => status === "PAID"),
  fromDateTime: MIDNIGHT,
  toDateTime: MIDNIGHT + 86_399,
};

/** The amounts of a table, its totals last. */
const readAmounts = ({ rows, totals = [] }: DescribedTable) =>
  [...rows, totals].flatMap((cells) => cells.at(-1) ?? []);

// The tables have to agree with each other: sales of 227.85 and liabilities of 30.00 make the
// collection of 257.85, and so do its methods, 152.85 + 30.00 + 50.00 + 25.00. The liabilities add
// up to their net change: 0 - 20 + 50 - 0 + 30 - 30 = 30.
test.each([
  ["highlights", described.describeHighlights, ["5", "RM 227.85", "RM 257.85", "0"]],
  ["summary", described.describeSummary, ["227.85", "257.85", "15.00", "8.36", "30.00"]],
  ["charges", described.describeCharges, ["8.36", "0.01", "9.50", "9.50"]],
  ["collection", described.describeCollection, ["152.85", "30.00", "50.00", "25.00", "257.85"]],
  [
    "liabilities",
    described.describeLiabilities,
    ["0.00", "-20.00", "50.00", "0.00", "30.00", "-30.00", "30.00"],
  ],
  ["days", described.describeSalesOverTime, ["227.85", "227.85"]],
])("the %s of the known day read as they do by hand", (_name, describe, amounts) => {
  expect(readAmounts(describe(KNOWN_DAY, WORDS))).toEqual(amounts);
});

/**
 * Nothing is redeemed in these entries, since the table of items does not show it.
 */
const entry = (name: string, count: number, totalSales: number) => ({
  name,
  count,
  totalSales,
  redemptionCount: 0,
});

// "Top up" leads with 7 but stays out of the totals: 2 + 5 + 2 = 9 pieces and 900 + 100 + 20 =
// 1020. Cut and Dry both have 2 and keep the order of the record.
test("items stand by their number, and stored value is listed without counting as sales", () => {
  const itemsByCatalogueId = {
    cut: entry("Cut", 2, 900),
    "top-up": entry("Top up", 7, 70),
    wash: entry("Wash", 5, 100),
    dry: entry("Dry", 2, 20),
  };
  expect(described.describeSalesByItem({ itemsByCatalogueId }, WORDS)).toEqual({
    headers: ["Item", "Qty", "Sales (RM)"],
    rows: [
      ["Top up", "7", "70.00"],
      ["Wash", "5", "100.00"],
      ["Cut", "2", "900.00"],
      ["Dry", "2", "20.00"],
    ],
    totals: ["GrossSales (RM)", "9", "1020.00"],
  });
});

// The member with fewer sales comes first in the record, so the rows also show that they are
// sorted by sales.
test("commission shows only to those who may see it, and who has left has no name", () => {
  const work = { totalCommission: 7, totalServiceCommission: 5, totalSalesCommission: 2 };
  const itemsByMember = { gone: { ...work, totalSales: 10 }, a: { ...work, totalSales: 90 } };
  const draw = (canViewCommissionValues: boolean) =>
    described.describeSalesByMember({ itemsByMember }, { ...WORDS, canViewCommissionValues });
  expect(draw(true).rows).toEqual([
    ["Aina", "5.00", "2.00", "7.00", "90.00"],
    ["-", "5.00", "2.00", "7.00", "10.00"],
  ]);
  // Without the right to see commission, its columns are gone from the headers and the totals
  // alike.
  expect(draw(false)).toMatchObject({
    headers: ["Member", "TotalSales (RM)"],
    totals: ["Total (RM)", "100.00"],
  });
});

// The credit change of 4.4e-16 rounds to 0 and becomes the dash. On paper the currency moves from
// the cells to the headers, but not to that of the points.
test("points are no money, and what has not changed is a dash", () => {
  const change = { customerId: "c", customerName: "Mei", rewardsChange: 120, balanceChange: -12.5 };
  const figures = { topCustomerLiabilityChanges: [{ ...change, creditChange: 4.4e-16, totalChange: 132.5 }] };
  expect(described.describeLiabilityChanges(figures, WORDS).rows).toEqual([
    ["Mei", { text: "120", tone: "success" }, { text: "RM -12.50", tone: "danger" }, "-"],
  ]);
  expect(described.printLiabilityChanges(figures, WORDS).headers).toEqual([
    "Customer",
    "RewardPts",
    "Balance (RM)",
    "Credit (RM)",
  ]);
});

test("days without sales have a row, and months are as they come", () => {
  const march: SalesFigures = {
    fromDateTime: Date.parse("2026-03-01T00:00+08:00") / 1000,
    toDateTime: Date.parse("2026-03-31T23:59:59+08:00") / 1000,
    dailySalesAggregation: [{ x: "2026-03-02", y: 5 }],
  };
  const { rows, totals } = described.describeSalesOverTime(march, WORDS);
  // One point yields 31 rows, and the total is still that of the one point.
  expect([rows.length, rows[0], rows[1], rows[30], totals?.[1]]).toEqual([
    31,
    ["2026-03-01", "0.00"],
    ["2026-03-02", "5.00"],
    ["2026-03-31", "0.00"],
    "5.00",
  ]);
  const months: SalesFigures = {
    ...march,
    effectiveGranularity: "monthly",
    dailySalesAggregation: [{ x: "2026-03", y: 5 }],
  };
  // The same window with monthly points is not filled up with days.
  expect(described.describeSalesOverTime(months, WORDS).rows).toEqual([["2026-03", "5.00"]]);
});

/**
 * The key is left out when no widgets are given, so that the default of describeSalesPdf applies.
 */
const print = (figures: SalesFigures, visibleWidgets?: string[]) =>
  describeSalesPdf({
    figures,
    words: WORDS,
    businessName: "",
    branchName: "",
    period: "",
    ...(visibleWidgets && { visibleWidgets }),
  });

test("the PDF has the sections of the board, and payments only where the report lists them", () => {
  const titles = (...options: Parameters<typeof print>) =>
    print(...options).sections.map(({ title }) => title);
  // The order is that of the PDF, not of the board, and "chargesSummary" has no section there.
  expect(titles(KNOWN_DAY, ["paymentList", "SalesHighlights", "chargesSummary"])).toEqual([
    "SalesHighlights",
    "Payments",
  ]);
  // Without a board there are eleven sections, less the two of top customers, whose lists are
  // empty.
  expect(titles(KNOWN_DAY)).toHaveLength(9);
  expect(titles({ ...KNOWN_DAY, isLongPeriod: true }, ["paymentList", "salesSummary"])).toEqual([
    "SalesSummary",
  ]);
});

test("a printed payment fits its columns, and a shortened list says so", () => {
  const payments = [
    {
      ...day.atMidnight,
      paymentId: "b|123456789012345",
      customerName: "Muthusamy Sangeetha",
      paymentModes: ["CASH", "CARD"],
    },
  ];
  // One payment is listed where the figures count 5, hence the note.
  const [section] = print({ ...KNOWN_DAY, payments }, ["paymentList"]).sections;
  expect(section).toMatchObject({
    note: "Latest50Payments",
    table: { rows: [["...6789012345", "Muthusamy Sa...", "2026-03-04", "25.00", "25.00", "MIXED", "PAID"]] },
  });
  // Here all paid payments are listed, so there is nothing to note.
  expect(print(KNOWN_DAY, ["paymentList"]).sections[0]?.note).toBeUndefined();
});
