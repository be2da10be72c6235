/*
 * Checks that a shop closure period survives the way from stored day parts to calendar dates and
 * back, and that an incomplete one passes unchanged.
 */
import { CalendarDate } from "@internationalized/date";
import { expect, test } from "vitest";
import { normaliseShopClosureDate, toStoredClosureDate } from "./normaliseShopClosureDate.ts";

const start = { year: 2025, month: 3, day: 1 };

test("a whole closure period is read as calendar dates and stored as it was; half a one is left alone", () => {
  const stored = { version: 2, shopClosureDate: { start, end: { ...start, day: 4 } } };
  const read = normaliseShopClosureDate(stored);
  expect(read.shopClosureDate).toEqual({
    start: new CalendarDate(2025, 3, 1),
    end: new CalendarDate(2025, 3, 4),
  });
  // Going through JSON compares plain data, as it would be sent, with the version still beside the
  // period.
  expect(JSON.parse(JSON.stringify(toStoredClosureDate(read)))).toEqual(stored);

  // The end has no day, so the complete start is not converted either.
  const half = { shopClosureDate: { start, end: { year: 2025, month: 3 } } };
  expect(toStoredClosureDate(normaliseShopClosureDate(half))).toEqual(half);
});
