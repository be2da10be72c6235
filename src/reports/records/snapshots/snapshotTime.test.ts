/*
 * Checks that both units of createdAt lead to the same date and the same order.
 */
import { expect, test } from "vitest";
import { snapshotTimeToDate, sortByNewest } from "./snapshotTime.ts";

test("a time in seconds and the same in milliseconds are one moment, and a missing one is the oldest", () => {
  const seconds = 1_780_243_199;
  expect(snapshotTimeToDate({ createdAt: seconds })).toEqual(
    snapshotTimeToDate({ createdAt: seconds * 1000 }),
  );
  const make = (snapshotId: string, createdAt?: number) => ({
    snapshotId,
    createdAt,
    businessId: "salon",
    snapshotPurposeId: "customerPackages" as const,
  });
  // The older time is one second earlier, yet its raw number is far larger, so sorting by raw
  // numbers would fail here.
  const listed = [make("none"), make("older", seconds * 1000 - 1000), make("newest", seconds)];
  expect(sortByNewest(listed).map(({ snapshotId }) => snapshotId)).toEqual(["newest", "older", "none"]);
});
