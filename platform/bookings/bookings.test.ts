/*
 * Exercises the booking endpoints through clients of several roles, against one platform that all
 * tests share. What one test writes stays for the next, so they keep to days or hours that the
 * others leave free, mostly counted from FREE_MONDAY. Only the last test moves the clock; those
 * before it count on it standing at NOW. The helpers build a visit, write it or list bookings, and
 * hand back codes and statuses so that refusals can be compared.
 */
import { afterAll, expect, test } from "vitest";
import type { ListFilter } from "../../contracts/lists.ts";
import type { Booking, BookingCartItem, BookingWriteEnvelope } from "../../contracts/records/Booking.ts";
import type { BookingsService } from "../../contracts/services/BookingsService.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import type { DemoRole } from "../seed/DEMO_ACCOUNTS.ts";
import { DAY, dayOf, HOUR, timeOn } from "../seed/localTime.ts";
import { shelfOf } from "../shelfOf.ts";

/** A Wednesday, three in the afternoon in Kuala Lumpur. */
const NOW = Date.UTC(2026, 6, 15, 7) / 1000;
/** A Monday on which nothing is booked yet. */
const FREE_MONDAY = dayOf(NOW) + 33;

/**
 * The platform gets a function that reads this variable, so assigning to it moves the time of the
 * running platform.
 */
let clock = NOW;
const platform = createPlatform({ now: () => clock });
afterAll(() => platform.close());

const businessId = "seri-melati";
const branchId = "bangsar";
const path = { businessId, branchId };
const BOOKINGS = "/b/{businessId}/branch/{branchId}/bookings";
const as = (role: DemoRole) => openClient<BookingsService>(platform, "bookings", role);

/**
 * Hours may be fractions: 10.5 becomes 630 minutes, which is half past ten.
 */
const between = (day: number, from: number, to: number) => ({
  startTime: timeOn(day, from * 60),
  endTime: timeOn(day, to * 60),
});

/**
 * The given fields come last, so a test can replace any of the defaults, even the times.
 */
const visit = (day: number, from: number, to: number, fields?: Partial<Booking>): Partial<Booking> => ({
  bookingId: "create",
  type: "Appointment",
  subType: "AdminBooking",
  customers: [{ customerId: "customer-1", name: "Ann" }],
  ...between(day, from, to),
  ...fields,
});

async function write(
  data: Partial<Booking>,
  options?: Partial<BookingWriteEnvelope["options"]>,
  role?: DemoRole,
) {
  // An operation among the given options replaces ADD, because they are spread after it.
  const body = { data, options: { operation: "ADD" as const, ...options } };
  const {
    data: answer,
    error,
    response,
  } = await as(role ?? "owner").PUT(BOOKINGS, { params: { path }, body });
  // The cast hides that a refused write has no booking, so read it only where the write is
  // expected to pass.
  return { booking: answer?.booking as Booking, code: error?.err?.code, status: response.status };
}

async function list(role: DemoRole, range: object, filters: ListFilter[] = []) {
  const body = { businessId, ...range, filters, pagination: { pageSize: 500 } };
  // A refused call gives an empty list too, so an empty result alone does not tell the two apart.
  return (await as(role).POST(BOOKINGS, { params: { path }, body })).data?.result ?? [];
}

test("the write, the slot check and the free slots judge a time alike", async () => {
  const day = FREE_MONDAY;
  // Nobody has the second id, so meifong alone can do the service. Once she is blocked at 15:00,
  // the whole team counts as taken.
  const dependsOnMembers = ["meifong", "somebody who has left"];
  const service = { serviceId: "rare", name: "Rare", dependsOnServiceSlot: 1, dependsOnMembers };
  shelfOf(platform.store, "services").put(businessId, "rare", service);
  const rare = { cart: { items: [{ id: "rare" }], itemIds: ["rare"] } };
  const rrule = "DTSTART:20260105T170000Z\nRRULE:FREQ=WEEKLY;BYDAY=MO";
  const personal = { type: "Blocker", subType: "PersonalBlocker", staffIds: ["hafiz"] } as const;
  // Each of these writes fills an hour for a reason of its own: hafiz at 10:00, the single place
  // of the service at 11:00, the branch's places with six guests at 12:00 and a blocker at 13:00.
  await write(visit(day, 10, 11, { staffIds: ["hafiz"] }));
  await write(visit(day, 11, 12, rare));
  await write(visit(day, 12, 13, { customers: Array(6).fill({ name: "Guest" }) }));
  await write(visit(day, 13, 14, { type: "Blocker", subType: "BranchBlocker" }));
  // Once cancelled, this visit must no longer keep hafiz, which is why 14 is among the free hours
  // below.
  const { booking: cancelled } = await write(visit(day, 14, 15, { staffIds: ["hafiz"] }));
  await write({ bookingId: cancelled.bookingId }, { operation: "CANCEL" });
  // Seventy days earlier is a Monday too. The weekly series that starts there has to reach hafiz
  // on this day, from 17:00 to 18:00.
  await write(visit(day - 70, 17, 18, { ...personal, staffIds: ["hafiz"], rrule }));
  await write(visit(day, 15, 16, { ...personal, staffIds: ["meifong"] }));

  const wish = { ...rare, staffIds: ["hafiz"] };
  // Each case holds the visit, the code that the write answers with, and the name under which the
  // slot check reports the same rule. The visit at 10:30 overlaps the one of hafiz only in part,
  // and the one until 21:30 ends after closing.
  const cases = [
    [visit(dayOf(NOW) - 200, 10, 11, wish), 1011, "PAST_BOOKING_DATE"],
    [visit(day, 10.5, 11, wish), 1016, "MEMBER_NOT_AVAILABLE"],
    [visit(day, 11, 12, wish), 1013, "SERVICE_SLOT_FULL"],
    [visit(day, 12, 13, wish), 1014, "BRANCH_SLOT_FULL"],
    [visit(day, 13, 14, wish), 1015, "BRANCH_SLOT_FULL_BLOCKER"],
    [visit(day, 17, 18, wish), 1016, "MEMBER_NOT_AVAILABLE"],
    [visit(day, 15, 16, wish), 1017, "SERVICE_QUALIFIED_MEMBER_NOT_AVAILABLE"],
    [visit(day, 20.5, 21.5, wish), 1018, "BRANCH_OUT_OF_HOURS"],
  ] as const;
  for (const [booking, code, rule] of cases) {
    expect((await write(booking)).code).toBe(code);
    // The zeros only satisfy the optional types, as visit sets both times.
    const { startTime = 0, endTime = 0 } = booking;
    const { data } = await as("stylist").POST("/business/{businessId}/book/debug-slot-availability", {
      params: { path: { businessId } },
      body: { branchId, startTime, endTime, serviceIds: ["rare"], memberIds: ["hafiz"] },
    });
    expect(data).toMatchObject({ available: false, reasons: [{ code: rule }] });
  }

  const { data } = await as("owner").POST("/business/{businessId}/book/slots", {
    params: { path: { businessId } },
    body: {
      businessId,
      branchId,
      timeZone: "Asia/Kuala_Lumpur",
      fromDate: timeOn(day),
      duration: "PT1H",
      serviceIds: ["rare"],
      membersRequested: ["hafiz"],
      slotRequested: 1,
    },
  });
  // The groups are joined, and each start becomes hours since the day began, so 18.5 is half past
  // six in the evening.
  const hours = data?.slots?.flatMap(({ slots = [] }) =>
    slots.map(({ start = 0 }) => (start - timeOn(day)) / HOUR),
  );
  // Starts lie half an hour apart and last an hour. From 14:30 a slot would run into meifong's
  // blocker at 15:00, and from 16:30 into the series at 17:00, so 14 and 16 stand alone. The last
  // start, 20, ends at 21:00; half an hour later was out of hours above.
  expect(hours).toEqual([14, 16, 18, 18.5, 19, 19.5, 20]);
});

test("whoever books past a closed branch has first been told that a member or service is taken", async () => {
  const day = FREE_MONDAY + 8;
  // The first service waits for meifong, and the second has a single place.
  const needs = { care: { dependsOnMembers: ["meifong"] }, sauna: { dependsOnServiceSlot: 1 } };
  for (const [serviceId, need] of Object.entries(needs)) {
    shelfOf(platform.store, "services").put(businessId, serviceId, { serviceId, name: serviceId, ...need });
  }
  const sauna = { cart: { itemIds: ["sauna"] } };
  const busy = [{ staffIds: ["hafiz"] }, { staffIds: ["meifong"] }, sauna];
  // These keep hafiz, meifong and the sauna busy from 15:00 to 22:00. The bypass lets them in
  // although they run past closing.
  for (const fields of busy) await write(visit(day, 15, 22, fields), { bypassWarning: true });
  await write(visit(day, 14, 19, { type: "Blocker", subType: "BranchBlocker" }));
  // The branch's blocker covers 15:00 but not 21:00. At both hours the code has to name the
  // member, the team or the service, not the branch.
  for (const hour of [15, 21]) {
    expect((await write(visit(day, hour, hour + 1, { staffIds: ["hafiz"] }))).code).toBe(1016);
    expect((await write(visit(day, hour, hour + 1, { cart: { itemIds: ["care"] } }))).code).toBe(1017);
    expect((await write(visit(day, hour, hour + 1, sauna))).code).toBe(1013);
  }
});

test("visits without staff keep as many members of their team as they need at one moment", async () => {
  const day = FREE_MONDAY + 9;
  const teams = { hers: ["meifong"], both: ["meifong", "hafiz"], orphaned: ["somebody who has left"] };
  for (const [serviceId, dependsOnMembers] of Object.entries(teams)) {
    const service = { serviceId, name: serviceId, dependsOnMembers };
    shelfOf(platform.store, "services").put(businessId, serviceId, service);
  }
  // Gives the code of the refusal, or undefined if the visit was taken.
  const book = async (id: keyof typeof teams, from: number, to: number, bypassWarning = false) =>
    (await write(visit(day, from, to, { cart: { items: [{ id }], itemIds: [id] } }), { bypassWarning })).code;
  // Nobody is left in this team, so the visit needs the bypass, and it must not keep any of the
  // others busy in the steps that follow.
  await book("orphaned", 10, 13, true);
  expect(await book("hers", 10, 10.5)).toBeUndefined();
  // The first visit names no staff, yet only meifong can do it, so a second at the same time finds
  // nobody.
  expect(await book("hers", 10, 10.5)).toBe(1017);
  // Asked for by name, she is just as taken, but the code is that of a member, not of a team.
  expect((await write(visit(day, 10, 10.5, { staffIds: ["meifong"] }))).code).toBe(1016);
  // It starts when the other one ends, and periods that only touch do not overlap.
  expect(await book("hers", 10.5, 11)).toBeUndefined();
  // Meifong is needed in both halves of this hour, so it falls to hafiz, and the next such visit
  // finds neither of them.
  expect(await book("both", 10, 11)).toBeUndefined();
  expect(await book("both", 10, 11)).toBe(1017);
  // He can do the one, and she the other.
  expect(await book("both", 12, 13)).toBeUndefined();
  // The visit before it has not settled on either member. It can fall to hafiz, which leaves
  // meifong for this one.
  expect(await book("hers", 12, 13)).toBeUndefined();
});

test("a service takes a place of the branch, and waits for a member, only where it depends on them", async () => {
  const day = FREE_MONDAY + 6;
  // The first is cut loose from the branch, the second has an empty list of members, which asks
  // for nobody, and the third sets nothing.
  const services = { home: { dependsOnBranch: false }, any: { dependsOnMembers: [] }, bath: {} };
  for (const [serviceId, depends] of Object.entries(services)) {
    shelfOf(platform.store, "services").put(businessId, serviceId, {
      serviceId,
      name: serviceId,
      ...depends,
    });
  }
  // With a stored booking this is an update of it. Without one, the id is undefined, which
  // replaces the default of visit.
  const book = (id: keyof typeof services, hour: number, count: number, stored?: Booking) => {
    const customers = Array(count).fill({ name: "Guest" });
    const fields = { customers, cart: { items: [{ id, slotCount: 1 }], itemIds: [id] } };
    const operation = stored ? "UPDATE" : "ADD";
    return write({ ...visit(day, hour, hour + 1, fields), bookingId: stored?.bookingId }, { operation });
  };
  // Six guests at home take no place of the branch, so six of the next service still fit, and fill
  // it. Another guest at home passes even then, while a single one for the bath is too many.
  expect((await book("home", 10, 6)).status).toBe(200);
  expect((await book("any", 10, 6)).status).toBe(200);
  expect((await book("home", 10, 1)).status).toBe(200);
  expect((await book("bath", 10, 1)).code).toBe(1014);

  const nameless = { label: "Whatever helps" } as BookingCartItem;
  await write(visit(day, 12, 13, { cart: { items: [nameless] } }));
  // The visit with a nameless item holds one of the six places. The stored guest of this booking
  // is not counted against its own update: 1 + 6 is too many, and 1 + 5 just fits.
  const { booking } = await book("bath", 12, 1);
  expect((await book("bath", 12, 6, booking)).code).toBe(1014);
  expect((await book("bath", 12, 5, booking)).status).toBe(200);
});

test("blockers repeat by the rules that calendars write, and a stored one with another stands in nobody's way", async () => {
  const day = FREE_MONDAY + 5;
  const blocker = visit(day, 10, 11, { type: "Blocker", subType: "BranchBlocker" });
  const repeat = (rule: string) => ({ ...blocker, rrule: `DTSTART:20260101T100000Z\nRRULE:${rule}` });
  // February has no 30th, and a daily rule has no second occurrence within its day to pick. A
  // plain search for the next date of either would go on without a find.
  const never = "FREQ=YEARLY;BYMONTH=2;BYMONTHDAY=30";
  const endless = "FREQ=DAILY;BYSETPOS=2";
  const refused = [
    never,
    endless,
    "every so often",
    "FREQ=SECONDLY",
    "FREQ=DAILY;BYHOUR=9,10",
    "FREQ=DAILY;INTERVAL=-1",
    "FREQ=DAILY;INTERVAL=2;BYDAY=MO",
    "FREQ=WEEKLY;BYMONTH=2",
    "FREQ=MONTHLY;BYMONTHDAY=32",
    "FREQ=MONTHLY;BYDAY=MO",
    "FREQ=MONTHLY;BYDAY=+1MO,+6MO",
    "FREQ=YEARLY;BYMONTHDAY=1",
    "FREQ=YEARLY;BYEASTER=1",
  ];
  for (const rule of refused) {
    // The rule stands beside the answer so that a failed comparison shows which one it was.
    expect([rule, await write(repeat(rule))]).toMatchObject([rule, { status: 400, code: 1000 }]);
  }
  expect((await write({ ...blocker, rrule: "DTSTART:19990101T100000Z\nRRULE:FREQ=DAILY" })).status).toBe(400);
  const ended = "UNTIL=20260201T000000Z";
  const taken = [
    "FREQ=DAILY;INTERVAL=10;COUNT=3",
    "FREQ=DAILY;BYDAY=MO,TU,WE,TH,FR",
    "FREQ=WEEKLY;INTERVAL=2;BYDAY=MO,TU;WKST=SU",
    "FREQ=WEEKLY;BYHOUR=10;BYMINUTE=0;BYSECOND=0",
    "FREQ=MONTHLY",
    "FREQ=MONTHLY;BYDAY=+5MO",
    "FREQ=MONTHLY;BYDAY=-1FR",
    "FREQ=YEARLY;BYMONTH=2;BYMONTHDAY=29",
  ];
  for (const rule of taken) {
    // A rule may not hold both COUNT and UNTIL, so only those without a count get an end. Without
    // it, these blockers would go on into the days of the other tests.
    const { status } = await write(repeat(rule.includes("COUNT") ? rule : `${rule};${ended}`));
    expect([rule, status]).toEqual([rule, 200]);
  }

  // A write refuses rules like these, so they are put straight into the store.
  for (const rule of ["FREQ=SECONDLY", never, endless]) {
    const stored = { ...repeat(rule), bookingId: rule, businessId, branchId };
    shelfOf(platform.store, "bookings").put(businessId, rule, stored, stored.startTime);
  }
  // The stored blockers carry this very hour as their own time, and the visit still passes: a rule
  // that cannot be followed blocks nothing.
  expect((await write(visit(day, 10, 11))).status).toBe(200);
});

test("a bypass passes the rules but no end before the start, and an update that moves nothing needs none", async () => {
  const late = visit(FREE_MONDAY + 1, 23, 24);
  const { booking } = await write(late, { bypassWarning: true });
  // The visit still lies out of hours, but neither its time nor its staff changes, so it passes
  // without a bypass. Naming hafiz in the next line has it judged again.
  expect((await write({ ...booking, note: "Late" }, { operation: "UPDATE" })).booking.note).toBe("Late");
  expect((await write({ ...booking, staffIds: ["hafiz"] }, { operation: "UPDATE" })).code).toBe(1018);
  expect((await write(visit(FREE_MONDAY + 1, 12, 11), { bypassWarning: true })).code).toBe(1004);

  const { booking: own } = await write(visit(FREE_MONDAY + 1, 10, 11, { staffIds: ["hafiz"] }));
  // Old and new time share the half hour from 10:30, and the booking must not stand in its own way
  // there.
  const moved = await write({ ...own, ...between(FREE_MONDAY + 1, 10.5, 11.5) }, { operation: "UPDATE" });
  expect(moved.status).toBe(200);

  // A visit of yesterday needs the bypass to be stored, but a guest can be added to it later
  // without one.
  const { booking: over } = await write(visit(dayOf(NOW) - 1, 10, 11), { bypassWarning: true });
  const customers = [{ name: "Ann" }, { name: "Her friend" }];
  expect((await write({ ...over, customers }, { operation: "UPDATE" })).status).toBe(200);
});

test("whoever comes after all is told that somebody else has the member by now", async () => {
  const hers = visit(FREE_MONDAY + 10, 10, 11, { staffIds: ["hafiz"] });
  const { booking } = await write(hers);
  const mark = (attendanceStatus: Booking["attendanceStatus"]) =>
    write({ ...booking, attendanceStatus }, { operation: "UPDATE" });
  // A visit whose customer did not come can be set back to attended as long as nobody else has
  // taken the hour.
  expect((await mark("NO_SHOW")).status).toBe(200);
  expect((await mark("ATTENDED")).status).toBe(200);
  await mark("NO_SHOW");
  // A no-show no longer keeps hafiz, so the same hour goes to another visit, and setting the first
  // one back then fails on him.
  expect((await write(hers)).status).toBe(200);
  expect((await mark("ATTENDED")).code).toBe(1016);
});

test("history, messages, payments and the reminder's time are the service's own", async () => {
  const day = FREE_MONDAY + 2;
  // A client may send these, but the write has to replace or drop them.
  const claimed = { payments: [{ id: "x" }], messages: [{ content: "x" }], createdAt: 1, displayId: "1" };
  const first = visit(day, 10, 11, { ...claimed, reminder: { remindBefore: "P1D", remindAt: 5 } });
  const { booking: added } = await write(first);
  expect(added).toMatchObject({
    payments: [],
    messages: [],
    createdAt: NOW,
    createdBy: "aisyah",
    updatedBy: "aisyah",
  });
  expect(added).not.toHaveProperty("displayId");

  // The empty audit must not wipe the stored one, so both entries are expected below.
  const changes = { ...between(day, 12, 13), staffIds: ["hafiz"], audit: [] };
  const { booking } = await write({ ...added, ...changes }, { operation: "UPDATE", notifyCustomer: true });
  // The reminder follows the moved start: one day before 12:00, not the 5 that was sent and not a
  // day before the old start.
  expect(booking.reminder?.remindAt).toBe(timeOn(day, 12 * 60) - DAY);
  expect(booking.messages).toMatchObject([
    { bookingId: added.bookingId, content: expect.stringContaining("has been updated") },
  ]);
  expect(booking.audit?.map(({ action }) => action)).toEqual(["ADD", "UPDATE"]);
  // Old and new values are kept as text, and a change of staffIds goes by the name of members.
  expect(booking.audit?.[1]?.changes).toEqual([
    { attr: "startTime", old: String(added.startTime), new: String(booking.startTime) },
    { attr: "endTime", old: String(added.endTime), new: String(booking.endTime) },
    { attr: "members", old: "[]", new: '["hafiz"]' },
  ]);
  // The window opens at 11:00, when the old time was over, so the booking is found by its new one.
  const window = { fromDateTime: timeOn(day, 11 * 60), toDateTime: timeOn(day + 1) };
  expect(await list("owner", window)).toEqual([booking]);

  const { booking: cancelled } = await write(booking, { operation: "CANCEL", notifyCustomer: true });
  expect(cancelled.messages).toHaveLength(2);
  // A cancelled visit still takes a note, but the customer hears nothing more, although the write
  // asks for it.
  const noted = await write({ ...cancelled, note: "Ill" }, { operation: "UPDATE", notifyCustomer: true });
  expect(noted.booking).toMatchObject({ note: "Ill", messages: cancelled.messages });
});

// Each row holds the operation, the status that the booking and then its payment end in, the
// purpose on the payment's link, and the role that may do it.
test.each([
  ["MERCHANT_CONFIRM", "CONFIRMED", "PAID", "DEPOSIT", "receptionist"],
  ["MERCHAT_REJECT", "CANCELLED", "FAILED", undefined, "receptionist"],
  ["CANCEL", "CANCELLED", "FAILED", undefined, "owner"],
] as const)(
  "%s settles a waiting booking and its payment, once",
  async (operation, status, paid, purpose, role) => {
    // Each run settles one of the waiting bookings, which then drops out of this list, so the demo
    // data needs one with a payment for each row.
    const waiting = await list("owner", {}, [
      { key: "status", operator: "=", value: "PENDING_CUSTOM_PAYMENT" },
    ]);
    const bookingId = waiting.find(({ payments }) => payments?.length)?.bookingId ?? "";
    // The refused try of the cashier must leave the booking waiting for the write that follows.
    expect((await write({ bookingId }, { operation }, "cashier")).status).toBe(403);
    await write({ bookingId }, { operation }, role);
    const { data } = await as("owner").GET(`${BOOKINGS}/{bookingId}`, {
      params: { path: { businessId, branchId: "gurney", bookingId }, query: { recurring: "false" } },
    });
    expect(data).toMatchObject({ booking: { status }, payments: [{ status: paid }] });
    expect(data?.booking.payments?.map((link) => link.purpose)).toEqual([purpose]);
    // Whatever settled it, a second decision meets a conflict.
    expect((await write({ bookingId }, { operation: "MERCHANT_CONFIRM" })).status).toBe(409);
  },
);

test("the stylist sees his own bookings and the branch's blockers, and books only himself", async () => {
  const day = FREE_MONDAY + 3;
  const bypass = { bypassWarning: true };
  const { booking: other } = await write(visit(day, 10, 11, { staffIds: ["meifong"] }));
  const closure: Partial<Booking> = { type: "Blocker", subType: "BranchBlocker", staffIds: ["hafiz"] };
  const { booking: closed } = await write(visit(day, 15, 16, closure));
  // The blocker is stored without the staff it was sent with, so naming hafiz on it does not make
  // it his own.
  expect(closed.staffIds).toEqual([]);
  const { booking: own } = await write(visit(day, 10, 11, { staffIds: ["hafiz"] }), {}, "stylist");
  const window = { fromDateTime: timeOn(day), toDateTime: timeOn(day + 1) };
  // The visit of meifong is left out, and the blocker at 15:00 comes before his own visit at
  // 10:00.
  expect(await list("stylist", window)).toEqual([closed, own]);
  const pause = { type: "Blocker", subType: "PersonalBlocker" } as const;
  // The pause lies on the next day, outside the window, so it does not turn up in the list at the
  // end.
  const { booking: lunch } = await write(
    visit(day + 1, 13, 14, { ...pause, staffIds: ["hafiz"] }),
    {},
    "stylist",
  );
  const { data } = await as("stylist").POST("/recurringEvents", {
    body: { businessId, branchId, ...window },
  });
  expect(data?.result.map(({ bookingId }) => bookingId)).toContain("training");

  // The bypass is there so that a missing right, not a broken rule, is what refuses. He may
  // neither book without being on the visit himself, nor add meifong, join her visit, hand his own
  // to her or cancel it. Blocking the branch is closed to him too, even by turning his own pause
  // into such a blocker. All are refused, so the order in which they arrive does not matter.
  const refused = await Promise.all([
    write(visit(day, 12, 13), bypass, "stylist"),
    write(visit(day, 12, 13, { staffIds: ["hafiz", "meifong"] }), bypass, "stylist"),
    write({ ...other, staffIds: ["meifong", "hafiz"] }, { operation: "UPDATE" }, "stylist"),
    write({ ...own, staffIds: ["meifong"] }, { ...bypass, operation: "UPDATE" }, "stylist"),
    write(own, { operation: "CANCEL" }, "stylist"),
    write(visit(day, 12, 13, closure), bypass, "stylist"),
    write({ ...lunch, ...closure }, { ...bypass, operation: "UPDATE" }, "stylist"),
    write(visit(day, 12, 13, { ...pause, staffIds: ["meifong"] }), bypass, "stylist"),
    write(visit(day, 12, 13), bypass, "cashier"),
  ]);
  expect(refused.map(({ status }) => status)).toEqual(refused.map(() => 403));

  await write(closed, { operation: "CANCEL" });
  await write(own, { operation: "CANCEL" });
  // A cancelled blocker is gone from the list, while a cancelled visit stays in it with its new
  // status.
  expect(await list("stylist", window)).toMatchObject([{ bookingId: own.bookingId, status: "CANCELLED" }]);
});

test("filters look into services, customers and whole staff ids", async () => {
  const day = FREE_MONDAY + 4;
  const cart = { itemIds: ["hair-1"] };
  const { booking } = await write(
    visit(day, 10, 11, { cart, staffIds: ["member-1"], customers: [{ name: "Zoe" }] }),
  );
  // These ids begin with those of the first visit, so a filter that compared only parts of them
  // would find this one as well.
  await write(visit(day, 10, 11, { cart: { itemIds: ["hair-12"] }, staffIds: ["member-12"] }));
  const window = { fromDateTime: timeOn(day), toDateTime: timeOn(day + 1) };
  for (const [key, value] of Object.entries({
    serviceId: "hair-1",
    staffIds: "member-1",
    customerName: "zo",
  })) {
    // Ids have to match as a whole, but a part of a customer's name is enough, in small letters
    // too.
    expect(await list("owner", window, [{ key, operator: ":", value }])).toEqual([booking]);
  }
});

test("the next call after its time sends a reminder, once, and anew for a visit that was moved", async () => {
  const day = dayOf(NOW) + 3;
  const reminder = { remindBefore: "P1D" };
  const bypass = { bypassWarning: true };
  // No message can go to this customer, so one is expected below for the two on the visit.
  const unreachable = { customerId: "somebody", name: "Without a number" };
  const customers = [{ customerId: "customer-1", name: "Ann" }, unreachable];
  const { booking } = await write(visit(day, 10, 11, { reminder, customers }), bypass);
  // It is 15:00 now and the visit is at 20:00, so the moment a day before has passed. The reminder
  // is stored without a time and is not sent.
  const { booking: late } = await write(visit(dayOf(NOW), 20, 21, { reminder }), bypass);
  expect(late.reminder).toEqual(reminder);
  const { booking: cancelled } = await write(visit(day, 10, 11, { reminder }), bypass);
  await write(cancelled, { operation: "CANCEL" });
  // Reading the booking is itself the call that sends what is due, so the clock has to be set
  // before it.
  const readMessages = async ({ bookingId }: Booking, at: number) => {
    clock = at;
    const { data } = await as("owner").GET(`${BOOKINGS}/{bookingId}`, {
      params: { path: { ...path, bookingId }, query: { recurring: "false" } },
    });
    return data?.booking.messages;
  };
  const dueAt = timeOn(day - 1, 10 * 60);
  // One second before the time nothing is sent; at the very second the message is there, and an
  // hour later it is still the only one.
  expect(await readMessages(booking, dueAt - 1)).toEqual([]);
  const content = expect.stringContaining("Your appointment at Seri Melati Hair & Spa is at Sat, 18 Jul");
  expect(await readMessages(booking, dueAt)).toMatchObject([{ updatedAt: dueAt, content }]);
  expect(await readMessages(booking, dueAt + HOUR)).toHaveLength(1);
  expect(await readMessages(late, dueAt + HOUR)).toEqual([]);
  expect(await readMessages(cancelled, dueAt + HOUR)).toEqual([]);

  const moved = { ...booking, ...between(day + 2, 10, 11) };
  await write(moved, { ...bypass, operation: "UPDATE" });
  // Moved by two days, the visit gets a new reminder two days after the first, which makes two
  // messages.
  expect(await readMessages(booking, dueAt + 2 * DAY)).toHaveLength(2);
  // Nobody called until the visit had begun.
  await write({ ...moved, ...between(day + 4, 10, 11) }, { ...bypass, operation: "UPDATE" });
  // The clock stands at the start of the visit, a day after the reminder was due, and the count
  // stays at two.
  expect(await readMessages(booking, timeOn(day + 4, 10 * 60))).toHaveLength(2);
});
