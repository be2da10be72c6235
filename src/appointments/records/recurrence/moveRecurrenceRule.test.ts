/*
 * Moves one day of a repeating event to another date and checks what becomes of its rule. Small
 * helpers turn local times into timestamps and call moveRecurrenceRule. The result is compared as
 * text where the exact parts matter, and as expanded days where the dates do. Some rules move
 * along with the date, others keep their weekdays and only begin elsewhere. Rule text carries
 * local time under a Z, so 10:30 in Kuala Lumpur is expected as T103000Z and not as 02:30.
 */
import { expect, test } from "vitest";
import { getRecurrenceOccurrences } from "../../../core/time/recurrenceRules.ts";
import { moveRecurrenceRule } from "./moveRecurrenceRule.ts";

const at = (clock: string) => Date.parse(`${clock}+08:00`) / 1000;
const move = (rule: string, from: string, to: string) =>
  moveRecurrenceRule(rule, at(from), at(to), "Asia/Kuala_Lumpur");
const DAY_MS = 86_400_000;

test.each([
  ["a week's day", "WEEKLY;BYDAY=WE;INTERVAL=1", "2026-06-17", "2026-06-19", "WEEKLY;BYDAY=FR;INTERVAL=1"],
  ["back into the week before", "WEEKLY;BYDAY=WE", "2026-06-17", "2026-06-14", "WEEKLY;BYDAY=SU"],
  [
    "a month's day",
    "MONTHLY;BYMONTHDAY=3;INTERVAL=1",
    "2026-07-03",
    "2026-07-05",
    "MONTHLY;BYMONTHDAY=5;INTERVAL=1",
  ],
  ["a month's third Wednesday", "MONTHLY;BYDAY=+3WE", "2026-07-15", "2026-07-17", "MONTHLY;BYDAY=+3FR"],
  [
    "a year's day",
    "YEARLY;BYMONTH=6;BYMONTHDAY=30",
    "2027-06-30",
    "2027-07-01",
    "YEARLY;BYMONTH=7;BYMONTHDAY=1",
  ],
  ["its end", "WEEKLY;UNTIL=20260624T235959Z", "2026-06-17", "2026-06-19", "WEEKLY;UNTIL=20260626T235959Z"],
])("%s goes along with the date", (_, rule, from, to, moved) => {
  // The series begins on 3 June and moves by as many days as the open one: 17 to 19 June makes it
  // 5 June.
  const start = new Date(Date.parse("2026-06-03") + Date.parse(to) - Date.parse(from));
  expect(move(`DTSTART:20260603T090000Z\nRRULE:FREQ=${rule}`, `${from}T09:00`, `${to}T10:30`)).toBe(
    `DTSTART:${start.toISOString().slice(0, 10).replaceAll("-", "")}T103000Z\nRRULE:FREQ=${moved}`,
  );
});

// Five days on, Monday and Wednesday become Saturday and Monday. They stay in one week because
// WKST moves to SA as well; with weeks from Monday they would be torn apart.
test.each([
  ["two days", "20260601", "MO,WE", 2],
  ["two days", "20260601", "MO,WE", 5],
  ["two days", "20260601", "MO,WE", -3],
  // Built on a Wednesday, its first day is the Monday of the second week after.
  ["Monday", "20260603", "MO", -1],
  ["Monday", "20260603", "MO", 6],
])("every second week's %s from %s (%s) move by %i days, and none falls out", (_, start, weekdays, days) => {
  const rule = `DTSTART:${start}T090000Z\nRRULE:FREQ=WEEKLY;INTERVAL=2;BYDAY=${weekdays};COUNT=6`;
  const moved = move(
    rule,
    "2026-06-15T09:00",
    new Date(Date.parse("2026-06-15T09:00Z") + days * DAY_MS).toISOString().slice(0, 16),
  );
  const list = (text: string) =>
    getRecurrenceOccurrences(text, new Date(0), new Date("2027-01-01")).map(Number);
  expect(list(moved)).toEqual(list(rule).map((day) => day + days * DAY_MS));
});

test.each([
  ["begins on the new date, on the days that were ticked", "20260617", "MO", "2026-06-17", "2026-06-18"],
  ["is usable again once its mistyped year is corrected", "19260617", "MO", "1926-06-17", "2026-06-18"],
])("a rule that was built beside its weekdays %s", (_, start, weekdays, from, to) => {
  const write = (day: string) => `DTSTART:${day}T090000Z\nRRULE:FREQ=WEEKLY;BYDAY=${weekdays};COUNT=6`;
  expect(move(write(start), `${from}T09:00`, `${to}T09:00`)).toBe(write("20260618"));
});

// The end moves by the whole weeks between the first matching days. For MO,FR these are Friday, 15
// January, and then Monday, 18 January: three days, rounded up to one week, so the 31st becomes 7
// February.
test.each([
  ["FR", "2027-02-10", "20270228", ["02-12", "02-19", "02-26"]],
  ["FR", "2027-01-14", "20270131", ["01-15", "01-22", "01-29"]],
  ["MO,FR", "2027-01-16", "20270207", ["01-18", "01-22", "01-25", "01-29", "02-01", "02-05"]],
])(
  "a series on %s from Wednesday, 13 January to the 31st keeps its days when it begins on %s",
  (weekdays, to, end, days) => {
    const rule = `DTSTART:20270113T090000Z\nRRULE:FREQ=WEEKLY;UNTIL=20270131T235959Z;BYDAY=${weekdays}`;
    const moved = move(rule, "2027-01-13T09:00", `${to}T21:00`);
    expect(moved).toContain(`UNTIL=${end}T235959Z`);
    const found = getRecurrenceOccurrences(moved, new Date(0), new Date("2028-01-01"));
    expect(found.map((day) => day.toISOString().slice(5, 10))).toEqual(days);
  },
);

test("several weekdays that were ticked for a new event stay when its date is corrected", () => {
  const [wednesday, monday] = ["20261230T090000Z", "20270104T100000Z"].map(
    (start) => `DTSTART:${start}\nRRULE:FREQ=WEEKLY;BYDAY=MO,TU,WE,TH,FR`,
  );
  const [from, to] = [at("2026-12-30T09:00"), at("2027-01-04T10:00")];
  // Without the last argument the weekdays themselves would move by five days, since Wednesday is
  // one of them.
  expect(moveRecurrenceRule(String(wednesday), from, to, "Asia/Kuala_Lumpur", true)).toBe(monday);
});

// Whole weeks decide the shift. Where weeks begin on Sunday, Wednesday is day 3: four days on make
// 7, which is one week, and three days back make 0, which is none.
test.each([
  ["Monday", "WEEKLY;BYDAY=MO", "20270104", "2027-01-27", "20270111"],
  ["Monday and Thursday", "WEEKLY;BYDAY=MO,TH", "20270104", "2027-01-21", "20270104"],
  ["second Sunday", "WEEKLY;INTERVAL=2;BYDAY=SU;WKST=SU", "20270103", "2027-01-17", "20270103"],
  ["second Sunday", "WEEKLY;INTERVAL=2;BYDAY=SU;WKST=SU", "20270103", "2027-01-24", "20270110"],
])("every %s keeps its earlier days when Wednesday, 20 January, was taken out and moves", (_, ...parts) => {
  const [rule, begin, to, moved] = parts;
  const write = (first: string) => `DTSTART:${first}T130000Z\nRRULE:FREQ=${rule}`;
  expect(move(write(begin), "2027-01-20T13:00", `${to}T13:00`)).toBe(write(moved));
});

test("no rule, and one that cannot be read, stays as it is", () => {
  // Neither text has a DTSTART to replace, so both come back unchanged.
  expect(
    ["none", "every so often"].map((rule) => move(rule, "2026-06-17T09:00", "2026-06-19T09:00")),
  ).toEqual(["none", "every so often"]);
});
