/*
 * Drives the board reducer as a page would, by feeding each state it returns into the next action,
 * and checks mainly what a screen reader would hear. The board has eight columns and four widgets,
 * which lie two to a row. Small helpers start an operation, press keys or put the pointer over
 * cells. The texts must be loaded before the first test, as the expected sentences are the
 * translated ones.
 */
import i18next from "i18next";
import { beforeAll, expect, test } from "vitest";
import { startTexts } from "../../../core/texts/startTexts.ts";
import { applyLayoutToItems, createItemsLayout, createPlaceholdersLayout } from "../grid/boardLayouts.ts";
import type { Direction } from "../grid/GridLayout.ts";
import { getAnnouncementText } from "./announcements.ts";
import type { Operation } from "./BoardTransition.ts";
import { type BoardAction, type BoardState, createBoardReducer } from "./createBoardReducer.ts";

type Data = { title?: string };
/**
 * Two widgets of the default four columns fill a row of eight; the minimum of three leaves room
 * for just one step when narrowing.
 */
const definition = { minColumnSpan: 3, defaultColumnSpan: 4, defaultRowSpan: 2 };
const widget = (id: string) => ({ id, definition, data: {} });
const items = ["a", "b", "c", "d"].map(widget);
const itemsLayout = createItemsLayout(items, 8);
const draggableRect = { left: 900, right: 1000, top: 0, bottom: 100 };
const reduce = createBoardReducer<Data>({ isRtl: () => false });

/**
 * Starts from the empty state. An id that is not among the items, such as "e", makes the widget
 * one from outside the board.
 */
const begin = (operation: Operation, interactionType: "pointer" | "keyboard", id = "a") =>
  reduce(
    {},
    {
      type: "init",
      operation,
      interactionType,
      itemsLayout,
      draggableItem: widget(id),
      draggableRect,
      collisionIds: [],
    },
  );
const press = (state: BoardState<Data>, ...keys: Direction[]) =>
  keys.reduce((before, direction) => reduce(before, { type: "update-with-keyboard", direction }), state);
/**
 * With an action, gives the words after it; without one, the words of the state itself.
 */
const heard = (state: BoardState<Data>, action?: BoardAction<Data>) =>
  getAnnouncementText((action ? reduce(state, action) : state).announcement, i18next.t);

function pointAt(state: BoardState<Data>, left: number) {
  // Left 4 covers columns 4 to 7 in two rows, the eight cells a widget of 4 by 2 needs. Left 5
  // finds only columns 5 to 7, six cells, and so counts as partly off the board.
  const cells = createPlaceholdersLayout(2, 8).items.filter(({ x }) => x >= left && x < left + 4);
  const collisionIds = cells.map(({ id }) => id);
  return reduce(state, {
    type: "update-with-pointer",
    collisionIds,
    positionOffset: { x: -1, y: 0 },
    draggableRect,
  });
}

beforeAll(async () => void (await startTexts()));

test("keys and pointer swap two widgets alike, and halfway nothing can be committed", () => {
  // Two steps leave the widget at x 2, across both places of the row. The submit below returns a
  // new state, so the same halfway state can be carried on afterwards.
  const halfway = press(begin("reorder", "keyboard"), "right", "right");
  expect(heard(halfway, { type: "submit" })).toBe("Move cancelled");
  // These lead to x 3 and x 4. The last would need columns 5 to 8 where 7 is the highest, so it is
  // dropped and column 5 is still what is heard.
  const byKeys = press(halfway, "right", "right", "right");
  expect([heard(byKeys), heard(byKeys, { type: "submit" })]).toEqual([
    "Widget Widget moved to row 1, column 5",
    "Widget moved",
  ]);
  for (const { transition } of [byKeys, pointAt(begin("reorder", "pointer"), 4)]) {
    // If no shift had come about, the starting layout would be applied and the expected order
    // would not match.
    const record = applyLayoutToItems(items, transition?.layoutShift?.next ?? itemsLayout);
    expect(record.map(({ id, columnOffset }) => `${id}${columnOffset?.[8]}`)).toEqual([
      "b0",
      "a4",
      "c0",
      "d4",
    ]);
  }
});

test("a widget that is partly off the board commits nothing until it is back", () => {
  // Over the board first, so that there is a shift for the second update to take away.
  const away = pointAt(pointAt(begin("reorder", "pointer"), 4), 5);
  expect(heard(away, { type: "submit" })).toBe("Move cancelled");
  expect(heard(pointAt(away, 4), { type: "submit" })).toBe("Widget moved");
});

test("keys make a widget no smaller than its minimum", () => {
  // The edge goes from x 4 to x 3, which leaves exactly the minimum of three columns.
  const smallest = press(begin("resize", "keyboard"), "left");
  expect(heard(smallest)).toBe("Widget Widget resized to 3 columns and 2 rows");
  // Compares by identity: a refused step has to hand back the very same state, not an equal copy.
  expect(press(smallest, "left")).toBe(smallest);
});

test("a widget of the palette enters by key where it fits, and a removal is announced", () => {
  const acquired = reduce(begin("insert", "keyboard", "e"), {
    type: "acquire-item",
    position: { x: 7, y: 0 },
    layoutElement: document.body,
    acquiredItemElement: null,
  });
  // Column 7 has no room for four columns, so x becomes 8 - 4 = 4, heard as column 5.
  expect([heard(acquired), heard(acquired, { type: "discard" })]).toEqual([
    "Widget Widget inserted at row 1, column 5",
    "Add cancelled",
  ]);
  const removedItem = { ...widget("a"), data: { title: "Customers" } };
  expect(
    heard(reduce({}, { type: "init-remove", items, removedItem, itemsLayout }), { type: "submit" }),
  ).toBe("Removed Customers");
});
