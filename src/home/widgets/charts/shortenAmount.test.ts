/*
 * Pins down where amounts switch to K and M, including zero and a negative.
 */
import { expect, test } from "vitest";
import { shortenAmount } from "./shortenAmount.ts";

test("an axis writes thousands and millions short", () => {
  expect([0, 999, 1000, 1500, -1500, 2_000_000].map(shortenAmount)).toEqual([
    "0",
    "999",
    "1K",
    "1.5K",
    "-1.5K",
    "2M",
  ]);
});
