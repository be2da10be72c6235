/*
 * Opens a Friday and the Thursday before it in several ways and checks the periods found, in hours
 * from Friday's midnight.
 */
import { expect, test } from "vitest";
import { dayOf, HOUR, timeOn } from "../seed/localTime.ts";
import { listOpeningHours } from "./listOpeningHours.ts";

const FRIDAY = dayOf(Date.UTC(2026, 6, 17) / 1000);

// Thursday from 20:00 begins at 20 - 24 = -4. Its end at 23:59 is read as midnight, so it joins
// Friday's 00:00 to 12:00 as one period, -4 to 12.
test.each([
  ["until midnight", ["10:00", "00:00"], undefined, [[10, 24]]],
  ["into the night", ["18:00:00", "02:00:00"], undefined, [[18, 26]]],
  ["around the clock", ["06:00", "06:00"], undefined, [[6, 30]]],
  ["the evening before", undefined, ["20:00", "01:30"], [[-4, 1.5]]],
  ["on without a break", ["00:00", "12:00"], ["20:00", "23:59"], [[-4, 12]]],
  ["not at all", ["23:59", "23:59"], ["09:00", "18:00"], []],
])("a day that is open %s", (_, friday, thursday, expected) => {
  const toDay = ([start, end]: string[] = []) => ({ active: true, slots: start ? [{ start, end }] : [] });
  // Weekdays count from Sunday as 0, so 4 is Thursday and 5 Friday.
  const branch = { branchId: "b", name: "B", weeklyOpeningHours: { 4: toDay(thursday), 5: toDay(friday) } };
  const day = { start: timeOn(FRIDAY), end: timeOn(FRIDAY + 1) };
  const hours = listOpeningHours(branch, day, "Asia/Kuala_Lumpur");
  expect(hours.map(({ start, end }) => [(start - day.start) / HOUR, (end - day.start) / HOUR])).toEqual(
    expected,
  );
});
