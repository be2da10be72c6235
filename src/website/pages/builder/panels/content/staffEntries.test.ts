/*
 * Checks who is shown in which branch and where a profile is written and read, with plain arrays
 * of entries. Two entries are the same only if both id and branchId match, which is why one member
 * appears here under two branches.
 */
import { expect, test } from "vitest";
import { findProfile, introduce, isIntroduced, writeProfile } from "./staffEntries.ts";

const bangsar = { id: "hafiz", branchId: "bangsar" };
const gurney = { id: "hafiz", branchId: "gurney" };

test("each branch shows a member or not by itself", () => {
  expect(isIntroduced([], bangsar)).toBe(true);
  const others = [{ id: "priya", role: "Cashier" }];
  const hidden = introduce(others, bangsar, false);
  // The new entry goes to the end, and its displayOrder is the old length, 1.
  expect(hidden).toEqual([...others, { ...bangsar, visible: false, displayOrder: 1 }]);
  expect([isIntroduced(hidden, bangsar), isIntroduced(hidden, gurney)]).toEqual([false, true]);
  expect(introduce(hidden, bangsar, true)).toEqual([
    ...others,
    { ...bangsar, visible: true, displayOrder: 1 },
  ]);

  // An entry without a branch speaks for bangsar, which has none of its own; gurney's own entry
  // overrules it.
  const profile = [
    { id: "hafiz", visible: false },
    { ...gurney, visible: true },
  ];
  expect([isIntroduced(profile, bangsar), isIntroduced(profile, gurney)]).toEqual([false, true]);
});

test("a profile goes into all of a member's entries, which keep what they show, and into one for all other branches", () => {
  const entries = [
    { ...bangsar, visible: false, imageUrl: "/old" },
    { id: "priya", role: "Cashier" },
    { ...gurney, visible: true },
  ];
  const profile = { id: "hafiz", role: "Stylist", description: "Cuts", displayOrder: 2 };
  // No entry lacks a branch yet, so a fourth is added, with the picture of the member's first
  // entry.
  expect(writeProfile(entries, profile)).toEqual([
    { ...entries[0], ...profile },
    entries[1],
    { ...entries[2], ...profile },
    { ...profile, visible: true, imageUrl: "/old" },
  ]);
  const all = writeProfile(entries, { ...profile, visible: false });
  expect(all.filter(({ id }) => id === "hafiz").map(({ visible }) => visible)).toEqual([false, false, false]);
  const [shared, ...others] = writeProfile([], profile);
  expect([shared, others]).toEqual([{ ...profile, visible: true, imageUrl: "" }, []]);
  expect(
    findProfile(
      [
        { ...bangsar, role: "Trainee" },
        { id: "hafiz", role: "Stylist" },
      ],
      "hafiz",
    )?.role,
  ).toBe("Stylist");
});
