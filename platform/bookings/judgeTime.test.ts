/*
 * Stores a few taken bookings, asks openJudge about one more visit and compares the names of the
 * rules that it would break. All cases share one store: the services are put there once, while
 * each case adds its own bookings and removes them again. Taken bookings and the wish come from
 * the same helper, so a row reads as who is there already, who wants to come, and what stands in
 * the way.
 */
import { afterAll, expect, test } from "vitest";
import type { Booking } from "../../contracts/records/Booking.ts";
import { createPlatform } from "../createPlatform.ts";
import { dayOf, timeOn } from "../seed/localTime.ts";
import { shelfOf } from "../shelfOf.ts";
import { findBranch } from "./answerSlots.ts";
import { openJudge } from "./judgeTime.ts";

const NOW = Date.UTC(2026, 6, 15, 7) / 1000;
/**
 * A hundred days after the fixed clock, so PAST_BOOKING_DATE never turns up in a result.
 */
const DAY = dayOf(NOW) + 100;
const businessId = "seri-melati";
const { store, close } = createPlatform({ now: () => NOW });
afterAll(close);

/**
 * The numbers decide what isClass answers. Yoga has 3 places for one member, at least 2 × 1, so
 * guests share her. Rooms has 3 for two members, less than 2 × 2, so each visit needs a member of
 * its own. Sauna lists nobody and so is no class, however many places it has.
 */
const SERVICES = {
  yoga: { dependsOnServiceSlot: 3, dependsOnMembers: ["meifong"] },
  massage: { dependsOnServiceSlot: 2, dependsOnMembers: ["meifong", "hafiz"] },
  care: { dependsOnServiceSlot: 1, dependsOnMembers: ["meifong"] },
  rooms: { dependsOnServiceSlot: 3, dependsOnMembers: ["meifong", "hafiz"] },
  // Kavitha serves in both branches, and the owner in no branch's team.
  cut: { dependsOnMembers: ["meifong", "kavitha"] },
  colour: { dependsOnMembers: ["kavitha", "linh"] },
  facial: { dependsOnMembers: ["meifong", "chongming"] },
  advice: { dependsOnMembers: ["aisyah"] },
  sauna: { dependsOnServiceSlot: 2 },
};
// The judge looks services up by id on this shelf and drops an id that it does not find, so
// without a record a service would break no rule of its own.
for (const [serviceId, depends] of Object.entries(SERVICES)) {
  shelfOf(store, "services").put(businessId, serviceId, { serviceId, name: serviceId, ...depends });
}

/** An hour at noon, if no other time is named. */
const visit = (
  id: keyof typeof SERVICES,
  staffId?: string,
  { hour = 12, branchId = "bangsar", guests = 1 } = {},
) => ({
  type: "Appointment" as const,
  branchId,
  startTime: timeOn(DAY, hour * 60),
  endTime: timeOn(DAY, hour * 60 + 60),
  cart: { items: [{ id }], itemIds: [id] },
  staffIds: staffId ? [staffId] : [],
  customers: Array.from({ length: guests }, () => ({ name: "Guest" })),
});
const inGurney = { branchId: "gurney" };
const yoga = visit("yoga");
const yogaWithHer = visit("yoga", "meifong");
/**
 * Both lists must name the same services: listFull finds rivals by itemIds, while the places of
 * the branch are counted from items.
 */
const yogaThenMassage = {
  ...yoga,
  cart: { items: [{ id: "yoga" }, { id: "massage" }], itemIds: ["yoga", "massage"] },
};

/**
 * Expected lists keep the order BUSY, NOBODY, FULL, because judgeTime checks in that order and
 * toEqual compares it.
 */
const BUSY = "MEMBER_NOT_AVAILABLE";
const NOBODY = "SERVICE_QUALIFIED_MEMBER_NOT_AVAILABLE";
const FULL = "SERVICE_SLOT_FULL";

// With three guests in yoga, 3 + 1 > 3 breaks FULL; two friends and one guest fill it as well, 2 +
// 1 + 1. In the sauna two friends count as one visit, so 1 + 1 still fits. Care has a single
// place: if its booking names a member, she counts as booked twice and all three rules are listed,
// but without staff FULL alone says enough.
test.each<[string, Partial<Booking>[], ReturnType<typeof visit>, string[]]>([
  ["the guests of a class share its instructor", [yoga, yoga], yoga, []],
  ["one of them may ask for her", [yoga, yoga], yogaWithHer, []],
  ["she does nothing else meanwhile", [yoga, yoga], visit("care"), [NOBODY]],
  ["she begins no second class", [yoga], visit("yoga", "meifong", { hour: 12.5 }), [BUSY, NOBODY]],
  ["a full class is full", [yoga, yoga, yoga], yoga, [FULL]],
  ["it is, whoever is asked for", [yoga, yoga, yoga], yogaWithHer, [FULL]],
  ["it is for a later hour", [yoga, yoga, yoga], visit("yoga", "meifong", { hour: 12.5 }), [FULL]],
  ["a guest who asks for her has her alone", [yogaWithHer, yogaWithHer], yogaWithHer, [BUSY, NOBODY]],
  ["unless the class is full", [yogaWithHer, yogaWithHer, yoga], yogaWithHer, [FULL]],
  [
    "a full class hides no other work",
    [yoga, yoga, yoga, visit("care", "meifong")],
    yogaWithHer,
    [BUSY, NOBODY, FULL],
  ],
  ["two rooms have a member each", [visit("massage")], visit("massage"), []],
  ["nobody has two services at once", [yogaThenMassage], visit("massage"), []],
  ["one of the two may be busy", [visit("massage"), visit("care", "meifong")], visit("massage"), [NOBODY]],
  [
    "full rooms hide no member who is booked twice",
    [visit("massage", "hafiz"), visit("massage", "meifong")],
    visit("massage", "hafiz"),
    [BUSY, FULL],
  ],
  ["nor does a single place", [visit("care", "meifong")], visit("care", "meifong"), [BUSY, NOBODY, FULL]],
  ["a single place without staff is full", [visit("care")], visit("care", "meifong"), [FULL]],
  ["a third room has no third member", [visit("rooms"), visit("rooms")], visit("rooms"), [NOBODY]],
  ["whoever works elsewhere cannot come", [visit("care", "meifong")], visit("facial"), [NOBODY]],
  ["she can where she works", [visit("care", "meifong")], visit("facial", "", inGurney), []],
  ["nobody who is listed works there", [], visit("yoga", "", inGurney), [NOBODY]],
  ["some owners serve everywhere", [], visit("advice", "", inGurney), []],
  [
    "whoever serves in two branches is in one at a time",
    [visit("colour", "", inGurney), visit("colour", "", inGurney), visit("cut")],
    visit("cut"),
    [NOBODY],
  ],
  ["she stays free if another can go", [visit("colour", "", inGurney), visit("cut")], visit("cut"), []],
  [
    "a visit that nobody else can take, because they are busy when it ends, keeps her",
    [visit("cut", "", { hour: 12.5 }), visit("care", "meifong", { hour: 13 })],
    visit("cut", "kavitha"),
    [BUSY],
  ],
  ["friends take a place of the class each", [visit("yoga", "", { guests: 2 }), yoga], yoga, [FULL]],
  ["they do if they are alone", [], visit("yoga", "", { guests: 4 }), [FULL]],
  ["they share any other place", [visit("sauna", "", { guests: 2 })], visit("sauna", "", { guests: 2 }), []],
  [
    "whoever did not come keeps nobody and no place",
    [{ ...visit("care", "meifong"), attendanceStatus: "NO_SHOW" }],
    visit("care", "meifong"),
    [],
  ],
])("%s", (_, taken, { branchId, startTime, endTime, cart, staffIds, customers }, rules) => {
  const bookings = shelfOf(store, "bookings");
  // The same visit may be listed several times, so the index gives each copy an id of its own;
  // with a shared id they would not stand as separate bookings.
  const records = taken.map((booking, index) => ({ ...booking, businessId, bookingId: `taken-${index}` }));
  for (const booking of records) bookings.put(businessId, booking.bookingId, booking, booking.startTime);
  const time = { start: startTime, end: endTime };
  const branch = findBranch(store, businessId, branchId);
  // No bookingId is given, so none of the stored bookings is left out as the one being moved.
  const wish = {
    businessId,
    branch,
    serviceIds: cart.itemIds,
    memberIds: staffIds,
    customerCount: customers.length,
  };
  // The judge reads the bookings when it is opened, so they must be stored by now. The time asked
  // about is the whole window.
  const broken = openJudge(store, NOW, wish, time)(time);
  // Comes before the check, since a failed expect throws and would leave these bookings to the
  // next case.
  for (const { bookingId } of records) bookings.remove(businessId, bookingId);
  // Rules of the branch would show up here too, so the seeded branches must be open at the hours
  // asked for and have places left.
  expect(broken.map(({ rule }) => rule)).toEqual(rules);
});
