/*
 * Checks the pure parts of the grid: placing widgets in columns, writing a layout back to them,
 * refusing invalid grids, and the pixel geometry of dragging and keys. Layouts are compared as
 * short strings of id, position and size, in reading order.
 */
import { expect, test } from "vitest";
import type { BoardItemModel } from "./BoardItemModel.ts";
import { createGridContext, getCollidingRects, getNearestRect } from "./boardGeometry.ts";
import { applyLayoutToItems, createItemsLayout, getBoardColumnCount } from "./boardLayouts.ts";
import { MutableGrid } from "./MutableGrid.ts";

const widget = (id: string, columnSpan: number, rowSpan: number, more = {}): BoardItemModel => ({
  id,
  columnSpan,
  rowSpan,
  data: null,
  ...more,
});

test.each([
  [
    "a small one fills the gap beside a high one",
    [widget("a", 2, 2), widget("b", 2, 1), widget("c", 2, 1)],
    "a 0,0 2x2; b 2,0 2x1; c 2,1 2x1",
  ],
  [
    "a stored column holds",
    [widget("a", 1, 1, { columnOffset: { 4: 3, 8: 0 } }), widget("b", 2, 1)],
    "b 0,0 2x1; a 3,0 1x1",
  ],
  [
    "one that would stick out starts at the left",
    [widget("a", 1, 1), widget("b", 2, 1, { columnOffset: { 4: 3 } })],
    "a 0,0 1x1; b 0,1 2x1",
  ],
  [
    "spans stay between the minimum and the board",
    [widget("a", 9, 1), widget("b", 1, 1, { definition: { minColumnSpan: 2, minRowSpan: 3 } })],
    "a 0,0 4x1; b 0,1 2x3",
  ],
])("on four columns %s", (_, items, cells) => {
  // In the first case a and b leave the floors at 2, 2, 1, 1 and the cursor at 4. No slot is left
  // from there, so the search restarts at 0 and finds column 2, where c ends at row 2 and makes
  // the board no higher.
  const layout = createItemsLayout(items, 4);
  expect(
    layout.items.map(({ id, x, y, width, height }) => `${id} ${x},${y} ${width}x${height}`).join("; "),
  ).toBe(cells);
});

test("widgets keep their columns of other widths only before the first change", () => {
  const items = ["a", "b", "c"].map((id) => widget(id, 1, 1, { columnOffset: { 2: 1 } }));
  const layout = {
    columns: 4,
    rows: 2,
    items: ["a", "c", "b"].map((id, x) => ({ id, x, y: 0, width: 1, height: 2 })),
  };
  // Only the changed widget takes its spans from the layout, where each item is 2 high; the others
  // keep their own row span of 1.
  expect(applyLayoutToItems(items, layout, "b")).toMatchObject([
    { id: "a", rowSpan: 1 },
    { id: "c", rowSpan: 1 },
    { id: "b", rowSpan: 2 },
  ]);
  // Here the order alone marks the change: c stands at index 1, where b was, so c and all after it
  // lose the entry for 2 columns.
  expect(applyLayoutToItems(items, layout).map(({ columnOffset }) => columnOffset)).toEqual([
    { 2: 1, 4: 0 },
    { 4: 1 },
    { 4: 2 },
  ]);
});

test.each([
  [{ x: 3, width: 2 }, "items outside the boundaries"],
  [{ x: 2, width: 0 }, "items of invalid size"],
  [{ x: 1, width: 1 }, "items overlap"],
])("a grid refuses %o", (cells, reason) => {
  // Each b passes the checks that come before the one it should fail: 3 + 2 exceeds 4 columns, a
  // width of 0 fits inside them, and column 1 belongs to a.
  const items = [
    { id: "a", x: 0, y: 0, width: 2, height: 1 },
    { id: "b", y: 0, height: 1, ...cells },
  ];
  expect(() => new MutableGrid(items, 4)).toThrow(`Invalid grid: ${reason}.`);
});

test("the width decides the columns and the size of a widget", () => {
  expect([687, 688, 911, 912, 2099, 2100].map(getBoardColumnCount)).toEqual([2, 4, 4, 8, 8, 12]);
  // A column is (1000 - 7 * 16) / 8 = 111 wide, so four take 444 + 48 = 492. For -2 the width is
  // -222 - 48 = -270, and the gap makes it -254.
  const { getWidth, getHeight, getColOffset } = createGridContext(1000, 8);
  expect([getWidth(1), getWidth(4), getHeight(2), getColOffset(0), getColOffset(-2)]).toEqual([
    111, 492, 208, 0, -254,
  ]);
});

test("a dragged widget covers the cells that it is nearest to, and a key finds the next cell that way", () => {
  const cells = [0, 1].flatMap((y) =>
    [0, 1, 2].map((x) => ({
      id: `${x}${y}`,
      left: x * 110,
      right: x * 110 + 100,
      top: y * 110,
      bottom: y * 110 + 100,
    })),
  );
  const covered = (left: number) =>
    getCollidingRects({ left, right: left + 210, top: 20, bottom: 120 }, cells).map(({ id }) => id);
  // From 40 the left edge is nearer to 0 than to 110, and the right edge, 250, nearer to 210 than
  // to 320. From 70 both tip to the next column. At 400 nothing intersects, the bounds stay
  // infinite and no cell lies within them.
  expect([covered(40), covered(70), covered(400)]).toEqual([["00", "10"], ["10", "20"], []]);
  const palette = { left: 400, right: 500, top: 90, bottom: 150 };
  // Cells 20 and 21 share the nearest left edge, 220; the tie goes to the top nearer to 90, which
  // is 110 rather than 0.
  expect(getNearestRect(palette, cells, "left")?.id).toBe("21");
  expect(getNearestRect(palette, cells, "left", true)).toBeUndefined();
});
