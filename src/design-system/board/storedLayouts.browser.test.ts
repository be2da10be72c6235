/*
 * Checks how stored arrangements are read and how old records are converted, against the browser's
 * real local storage, which is emptied before each test.
 */
import { beforeEach, expect, test } from "vitest";
import { convertOldLayout, readLayout } from "./storedLayouts.ts";

const [OLD, PRESENT] = ["Board-widgets-layout-v2", "Board-widgets-layout-v3"];
const TIP = JSON.stringify([{ id: "dailyTips", columnSpan: 1, rowSpan: 2, columnOffset: { 4: 1 } }]);
/**
 * Records are compared as text, so the order of keys counts: the conversion writes `columnSpan`
 * after `rowSpan`.
 */
const DOUBLED = JSON.stringify([{ id: "dailyTips", rowSpan: 2, columnSpan: 2, columnOffset: { 8: 2 } }]);

beforeEach(() => localStorage.clear());

test.for([
  ["is doubled and moved", { [OLD]: TIP }, { [PRESENT]: DOUBLED }],
  ["of the first version too", { "Board-widgets-layout": TIP }, { [PRESENT]: DOUBLED }],
  ["that is no JSON goes", { [OLD]: "[{" }, {}],
  ["that is no list stays", { [OLD]: "{}" }, { [OLD]: "{}" }],
  ["does not undo a reset", { [OLD]: TIP, [PRESENT]: "null" }, { [OLD]: TIP, [PRESENT]: "null" }],
] as const)("an old record %s", ([, before, after]) => {
  for (const [key, text] of Object.entries(before)) localStorage.setItem(key, text);
  convertOldLayout("Board");
  // The spread lists every stored key, so a leftover or extra record fails too.
  expect({ ...localStorage }).toEqual(after);
});

test("of a damaged record, what can be placed is kept", () => {
  // null and 7 have no id and vanish; "wide", 1.5 and -1 are no whole counts from 0 up, so only
  // the offset for 4 columns remains.
  const damaged = [null, 7, { id: "a", columnSpan: "wide", rowSpan: 1.5, columnOffset: { 8: -1, 4: 2 } }];
  expect(readLayout(damaged)).toEqual([{ id: "a", columnOffset: { 4: 2 } }]);
  expect(readLayout("a text")).toBeUndefined();
});
