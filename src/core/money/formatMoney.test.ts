/*
 * Pins how amounts are rounded and shown, and that a missing one shows as 0 but rounds to NaN.
 */
import { expect, test } from "vitest";
import { formatMoney, formatMoneyValue, getAmount, roundAmount } from "./formatMoney.ts";

// The currency sets the decimals: 0.125 sgd is 12.5 cents and goes up to 13, while -2.5 idr has
// none and goes up to -2. -0.004 rounds to minus zero, which toFixed writes without a sign.
test.each([
  [1.005, "myr", "RM 1.00"],
  [2.675, "myr", "RM 2.68"],
  [-0.125, "myr", "RM -0.12"],
  [-0.004, "myr", "RM 0.00"],
  [0.125, "sgd", "$ 0.13"],
  [1234567.891, "MYR", "RM 1234567.89"],
  [12345.5, "vnd", "₫ 12346"],
  [-2.5, "idr", "Rp -2"],
  [5, "usd", "USD 5.00"],
  [5, undefined, "5.00"],
  [5, "", "5.00"],
  ["12.5", "thb", "฿ 12.50"],
  [undefined, "myr", "RM 0.00"],
  [Number.NaN, "myr", "RM 0.00"],
])("%s in %s shows as %s", (amount, currency, text) => {
  expect(formatMoney(amount, currency)).toBe(text);
});

test("an amount may stand in a record", () => {
  expect(formatMoneyValue({ amount: 10 }, "thb")).toBe("฿ 10.00");
  expect(formatMoneyValue(undefined, "myr")).toBe("RM 0.00");
  expect([getAmount({}), getAmount(null), getAmount(7)]).toEqual([undefined, 0, 7]);
});

test("rounding guesses no amount that is not there", () => {
  expect(roundAmount(undefined, "myr")).toBeNaN();
  expect(roundAmount(2.675)).toBe(2.68);
});
