/*
 * Tables of cases for the way between a number and the text of its field: what may be typed, which
 * number it gives, how a step adds up and what is left of a pasted amount.
 */
import { expect, test } from "vitest";
import { addStep, isNumberText, readNumber, tidyNumberText } from "./numberTexts.ts";

test.each([
  ["", true],
  ["-", true],
  ["-.5", true],
  ["12.", true],
  ["12a", false],
  ["1.2.3", false],
  ["1,2,3", false],
  ["12,50.5", false],
  ["1-", false],
])("%o may be typed on the way to a number: %s", (text, isNumber) => {
  expect(isNumberText(text)).toBe(isNumber);
});

// The limit comes after the rounding and may have more decimals than digits allows, so 108001
// becomes 108000.6. Without decimals, "1.250" is grouped and gives 1250, but no group starts with
// 0, so "0.250" is a quarter and rounds to 0.
test.each([
  ["-", {}, undefined],
  ["-5", { minValue: 0 }, 0],
  ["12.", { maxValue: 10 }, 10],
  ["3.14159", { digits: 2 }, 3.14],
  ["2.999", { digits: 2, maxValue: 2.5 }, 2.5],
  ["108001", { digits: 0, maxValue: 108_000.6 }, 108_000.6],
  ["1.250", { digits: 0 }, 1250],
  ["1,250", { digits: 0 }, 1250],
  ["12.5", { digits: 0 }, 13],
  ["0.250", { digits: 0 }, 0],
])("%o within %o is read as %s", (text, limits, number) => {
  expect(readNumber(text, limits)).toBe(number);
});

// In binary 0.2 and 0.1 give 0.30000000000000004, which is rounded to the one decimal of its
// parts.
test.each([
  [0.2, 0.1, {}, 0.3],
  [2.55, 1, {}, 3.55],
  [0.3, -0.1, {}, 0.2],
  [9.5, 1, { maxValue: 10 }, 10],
  [0, -1, { minValue: 0 }, 0],
])("%s and a step of %s within %o give %s", (number, step, limits, sum) => {
  expect(addStep(number, step, limits)).toBe(sum);
});

test.each([
  ["12,50", 12.5],
  ["-12,5", -12.5],
  [",5", 0.5],
  ["0,250", 0.25],
  ["1250,500", 1250.5],
  ["1.250", 1.25],
  ["1,250", 1250],
  ["1,250,000.50", 1_250_000.5],
  ["1.250,50", 1250.5],
  ["1.250.000", 1_250_000],
  ["１２.５０", 12.5],
  ["－１，２５０。５", -1250.5],
])("%o, typed key by key, loses no key and is %s", (text, number) => {
  // For "12,5" these are "1", "12", "12," and "12,5". Each must pass, or its last key would be
  // refused in the field.
  const onTheWay = [...text].map((_, index) => text.slice(0, index + 1));
  expect(onTheWay.filter((typed) => !isNumberText(typed))).toEqual([]);
  expect(readNumber(text, {})).toBe(number);
});

// A text with an unknown unit, or with blanks that do not part thousands, comes back as it was:
// "88 12" could be two numbers.
test.each([
  ["RM 1 250.00 ", "myr", "1250.00"],
  ["rm95", "myr", "95"],
  ["-$ 1,250.50", "sgd", "-1,250.50"],
  ["1\u00a0250\u00a0000 VND", "vnd", "1250000"],
  ["10 %", undefined, "10"],
  [" ＲＭ１２ ", "myr", "12"],
  ["RM", "myr", "RM"],
  ["RM -", "myr", "RM -"],
  ["USD 50", "myr", "USD 50"],
  ["12a", "myr", "12a"],
  ["88 12", "myr", "88 12"],
  ["88\t120", "myr", "88\t120"],
])("%o, pasted into a field in %s, is %o", (text, currency, number) => {
  expect(tidyNumberText(text, currency)).toBe(number);
});
