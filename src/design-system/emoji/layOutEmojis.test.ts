/*
 * Checks how emojis are split into titled lines and where each arrow key leads, using six letters
 * in place of emojis.
 */
import { expect, test } from "vitest";
import type { Emoji } from "./emojiData.ts";
import { layOutEmojis, moveInRows } from "./layOutEmojis.ts";

// Three to a line:  a b c
//                   d
//                   (another title)
//                   e f
const EMOJIS: Emoji[] = [..."abcdef"].map((name) => ({
  name,
  emoji: name,
  words: name,
  group: name < "e" ? "Faces" : "Food",
}));
/**
 * Positions count emojis and skip titles: "d" is 3 and "e" is 4, although a title stands between
 * them.
 */
const ROWS = layOutEmojis(EMOJIS, 3);

test("emojis stand in lines under the title of their group", () => {
  expect(
    ROWS.map((row) => ("title" in row ? row.title : row.emojis.map(({ name }) => name).join(""))),
  ).toEqual(["Faces", "abc", "d", "Food", "ef"]);
});

// Up and down keep the column where they can: "c" stands in the third, but the next line ends with
// "d". Undefined means that no emoji is active, as after going up from "b".
test.each<[from: string | undefined, key: string, to: string | undefined]>([
  [undefined, "ArrowDown", "a"],
  [undefined, "ArrowUp", undefined],
  ["c", "ArrowDown", "d"],
  ["d", "ArrowDown", "e"],
  ["f", "ArrowDown", "f"],
  ["f", "ArrowUp", "d"],
  ["b", "ArrowUp", undefined],
  ["d", "ArrowRight", "e"],
  ["f", "ArrowRight", "f"],
  ["a", "ArrowLeft", "a"],
])("from %s, %s leads to %s", (from, key, to) => {
  // Turns a letter into its position, and leaves undefined as it is.
  const find = (name: string | undefined) =>
    name === undefined ? undefined : EMOJIS.findIndex((emoji) => emoji.name === name);
  expect(moveInRows(ROWS, find(from), key)).toBe(find(to));
});

test("nothing can be reached where nothing was found", () => {
  expect(moveInRows([], undefined, "ArrowDown")).toBeUndefined();
});
