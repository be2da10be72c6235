/*
 * Pins down how ties round and when a fallback steps in. Ties go towards positive infinity, so
 * -2.5 gives -2, and a fallback comes back unrounded, as 7.777 shows.
 */
import { expect, test } from "vitest";
import { numberOr, roundedIntegerOr0, roundedNumberOr, roundTo2 } from "./numbers.ts";

test.each([
  [roundTo2(1.005), 1],
  [roundTo2(0.125), 0.13],
  [roundTo2(-0.125), -0.12],
  [numberOr("abc", 5), 5],
  [numberOr(null), 0],
  [numberOr("12.5"), 12.5],
  [roundedNumberOr(Number.POSITIVE_INFINITY, 7.777), 7.777],
  [roundedNumberOr("3.456"), 3.46],
  [roundedNumberOr(undefined), 0],
  [roundedIntegerOr0(-2.5), -2],
  [roundedIntegerOr0(Number.NaN), 0],
])("rounded or replaced, %d is %d", (given, expected) => {
  expect(given).toBe(expected);
});
