/*
 * Pins down the limits of a field's box and the numbering of new fields, without rendering
 * anything.
 */
import { expect, test } from "vitest";
import { createField, moveBox, resizeBox } from "./fieldGeometry.ts";

test("a field never passes the top or the left edge, nor shrinks below its least size", () => {
  // Half of 200 by 70 taken from 20, 20 gives -80, -15, which is raised to 0, 0.
  expect(createField([], "signature", 1, { x: 20, y: 20 }).position).toEqual({
    x: 0,
    y: 0,
    width: 200,
    height: 70,
  });
  const box = { x: 10, y: 10, width: 100, height: 30 };
  expect(moveBox(box, { x: -50, y: 5000 })).toEqual({ ...box, x: 0, y: 5010 });
  // 100 - 50 and 30 - 1 fall below the least size of 80 by 40.
  expect(resizeBox(box, { x: -50, y: -1 })).toEqual({ ...box, width: 80, height: 40 });
});

test("a new field is numbered among those of its type on all pages", () => {
  const centre = { x: 300, y: 300 };
  // The text on page 2 counts, the signature doesn't.
  const others = [createField([], "text", 2, centre), createField([], "signature", 1, centre)];
  expect(createField(others, "text", 1, centre).label).toBe("Text 2");
});
