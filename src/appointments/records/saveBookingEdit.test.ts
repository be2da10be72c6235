/*
 * Runs saveBookingEdit against stub writers and looks at two things: the outcome it returns and
 * the data it would send. The first cases create a booking and go through the questions, warnings
 * and failures of a save. The later ones use saveOver, where three versions meet: the booking as
 * it was opened, what was typed into its form, and what a colleague has stored meanwhile. Their
 * tables give the typed and the stored changes and then the merged booking that has to be written.
 */
import i18next from "i18next";
import { expect, test, vi } from "vitest";
import type { Booking } from "../../../contracts/records/Booking.ts";
import type { Branch } from "../../../contracts/records/Branch.ts";
import app from "../../../public/locales/en/app.json" with { type: "json" };
import { ServiceRefusal } from "../../core/services/takeAnswer.ts";
import type { BookingFormValues } from "./BookingFormValues.ts";
import type { BookingAddress, BookingUpsert } from "./bookingCalls.ts";
import { bookingFormSchema } from "./bookingFormSchema.ts";
import type { SaveAnswers } from "./bookingPayloads.ts";
import { getAppointmentFormData } from "./readBookingForm.ts";
import { saveBookingEdit } from "./saveBookingEdit.ts";

const timeZone = "Asia/Kuala_Lumpur";
const at = (clock: string) => Date.parse(`${clock}+08:00`) / 1000;
/**
 * It has no settings of its own, so the defaults hold: the customer question is asked, and a
 * broken rule warns.
 */
const BANGSAR: Branch = { branchId: "bangsar", name: "Bangsar" };

await i18next.init({ lng: "en", resources: { en: { app } }, defaultNS: "app" });

/**
 * The rows below expect this refusal to be read as a broken scheduling rule with the text in BUSY.
 * The 403 among them brings just a message, so it fails at once and offers no way round.
 */
const busy = new ServiceRefusal(400, { err: { code: 1016 } });
const BUSY = "Member is not available.";
/**
 * Any boolean counts as an answer, also false. It keeps the question out of tests that are about
 * something else.
 */
const NO = { notifyCustomer: false };
const scheduling = (schedulingSettings: Branch["schedulingSettings"]) => ({ schedulingSettings });

// The columns after the title are form values with answers, branch settings, what the writer
// rejects with, and the outcome. The first row gets "Cart" as its reason because runBookingSave
// compares a new booking with nothing: the values hold a slot but no startTime, so the times do
// not differ, while an empty cart already differs from none.
test.each<[string, Partial<BookingFormValues> & SaveAnswers, Partial<Branch>, unknown, object]>([
  ["a new appointment asks", {}, {}, undefined, { step: "ask", reason: "Cart" }],
  ["a blocker never does", { type: "Blocker" }, {}, undefined, { step: "saved" }],
  [
    "nor a branch that has decided",
    {},
    scheduling({ alwaysSendBookingConfirmation: "neverSend" }),
    undefined,
    { step: "saved" },
  ],
  ["a broken rule warns", NO, {}, busy, { step: "warn", message: BUSY }],
  ["but not twice", { ...NO, bypassWarning: true }, {}, busy, { step: "failed", message: BUSY }],
  [
    "nor where the branch always proceeds",
    NO,
    { bypassWarningOption: "alwaysProceed" },
    busy,
    { step: "failed" },
  ],
  [
    "a missing right cannot be passed",
    NO,
    {},
    new ServiceRefusal(403, { message: "No" }),
    { step: "failed", message: "No" },
  ],
])("saving: %s", async (_, { notifyCustomer, bypassWarning, ...given }, settings, failure, outcome) => {
  const slot = { startTime: at("2026-06-10T10:00"), endTime: at("2026-06-10T11:00") };
  const values: BookingFormValues = { bookingId: "create", type: "Appointment", cart: {}, slot, ...given };
  // Without a failure in the row the writer accepts the booking.
  const createBooking = vi.fn(async () => (failure ? Promise.reject(failure) : values));
  const branch = { ...BANGSAR, ...settings };
  const result = await saveBookingEdit({
    values,
    before: values,
    notifyCustomer,
    bypassWarning,
    businessId: "salon",
    branch,
    timeZone,
    writer: { createBooking, updateBooking: vi.fn() },
  });
  expect(result).toMatchObject(outcome);
  // A question comes before anything is sent. In the other outcomes there was one call, so a
  // refused save is not repeated by itself.
  expect(createBooking).toHaveBeenCalledTimes(result.step === "ask" ? 0 : 1);
});

// Midnight on the 13th in Sydney is 13:00 UTC on the 12th, so a day that was taken from UTC would
// be one too early.
test.each([
  ["Europe/London", "2027-01-13T18:00Z"],
  ["Australia/Sydney", "2027-01-13T00:00+11:00"],
])("a new visit in %s stays on the day that was typed", async (timeZone, start) => {
  const startTime = Date.parse(start) / 1000;
  const slot = { startTime, endTime: startTime + 3600 };
  // As the page for new appointments begins it.
  const values: BookingFormValues = { bookingId: "create", cart: {}, slot, dateStr: "2027-01-13" };
  // The unused parameter gives the mock its argument type, which the check on lastCall relies on.
  const createBooking = vi.fn(async (_: BookingUpsert) => values);
  const writer = { createBooking, updateBooking: vi.fn() };
  const place = { businessId: "salon", branch: BANGSAR, timeZone };
  await saveBookingEdit({ values, before: values, ...NO, ...place, writer });
  expect(createBooking.mock.lastCall?.[0].input.data).toMatchObject({ startTime, timeZone });
});

const CUT = { id: "cut", duration: "PT1H" };
/**
 * The visit as the form found it, and the base against which typed and stored changes are told
 * apart. Its hour from 10:00 to 11:00 is the length of its one service. Ann and Ben have no
 * customerId, so they can be matched by nothing but their other data.
 */
const OPENED: Booking = {
  bookingId: "1",
  businessId: "salon",
  branchId: "bangsar",
  type: "Appointment",
  status: "CONFIRMED",
  startTime: at("2026-06-10T10:00"),
  endTime: at("2026-06-10T11:00"),
  staffs: [{ staffId: "hafiz" }],
  staffIds: ["hafiz"],
  customAttributes: {},
  customers: [{ name: "Ann" }, { name: "Ben" }],
  cart: { items: [CUT], itemIds: ["cut"] },
  note: "Regular",
};
const allergy = { fieldType: "text", label: "Allergy", value: "PPD" } as const;
const bay = { fieldType: "text", label: "Bay", value: "3" } as const;
/**
 * The content repeats the field's id, so a merged form shows which annotations came through and in
 * which order.
 */
const fillForm = (...fields: string[]) => ({
  fieldType: "smartForm" as const,
  label: "Consent",
  value: { status: "draft", annotations: fields.map((fieldId) => ({ fieldId, content: fieldId })) },
});

/** What is typed into the form of the visit, once somebody else has changed that. */
async function saveOver(
  typed: Partial<BookingFormValues>,
  meanwhile: Partial<Booking>,
  opened = OPENED,
  answers: SaveAnswers = NO,
) {
  // The form is read from the opened booking and not from the stored one: a field that still
  // equals this was not touched by the person who saves.
  const before = getAppointmentFormData({ booking: opened, timeZone });
  // As the editor hands it on.
  const values = bookingFormSchema.parse({ ...before, ...typed }) as BookingFormValues;
  const sent: [BookingAddress, BookingUpsert][] = [];
  // The branch in use is Ipoh while the booking lies in Bangsar, so a write that went to the wrong
  // one of them would show in the address.
  const outcome = await saveBookingEdit({
    values,
    before,
    businessId: "salon",
    branch: { branchId: "ipoh", name: "Ipoh" },
    timeZone,
    ...answers,
    writer: {
      createBooking: vi.fn(),
      // The writer is handed a function and not finished data, and runs it on the booking as it is
      // stored by then. What was changed meanwhile can be seen nowhere else.
      async updateBooking(address, edit) {
        // The edit runs before the push, so one that throws leaves the list empty.
        sent.push([address, edit({ ...opened, ...meanwhile })]);
        return OPENED;
      },
    },
  });
  return { sent, outcome };
}

// Changes are carried over as differences. Tea adds 30 minutes to the form's end, so the
// colleague's 18:15 becomes 18:45; adding up the services from 15:00 would give 18:30 and lose the
// extra quarter of an hour. A new date moves the colleague's 15:00 to 17:00 by one day, and a new
// hour, 12:00, keeps the stored two hours and ends at 14:00. Lists take additions and removals
// from both sides, but where Ann is left on one and Ben on the other, the later save wins, as
// nobody would remain.
test.each<[string, Partial<BookingFormValues>, Partial<Booking>, Partial<Booking>]>([
  [
    "a new date keeps a colleague's note and time of day",
    {
      dateStr: "2026-06-11",
      slot: { startTime: at("2026-06-11T10:00"), endTime: at("2026-06-11T11:00") },
    },
    { note: "ALLERGIC", startTime: at("2026-06-10T15:00"), endTime: at("2026-06-10T17:00") },
    { note: "ALLERGIC", startTime: at("2026-06-11T15:00"), endTime: at("2026-06-11T17:00") },
  ],
  [
    "a note keeps a colleague's date, staff and services, and a cancellation",
    { note: "Late" },
    {
      startTime: at("2026-06-12T15:00"),
      endTime: at("2026-06-12T16:00"),
      status: "CANCELLED",
      staffs: [],
      cart: { items: [{ id: "dye" }] },
    },
    {
      note: "Late",
      startTime: at("2026-06-12T15:00"),
      status: "CANCELLED",
      staffIds: [],
      cart: { itemIds: ["dye"] },
    },
  ],
  [
    "a note keeps what a colleague has noted at the same time",
    { note: "Regular. Likes tea" },
    { note: "Regular. ALLERGIC" },
    { note: "Regular. ALLERGIC\nLikes tea" },
  ],
  [
    "a note that is saved again after a lost answer stands there once",
    { note: "Regular. Likes tea" },
    { note: "Regular. ALLERGIC\nLikes tea" },
    { note: "Regular. ALLERGIC\nLikes tea" },
  ],
  [
    "a corrected word is not cut in two",
    { note: "Regulars" },
    { note: "Regular, ALLERGIC" },
    { note: "Regular, ALLERGIC\nRegulars" },
  ],
  [
    "a corrected note has the line that a colleague has added below, and not what was wrong",
    { note: "Regulars" },
    { note: "Regular\nALLERGIC" },
    { note: "Regulars\nALLERGIC" },
  ],
  [
    "a note that was emptied keeps it, too",
    { note: "" },
    { note: "Regular. ALLERGIC" },
    { note: "Regular. ALLERGIC" },
  ],
  [
    "an added service keeps the time, the length and the service that a colleague has given the visit",
    {
      cart: { items: [CUT, { id: "tea", duration: "PT30M" }] },
      slot: { startTime: at("2026-06-10T10:00"), endTime: at("2026-06-10T11:30") },
    },
    {
      cart: { items: [CUT, { id: "dye", duration: "PT2H" }] },
      startTime: at("2026-06-10T15:00"),
      endTime: at("2026-06-10T18:15"),
    },
    {
      cart: { itemIds: ["cut", "dye", "tea"] },
      startTime: at("2026-06-10T15:00"),
      endTime: at("2026-06-10T18:45"),
    },
  ],
  [
    "an added customer keeps the one that a colleague has added, and not the one that was taken off",
    { customers: [{ customerId: "mei", name: "Mei" }] },
    { customers: [{ name: "Ann" }, { customerId: "siti", name: "Siti" }] },
    { customerIds: ["siti", "mei"], customers: [{ name: "Siti" }, { name: "Mei" }] },
  ],
  [
    "whoever is taken off and picked again brings the data of today, and so does a service",
    {
      customers: [{ name: "Ann", email: "ann@mail.example" }],
      cart: { items: [{ ...CUT, duration: "PT2H" }] },
    },
    { note: "Late" },
    {
      customers: [{ name: "Ann", email: "ann@mail.example" }],
      cart: { items: [{ id: "cut", duration: "PT2H" }] },
      note: "Late",
    },
  ],
  [
    "a visit never loses its last customer to two people who each left one",
    { customers: [{ name: "Ann" }] },
    { customers: [{ name: "Ben" }] },
    { customers: [{ name: "Ann" }] },
  ],
  [
    "a stylist who is added joins the one whom a colleague has added",
    { staffs: [{ staffId: "hafiz" }, { staffId: "meifong" }] },
    { staffs: [{ staffId: "hafiz" }, { staffId: "weiling" }] },
    { staffIds: ["hafiz", "weiling", "meifong"] },
  ],
  [
    "a stylist who is taken off goes, and the one whom a colleague has put in the other's place stays",
    { staffs: [] },
    { staffs: [{ staffId: "weiling" }] },
    { staffIds: ["weiling"] },
  ],
  [
    "of two who were put in the place of the same stylist, the later one counts",
    { staffs: [{ staffId: "meifong" }] },
    { staffs: [{ staffId: "weiling" }, { staffId: "priya" }] },
    { staffIds: ["priya", "meifong"] },
  ],
  [
    "whoever was combined with another meanwhile can be replaced",
    { customers: [{ customerId: "mei", name: "Mei" }] },
    { customers: [{ customerId: "anna", name: "Anna" }] },
    { customerIds: ["mei"] },
  ],
  [
    "a new hour keeps the length that a colleague's service gave the visit",
    { slot: { startTime: at("2026-06-10T12:00"), endTime: at("2026-06-10T13:00") } },
    {
      cart: { items: [{ id: "dye", duration: "PT2H" }] },
      endTime: at("2026-06-10T12:00"),
    },
    {
      cart: { itemIds: ["dye"] },
      startTime: at("2026-06-10T12:00"),
      endTime: at("2026-06-10T14:00"),
    },
  ],
  [
    "one attribute keeps the others",
    { customAttributes: { bay } },
    { customAttributes: { allergy } },
    { customAttributes: { allergy, bay } },
  ],
  [
    "a signature keeps what a colleague has typed into the same form",
    { customAttributes: { consent: fillForm("signature") } },
    { customAttributes: { consent: fillForm("name", "allergies") } },
    { customAttributes: { consent: fillForm("name", "allergies", "signature") } },
  ],
  [
    "another branch gets the booking",
    { branchId: "gurney" },
    { note: "Late" },
    { branchId: "gurney", note: "Late" },
  ],
])("over a stored booking, %s", async (_, typed, meanwhile, written) => {
  const { sent } = await saveOver(typed, meanwhile);
  // The address names the branch where the booking lies, also when it moves to another, which
  // stands beside the input. The outer list must match in length, so there is exactly one write.
  expect(sent).toMatchObject([
    [
      { branchId: "bangsar", bookingId: "1" },
      { branchId: written.branchId ?? "bangsar", input: { data: written, options: { operation: "UPDATE" } } },
    ],
  ]);
});

// Unlike a note, which is saved over a cancellation in the table above, these fields would change
// a visit that no longer takes place.
test.each<[string, Partial<BookingFormValues>]>([
  ["time", { slot: { startTime: at("2026-06-10T17:00"), endTime: at("2026-06-10T18:00") } }],
  ["branch", { branchId: "gurney" }],
  ["staff", { staffs: [] }],
  ["customers", { customers: [{ name: "Mei" }] }],
  ["services", { cart: { items: [{ id: "tea" }] } }],
])(
  "a visit that was cancelled meanwhile keeps its %s, and whoever changes that is told",
  async (_, typed) => {
    // The note is typed along with the other change, and is not saved on its own when that is
    // refused.
    const { sent, outcome } = await saveOver({ note: "Late", ...typed }, { status: "CANCELLED" });
    expect(outcome).toMatchObject({ step: "failed", message: expect.stringContaining("was cancelled") });
    // The form was opened on a confirmed visit, and the cancellation first shows inside the edit.
    // The refusal therefore has to come from there.
    expect(sent).toEqual([]);
  },
);

/**
 * The form holds the day twice, in the slot and as dateStr, so both go on by one day.
 */
const TOMORROW = {
  slot: { startTime: at("2026-06-11T10:00"), endTime: at("2026-06-11T11:00") },
  dateStr: "2026-06-11",
};
const LATER = { slot: { startTime: at("2026-06-10T11:00"), endTime: at("2026-06-10T12:00") } };

// What was typed decides whether the old status still holds. On 10 June a slot from 11:40 to 12:40
// clears the missed visit and one from 11:00 to 12:00 keeps it. A status that was picked in the
// form itself wins over the new date.
test.each<[string, Partial<Booking>, Partial<BookingFormValues>, Partial<Booking>]>([
  ["a new time brings a cancelled one back", { status: "CANCELLED" }, TOMORROW, { status: "CONFIRMED" }],
  ["a note does not", { status: "CANCELLED" }, { note: "Called" }, { status: "CANCELLED" }],
  [
    "moved ahead, it is missed no more",
    { attendanceStatus: "NO_SHOW" },
    TOMORROW,
    { attendanceStatus: undefined },
  ],
  [
    "moved to half an hour ago for a guest who is late, neither",
    { attendanceStatus: "NO_SHOW" },
    { slot: { startTime: at("2026-06-10T11:40"), endTime: at("2026-06-10T12:40") } },
    { attendanceStatus: undefined },
  ],
  [
    "moved to a time that has passed, it is",
    { attendanceStatus: "NO_SHOW" },
    LATER,
    { attendanceStatus: "NO_SHOW" },
  ],
  [
    "so it is if somebody has just said so",
    {},
    { ...TOMORROW, attendanceStatus: "NO_SHOW" },
    { attendanceStatus: "NO_SHOW" },
  ],
])("of a visit that did not take place: %s", async (_, opened, typed, written) => {
  // Here the status was there when the form was opened, and nobody changed anything meanwhile.
  // That is why a new time may bring the visit back, while the same edit is refused above.
  const { sent } = await saveOver(typed, {}, { ...OPENED, ...opened });
  expect(sent).toMatchObject([[{}, { input: { data: written } }]]);
});

test("whoever brings a cancelled visit back is asked whether to tell the customer, and whoever adds a note is not", async () => {
  const cancelled = { ...OPENED, status: "CANCELLED" } as const;
  // The empty answers are passed on purpose: left out, they would default to NO, and the question
  // would never come up.
  expect(await saveOver(TOMORROW, {}, cancelled, {})).toMatchObject({ sent: [], outcome: { step: "ask" } });
  expect(await saveOver({ note: "Called" }, {}, cancelled, {})).toMatchObject({ outcome: { step: "saved" } });
});

/**
 * The clock is local time in the rule's own form, so 100000 stands for 10:00 in Kuala Lumpur.
 */
const repeat = (firstDay: string, clock = "100000") =>
  `DTSTART:${firstDay}T${clock}Z\nRRULE:FREQ=WEEKLY;INTERVAL=1`;
/** Stored on its first day, two weeks before the one that is open. */
const MEETING = { startTime: at("2026-05-27T10:00"), endTime: at("2026-05-27T11:00") };

// A repeating booking is stored on its first day, but the form shows the day that was opened. In
// the second row the hour goes from 10:00 to 12:00 on 10 June; those two hours are added to the
// colleague's first day, 29 May, and the rule takes its date from there and its clock from the
// form. Without repetition there is no first day to return to, so 10 June is written.
test.each<[string, Partial<BookingFormValues>, Partial<Booking>, Partial<Booking>]>([
  [
    "one that no longer repeats stays on the day that was open",
    { rrule: "none" },
    MEETING,
    { rrule: "none", startTime: at("2026-06-10T10:00"), endTime: at("2026-06-10T11:00") },
  ],
  [
    "another hour leaves it on the days to which a colleague has moved it",
    {
      slot: { startTime: at("2026-06-10T12:00"), endTime: at("2026-06-10T13:00") },
      rrule: repeat("20260527", "120000"),
    },
    { rrule: repeat("20260529"), startTime: at("2026-05-29T10:00"), endTime: at("2026-05-29T11:00") },
    {
      rrule: repeat("20260529", "120000"),
      startTime: at("2026-05-29T12:00"),
      endTime: at("2026-05-29T13:00"),
    },
  ],
])("of a weekly meeting: %s", async (_, typed, meanwhile, written) => {
  // The opened booking has the times of 10 June beside a rule from 27 May, as a later day of the
  // series does. The stored first day comes in through the changes made meanwhile.
  const { sent } = await saveOver(typed, meanwhile, {
    ...OPENED,
    type: "Blocker",
    rrule: repeat("20260527"),
  });
  expect(sent).toMatchObject([[{}, { input: { data: written } }]]);
});
