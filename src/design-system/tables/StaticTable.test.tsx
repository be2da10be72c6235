/*
 * Checks the arithmetic of the starting widths on plain data, then the removal of rows and the
 * date cell in a rendered table.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { getInitialColumnSizes } from "./getInitialColumnSizes.ts";
import { Credits } from "./StaticTable.gallery.tsx";

/**
 * Without a size, the column falls back to an equal share of the container.
 */
const column = (id: string, size?: number) => ({ id, size });

// With 900 px to share, sizes of 100 and 200 are scaled by 900 / 300 = 3 to 300 and 600. Unshared,
// a column of 100 keeps its size, and one without gets 900 / 2 = 450, so the sum may differ from
// the container. A width of 0 counts as not measured and gives no sizes.
test.each([
  [900, true, [column("a", 100), column("b", 100), column("c", 100)], { a: 300, b: 300, c: 300 }],
  [900, false, [column("a", 100), column("b")], { a: 100, b: 450 }],
  [900, true, [column("a", 100), column("b", 200)], { a: 300, b: 600 }],
  [900, true, [column("a"), column("b")], { a: 450, b: 450 }],
  [0, true, [column("a", 100)], {}],
])("in %d px, sharing all of it: %s, %j get %j", (containerWidth, fullWidth, columns, sizes) => {
  expect(getInitialColumnSizes({ containerWidth, fullWidth, columns })).toEqual(sizes);
});

test("a row is removed by its record, and a day that is not known stays empty", async () => {
  const { getByRole } = await render(<Credits />, { wrapper: GalleryStage });
  const row = (name: RegExp) => getByRole("row", { name });
  // The name of a row is the text of its cells in order, so the anchored pattern checks the whole
  // row at once.
  await expect.element(row(/^Balayage 2025-09-04 Delete$/)).toBeVisible();
  await row(/Balayage/)
    .getByRole("button", { name: "Delete" })
    .click();
  await row(/Hot stone/)
    .getByRole("button", { name: "Delete" })
    .click();
  await expect.element(row(/Hot stone/)).not.toBeInTheDocument();
  // Nothing may come between the name and the button, not even a date made from 0.
  await expect.element(row(/^Gel manicure Delete$/)).toBeVisible();
});
