/*
 * Checks the two places that put a filter into words: the text of a chip and the names of the
 * operators. Both get a small translator and fixed data, so the expected texts can be written out
 * in full.
 */
import { expect, test } from "vitest";
import { bindTimeZone } from "../../core/time/bindTimeZone.ts";
import type { FilterToken } from "../collection/logic/FilterQuery.ts";
import { describeToken } from "./describeToken.ts";
import type { FilteringInputType } from "./FilteringProperty.ts";
import { getFilterOperatorOptions } from "./getFilterOperatorOptions.ts";

/**
 * Only "Mar" has a translation. Other keys come back unchanged, so the expected texts below hold
 * the keys themselves.
 */
const t = ((key: string) => ({ Mar: "3月" })[key] ?? key) as Parameters<typeof describeToken>[2]["t"];
const filteringOptions = [{ propertyKey: "when", value: "gold", label: "金卡" }];

/** 1 May 00:00 to 31 May 23:59:59 in Bangkok: an hour later the clocks of Kuala Lumpur show June. */
const MAY = '{"start":1714496400,"end":1717174799}';

// The rows cover which source wins. A JSON range ignores its label "old", while "T_1D" uses
// "Today". "gold" takes the name from the options over its kept label, and "lead", which has no
// option, keeps its own. The timestamps 1717174799 and 1717174800 are one second apart on either
// side of midnight in Bangkok, and the second is given as text. Zero is shown, whereas empty text
// reads "-".
test.each<[FilteringInputType, Omit<FilterToken, "propertyKey">, string]>([
  ["date-range", { operator: "=", value: MAY, valueLabel: "old" }, "When 2024-05-01 - 2024-05-31"],
  ["date-range", { operator: "=", value: "T_1D", valueLabel: "Today" }, "When Today"],
  ["date-range", { operator: "=" }, "When -"],
  ["date", { operator: ">=", value: 1717174799 }, "When >= 2024-05-31"],
  ["date-time", { operator: "<", value: "1717174800" }, "When < 2024-06-01"],
  ["date", { operator: "=", value: "soon" }, "When = -"],
  ["select", { operator: "!=", value: "gold", valueLabel: "Gold" }, "When != 金卡"],
  ["select", { operator: "=", value: "lead", valueLabel: "Lead" }, "When = Lead"],
  ["date-months", { operator: ">=", value: "03", valueLabel: "Mar" }, "When >= 3月"],
  ["number", { operator: ">", value: 0 }, "When > 0"],
  ["text", { operator: ":", value: "" }, "When : -"],
])("a %s filter %o reads %s", (inputType, token, text) => {
  const property = { key: "when", propertyLabel: "When", inputType };
  const zone = { timeZone: "Asia/Bangkok", ...bindTimeZone("Asia/Bangkok", 0, "en") };
  expect(describeToken({ propertyKey: "when", ...token }, property, { t, zone, filteringOptions })).toBe(
    text,
  );
});

test("operators are said in words that suit the property, each in its own", () => {
  // Mixes plain and object forms. "~" has no label and drops out, so six operators give five
  // labels for "date-time".
  const operators = ["=", "<", "<=", { operator: ">" }, ">=", "~"];
  const read = (inputType: FilteringInputType) =>
    getFilterOperatorOptions({ inputType, operators, t }).map(({ label }) => label);
  expect(read("date-time")).toEqual([
    "at",
    "earlierThan",
    "earlierThanOrEqual",
    "laterThan",
    "laterThanOrEqual",
  ]);
  expect(read("number").slice(0, 2)).toEqual(["equalTo", "lessThan"]);
  expect(read("select")[0]).toBe("is");
});
