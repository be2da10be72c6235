/*
 * Checks which message is picked from nested form errors, and that the search comes to an end.
 */
import { expect, test } from "vitest";
import { getErrorMessages } from "./getErrorMessages.ts";

const element: Record<string, unknown> = {};
// Stands for a page element that leads back to itself: following `ref` into it would recurse until
// the stack overflows.
element.itself = element;

test.each([
  [undefined, undefined],
  [{ message: "Choose a branch", name: { message: "Too short" } }, "Choose a branch"],
  [{ address: { postalCode: { message: "Five digits" } } }, "Five digits"],
  [
    { slots: [undefined, { start: { type: "min" } }, { end: { message: "Ends too early" } }] },
    "Ends too early",
  ],
  [{ message: "", name: { message: "Too short" } }, "Too short"],
  [{ type: "required", message: "", ref: element }, undefined],
])("of %j people read %j", (error, message) => {
  expect(getErrorMessages(error)).toBe(message);
});
