/*
 * Checks the sign-up and visit counts against small hand-made records, without hooks or requests.
 * The visit tests run `countVisits` first and hand its figures to `summariseVisits`, the same
 * order that the code needs. Blocks are given in UTC and expected in Kuala Lumpur, eight hours
 * later.
 */
import { expect, test } from "vitest";
import { countSignUps } from "./signupFigures.ts";
import { countVisits, summariseVisits } from "./visitFigures.ts";

const KL = "Asia/Kuala_Lumpur";

// In 2026 those born in 1990 are 36, and 3 + 2 makes 5. Born in 2017 is 9 and in 1935 is 91, both
// outside the 81 ages from 10 to 90; "none" matches no year.
test("sign-ups are added up over all records, by age, gender and the names of the tags", () => {
  const figures = countSignUps(
    [
      { birthYearCount: { 1990: 3, 2017: 1 }, genderCount: { female: 2 }, tagsCount: { vip: 1, gone: 2 } },
      { birthYearCount: { 1990: 2, 1935: 1, none: 4 }, genderCount: { other: 1, female: 1 } },
      {},
    ],
    { thisYear: 2026, nameTag: (id) => (id === "vip" ? "VIP" : "Not Defined") },
  );
  expect(figures.ageAggregationArray).toHaveLength(81);
  expect(figures.ageAggregationArray.filter(({ y }) => y > 0)).toEqual([{ x: "36", y: 5 }]);
  expect(figures.genderAggregationArray).toEqual([
    { x: "female", y: 3 },
    { x: "other", y: 1 },
  ]);
  expect(figures.tagsAggregationArray).toEqual([
    { x: "VIP", y: 1 },
    { x: "Not Defined", y: 2 },
  ]);
});

const VISITS = [
  { "date#hourBlock": "2026-03-01#2", customerIds: ["a", "b"] },
  { "date#hourBlock": "2026-03-02#2", customerIds: ["a"] },
  { "date#hourBlock": "2026-04-01#16", customerIds: ["c"] },
];

// Block 2 becomes hour 10 and block 16 becomes hour 0 of the next day. Customer a came twice, b
// and c once, so the summary gives 1 × 2 + 2 × 1 = 4 visits.
test("visits stand in the months and hours of the business", () => {
  const figures = countVisits(VISITS, [], KL);
  expect(figures).toMatchObject({
    monthlyVisitAggregation: [
      { x: "2026-03", y: 3 },
      { x: "2026-04", y: 1 },
    ],
    monthlyUniqueCustomersAggregation: [
      { x: "2026-03", y: 2 },
      { x: "2026-04", y: 1 },
    ],
    avgHourlyVisitAggregation: [
      { x: "0", y: 1 },
      { x: "10", y: 3 },
    ],
    recurringVisitAggregation: [
      { x: "1", y: 2 },
      { x: "2", y: 1 },
    ],
  });
  expect(summariseVisits(figures)).toEqual({
    totalVisits: 4,
    uniqueCustomers: 3,
    totalRewardPoints: 0,
    totalBalance: 0,
  });
  // Half past midnight on 1 April in Kuala Lumpur.
  const late = [{ "date#hourBlock": "2026-03-31#16", customerIds: ["a"] }];
  expect(countVisits(late, [], KL).monthlyVisitAggregation).toEqual([{ x: "2026-04", y: 1 }]);
});

// The visit without a block belongs to no month, but it is a's third: 3 + 1 + 1 = 5.
test("without a zone there are no hours, and without a block a visit still counts", () => {
  const figures = countVisits([...VISITS, { customerIds: ["a"] }], [], undefined);
  expect(figures.avgHourlyVisitAggregation).toEqual([]);
  expect(figures.monthlyVisitAggregation).toHaveLength(2);
  expect(summariseVisits(figures)).toMatchObject({ totalVisits: 5, uniqueCustomers: 3 });
});

// The last day has no points, which reads as 0; the 900 of the day before is not carried over.
test("the highlights take what customers held on the last day", () => {
  const holdings = [
    { date: "2026-03-01", totalRewardPointsBalance: 900, totalBalance: 80 },
    { date: "2026-03-02", totalBalance: 12.5 },
  ];
  expect(summariseVisits(countVisits([], holdings, KL))).toMatchObject({
    totalRewardPoints: 0,
    totalBalance: 12.5,
  });
});
