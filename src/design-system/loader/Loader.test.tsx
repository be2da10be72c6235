/*
 * Renders the loaders in a browser and checks what the stylesheets make of their props: computed
 * styles for the ring, measured boxes for the skeletons and table cells.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { Loader, type LoaderProps } from "./Loader.tsx";
import { Skeleton, type SkeletonProps } from "./Skeleton.tsx";

test.each<[LoaderProps, size: string, color: string]>([
  [{}, "10.5px", "rgb(209, 208, 204)"],
  [{ size: "xlarge", color: "brand" }, "36px", "rgb(143, 130, 231)"],
  [{ inverted: true, color: "brand" }, "10.5px", "rgb(255, 255, 255)"],
])("a loader with %o is a ring of %s in %s", async (props, size, color) => {
  const { getByRole } = await render(<Loader {...props} />, { wrapper: GalleryStage });
  const ring = getByRole("progressbar", { name: "Loading" });
  await expect.element(ring).toHaveStyle({ width: size, height: size, borderTopColor: color });
});

// The box around is 200 by 100 px, so a width of 25 % comes to 50 px and `expand` to 80 px. A
// minimum height of 40 px wins over `expand`.
test.each<[SkeletonProps, height: number, width: number]>([
  [{}, 10.5, 200],
  [{ size: "large", skeletonWidthPercentage: 25 }, 18.5, 50],
  [{ expand: true }, 80, 200],
  [{ expand: true, skeletonMinHeight: 40 }, 40, 200],
])("a skeleton with %o is %d px high and %d px wide", async (props, height, width) => {
  const { container } = await render(
    <div style={{ width: 200, height: 100 }}>
      <Skeleton {...props} />
    </div>,
    { wrapper: GalleryStage },
  );
  // The first child is the box of the test and its first child the skeleton, so GalleryStage must
  // add no element around them.
  const box = container.firstElementChild?.firstElementChild?.getBoundingClientRect();
  expect(box).toMatchObject({ height, width });
});

test("the rows of a known table have a cell for every column, the last of which fills the row", async () => {
  const { container } = await render(
    <Loader variant="table-skeleton-2" columnWidths={[100, 120, 80]} hasCheckbox hasAction />,
    { wrapper: GalleryStage },
  );
  const rows = [...(container.firstElementChild?.children ?? [])];
  expect(rows).toHaveLength(10);
  const widths = [...(rows[0]?.children ?? [])].map((cell) => cell.getBoundingClientRect().width);
  expect(widths.slice(0, 4)).toEqual([56, 100, 120, 80]);
  // The four cells above take 356 px together, so the action cell, the fifth, has to take all the
  // rest.
  expect(widths.reduce((sum, width) => sum + width)).toBe(rows[0]?.clientWidth);
});
