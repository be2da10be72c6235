/*
 * Measures one fixed box in both reading directions and compares its logical edges with the
 * pointer's logical position.
 */
import { afterEach, expect, test } from "vitest";
import { getLogicalBoundingRect, getLogicalClientX, isRightToLeft } from "./logicalGeometry.ts";

afterEach(() => document.body.replaceChildren());

// The box touches the right edge of the page, which is the inline start in "rtl", hence 0 there.
test.each([
  ["ltr", 30],
  ["rtl", 0],
])("where people read %s, a box 30 px from the left is %s px from the inline start", (direction, start) => {
  const pageWidth = document.documentElement.clientWidth;
  document.body.innerHTML = `<div dir="${direction}" style="position: fixed; left: 30px; right: 0; height: 9px"></div>`;
  const box = document.body.firstElementChild;
  const isRtl = isRightToLeft(box);
  // The box is as wide as the page less 30 px, whichever side counts as its start.
  expect(box && getLogicalBoundingRect(box)).toMatchObject({
    insetInlineStart: start,
    insetInlineEnd: start + pageWidth - 30,
  });
  expect(getLogicalClientX({ clientX: isRtl ? pageWidth : 30 }, isRtl)).toBe(start);
});
