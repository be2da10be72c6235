/*
 * Runs searches against a real record store and checks that "!:" finds exactly the people that ":"
 * leaves out, including one whose visits are null.
 */
import { expect, test } from "vitest";
import { openRecordStore } from "./RecordStore.ts";

const people = [
  { name: "Nur’ain binti Osman", visits: 2 ** 60 },
  { name: "Renée  Tan", visits: null },
  { name: "Trần Thị Đào", visits: 4.5 },
];

// Case, accents, apostrophes and repeated spaces must not matter. The last number is 2 ** 60 in
// its shortest decimal form.
test.each([
  ["nur'ain", [0]],
  ["NUR´AIN", [0]],
  ["renee tan", [1]],
  ["Renée   Tan", [1]],
  ["đào", [2]],
  ["DAO", [2]],
  [4.5, [2]],
  [1152921504606847000, [0]],
])("a search for %o finds %j, and its opposite everybody else", (value, expected) => {
  const shelf = openRecordStore().shelf<(typeof people)[number]>("people");
  for (const [place, person] of people.entries()) shelf.put("salon", String(place), person);
  const find = (operator: ":" | "!:") =>
    shelf
      .list("salon", { filters: [{ fields: ["name", "visits"], operator, value }] })
      .map(({ name }) => people.findIndex((person) => person.name === name));
  expect(find(":")).toEqual(expected);
  expect(find("!:")).toEqual([0, 1, 2].filter((place) => !expected.includes(place)));
});
