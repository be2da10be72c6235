/*
 * Checks the pure functions on payment mappings, comparing the order of the entries as well as
 * their content.
 */
import { expect, test } from "vitest";
import { addCustomMapping, removeMapping, renameMapping } from "./paymentMapping.ts";

const MAPPING = { CASH: "cash", CARD: "visa", "custom-1": "voucher" } as const;

test.each([
  ["custom-1", "CASH", "voucher", "CASH,voucher CARD,visa"],
  ["CASH", "custom-1", "cash", "custom-1,voucher CARD,visa"],
  ["CARD", "Amex", "amex", "CASH,cash Amex,amex custom-1,voucher"],
  ["CARD", "", "visa", "CASH,cash custom-1,voucher"],
] as const)("%s renamed to %j keeps its place", (oldKey, newKey, code, expected) => {
  expect(Object.entries(renameMapping(MAPPING, oldKey, newKey, code)).join(" ")).toBe(expected);
});

// MAPPING holds custom-1, so the first new row becomes custom-2. Removing custom-1 frees its
// number, and the next row takes it, behind custom-2.
test("a new row takes the first free number, and stands last", () => {
  const mapping = addCustomMapping(removeMapping(addCustomMapping(MAPPING), "custom-1"));
  expect(Object.keys(mapping)).toEqual(["CASH", "CARD", "custom-2", "custom-1"]);
});
