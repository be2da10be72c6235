/*
 * Checks how history entries of both generations are sorted into pills, narrowed to days, ordered
 * and put into words. `old` and `event` build the smallest entries of the older and the newer
 * form, and the tables run them through the functions of the pipeline and the kinds.
 */
import { expect, test } from "vitest";
import type {
  CustomerHistoryEntry,
  CustomerHistoryEntryV1,
  CustomerHistoryEntryV2,
} from "../../../../contracts/records/CustomerHistoryEntry.ts";
import { HISTORY_CATEGORY } from "./HISTORY_CATEGORY.ts";
import { getV1HistoryActionLabel, getV2HistoryEventLabel } from "./historyKinds.ts";
import {
  filterHistoryByCategory,
  filterHistoryByDateRange,
  formatHistoryNumber,
  getHistoryEntryTime,
  sortHistoryNewestFirst,
} from "./historyPipeline.ts";

/**
 * Each name becomes one change; without names the list of changes is empty.
 */
const old = (action: string, ...attrs: string[]): CustomerHistoryEntryV1 => ({
  action,
  changes: attrs.map((attr) => ({ attr })),
});
const event = (...categories: string[]): CustomerHistoryEntryV2 => ({
  version: 2,
  eventId: "",
  eventType: "",
  categories,
});

// "constructor" and "toString" are names that every plain object inherits. They stand here to show
// that a lookup finds only the tables' own keys.
test.each<[string, CustomerHistoryEntry, string[]]>([
  ["points at the till", old("pos-customer-update", "rewardPts"), ["reward-points"]],
  [
    "points and money at the till",
    old("pos-customer-update", "pts", "balance"),
    ["reward-points", "balance", "redeemables"],
  ],
  ["credit at the till", old("pos-customer-update", "credit"), ["credits", "redeemables"]],
  ["something else at the till", old("pos-customer-update", "constructor"), ["redeemables"]],
  ["a balance that was set", old("set-balance", "balance"), ["balance", "redeemables"]],
  ["an unknown action", old("toString"), []],
  ["money in the newer form", event("credit-balance", "profile"), ["balance", "credits", "redeemables"]],
  ["a voucher in the newer form", event("vouchers"), ["vouchers"]],
  // Only the number says that an entry is of the newer form.
  [
    "the newer form by a text",
    { ...old("set-credit"), version: "2" } as unknown as CustomerHistoryEntry,
    ["credits", "redeemables"],
  ],
])("the pills that show %s", (_name, entry, expected) => {
  // Asks every pill about the one entry and keeps the ids of those that show it.
  const shown = HISTORY_CATEGORY.map(({ id }) => id).filter(
    (id) => filterHistoryByCategory([entry], id).length,
  );
  // Both sides are sorted, as the order of pills does not matter here. "all" is added to each row
  // because it shows unknown entries too.
  expect(shown.toSorted()).toEqual(["all", ...expected].toSorted());
});

test("a range is made of whole days on the clock of the business, the newest first", () => {
  const zone = "Asia/Kuala_Lumpur";
  // The time is read at +08:00 and turned from milliseconds into seconds, the unit that entries
  // use.
  const at = (time: string): CustomerHistoryEntryV1 => ({
    action: time,
    updatedAt: Date.parse(`${time}+08:00`) / 1000,
  });
  // The last second of the 4th, the first and last of the 5th, and the first of the 6th, oldest
  // first, so that sorting has to turn them round.
  const entries = [
    "2026-03-04T23:59:59",
    "2026-03-05T00:00:00",
    "2026-03-05T23:59:59",
    "2026-03-06T00:00:00",
  ].map(at);
  const noon = new Date("2026-03-05T12:00:00+08:00");
  const narrow = (start: Date | null, end: Date | null) =>
    sortHistoryNewestFirst(filterHistoryByDateRange(entries, start, end, zone)).map(getHistoryEntryTime);
  const times = entries.map(getHistoryEntryTime);
  // Noon as both start and end still gives the whole 5th, from 00:00:00 to 23:59:59, and neither
  // neighbour.
  expect(narrow(noon, noon)).toEqual([times[2], times[1]]);
  // Without an end, the 6th is in as well.
  expect(narrow(noon, null)).toEqual([times[3], times[2], times[1]]);
  expect(narrow(null, null)).toEqual(times.toReversed());

  const [same, other] = [
    { ...old("a"), updatedAt: 5 },
    { ...old("b"), updatedAt: 5 },
  ];
  // Entries of the same second keep the order they came in.
  expect(sortHistoryNewestFirst([same, other])).toEqual([same, other]);
});

// Numbers are rounded to two places and lose trailing zeros, a text that is no number stays, and a
// missing value reads as 0.
test.each([
  [formatHistoryNumber(10.5), "10.5"],
  [formatHistoryNumber("12.345"), "12.35"],
  [formatHistoryNumber("10.00"), "10"],
  [formatHistoryNumber("gold"), "gold"],
  [formatHistoryNumber(undefined), "0"],
  [getV1HistoryActionLabel("edit-package"), "HistoryEditPackage"],
  [getV1HistoryActionLabel("valueOf"), "HistoryUnknown"],
  [getV2HistoryEventLabel("points-adjust"), "HistoryPointsAdjust"],
  [getV2HistoryEventLabel(""), "HistoryUnknown"],
])("history reads %s", (text, expected) => {
  expect(text).toBe(expected);
});
