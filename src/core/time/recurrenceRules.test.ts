/*
 * Follows an event from its rule text to real instants: the rule yields days as wall-clock times
 * in UTC fields, and the combining step gives each day a time in the business's zone. The device's
 * zone is changed through process.env.TZ to show that it has no influence. The library remembers
 * the local zone, so each change of TZ needs a reset after it.
 */
import { resetLocalTimeZone } from "@internationalized/date";
import { afterEach, expect, test } from "vitest";
import { getRecurrenceOccurrences } from "./recurrenceRules.ts";
import { combineOccurrenceWithTime, hasRecurrenceRule, zonedPartsToUtcDate } from "./recurrenceTimes.ts";

const deviceZone = process.env.TZ;
afterEach(() => {
  // Assigning undefined to an environment variable would store the text "undefined", so an unset
  // zone has to be deleted.
  if (deviceZone === undefined) delete process.env.TZ;
  else process.env.TZ = deviceZone;
  resetLocalTimeZone();
});

const DAILY_AT_20 = "DTSTART:20240506T200000Z\nRRULE:FREQ=DAILY;INTERVAL=1";

const at = (day: number, hour = 0) =>
  zonedPartsToUtcDate({ year: 2024, month: 5, day, hour, minute: 0, second: 0 });

// Etc zones carry the opposite sign: Etc/GMT+8 lies eight hours behind UTC, which
// getTimezoneOffset gives as 480.
test.each([
  ["Etc/GMT+8", 480],
  ["Etc/GMT-10", -600],
])("on a device in %s an evening's event stays on its day in the business's zone", (zone, offset) => {
  process.env.TZ = zone;
  resetLocalTimeZone();
  expect(new Date().getTimezoneOffset()).toBe(offset);
  const time = { hour: 20, minute: 0, second: 0, millisecond: 0 };
  // The window runs from midnight on the 6th to midnight on the 8th and so holds two evenings.
  // 20:00 in Kuala Lumpur is 12:00Z.
  const occurrences = getRecurrenceOccurrences(DAILY_AT_20, at(6), at(8));
  const instants = occurrences.map((oc) =>
    combineOccurrenceWithTime({ oc, time, timeZone: "Asia/Kuala_Lumpur" }),
  );
  expect(instants.map((instant) => new Date(instant * 1000).toISOString())).toEqual([
    "2024-05-06T12:00:00.000Z",
    "2024-05-07T12:00:00.000Z",
  ]);
});

test("an event keeps its local time when the clocks change", () => {
  const weekly = "DTSTART:20240324T090000Z\nRRULE:FREQ=WEEKLY;COUNT=2";
  const occurrences = getRecurrenceOccurrences(weekly, new Date(0), at(1));
  // London's clocks go forward on 31 March 2024, so 09:30 is 09:30Z in the first week and 08:30Z
  // in the second. The 999 milliseconds are floored away.
  const time = { hour: 9, minute: 30, second: 0, millisecond: 999 };
  const [before, after] = occurrences.map((oc) =>
    combineOccurrenceWithTime({ oc, time, timeZone: "Europe/London" }),
  );
  expect([before, after]).toEqual([
    Date.parse("2024-03-24T09:30Z") / 1000,
    Date.parse("2024-03-31T08:30Z") / 1000,
  ]);
});

test("the ends of the window count unless the caller leaves them out", () => {
  expect(getRecurrenceOccurrences(DAILY_AT_20, at(6, 20), at(7, 20))).toEqual([at(6, 20), at(7, 20)]);
  expect(getRecurrenceOccurrences(DAILY_AT_20, at(6, 20), at(7, 20), false)).toEqual([]);
});

test("no rule and no sensible rule have no occurrences", () => {
  // The comparison is exact, so "None" passes as a rule here and is left for the parser to refuse.
  expect(["none", "NONE", "", null, "None", DAILY_AT_20].map(hasRecurrenceRule)).toEqual([
    false,
    false,
    false,
    false,
    true,
    true,
  ]);
  // Texts in proper rule form that still must give an empty list: 30 February never comes, for
  // instance, and a single day has no second occurrence to pick.
  const endless = [
    "FREQ=SECONDLY",
    "FREQ=YEARLY;BYMINUTE=0,30",
    "FREQ=DAILY;INTERVAL=-1",
    "FREQ=YEARLY;BYMONTH=2;BYMONTHDAY=30",
    "FREQ=DAILY;BYSETPOS=2",
  ].map((rule) => `DTSTART:20240506T200000Z\nRRULE:${rule}`);
  for (const rule of ["none", undefined, "every day", "DTSTART:tomorrow\nRRULE:FREQ=DAILY", ...endless]) {
    expect(getRecurrenceOccurrences(rule, at(6), at(8))).toEqual([]);
  }
});
