/*
 * Follows a booking through its form: a stored record is read into form values, checked by the
 * schema and turned into the payload of a write. `BOOKING` and the `values` read from it are
 * shared by several tests, which spread them into new objects and must not change them. Times are
 * Unix seconds parsed from texts with an offset, so the expected numbers do not depend on the
 * machine's zone.
 */
import { expect, test } from "vitest";
import type { Booking } from "../../../contracts/records/Booking.ts";
import type { BookingFormValues } from "./BookingFormValues.ts";
import { bookingFormSchema } from "./bookingFormSchema.ts";
import { buildBookingPayload, resolveEventSlotTimes } from "./bookingPayloads.ts";
import { moveServicesEnd } from "./bookingServices.ts";
import {
  backfillAppointmentCartNames,
  bookingToCalendarEvent,
  getAppointmentFormData,
} from "./readBookingForm.ts";

const timeZone = "Asia/Kuala_Lumpur";
const at = (time: string) => Date.parse(time) / 1000;

/**
 * Chosen for its edges: it ends exactly at midnight, its status is a pending one, and one of its
 * two customers is a guest without an id.
 */
const BOOKING: Booking = {
  bookingId: "1",
  type: "Appointment",
  status: "PENDING_CUSTOM_PAYMENT",
  startTime: at("2025-06-10T23:00+08:00"),
  endTime: at("2025-06-11T00:00+08:00"),
  customers: [{ customerId: "ann" }, { name: "Guest" }],
  staffs: [{ staffId: "hafiz" }],
  cart: { items: [{ id: "A" }, { id: "" }, { id: "B" }] },
};
const values = bookingToCalendarEvent({ booking: BOOKING, timeZone });

// The columns are label, zone, stored start and end, the date chosen in the form, and the expected
// end and length. In the second row 22:30 to 01:00 moves to 10 June, so the end is 01:00 on 11
// June, which is 1749574800.
test.each([
  [
    "an end at midnight",
    timeZone,
    "2025-06-10T23:00+08:00",
    "2025-06-11T00:00+08:00",
    "2025-06-10",
    1749571200,
    "PT1H",
  ],
  [
    "a night, moved on",
    timeZone,
    "2025-01-01T22:30+08:00",
    "2025-01-02T01:00+08:00",
    "2025-06-10",
    1749574800,
    "PT2H30M",
  ],
  // The clock counts, not the length: this night is an hour shorter.
  [
    "a change of the clocks",
    "Europe/Berlin",
    "2025-01-01T23:00+01:00",
    "2025-01-02T04:00+01:00",
    "2025-03-29",
    at("2025-03-30T04:00+02:00"),
    "PT4H",
  ],
])("%s ends on the day after its date", (_, timeZone, start, end, dateStr, endTime, duration) => {
  // The slot still carries its old day. Only its clock times may count, as `dateStr` names the
  // day.
  const slot = { startTime: at(start), endTime: at(end) };
  expect(resolveEventSlotTimes({ slot, dateStr, timeZone })).toMatchObject({ endTime, duration });
});

// Lengths are in minutes. A change of services moves the end by their difference: 120 with 60
// growing to 90 gives 150. Where that would leave less than nothing, 30 - 45, the remaining
// services' 60 counts. A first service sets the length itself, and without any service there is no
// new end.
test.each([
  ["one comes beside an end set by hand", 120, [60], [60, 30], 150],
  ["one of two goes", 120, [60, 30], [60], 90],
  ["one goes that took longer than the visit", 30, [60, 45], [60], 60],
  ["the first comes", 60, [], [90], 90],
  ["the last goes", 120, [60], [], undefined],
])("a visit's length once %s", (_, length, before, after, expected) => {
  const [old, items] = [before, after].map((list) =>
    list.map((minutes) => ({ id: "A", duration: `PT${minutes}M` })),
  );
  const startTime = at("2025-06-10T10:00+08:00");
  const end = moveServicesEnd({ startTime, endTime: startTime + length * 60 }, old, items ?? [], timeZone);
  expect(end && (end - startTime) / 60).toBe(expected);
});

// 23:00 in Kuala Lumpur is already midnight of the next day in Tokyo. Date, clock time and zone
// must therefore come from the same reading, or the start would shift on saving.
test("a booking that was entered in another zone keeps its time when it is saved again", () => {
  const read = bookingToCalendarEvent({ booking: { ...BOOKING, timeZone: "Asia/Tokyo" }, timeZone });
  expect(resolveEventSlotTimes(read).startTime).toBe(BOOKING.startTime);
});

test("a write keeps the stored status, rebuilds the ids and sends nothing of the device", () => {
  const onDevice = { displayId: "1", columnIndex: 0, totalColumns: 2, stackOrder: 0, draftId: "x" };
  const { data, options } = buildBookingPayload({ ...values, ...onDevice }, { bypassWarning: true });
  // The guest has no customer id and so appears in `customers` but not in `customerIds`. The
  // pending status has to survive the write.
  expect(data).toMatchObject({
    ...BOOKING,
    customerIds: ["ann"],
    staffIds: ["hafiz"],
    cart: { itemIds: ["A", "B"] },
    totalDuration: "PT1H",
  });
  // `toMatchObject` lets additional fields pass, so their absence needs a check of its own.
  for (const field of [...Object.keys(onDevice), "slot", "dateStr", "hydrationState"]) {
    expect(data).not.toHaveProperty(field);
  }
  expect(options).toEqual({ operation: "UPDATE", bypassWarning: true });
  // The id "create" marks a booking that is not stored yet: it is added instead of updated, and
  // starts as confirmed whatever status the values hold.
  expect(buildBookingPayload({ ...values, bookingId: "create" })).toMatchObject({
    data: { status: "CONFIRMED" },
    options: { operation: "ADD" },
  });
});

test("reading wraps bare attributes, and renews only the services of an old record", () => {
  const wrapped = { fieldType: "number", label: "Bay", value: 3 } as const;
  const booking = { ...BOOKING, customAttributes: { bare: "x", wrapped } };
  expect(getAppointmentFormData({ booking, timeZone }).customAttributes).toEqual({
    bare: { fieldType: "text", label: "", value: "x" },
    wrapped,
  });
  // An end of 0 counts as no end at all, and reading such a record throws.
  expect(() => bookingToCalendarEvent({ booking: { ...BOOKING, endTime: 0 } })).toThrow("is missing");

  // The two prices differ so that the test can tell the variant's from the service's own.
  const cut = {
    serviceId: "A",
    name: "Cut",
    price: { amount: 1 },
    variants: [{ id: "long", name: "Long", price: { amount: 90 } }],
  };
  const getServiceById = (id: string) => (id === "A" ? cut : null);
  const event = {
    ...BOOKING,
    cart: {
      items: [
        { id: "A", variantId: "long" },
        { id: "gone", label: "Perm" },
      ],
    },
  };
  // Without a `source` the very same object comes back, not an equal copy.
  expect(backfillAppointmentCartNames({ event, getServiceById })).toBe(event);
  // Label and price are looked up again: the variant's 90 wins over the service's 1. A service
  // that can no longer be found keeps its stored label.
  expect(
    backfillAppointmentCartNames({ event: { ...event, source: "old" }, getServiceById }).cart.items,
  ).toMatchObject([{ label: "Cut", price: { amount: 90 } }, { label: "Perm" }]);
});

test.each<[Partial<BookingFormValues>, Record<string, string>]>([
  [{}, {}],
  [{ type: "Blocker", customers: [], cart: undefined }, {}],
  [{ type: "Blocker", subType: "PersonalBlocker", staffIds: [] }, { staffIds: "FieldCannotBeEmpty" }],
  [{ slot: { startTime: 5, endTime: 5 } }, { slot: "EndTimeMustGreaterThanStartTime" }],
  [{ slot: { startTime: null, endTime: null } }, { slot: "StartTimeCannotBeEmpty" }],
  [{ slot: { startTime: 5, endTime: null } }, { slot: "EndTimeCannotBeEmpty" }],
  [
    { dateStr: undefined, customers: [], cart: { items: [] } },
    { dateStr: "FieldCannotBeEmpty", customers: "FieldCannotBeEmpty", "cart.items": "FieldCannotBeEmpty" },
  ],
])("a form with %j shows %j", (changes, errors) => {
  const issues = bookingFormSchema.safeParse({ ...values, ...changes }).error?.issues ?? [];
  // `Object.fromEntries` keeps the last entry of a key, so the list is reversed to let the first
  // issue of each path win. A slot with neither time fails all three of its rules, and the missing
  // start is what shows.
  const firstOfEach = issues.toReversed().map(({ path, message }) => [path.join("."), message]);
  expect(Object.fromEntries(firstOfEach)).toEqual(errors);
});
