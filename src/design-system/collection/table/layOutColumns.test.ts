/*
 * Checks how the columns of a table are arranged and how wide they are drawn. Cases of order,
 * visibility and pinning go through layOutColumns and come back as short strings to compare. A
 * second test passes its result on to getColumnSizeVars, which depends on the side and order set
 * there.
 */
import { expect, test } from "vitest";
import { getColumnSizeVars } from "./columnWidths.ts";
import { layOutColumns } from "./layOutColumns.ts";

const NONE = { left: [], right: [] };
const columns = ["__select", "a", "b", "c", "d", "__action"].map((id) => ({ id }));
/**
 * Writes each column as its id, then its side, then "edge", so "a left edge" is the innermost
 * column pinned at the left.
 */
const readOrder = (choices: Partial<Parameters<typeof layOutColumns>[0]>) =>
  layOutColumns({ columns, pinning: NONE, ...choices }).map(
    ({ id, side, isEdge }) => `${id}${side ? ` ${side}` : ""}${isEdge ? " edge" : ""}`,
  );

test.each<[string, Parameters<typeof readOrder>[0], string[]]>([
  ["as defined", {}, ["__select", "a", "b", "c", "d", "__action"]],
  [
    "a column that came after the order was stored takes its defined place",
    { order: ["d", "a", "c"] },
    ["__select", "d", "a", "b", "c", "__action"],
  ],
  [
    "hidden ones left out, and pinned ones at their side in the order of all",
    {
      order: ["d", "c", "b", "a"],
      visibility: { b: false },
      pinning: { left: ["__select", "a", "d"], right: ["c"] },
    },
    ["__select left", "d left", "a left edge", "__action", "c right edge"],
  ],
  [
    "a lone tick column needs no line",
    { pinning: { left: ["__select"], right: [] } },
    ["__select left", "a", "b", "c", "d", "__action"],
  ],
])("columns are shown: %s", (_, choices, shown) => {
  expect(readOrder(choices)).toEqual(shown);
});

test("widths stay within their limits, and pinned columns know how far they stand from their side", () => {
  const shown = layOutColumns({
    columns: [{ id: "price (RM)", size: 120 }, { id: "b", maxSize: 150 }, { id: "c" }, { id: "d" }],
    pinning: { left: ["price (RM)", "b"], right: ["c", "d"] },
  });
  // Left insets add up from the left: 120 + 150 gives 270px. At the right they add up from the far
  // end, so c stands 50 from its side, the width of d. The chosen 900 and 10 become 500 and 50,
  // and the total is 120 + 150 + 500 + 50 = 820.
  expect(getColumnSizeVars(shown, { c: 900, d: 10 })).toEqual({
    "--col-price__RM_-size": 120,
    "--col-price__RM_-inset": 0,
    "--col-b-size": 150,
    "--col-b-inset": 120,
    "--left-width": "270px",
    "--col-c-size": 500,
    "--col-c-inset": 50,
    "--col-d-size": 50,
    "--col-d-inset": 0,
    width: 820,
  });
});
