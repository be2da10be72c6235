/*
 * Covers percentages, e-mail addresses, blank texts and rich text, mostly by their edge cases.
 */
import { expect, test } from "vitest";
import { formatPercent } from "./formatPercent.ts";
import { formatHtmlString, isHtmlEmpty } from "./htmlTexts.ts";
import { isBlank } from "./isBlank.ts";
import { normalizeEmail } from "./normalizeEmail.ts";

// 123.4 keeps two significant digits and becomes 120; NaN is falsy and takes the default 0.
test.each([
  [12.345, "12%"],
  [0.1234, "0.12%"],
  [123.4, "120%"],
  [0.5, "0.5%"],
  [Number.NaN, "0%"],
])("%d is written as %s", (num, text) => {
  expect(formatPercent({ num })).toBe(text);
});

test("an e-mail has no blanks and no capitals", () => {
  expect(normalizeEmail(" Owner@Example. COM\u00a0")).toBe("owner@example.com");
  expect(normalizeEmail(undefined)).toBe("");
});

// The heart carries an invisible variation selector; that is removed, but the heart itself
// remains.
test.each([
  [" \t\u3000\u200b\u2800\u3164\ufeff", true],
  ["", true],
  ["秀", false],
  ["❤️", false],
])("%j has nothing to read in it: %s", (text, expected) => {
  expect(isBlank(text)).toBe(expected);
});

// "1 < 2" has no closing ">", so nothing in it is taken for a tag and it stays text.
test.each([
  ["<p>&nbsp;</p>", true],
  ["<p>  </p>", true],
  ["<br>", true],
  ['<p><img src="a.png"></p>', false],
  [null, true],
  ["<p>a</p>", false],
  ["1 < 2", false],
])("%s is empty: %s", (html, expected) => {
  expect(isHtmlEmpty(html)).toBe(expected);
});

test("rich text loses its tags", () => {
  expect(formatHtmlString('<p>Bring <b class="x">2</b> towels</p>')).toBe("Bring 2 towels");
});
