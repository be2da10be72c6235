/*
 * Checks `findTileColors` for readable text over a wide sample of colours, for the ground it makes
 * of odd input, and for the edge of a pale tile.
 */
import { expect, test } from "vitest";
import { measureLuminance } from "../../../design-system/avatars/getContrastTextColor.ts";
import { PALETTE_HEX } from "../../../design-system/tokens/PALETTE.ts";
import { findTileColors } from "./tileColors.ts";

test("the text can be read on any colour, also when it is faded or greyed", () => {
  // Each three-digit colour with its digits doubled: 255 becomes "ff", then "0ff", then "00ffff".
  const colors = Array.from({ length: 4096 }, (_, order) =>
    order.toString(16).padStart(3, "0").replace(/./g, "$&$&"),
  );
  const unreadable = colors
    .flatMap((digits) =>
      [undefined, PALETTE_HEX.WHITE, PALETTE_HEX.BLACK].flatMap((fadeInto) =>
        [false, true].map((isGreyed) => findTileColors({ color: `#${digits}`, fadeInto, isGreyed })),
      ),
    )
    .filter(({ backgroundColor, color }) => {
      // The contrast ratio of WCAG: 0.05 is added to both luminances, and normal text needs at
      // least 4.5 to 1.
      const lights = [backgroundColor, color].map((hex) => measureLuminance(hex.slice(1)) + 0.05);
      return Math.max(...lights) / Math.min(...lights) < 4.5;
    });
  expect(unreadable).toEqual([]);
});

test.for([
  ["navy", "#000080"],
  ["#f80", "#ff8800"],
  ["transparent", "#d1d0cc"],
  ["url(/x.png)", "#d1d0cc"],
  [undefined, "#d1d0cc"],
])("a booking of the colour %s is drawn in %s", ([color, expected]) => {
  expect(findTileColors({ color }).backgroundColor).toBe(expected);
});

test("a tile as pale as the page has an edge", () => {
  expect(findTileColors({ color: PALETTE_HEX.brandPrimary1 }).border).toBeDefined();
});
