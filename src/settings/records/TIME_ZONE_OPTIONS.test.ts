/*
 * Guards the list of time zones against lost names and against names that the runtime's Intl does
 * not know.
 */
import { expect, test } from "vitest";
import { DEFAULT_TIME_ZONE } from "../../core/time/DEFAULT_TIME_ZONE.ts";
import { TIME_ZONE_OPTIONS } from "./TIME_ZONE_OPTIONS.ts";

test("every zone on offer is one that dates can be written in", () => {
  const zones = TIME_ZONE_OPTIONS.map(({ value }) => value);
  // Counts distinct names, so a name listed twice does not raise the number. Adding or removing a
  // zone means changing 288 as well.
  expect(new Set(zones).size).toBe(288);
  // Old and new names of one place are both required, such as Asia/Saigon and Asia/Ho_Chi_Minh.
  expect(zones).toEqual(
    expect.arrayContaining([DEFAULT_TIME_ZONE, "Asia/Saigon", "Asia/Ho_Chi_Minh", "GMT+0", "W-SU"]),
  );
  // Intl throws a RangeError for a zone it does not know, so a misspelt name fails here.
  for (const timeZone of zones) expect(() => new Intl.DateTimeFormat("en", { timeZone })).not.toThrow();
});
