/*
 * Checks that light names darken only in the dark theme, that dark names stay as they are, and
 * that a hex code or "toString" finds nothing.
 */
import { expect, test } from "vitest";
import { resolveUserColor } from "./resolveUserColor.ts";

test.each([
  ["light", "lavender", "#E6E6FA"],
  ["dark", "lavender", "#6B5B95"],
  ["light", "lavenderDark", "#6B5B95"],
  ["dark", "lavenderDark", "#6B5B95"],
  ["system", "peach", "#FFDAB9"],
  ["light", "#E6E6FA", undefined],
  ["dark", "toString", undefined],
])("in the theme %s, %s is %s", (theme, name, hex) => {
  expect(resolveUserColor(theme, name)).toBe(hex);
});
