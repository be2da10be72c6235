/*
 * Expects differing values to end up as lines of the note, below what it already says.
 */
import { expect, test } from "vitest";
import { joinCustomers } from "./joinCustomers.ts";

test("of two differing values of an attribute the second stays in the remarks, and an empty one gives way", () => {
  const allergy = (value: string) => ({ fieldType: "text" as const, label: "Allergy", value });
  const joined = joinCustomers(
    { customerId: "1", note: "Likes tea", customAttributes: { a: allergy("Latex"), b: 1, c: "", d: "Dry" } },
    { customerId: "2", customAttributes: { a: allergy("Nuts"), b: 1_715_097_600, c: "Oily", d: "Dry" } },
    [{ attributeId: "b", label: "Patch test", fieldType: "date" }],
  );
  expect(joined.customAttributes).toEqual({ a: allergy("Latex"), b: 1, c: "Oily", d: "Dry" });
  // 1_715_097_600 is 16:00 UTC on 7 May 2024, which is 00:00 on 8 May in Malaysia.
  expect(joined.note).toBe("Likes tea\nAllergy: Nuts\nPatch test: 2024-05-08");
});
