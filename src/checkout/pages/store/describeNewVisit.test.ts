import { expect, test } from "vitest";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { describeNewVisit } from "./describeNewVisit.ts";

const [CUT, COLOUR] = [
  { id: "cut", label: "Cut" },
  { id: "colour", label: "Colour", variantId: "long", variantName: "Long hair" },
];
const [HAFIZ, MEI] = [
  { staffId: "hafiz", name: "Hafiz" },
  { staffId: "mei", name: "Mei" },
];
const VISIT = { bookingId: "visit", cart: { items: [CUT, COLOUR] }, staffs: [HAFIZ, MEI] };

test.each<[Partial<Booking>, string | undefined]>([
  [{ endTime: 1, cart: { items: [COLOUR, { ...CUT, duration: "PT2H" }] }, staffs: [MEI, HAFIZ] }, undefined],
  [{ cart: { items: [CUT, CUT, COLOUR] } }, "Cut, Cut, Colour (Long hair), Hafiz, Mei"],
  [
    { cart: { items: [CUT, { ...COLOUR, variantId: "short", variantName: "Short" }] }, staffs: [MEI] },
    "Cut, Colour (Short), Mei",
  ],
  [{ staffs: [HAFIZ] }, "Cut, Colour (Long hair), Hafiz"],
])("of a prepared visit that is now %j, the till names %s", (changes, told) => {
  expect(describeNewVisit(VISIT, { ...VISIT, ...changes })).toBe(told);
});
