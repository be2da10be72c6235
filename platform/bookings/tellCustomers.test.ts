/*
 * Writes bookings through the client as the owner and checks which customers are sent which
 * message. Every write asks for customers to be notified, so the two branches differ by their
 * setting alone: bangsar follows that request, gurney decides by itself whether there is news. The
 * store is shared and the bookings stay in it. The last test also changes the language of gurney,
 * so tests that expect English from that branch have to run before it.
 */
import { afterAll, expect, test } from "vitest";
import type { Booking, BookingWriteEnvelope } from "../../contracts/records/Booking.ts";
import type { BookingsService } from "../../contracts/services/BookingsService.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import { found } from "../services/found.ts";
import { shelfOf } from "../shelfOf.ts";

/** A Wednesday, three in the afternoon in Kuala Lumpur. */
const NOW = Date.UTC(2026, 6, 15, 7) / 1000;
const HOUR = 3600;
const WEEK = 7 * 24 * HOUR;

const platform = createPlatform({ now: () => NOW });
afterAll(() => platform.close());

const businessId = "seri-melati";
const branches = shelfOf(platform.store, "branches");
// The scheduling settings are replaced as a whole, so a number of slots set there before is gone
// and judgeTime falls back to one place.
for (const [branchId, choice] of [
  ["bangsar", "askEachTime"],
  ["gurney", "alwaysSend"],
] as const) {
  const branch = found(branches.get(businessId, branchId));
  branches.put(businessId, branchId, {
    ...branch,
    schedulingSettings: { alwaysSendBookingConfirmation: choice },
  });
}

const PHONES = { ann: "+60123456781", bea: "+60123456782", cid: "+60123456783" };
/**
 * Another number can be given, so that two customers share one phone.
 */
const guest = (customerId: keyof typeof PHONES, phoneNo = PHONES[customerId]) => ({
  customerId,
  name: customerId,
  phoneNo,
});
/**
 * Has neither a number here nor, until a later test adds it, one in a customer record, so no
 * expected result names dan.
 */
const unreachable = { customerId: "dan", name: "dan" };

const VISIT: Partial<Booking> = {
  type: "Appointment",
  startTime: NOW + WEEK,
  endTime: NOW + WEEK + HOUR,
  customers: [guest("ann"), guest("bea"), unreachable],
  cart: { items: [{ id: "facial", label: "Express facial" }], itemIds: ["facial"] },
};

/** Gives the messages that this write has sent, each under the one who got it. */
async function write(
  branchId: string,
  data: Partial<Booking>,
  operation: BookingWriteEnvelope["options"]["operation"],
) {
  // Must be read before the write: the booking keeps its old messages, and their count tells where
  // the new ones begin. A booking that is being added has none.
  const earlier = shelfOf(platform.store, "bookings").get(businessId, data.bookingId ?? "")?.messages ?? [];
  const { data: answer } = await openClient<BookingsService>(platform, "bookings", "owner").PUT(
    "/b/{businessId}/branch/{branchId}/bookings",
    {
      params: { path: { businessId, branchId } },
      body: { data, options: { operation, notifyCustomer: true, bypassWarning: true } },
    },
  );
  const booking = found(answer?.booking);
  const sent = (booking.messages ?? []).slice(earlier.length);
  // What is left of businessCommsId without the business is the customer's id, which becomes the
  // key. Two messages to one customer in a single write would show as the last alone.
  const texts = sent.map(({ businessCommsId = "", content = "" }) => [
    businessCommsId.replace(businessId, ""),
    content,
  ]);
  return { booking, texts: Object.fromEntries(texts) as Record<string, string> };
}

const [confirmed, updated, cancelled] = ["is confirmed", "has been updated", "has been cancelled"].map(
  (text) => expect.stringContaining(text),
);
/**
 * Two weeks after NOW, a week later than VISIT: Wednesday, 29 July 2026, again at three.
 */
const later = { startTime: NOW + 2 * WEEK, endTime: NOW + 2 * WEEK + HOUR };
/**
 * Ends exactly at NOW, which already counts as passed.
 */
const past = { startTime: NOW - HOUR, endTime: NOW };
const withWalkIn = { customers: [guest("ann"), guest("bea"), unreachable, { name: "Her friend" }] };
/**
 * Cid takes the place of bea, so one edit both removes a customer and adds one.
 */
const withCid = { customers: [guest("ann"), guest("cid"), unreachable] };

// The first object is what bangsar sends, the second what gurney does. A note is told at bangsar
// because staff asked for it, but gurney stays silent, as neither time nor customers have changed.
// A guest without a record is told nothing, and adding one sends the others nothing either, even
// at bangsar.
test.each<[string, Partial<Booking>, object, object]>([
  ["a private note", { note: "Allergic" }, { ann: updated, bea: updated }, {}],
  ["that they came", { attendanceStatus: "ATTENDED" }, { ann: updated, bea: updated }, {}],
  ["another time", later, { ann: updated, bea: updated }, { ann: updated, bea: updated }],
  ["a guest without a record", withWalkIn, {}, {}],
  ["another customer", withCid, { bea: cancelled, cid: confirmed }, { bea: cancelled, cid: confirmed }],
  [
    "another customer and time",
    { ...withCid, ...later },
    { ann: updated, bea: cancelled, cid: confirmed },
    { ann: updated, bea: cancelled, cid: confirmed },
  ],
  ["a time that has passed", past, { ann: updated, bea: updated }, {}],
])("%s is told where staff said so, and by itself only if it is news", async (_, edit, asked, unasked) => {
  for (const [branchId, expected] of [
    ["bangsar", asked],
    ["gurney", unasked],
  ] as const) {
    const { booking, texts } = await write(branchId, VISIT, "ADD");
    expect(texts).toEqual({ ann: confirmed, bea: confirmed });
    // The branch stands on both sides so that a failure shows which of the two it was. The edit is
    // laid over the stored booking, whose id makes the write an update of it.
    expect([branchId, (await write(branchId, { ...booking, ...edit }, "UPDATE")).texts]).toEqual([
      branchId,
      expected,
    ]);
  }
});

// Ann and bea share a number here. Where bea is taken off, the phone still belongs to somebody on
// the visit, so it gets that person's message or none, but no cancellation. Both branches must
// agree.
test.each([
  ["the one who stays", [guest("ann")], { ann: updated }],
  ["the one who comes instead", [guest("cid", PHONES.ann)], { cid: confirmed }],
  ["both", [guest("ann"), guest("cid", PHONES.ann)], { cid: confirmed }],
  ["one who has no record", [{ name: "Cid", phoneNo: PHONES.ann }], {}],
  ["one whose number an older form lacks", [{ customerId: "ann", name: "ann" }], { ann: updated }],
])("no phone reads that a visit is cancelled if it also belongs to %s", async (_, customers, expected) => {
  for (const branchId of ["bangsar", "gurney"]) {
    const family = { ...VISIT, customers: [guest("ann"), guest("bea", PHONES.ann)] };
    const { booking } = await write(branchId, family, "ADD");
    expect((await write(branchId, { ...booking, customers }, "UPDATE")).texts).toEqual(expected);
  }
});

test("whoever has no phone number is told nothing until there is one, and is no new guest then", async () => {
  const { booking } = await write("bangsar", { ...VISIT, customers: [unreachable] }, "ADD");
  expect(booking.messages).toEqual([]);
  // The number is put in the customer record alone; the booking still lists dan without one. He
  // was on the visit before, so he reads of an update, not of a confirmation.
  const dan = { customerId: "dan", customerPhoneNo: "+60123456789" };
  shelfOf(platform.store, "customers").put(businessId, "dan", dan);
  expect((await write("bangsar", { ...booking, ...later }, "UPDATE")).texts).toEqual({ dan: updated });
  // Puts the shared store back, since VISIT lists dan in the tests below too.
  shelfOf(platform.store, "customers").remove(businessId, "dan");
});

// The visit began an hour before NOW. Gurney sends nothing for it, while bangsar still confirms
// because staff asked.
test("a visit that is entered after it has begun confirms nothing by itself", async () => {
  expect((await write("gurney", { ...VISIT, ...past }, "ADD")).texts).toEqual({});
  expect((await write("bangsar", { ...VISIT, ...past }, "ADD")).texts.ann).toEqual(confirmed);
});

test("a message tells time, place, note and contact as the branch has set them, and else the business", async () => {
  const { booking, texts } = await write("bangsar", VISIT, "ADD");
  expect(texts.ann).toBe(`Your appointment at Seri Melati Hair & Spa is confirmed.

Appointment details
Date: Wed, 22 Jul 2026
Time: 3:00 pm
Service: Express facial

📍 Branch Location: Bangsar https://maps.example/seri-melati-bangsar

📬 Note from business: We are on level 1, above the bakery. Parking is free for two hours.

If you have any questions, please contact the branch at +60320000101.`);

  const settings = { businessId, branchId: "gurney", settingId: "WHATSAPP_T", language: "zh-CN" };
  shelfOf(platform.store, "settings").put(`${businessId}|gurney`, "WHATSAPP_T", settings);
  // Moves the visit from bangsar to gurney, a week later, with cid instead of bea. Ann reads the
  // new state in the language of gurney, with a dash for the note.
  const { texts: moved } = await write("gurney", { ...booking, ...withCid, ...later }, "UPDATE");
  // The s flag lets the dots run across line breaks, so the parts are checked in their order
  // without the text between them.
  expect(moved.ann).toMatch(
    /已更新。.*日期：2026年7月29日.*时间：15:00.*分店位置：Gurney, Penang\n.*留言：-\n/s,
  );
  // Whoever is taken off knows the visit as it was.
  expect(moved.bea).toBe(
    "Your appointment on Wed, 22 Jul 2026, 3:00 pm at Seri Melati Hair & Spa has been cancelled.",
  );
});
