/*
 * Tests the engine on small boards written as strings. readBoard and readPath turn the drawings
 * and digit pairs into layouts and positions, and drawBoard turns the result back into a string to
 * compare. Fixed examples cover moves, resizes, conflicts, insertion, removal, refused paths and
 * detours. The last test makes up boards and paths, and checks what must hold for each drag
 * without conflicts.
 */
import * as fc from "fast-check";
import { expect, test } from "vitest";
import { createItemsLayout } from "../grid/boardLayouts.ts";
import { findItem, type GridLayout, type Position } from "../grid/GridLayout.ts";
import { MutableGrid } from "../grid/MutableGrid.ts";
import { LayoutEngine } from "./LayoutEngine.ts";
import { normalizeMovePath, normalizeResizePath } from "./paths.ts";

/** "aab/cc." is a board of three columns and two rows with one free cell. */
function readBoard(drawing: string): GridLayout {
  const rows = drawing.split("/");
  // The pattern skips the dots, and the set keeps one of each letter in order of appearance.
  const items = [...new Set(drawing.match(/\w/g))].map((id) => {
    const y = rows.findIndex((row) => row.includes(id));
    const row = rows[y] ?? "";
    // Width is measured in the item's top row and height by counting rows, so a letter has to fill
    // a whole rectangle. In "aab/cc.", b gets x 2, y 0, width 1 and height 1.
    const x = row.indexOf(id);
    return {
      id,
      x,
      y,
      width: row.lastIndexOf(id) - x + 1,
      height: rows.filter((one) => one.includes(id)).length,
    };
  });
  return { items, columns: rows[0]?.length ?? 0, rows: rows.length };
}

function drawBoard({ items, columns }: GridLayout): string {
  // The drawing ends at the lowest widget, so empty rows below it don't show.
  const rows = Array.from({ length: Math.max(...items.map(({ y, height }) => y + height)) }, () => [
    ...".".repeat(columns),
  ]);
  for (const { id, x, y, width, height } of items)
    for (const row of rows.slice(y, y + height)) row.fill(id, x, x + width);
  return rows.map((row) => row.join("")).join("/");
}

/**
 * One digit per coordinate: "20" is x 2, y 0.
 */
const readPath = (points: string): Position[] =>
  points.split(" ").map(([x, y]) => ({ x: Number(x), y: Number(y) }));

// A resize path gives the far corner: "12" makes a one column wide and two rows high, which pushes
// c down to the third row. In the third case b and c each rise a row once a has left their column.
test.each([
  ["move", "aabb/ccdd", "20", "bbaa/ccdd"],
  ["move", "a/b", "01", "b/a"],
  ["move", "a./b./c.", "10", "ba/c."],
  ["move", "ab/cd", "10 11 10 00", "ab/cd"],
  ["resize", "ab./cc.", "21", "aab/cc."],
  ["resize", "ab/cc", "12", "ab/a./cc"],
] as const)("to %s a on %s along %s gives %s", (operation, board, path, result) => {
  const shift = new LayoutEngine(readBoard(board))[operation]({ itemId: "a", path: readPath(path) });
  expect([drawBoard(shift.next), shift.conflicts]).toEqual([result, []]);
});

test("a widget that is only half passed stays, as a conflict", () => {
  const { next, conflicts } = new LayoutEngine(readBoard("aabb")).move({ itemId: "a", path: readPath("10") });
  expect([conflicts, findItem(next, "b")?.x]).toEqual([["b"], 2]);
});

// The new e covers b, which goes down a row and pushes d before it. Without a, c rises, while d is
// held down by b.
test("the others make room for a new widget, and close the gap of a removed one", () => {
  const engine = new LayoutEngine(readBoard("aabb/ccdd"));
  expect(drawBoard(engine.insert({ itemId: "e", width: 2, height: 1, path: readPath("20") }).next)).toBe(
    "aaee/ccbb/..dd",
  );
  expect(drawBoard(engine.remove("a").next)).toBe("ccbb/..dd");
});

// On three columns, a two-wide widget at x 2 would end at 4.
test("a way off the board is refused", () => {
  const engine = new LayoutEngine(readBoard("aa."));
  expect(() => engine.move({ itemId: "a", path: readPath("20") })).toThrow("Invalid move: outside grid.");
  expect(() => engine.resize({ itemId: "a", path: readPath("01") })).toThrow("can't resize to 0.");
  expect(() => engine.resize({ itemId: "a", path: readPath("41") })).toThrow("Invalid resize: outside grid.");
});

// In the first case the second visit to 10 cuts out 20. A jump such as "21" is filled in along the
// row first. In the resize case 63 is dropped, because the corner later comes back to 53.
test.each([
  [normalizeMovePath, "10 20 10 11", "10 11", { x: 0, y: 0 }],
  [normalizeMovePath, "10 00 01", "01", { x: 0, y: 0 }],
  [normalizeMovePath, "21", "10 20 21", { x: 0, y: 0 }],
  [normalizeResizePath, "53 63 53 54", "53 54", { x: 4, y: 3 }],
])("detours leave no steps (%#)", (normalize, path, steps, start) => {
  expect(normalize(start, readPath(path))).toEqual(readPath(steps));
});

test("on any board, a drag without conflicts ends where it was let go, with every widget and no overlap", async () => {
  const span = fc.integer({ min: 1, max: 4 });
  const boards = fc.array(fc.record({ columnSpan: span, rowSpan: span }), { minLength: 1, maxLength: 12 });
  // x goes up to 4 and spans up to 4, so the widget's right edge stays within the 8 columns.
  const ways = fc.array(fc.record({ x: fc.nat(4), y: fc.nat(10) }), { minLength: 1, maxLength: 5 });
  await fc.assert(
    fc.property(boards, ways, fc.nat(), (spans, path, chosen) => {
      const layout = createItemsLayout(
        spans.map((size, index) => ({ id: String(index), data: null, ...size })),
        8,
      );
      const itemId = String(chosen % spans.length);
      const { next, conflicts } = new LayoutEngine(layout).move({ itemId, path });
      // Skips boards with a conflict instead of failing on them.
      fc.pre(conflicts.length === 0);
      expect(new MutableGrid(next.items, 8).items).toHaveLength(spans.length);
      // Compares x and y alone: the dragged widget must not have floated up from its last
      // position.
      expect(findItem(next, itemId)).toMatchObject({ ...path.at(-1) });
    }),
    { numRuns: 1000 },
  );
});
