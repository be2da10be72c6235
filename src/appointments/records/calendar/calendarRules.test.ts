/*
 * Checks the calendar's calculations without drawing anything, from the range that is fetched to
 * the text on a tile. Small helpers turn clock times into bookings in one fixed zone, and results
 * are reduced to ids or short strings so that a whole layout can be compared at once. Many
 * expected values are plain arithmetic on a grid of 100 px per hour. One test changes the zone of
 * the process and has to restore it for those that follow.
 */
import { parseDate, parseZonedDateTime } from "@internationalized/date";
import { describe, expect, test, vi } from "vitest";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import type { FilterToken } from "../../../design-system/collection/logic/FilterQuery.ts";
import { getEventColors } from "../getEventColors.ts";
import { fitMonthCell, listMonthDates, listSlots, sortIntoDays, splitByMember } from "./calendarDays.ts";
import { applyCalendarFilters } from "./calendarFilters.ts";
import {
  calculateCalendarDisplaySettings,
  DEFAULT_CALENDAR_SETTINGS,
  GRID_HEIGHT_STEPS,
  getBranchOpeningHoursRange,
  snapToStep,
} from "./calendarSettings.ts";
import { buildEventTileProps } from "./eventTiles.ts";
import { expandRecurringEvent } from "./expandRecurringEvent.ts";
import { coordinateToTimestamp, getTileHeight, getTileTop, snapDrag } from "./gridGeometry.ts";
import { layoutDayEvents } from "./layoutDayEvents.ts";
import { getMonthFetchRange } from "./visibleDates.ts";

const timeZone = "Asia/Kuala_Lumpur";
/**
 * Seconds, not milliseconds. The written offset holds because the zone stays at +08:00 on the
 * dates used here. "24:00" is valid too and means midnight at the start of the next day.
 */
const at = (clock: string, date = "2025-06-10") => Date.parse(`${date}T${clock}+08:00`) / 1000;
/**
 * The period doubles as the id, which keeps expectations readable. Fields in more come last and
 * may replace any of these.
 */
const book = (period: string, more: Partial<Booking> = {}): Booking => {
  const [start = "", end = ""] = period.split("-");
  return { bookingId: period, startTime: at(start), endTime: at(end), ...more };
};
const ids = (bookings: readonly Booking[]) => bookings.map(({ bookingId }) => bookingId);

describe("a month's bookings", () => {
  // The 29th goes in, yet visibleMonth below is the 1st: the range follows the month, not the
  // chosen day.
  const june = getMonthFetchRange(parseZonedDateTime(`2025-06-29T00:00[${timeZone}]`), timeZone);
  const expand = (rrule: string, period = "17:00-18:00") =>
    expandRecurringEvent({ ...june, timeZone, recurringEvent: book(period, { rrule }) });

  test("are fetched for its whole weeks and six days on each side", () => {
    // June 2025 starts on a Sunday and its last week ends on Saturday 5 July. Six days more on
    // each side reach from 26 May 00:00 to 11 July 23:59:59 in the zone.
    expect(june).toEqual({
      visibleMonth: at("00:00", "2025-06-01"),
      fromDateTime: 1748188800,
      toDateTime: 1752249599,
    });
  });

  // One zone lies far behind the business's and one ahead of it, so a calculation in the device's
  // own time would slip to another hour or day.
  test.for(["America/Los_Angeles", "Pacific/Kiritimati"])(
    "repeat on the same days on a device in %s",
    (zone, { onTestFinished }) => {
      vi.stubEnv("TZ", zone);
      // Registered before the expectations, so the zone is restored even when one of them fails.
      onTestFinished(() => void vi.unstubAllEnvs());
      const mondays = expand("DTSTART:20250106T170000Z\nRRULE:FREQ=WEEKLY;BYDAY=MO");
      // The Mondays are 26 May, 2, 9, 16, 23 and 30 June, and 7 July. The first starts at 17:00 on
      // the business's clock, although the rule writes its time with a Z.
      expect(mondays).toHaveLength(7);
      expect(mondays[0]).toMatchObject({
        startTime: 1748250000,
        endTime: 1748253600,
        displayId: "1748250000",
      });
    },
  );

  test("repeat until the window's last evening, and still end at midnight", () => {
    // The occurrence of 11 July starts within the window and ends after it, so the start alone
    // decides whether it is listed.
    const last = expand("DTSTART:20250106T230000Z\nRRULE:FREQ=DAILY", "23:00-24:00").at(-1);
    expect(last).toMatchObject({ startTime: at("23:00", "2025-07-11"), endTime: at("00:00", "2025-07-12") });
    expect(expand("every now and then")).toEqual([]);
  });
});

// Each pair holds the periods and the expected "id column/columns". Touching bookings do not
// overlap, so each gets the full width. In the last case 10:30 reuses column 0, free since 10:00,
// and 12:00 begins a new group with a single column.
test.for([
  [
    ["09:00-10:00", "10:00-11:00", "09:00-12:00"],
    ["09:00-12:00 0/2", "09:00-10:00 1/2", "10:00-11:00 1/2"],
  ],
  [
    ["10:00-11:00", "11:00-12:00"],
    ["10:00-11:00 0/1", "11:00-12:00 0/1"],
  ],
  [
    ["09:00-10:00", "09:30-11:00", "10:30-12:00", "12:00-13:00"],
    ["09:00-10:00 0/2", "09:30-11:00 1/2", "10:30-12:00 0/2", "12:00-13:00 0/1"],
  ],
])("%j share a column", ([periods = [], expected]) => {
  const laidOut = layoutDayEvents(periods.map((period) => book(period)));
  expect(laidOut.map((one) => `${one.event.bookingId} ${one.columnIndex}/${one.totalColumns}`)).toEqual(
    expected,
  );
});

test("tiles follow the zone's clock, to the foot of the column and across a change of the clocks", () => {
  const scale = { calendarSettings: { gridHeight: 100 }, timeZone };
  // An hour is 100 px high and the tile 96, which leaves 4 px free.
  expect(getTileHeight({ ...scale, ...book("10:00-11:00") })).toBe(96);
  // Only the hour before midnight counts, as the tile ends at the foot of its column.
  expect(getTileHeight({ ...scale, startTime: at("23:00"), endTime: at("02:00", "2025-06-11") })).toBe(96);
  expect(getTileTop({ ...scale, calendarStartTimeHour: 9, startTime: at("10:30") })).toBe(150);
  const sydney = { ...scale, timeZone: "Australia/Sydney" };
  // Sydney's clocks skip an hour that night. 1000 px still means 10:00 on the clock, although only
  // nine hours have passed since midnight.
  const startTime = coordinateToTimestamp({ ...sydney, date: parseDate("2025-10-05"), coorY: 1000 });
  expect(startTime).toBe(Date.parse("2025-10-05T10:00+11:00") / 1000);
  expect(getTileTop({ ...sydney, startTime })).toBe(1000);
});

test("a dragged tile lands on the quarter hour at every height of the grid, and keeps its time sideways", () => {
  for (const gridHeight of GRID_HEIGHT_STEPS) {
    // Takes the distance in hours and gives the snapped move in minutes, so one expectation fits
    // every grid height.
    const drag = (clock: string, hours: number) => {
      const scale = { calendarSettings: { gridHeight }, timeZone, startTime: at(clock) };
      return Math.round((60 * snapDrag({ ...scale, deltaY: hours * gridHeight })) / gridHeight);
    };
    expect([drag("12:00", 0.5), drag("12:00", 0.93), drag("12:00", -0.3)]).toEqual([30, 60, -15]);
    // From 12:10, six minutes of travel do not move the tile, though it stands off the quarter.
    // Half an hour leads to 12:40, which snaps to 12:45, hence 35.
    expect([drag("12:10", 0.1), drag("12:10", 0.5)]).toEqual([0, 35]);
  }
});

test("a booking belongs to the day on which it starts in the business's zone", () => {
  // The last booking starts at 24:00, which is already 11 June, and so is missing from the answer
  // for the 10th.
  const getDay = sortIntoDays([book("00:00-01:00"), book("23:30-24:00"), book("24:00-24:00")], timeZone);
  expect(ids(getDay(parseDate("2025-06-10")))).toEqual(["00:00-01:00", "23:30-24:00"]);
});

test("the day view shows a booking under each of its members, and a branch blocker everywhere", () => {
  const events: Booking[] = [
    { bookingId: "AC", staffIds: ["A", "C"] },
    { bookingId: "AB", staffIds: ["A", "B"] },
    { bookingId: "nobody" },
    { bookingId: "closed", subType: "BranchBlocker" },
  ];
  // AC also appears in the last list because C has no column; AB does not, as both its members
  // have one.
  expect(splitByMember(events, ["A", "B"]).map(ids)).toEqual([
    ["AC", "AB", "closed"],
    ["AB", "closed"],
    ["AC", "nobody", "closed"],
  ]);
  expect(splitByMember(events, [])).toEqual([events]);
});

test("a month is whole weeks, and a cell counts what it has no room for", () => {
  expect(listMonthDates(parseDate("2026-02-01"), 0)).toHaveLength(28);
  // August 2026 starts on a Saturday: 6 days before it and 31 of its own need six weeks.
  expect(listMonthDates(parseDate("2026-08-01"), 0)).toHaveLength(42);
  expect(String(listMonthDates(parseDate("2026-02-01"), 1)[0])).toBe("2026-01-26");
  expect(fitMonthCell(100, 2)).toMatchObject({ shown: 2, hidden: 0 });
  // Below the 30 px for the date, 70 px hold two tiles of 24. The second place goes to the count,
  // so one booking shows and four are hidden.
  expect(fitMonthCell(100, 5)).toMatchObject({ shown: 1, hidden: 4 });
  expect(fitMonthCell(50, 5)).toMatchObject({ shown: 0, hidden: 5 });
  // Four tiles at the usual 26 px would overrun the cell, so they close up to 24: the last starts
  // at 102 and ends at 126.
  expect(fitMonthCell(126, 4).findTop(3) + 24).toBe(126);
});

test("slots hold what overlaps them, also in the day's last hour", () => {
  const day = {
    date: parseDate("2025-06-10"),
    timeZone,
    hours: calculateCalendarDisplaySettings(),
    resolution: { hours: 1 },
  };
  // The default grid's slots stop at 23:00, so the second booking adds one more. The first ends at
  // 12:00 sharp and does not reach the slot of that hour.
  const slots = listSlots({ ...day, events: [book("10:30-12:00"), book("23:00-24:00")] });
  expect(slots.filter(({ events }) => events.length > 0).map(({ slotStart }) => slotStart.hour)).toEqual([
    10, 11, 23,
  ]);
  expect(listSlots({ ...day, events: [] })).toHaveLength(23);
  // A step of zero would never reach the end of the day, so the answer is an empty list.
  expect(listSlots({ ...day, events: [], resolution: { hours: 0 } })).toEqual([]);
});

test.for<[string, FilterToken[], string[]]>([
  ["a member", [{ propertyKey: "members", operator: "=", value: "A" }], ["cut"]],
  ["all but a service", [{ propertyKey: "serviceId", operator: "!=", value: "X" }], ["bare"]],
  ["a part of a name", [{ propertyKey: "customerName", operator: ":", value: "NUR'AINA" }], ["cut"]],
  ["all but a name", [{ propertyKey: "customerName", operator: "!:", value: "aina" }], ["bare"]],
  ["nothing chosen yet", [{ propertyKey: "status", operator: "=" }], ["cut", "bare"]],
  [
    "the first of two tokens",
    ["CONFIRMED", "CANCELLED"].map((value) => ({ propertyKey: "status", operator: "=", value })),
    ["cut"],
  ],
])("the filter keeps %s", ([, tokens, expected]) => {
  // The name has a curly apostrophe and the filter a straight one in capitals; they match only
  // after folding.
  const events: Booking[] = [
    {
      bookingId: "cut",
      status: "CONFIRMED",
      staffIds: ["A"],
      cart: { itemIds: ["X"] },
      customers: [{ name: "Nur’aina" }],
    },
    { bookingId: "bare", status: "CANCELLED" },
  ];
  expect(ids(applyCalendarFilters({ events, filters: { operation: "and", tokens } }))).toEqual(expected);
});

test("settings become hours, steps and a range", () => {
  const cut = calculateCalendarDisplaySettings({
    ...DEFAULT_CALENDAR_SETTINGS,
    visibleTimeDisplayMode: "selected-only",
  });
  // 23:59 rounds up to 24, and rows 9 to 24 are 16 rows of 100 px.
  expect(cut).toMatchObject({ calendarStartTimeHour: 9, calendarEndTimeHour: 24, calendarHeight: 1600 });
  // 70, 135 and 200 lie halfway between two steps and take the smaller; 241 is nearer to 260 than
  // to 220.
  expect([70, 135, 200, 241].map((value) => snapToStep(value, GRID_HEIGHT_STEPS))).toEqual([
    60, 120, 180, 260,
  ]);
  const open = (start: string, end: string, active = true) => ({ active, slots: [{ start, end }] });
  // Day 0 is inactive and day 5 has an unreadable opening, so neither its 06:00 nor the other's
  // 23:00 counts.
  const weeklyOpeningHours = {
    0: open("06:00", "23:00", false),
    1: open("10:00", "14:00"),
    5: open("noon", "23:00"),
    6: open("8:30", "20:00"),
  };
  expect(getBranchOpeningHoursRange({ weeklyOpeningHours })).toMatchObject({
    earliest: { hour: 8, minute: 30 },
    latest: { hour: 20, minute: 0 },
  });
  // Closing at 00:00 runs to the day's last minute and adds nothing to the next day, so the
  // earliest stays 10:00.
  expect(getBranchOpeningHoursRange({ weeklyOpeningHours: { 5: open("10:00", "00:00") } })).toMatchObject({
    earliest: { hour: 10 },
    latest: { hour: 23, minute: 59 },
  });
});

test.for<[string, Partial<Booking>, string[]]>([
  ["status", { subType: undefined, status: "CONFIRMED" }, ["#D1D0CC"]],
  ["status", { status: "PENDING_CUSTOM_PAYMENT" }, ["#FFB82E"]],
  ["staff", { staffIds: ["a", "b"] }, ["#123456", "#F2F0FF"]],
  ["unknown", { cart: { items: [{ id: "1", colorCode: "#abcdef" }, { id: "2" }] } }, ["#abcdef", "#F2F0FF"]],
])("colouring by %s of %j", ([colorMode, fields, expected]) => {
  // The fields come last, so the first row can take the subType away again.
  const event: Booking = { bookingId: "b", subType: "AdminBooking", ...fields };
  // Only member a has a colour; b shows the fallback.
  const getMemberColorById = (userId: string) => (userId === "a" ? "#123456" : undefined);
  expect(getEventColors({ event, colorMode, getMemberColorById })).toEqual(expected);
});

test.each([
  ["en", "12", "9:30 AM", "9:30 AM - 1:05 PM"],
  ["zh-CN", "12", "9:30", "上午9:30 - 下午1:05"],
  ["ms-MY", "24", "09:30", "09:30 - 13:05"],
] as const)("in %s with a %s-hour clock a narrow tile says %s, and a wide one %s", (...row) => {
  const [language, timeFormat, startStr, timeStr] = row;
  const clock = { timeZone, timeFormat, language };
  const looks = { colorMode: "", getMemberColorById: () => undefined, getServiceById: () => null };
  // In Chinese the narrow text leaves out the marker for morning, which the wide one keeps.
  expect(buildEventTileProps(book("09:30-13:05"), { ...clock, ...looks })).toMatchObject({
    startStr,
    timeStr,
  });
});
