/*
 * Renders two children of 10px in a stack 100px square and compares where they land with the table
 * of coordinates.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { Stack, type StackProps } from "./Stack.tsx";

// The default gap is 20px, so the second child starts at 10 + 20 = 30; `S_100` leaves 8px. Centred
// in a row, the children take 10 + 20 + 10 = 40px, so they start at (100 - 40) / 2 = 30, and
// across at (100 - 10) / 2 = 45.
test.each<[StackProps, first: [x: number, y: number], second: [x: number, y: number]]>([
  [{}, [0, 0], [0, 30]],
  [{ $size: "S_100" }, [0, 0], [0, 18]],
  [{ $direction: "horizontal" }, [0, 0], [30, 0]],
  [{ $direction: "horizontal", $align: true }, [30, 45], [60, 45]],
  [{ $direction: "horizontal", $align: true, $spaceBetween: true }, [0, 45], [90, 45]],
])("a stack with %o puts its children at %o and %o", async (props, ...places) => {
  const child = <i style={{ width: 10, height: 10 }} />;
  const { container } = await render(
    <Stack {...props} style={{ width: 100, height: 100 }}>
      {child}
      {child}
    </Stack>,
    { wrapper: GalleryStage },
  );
  // Places are measured from the stack's own corner, so its position in the page does not matter.
  const stack = container.firstElementChild?.getBoundingClientRect() ?? new DOMRect();
  const found = [...container.querySelectorAll("i")].map((item) => {
    const { x, y } = item.getBoundingClientRect();
    return [x - stack.x, y - stack.y];
  });
  expect(found).toEqual(places);
});
