/*
 * Checks the plain functions behind a list with small literal inputs: column order, search,
 * sorting, CSV and the read for an export. Most expectations name records by their place in the
 * input, so a change of order fails as surely as a missing record. The search cases share the
 * people objects, whose folded text searchItems keeps after the first case.
 */
import { expect, test, vi } from "vitest";
import { completeColumnOrder, moveColumn } from "./columnOrder.ts";
import { readForExport } from "./readForExport.ts";
import { searchItems } from "./searchItems.ts";
import { createItemSorter, sortItems } from "./sortItems.ts";
import { writeCsv } from "./writeCsv.ts";

// A column dragged to the right lands behind its target, one dragged to the left lands before it:
// b on d gives acdb, d on b gives adbc. An unknown id on either side leaves the order alone.
test.each([
  ["b", "d", "acdb"],
  ["d", "b", "adbc"],
  ["a", "a", "abcd"],
  ["a", "x", "abcd"],
  ["x", "a", "abcd"],
])("%s dropped on %s gives %s", (columnId, targetId, expected) => {
  expect(moveColumn([..."abcd"], columnId, targetId).join("")).toBe(expected);
});

// A column that the stored order lacks goes behind the one defined before it, so d follows c in
// cdab, and x, defined first, comes first. A stored id without a column, such as z, keeps its
// place.
test.each([
  ["cab", "abcd", "cdab"],
  ["ba", "xab", "xba"],
  ["azb", "ab", "azb"],
  [null, "ab", "ab"],
])("the order %s of the columns %s becomes %s", (stored, defined, expected) => {
  expect(completeColumnOrder(stored === null ? null : [...stored], [...defined]).join("")).toBe(expected);
});

const people = [
  {
    businessId: "orvella",
    name: "José Nam",
    phone: "+60123456789",
    paymentId: "261227109",
    bookingId: "tuesday-10am",
    customerMembershipSnapshot: { activePackages: [{ packageName: "Ten facials" }] },
  },
  { businessId: "orvella", name: "Nguyễn  Thị Đào", visits: 42, updatedAt: 1798380000, start: 1798380000 },
  {
    businessId: "orvella",
    name: "陈美玲",
    nickname: "Ma´am Mei",
    address: { city: "Melaka" },
    isMember: true,
    note: "<p>Wash &amp; <strong>gen</strong>tle dry</p>",
  },
];

// Field names, booleans, tags, hidden ids and moments must find nothing. "1798" covers two rules:
// updatedAt is skipped by its name, start because its number is not below 1e9.
test.each([
  ["jose", [0]],
  ["NAM", [0]],
  ["nguyen thi dao", [1]],
  ["美玲", [2]],
  ["ma’am   mei", [2]],
  ["melaka ", [2]],
  ["４２", [1]],
  ["name", []],
  ["orvella", []],
  ["1798", []],
  ["7109", [0]],
  ["tuesday-10", [0]],
  ["facial", []],
  ["true", []],
  ["wash & gentle", [2]],
  ["strong", []],
  [" ", [0, 1, 2]],
])("a search for %s finds %j", (text, expected) => {
  expect(searchItems(people, text)).toEqual(expected.map((place) => people[place]));
});

test("a record is read for the first search only", () => {
  const readName = vi.fn(() => "Aisyah");
  // Object.entries passes over fields that are not enumerable, so without the flag the name would
  // never be read.
  const person = Object.defineProperty({}, "name", { enumerable: true, get: readName });
  expect([searchItems([person], "ais"), searchItems([person], "x")]).toEqual([[person], []]);
  expect(readName).toHaveBeenCalledOnce();
});

const rooms = ["Room 10", "", "room 2", "Åland"].map((name, floor) => ({ name, floor }));
const columns = [{ id: "name" }, { id: "level", accessorFn: ({ floor }: { floor: number }) => floor % 2 }];

test("records are sorted as people read them, what is empty last", () => {
  const sort = (...sorting: { id: string; desc: boolean }[]) =>
    sortItems(rooms, { sorting, columns, language: "en" }).map(({ floor }) => floor);
  expect(sort({ id: "name", desc: false })).toEqual([3, 2, 0, 1]);
  expect(sort({ id: "name", desc: true })).toEqual([0, 2, 3, 1]);
  // Levels are 0, 1, 0, 1. Level 1 comes first with Åland before the empty name, then level 0 with
  // room 2 before Room 10.
  expect(sort({ id: "level", desc: true }, { id: "name", desc: false })).toEqual([3, 1, 2, 0]);
  expect(sort({ id: "gone", desc: false })).toEqual([0, 1, 2, 3]);
});

test("what a filter leaves is picked from the sorted list; new records are sorted in", () => {
  const readLevel = vi.fn(({ floor }: { floor: number }) => floor);
  const order = {
    sorting: [{ id: "l", desc: true }],
    columns: [{ id: "l", accessorFn: readLevel }],
    language: "en",
  };
  const sort = createItemSorter<(typeof rooms)[number]>();
  const all = sort(rooms, order);
  expect(sort(rooms.slice(1, 3), order).map(({ floor }) => floor)).toEqual([2, 1]);
  expect(sort([...rooms], order)).toBe(all);
  // One read for each of the four rooms, all from the first sort. This has to stand before the new
  // record, which makes the sorter read every value again.
  expect(readLevel).toHaveBeenCalledTimes(4);
  const added = { name: "Attic", floor: 9 };
  expect(sort([...rooms, added], order)[0]).toBe(added);
});

test("a spreadsheet runs nothing that a person typed, and reads Chinese names", () => {
  const cells = [
    "=1+1",
    "+60 12-345 6789",
    "-12.50",
    "-",
    "@SUM(A1)",
    "-2+cmd|'/C calc'!A0",
    'Ann "A", 美玲',
    "＝1",
  ];
  const column = { id: "note", header: "=Notes", meta: { exportCell: (cell: string) => cell } };
  const written = writeCsv(cells, [column, { id: "photo", header: () => null }]);
  // The phone number and -12.50 stay bare because only digits and signs follow; the letters in
  // "-2+cmd" get it an apostrophe. The photo column has no text header and no exportCell, so its
  // id and "-" stand in.
  expect(written.split("\r\n")).toEqual([
    `\ufeff"'=Notes",photo`,
    `"'=1+1",-`,
    "+60 12-345 6789,-",
    "-12.50,-",
    "-,-",
    `"'@SUM(A1)",-`,
    `"'-2+cmd|'/C calc'!A0",-`,
    `"Ann ""A"", 美玲",-`,
    `"'＝1",-`,
  ]);
});

test("a list of which the service gave less than it counts is not called complete", async () => {
  const readLess = async () => ({ result: [1, 2], totalCount: 3, pagination: {} });
  expect(await readForExport(readLess, () => {})).toEqual({ items: [1, 2], isComplete: false });
});
