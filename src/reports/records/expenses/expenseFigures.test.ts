/*
 * Checks the helpers behind the expense report on plain values: change between periods, ranking of
 * categories, grouping by day and names of weekdays. Zone and language come in as arguments, so
 * the results do not depend on the machine.
 */
import { expect, test } from "vitest";
import { LANGUAGE } from "../../../core/texts/LANGUAGE.ts";
import { writeShortDate } from "../writeShortDate.ts";
import { formatPeriodChange, groupByDay, listCategorySlices, translateWeekday } from "./expenseFigures.ts";

// 20 more than 100 is +20.0%. Where either side is zero or missing there is no change to show.
test.each([
  [120, 100, "+20.0%"],
  [80, 100, "-20.0%"],
  [100, 100, "+0.0%"],
  [0, 250, undefined],
  [250, 0, undefined],
  [250, undefined, undefined],
])("%s after %s is a change of %s", (current, previous, change) => {
  expect(formatPeriodChange(current, previous)).toBe(change);
});

test("categories are ranked, and each keeps the colour of its place in the answer", () => {
  // Colours follow the order given here, rent, tea, ads, before ranking. The tie at 10 also keeps
  // that order.
  const slices = listCategorySlices({
    rent: { categoryName: "Rent", categoryEmoji: "🏠", amount: 10 },
    tea: { categoryName: "Tea", amount: 30 },
    ads: { categoryName: "Ads", amount: 10 },
  });
  expect(slices.map(({ title, color }) => [title, color])).toEqual([
    ["Tea", "#91cc75"],
    ["🏠 Rent", "#5470c6"],
    ["Ads", "#fac858"],
  ]);
});

test("expenses of one day are one group, whether they are told in seconds or in milliseconds", () => {
  const writeDay = (time: number) => writeShortDate(time, "Asia/Kuala_Lumpur", LANGUAGE.EN);
  const late = Date.parse("2026-03-05T23:59+08:00");
  // b is given in seconds and falls a minute later, on 6 March. c has no date and is placed by its
  // creation time; d has neither and goes under an empty day.
  const groups = groupByDay(
    [
      { expenseId: "a", amount: 1, date: late },
      { expenseId: "b", amount: 1, date: late / 1000 + 60 },
      { expenseId: "c", amount: 1, createdAt: late / 1000 },
      { expenseId: "d", amount: 1 },
    ],
    writeDay,
  );
  expect(groups.map(([day, own]) => [day, own.map(({ expenseId }) => expenseId).join("")])).toEqual([
    ["Mar 5, 2026", "ac"],
    ["Mar 6, 2026", "b"],
    ["", "d"],
  ]);
});

// "Holidays" is no weekday and comes back unchanged in each language.
test("the service's weekdays are read in the person's language", () => {
  const read = (language: LANGUAGE) =>
    ["Sun", "Mon", "Holidays"].map((day) => translateWeekday(day, language));
  expect([LANGUAGE.EN, LANGUAGE.CN, LANGUAGE.MY].map(read)).toEqual([
    ["Sun", "Mon", "Holidays"],
    ["周日", "周一", "Holidays"],
    ["Ahd", "Isn", "Holidays"],
  ]);
});
