import { expect, test } from "vitest";
import { findEntryError, NO_ENTRIES } from "./getNewStoredValue.ts";

const subtract = (amount: string) => ({ mode: "math", operation: "subtract", amount }) as const;

test.each([
  ["rewardPts", 12, { value: "-4" }, "AmountBelowZero"],
  ["rewardPts", 12, subtract("13"), "MoreThanThereIs"],
  ["rewardPts", 12, subtract("12"), undefined],
  // It has to be possible to lead a figure that is below 0 already back to where it belongs.
  ["credit", -5, { mode: "math", amount: "3" }, undefined],
  ["balance", 12, { value: "-4" }, undefined],
  ["balance", 12, subtract("13"), undefined],
] as const)("of %s, %i with %j is %s", (field, current, entries, error) => {
  expect(findEntryError({ ...NO_ENTRIES, ...entries }, { field }, current)).toBe(error);
});
