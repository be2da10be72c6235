/*
 * Checks which hex each text is read as; undefined stands for texts where parseColor returns null.
 */
import { expect, test } from "vitest";
import { DEFAULT_PICKER_COLOR, parseColor } from "./parseColor.ts";

// Hex output leaves alpha out, so the rows ending in "cc" and 0.5 expect plain six-digit colours.
test.each([
  ["#abc", "#AABBCC"],
  ["#8f82e7\u200B", "#8F82E7"],
  ["\uFEFF #8f82\u00ADe7cc ", "#8F82E7"],
  ["rgb( 10 20 30 )", "#0A141E"],
  ["rgba( 10, 20,30, 0.5 )", "#0A141E"],
  ["hsl(120 100% 50%)", "#00FF00"],
  ["hsb(240, 100%, 100%)", "#0000FF"],
  [DEFAULT_PICKER_COLOR, "#6494ED"],
  ["teal", undefined],
  ["rgb(10 20", undefined],
  ["", undefined],
  [null, undefined],
])("%o is the colour %s", (text, hex) => {
  expect(parseColor(text)?.toString("hex")).toBe(hex);
});
