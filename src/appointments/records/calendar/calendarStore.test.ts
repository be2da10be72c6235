/*
 * Drives the calendar store through its actions and checks the state it shows and the payload its
 * editor would save. Every test opens a store of its own, with fake storage and a fake writer
 * behind it, so none sees another's state. Clicks, drags and copies fill the editor's values, and
 * `toSave` turns those into a payload, so times and staff are compared as they would be sent. The
 * clock starts at 14:20 on Tuesday 10 June 2025, and expected values are counted from there.
 */
import { parseDate, parseZonedDateTime } from "@internationalized/date";
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import { buildBookingPayload } from "../bookingPayloads.ts";
import type { BookingWriter } from "../bookingWriter.ts";
import { DEFAULT_CALENDAR_SETTINGS } from "./calendarSettings.ts";
import { createAppointmentsCalendarStore } from "./createAppointmentsCalendarStore.ts";
import type { EventDrop } from "./editorActions.ts";

/**
 * Gives seconds, as bookings hold them, not the milliseconds of `Date.parse`. The fixed offset
 * keeps results independent of the zone of the machine.
 */
const at = (clock: string, date = "2025-06-10") => Date.parse(`${date}T${clock}+08:00`) / 1000;
const zoned = (date: string) => parseZonedDateTime(`${date}T00:00[Asia/Kuala_Lumpur]`);
const date = parseDate("2025-06-10");
const branch = { branchId: "bangsar", name: "Bangsar" };
const [A, B] = [{ userId: "A" }, { userId: "B" }];
const event: Booking = {
  bookingId: "b1",
  type: "Appointment",
  subType: "AdminBooking",
  startTime: at("10:00"),
  endTime: at("11:00"),
  staffs: [{ staffId: "A" }, { staffId: "C" }],
};

function open({ stored, createBooking }: { stored?: unknown; createBooking?: () => Promise<Booking> } = {}) {
  // `JSON.stringify(undefined)` is undefined, and `?? null` turns that into what a storage returns
  // for a missing key. The answer comes at once, not as a promise, so kept state can be read right
  // after the store is made.
  const storage = { getItem: () => JSON.stringify(stored) ?? null, setItem: vi.fn(), removeItem() {} };
  const writer = { createBooking } as unknown as BookingWriter;
  const store = createAppointmentsCalendarStore({
    branch,
    business: { businessId: "salon", name: "" },
    storage,
    writer,
  });
  // Reads the state anew on each call, since actions replace the editor's values. With no open
  // editor it throws, which fails the test there instead of passing null on.
  const values = () => store.getState().addEventFormInitial ?? expect.unreachable("The editor has no values");
  const edit = () => ({ values: values(), before: values() });
  const toSave = () => buildBookingPayload(values());
  // `actions` is the first snapshot: its functions stay usable, but its data goes stale after a
  // change. `state` is the getter itself and has to be called each time.
  return { actions: store.getState(), state: store.getState, storage, edit, toSave };
}

// Only `Date` is faked. Promises and timers run as usual, so the awaited saves can finish without
// the clock being moved by hand.
beforeEach(() => void vi.useFakeTimers({ now: at("14:20") * 1000, toFake: ["Date"] }));
afterEach(() => void vi.useRealTimers());

test("each view keeps its own place, and the fetched month follows the view", () => {
  const { actions, state } = open();
  const month = () => state().evaluatedVisibleVariables.visibleMonth;
  actions.onNextClicked(true);
  actions.onNextClicked(true);
  expect(month()).toBe(at("00:00", "2025-08-01"));
  // The two steps moved only the month view, to August. The week view still holds the week of
  // Sunday 8 June, so choosing it brings the fetched month back to June.
  actions.onViewSelected("WEEK");
  expect(month()).toBe(at("00:00", "2025-06-01"));
  // Its week begins in June.
  actions.onDateSelected(zoned("2025-07-02"), true);
  expect([state().selectedView, month()]).toEqual(["DAY", at("00:00", "2025-07-01")]);
});

test("a zone further west still fetches the month that is shown", () => {
  const { actions, state } = open();
  actions.onTimePreferencesUpdated("Asia/Bangkok", 0);
  // Midnight on 1 June in Bangkok, at +07:00, is 01:00 at +08:00. An hour earlier it would still
  // be 31 May there.
  expect(state().evaluatedVisibleVariables.visibleMonth).toBe(at("01:00", "2025-06-01"));
});

describe("what is kept", () => {
  test("is read field by field, and not at all from another version", () => {
    const state = {
      selectedView: "YEAR",
      isFiltersRowOpen: true,
      branchSpecificFilters: { bangsar: 5 },
      calendarSettings: { gridHeight: "tall", columnWidth: 80, visibleTimeRangeStart: "9" },
    };
    const restored = open({ stored: { state, version: 2 } }).state();
    // Bad fields fall back one by one while good neighbours such as `columnWidth` survive: the
    // unknown view becomes WEEK, the height "tall" becomes 100, and the hour "9" becomes an
    // object.
    expect(restored).toMatchObject({
      selectedView: "WEEK",
      isFiltersRowOpen: true,
      calendarSettings: { gridHeight: 100, columnWidth: 80, visibleTimeRangeStart: { hour: 9 } },
    });
    expect(restored.branchSpecificFilters).toEqual({});
    // The same content under version 1 is ignored whole, so the view is the one a new store starts
    // with. `isRestored` still turns true, because restoring is over even when it found nothing to
    // use.
    expect(open({ stored: { state, version: 1 } }).state()).toMatchObject({
      selectedView: "MONTH",
      isRestored: true,
    });
  });

  test("comes back as it was written", () => {
    const { actions, storage } = open();
    const settings = {
      ...DEFAULT_CALENDAR_SETTINGS,
      branchId: "bangsar",
      gridHeight: 60,
      visibleTimeRangeStart: undefined,
    };
    actions.onCalendarSettingsChanged(settings);
    actions.onDayViewMemberSelected("A");
    // `setItem` gets the name first and the text second, so `[1]` is the JSON that the next start
    // reads. JSON drops the undefined `visibleTimeRangeStart`; `toEqual` accepts a missing key,
    // but would fail if reading filled in an hour.
    const next = open({ stored: JSON.parse(storage.setItem.mock.lastCall?.[1]) }).state();
    expect(next.branchSpecificCalendarSettings).toEqual({ bangsar: settings });
    expect(next.branchSpecificSelectedDayViewMemberIds).toEqual({ bangsar: ["A"] });
  });

  test("takes from other devices only what is new to this one", () => {
    const { actions, state } = open();
    const receive = (gridHeight: number) =>
      actions.onCloudPreferencesReceived({
        selectedView: "DAY",
        branchSpecificCalendarSettings: { bangsar: { ...DEFAULT_CALENDAR_SETTINGS, gridHeight } },
      });
    receive(60);
    const taken = state().branchSpecificCalendarSettings;
    receive(80);
    // `toBe` compares the object itself, so the second delivery may not even put an equal copy in
    // its place.
    expect(state().branchSpecificCalendarSettings).toBe(taken);
    expect(state()).toMatchObject({ selectedView: "MONTH", calendarSettings: { gridHeight: 60 } });
  });
});

// At 100 px an hour, 1033 px is 10:20; half an hour earlier is 09:50, and the nearest quarter is
// 09:45. 1012.5 px is 10:07:30, whose 09:37:30 goes up to the same quarter. Near the edges the
// hour is pushed back inside the day: 16 px would start before midnight, and 2450 px lies below
// the 24 hours. The month gives no position and gets the hour around noon.
test.for([
  ["WEEK", 1033, "09:45", "10:45"],
  ["WEEK", 1012.5, "09:45", "10:45"],
  ["WEEK", 16, "00:00", "01:00"],
  ["DAY", 2350, "23:00", "24:00"],
  ["WEEK", 2450, "23:00", "24:00"],
  ["MONTH", undefined, "11:30", "12:30"],
] as const)("a click in the %s view at %s px proposes %s to %s", ([view, coorY, start, end]) => {
  const { actions, toSave } = open();
  actions.onViewSelected(view);
  actions.onCreateEventClicked({ date, coorY });
  expect(toSave()).toMatchObject({
    data: { startTime: at(start), endTime: at(end) },
    options: { operation: "ADD" },
  });
});

test("the toolbar proposes the shown day at the clock's time", () => {
  const { actions, toSave } = open();
  actions.onDateSelected(zoned("2025-07-02"), true);
  actions.onCreateEventFromHeaderClicked({ type: "Blocker" });
  // The day is the one picked, and the time comes from the clock: 14:20 less half an hour is
  // 13:50, which goes to 13:45.
  expect(toSave().data).toMatchObject({ type: "Blocker", startTime: at("13:45", "2025-07-02") });
});

// A drag of 1300 px is 13 hours, so the booking starts at 23:00 and ends on midnight, 1749571200.
// The staff cases rest on A and B having columns and C none: from A to B only A is replaced,
// giving C and B, while from Others to B it is C who goes, giving A and B.
test.for<[string, Partial<EventDrop>, Partial<Booking>]>([
  ["lower", { delta: { x: 0, y: 50 } }, { startTime: at("10:30"), endTime: at("11:30") }],
  ["to the day's end", { delta: { x: 0, y: 1300 } }, { startTime: at("23:00"), endTime: 1749571200 }],
  ["past midnight", { delta: { x: 0, y: 1500 } }, { startTime: at("01:00", "2025-06-11") }],
  ["within Others", { view: "DAY" }, { staffIds: ["A", "C"] }],
  ["within its member's column", { view: "DAY", fromStaff: A, staff: A }, { staffIds: ["A", "C"] }],
  ["to another member", { view: "DAY", fromStaff: A, staff: B }, { staffIds: ["C", "B"] }],
  ["to a member who is on it", { view: "DAY", fromStaff: A, staff: { userId: "C" } }, { staffIds: ["C"] }],
  ["from a member to Others", { view: "DAY", fromStaff: A }, { staffIds: ["C"] }],
  ["from Others to a member", { view: "DAY", staff: B }, { staffIds: ["A", "B"] }],
])("a booking that is dragged %s", ([, drop, data]) => {
  const { actions, toSave } = open();
  actions.onDayViewMemberSelected("A");
  actions.onDayViewMemberSelected("B");
  // The case's own fields come last, so they replace the week view and the unchanged date.
  actions.onEventDragEnd({ view: "WEEK", event, date, ...drop });
  expect(toSave()).toMatchObject({ data, options: { operation: "UPDATE" } });
});

test("after some nights, views that showed the day that has ended show today, and one that was moved stays", () => {
  const { actions, state } = open();
  actions.onDateSelected(null, false, true);
  actions.onNextClicked(true);
  vi.setSystemTime(at("08:00", "2025-06-16") * 1000);
  // Six nights have passed, and the argument is a moment on the day that ended. Day and week still
  // showed that day and move on; the month had been turned to July and is left there.
  actions.onDayEnded(at("14:20"));
  expect(state().visibleDates).toEqual({
    day: zoned("2025-06-16").toString(),
    firstDayOfWeek: zoned("2025-06-15").toString(),
    firstDayOfMonth: zoned("2025-07-01").toString(),
  });
});

test("a repeating blocker that is dragged takes all its days along", () => {
  const { actions, toSave } = open();
  const rule = (date: string, weekday: string) =>
    `DTSTART:${date}T100000Z\nRRULE:FREQ=WEEKLY;BYDAY=${weekday};INTERVAL=1`;
  const blocker = { ...event, type: "Blocker", subType: "BranchBlocker" } as const;
  actions.onEventDragEnd({
    view: "MONTH",
    date: date.add({ days: 2 }),
    event: { ...blocker, rrule: rule("20250513", "TU") },
  });
  // Tuesday 10 to Thursday 12 June is two days, so the start goes from 13 to 15 May and TU becomes
  // TH. If only one of them moved, the rule would start on a weekday it does not name.
  expect(toSave().data.rrule).toBe(rule("20250515", "TH"));
});

test("a duplicate has nothing of its source's past, and nobody's signature", () => {
  const { actions, toSave } = open();
  const past = {
    attendanceStatus: "ATTENDED",
    audit: [],
    messages: [],
    payments: [],
    createdAt: 1,
    updatedAt: 2,
    source: "online",
    requestedStaffIds: ["A"],
  } satisfies Partial<Booking>;
  const drink = { fieldType: "text", label: "Drink", value: "Tea" } as const;
  const customAttributes = {
    drink,
    quote: { fieldType: "signature", label: "Quote", value: "https://files.example/1" },
    consent: { fieldType: "smartForm", label: "Consent", value: { status: "completed" } },
    olderConsent: "data:image/png;base64,AA",
  } satisfies Booking["customAttributes"];
  const reminder = { remindBefore: "P1D", remindAt: 3 };
  actions.onEventDuplicate({ ...event, ...past, subType: "CustomerBooking", customAttributes, reminder });
  const { data } = toSave();
  // Two entries go because of their type, and `olderConsent`, a bare string without one, because
  // it holds image data.
  expect(data.customAttributes).toEqual({ drink });
  // `in` looks for the key, so a field that is sent along as undefined fails this too.
  expect(Object.keys(past).filter((field) => field in data)).toEqual([]);
  expect([data.bookingId, data.subType, data.reminder, data.staffIds]).toEqual([
    "create",
    "AdminBooking",
    { remindBefore: "P1D" },
    ["A", "C"],
  ]);
  // "No reminder" was chosen. Whoever has none of any kind came with an import, and gets the branch's.
  for (const chosen of [{ remindBefore: "none" }, undefined]) {
    actions.onEventDuplicate({ ...event, reminder: chosen });
    expect(toSave().data.reminder).toEqual(chosen);
  }
});

test("a duplicate of a series leaves the days before the copied one free", () => {
  const { actions, toSave } = open();
  const rule = (date: string) => `DTSTART:${date}T100000Z\nRRULE:FREQ=WEEKLY;UNTIL=20250701T000000Z`;
  actions.onEventDuplicate({ ...event, type: "Blocker", subType: "BranchBlocker", rrule: rule("20250513") });
  expect(toSave().data.rrule).toBe(rule("20250610"));
});

test("a new visit is confirmed and reminded of as its own branch does, whichever the calendar shows", async () => {
  const createBooking = vi.fn().mockRejectedValue(new TypeError("offline"));
  const { actions, edit } = open({ createBooking });
  actions.onCreateEventFromHeaderClicked({ type: "Appointment" });
  const branch: Branch = {
    branchId: "gurney",
    name: "Gurney",
    defaultReminderPeriod: "P2D",
    schedulingSettings: { alwaysSendBookingConfirmation: "alwaysSend" },
  };
  // The editor was opened at one branch and the visit is saved at another, so the reminder and the
  // confirmation must come from the branch passed in here. The rejected save does no harm to the
  // check, as the mock records its input first.
  await actions.onEventFormSubmitClicked({ ...edit(), branch }, vi.fn());
  expect(createBooking.mock.lastCall?.[0].input).toMatchObject({
    data: { reminder: { remindBefore: "P2D" } },
    options: { notifyCustomer: true },
  });
});

test("a slow save does not close the editor of the next booking, and a failed one closes none", async () => {
  const answer = Promise.withResolvers<Booking>();
  const createBooking = vi
    .fn()
    .mockReturnValueOnce(answer.promise)
    .mockRejectedValue(new TypeError("offline"));
  const { actions, state, edit } = open({ createBooking });
  const backfill = vi.fn();
  actions.onCreateEventFromHeaderClicked({ type: "Blocker" });
  // Not awaited, so the editor can be closed and opened again while the first answer is still out.
  const saving = actions.onEventFormSubmitClicked(edit(), backfill);
  actions.resetEventForm();
  actions.onCreateEventFromHeaderClicked({ type: "Blocker" });
  answer.resolve({ ...event, rrule: "DTSTART:20250610T100000Z\nRRULE:FREQ=DAILY;COUNT=3" });
  await saving;
  expect(backfill.mock.lastCall?.[0]).toHaveLength(3);
  expect(await actions.onEventFormSubmitClicked(edit(), backfill)).toMatchObject({ step: "failed" });
  // Neither the late success of the first save nor the failure of its own has closed this editor.
  expect(state().displayedModals["edit-event"]).toBe(true);
  const failing = actions.onEventFormSubmitClicked(edit(), backfill);
  actions.resetEventForm();
  await failing;
  // Three saves leave two notices, the newest first, so one of the two failures adds none.
  expect(state().notifications.map(({ color }) => color)).toEqual(["danger", "success"]);
});
